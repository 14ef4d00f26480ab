/*
 * Takes a member through the voting steps and compares the ballots that the host then holds with
 * what the screens showed. A test first tells the host who is signed in, and sets a failure or
 * delay just before the step that is to meet it. The shared helpers fill in the ballot, and
 * ballotsAtHost reads back what was cast. The last test opens the app without the shell, where
 * casting is refused.
 */
import { Page, expect, test } from '@playwright/test';
import { checkScreen } from './checkScreen';
import { button, fromMenu } from './controls';
import { tellHost } from './host';
import { tapHomeIcon } from './homeIcon';
import { ShellInPage, openInShell } from './shell';
import { ballotsAtHost, candidate, next, preference, reachReview } from './vote';

// A vote takes many steps.
test.slow();

const vote = (candidateId: number, ordinal: number) => ({ candidateId, type: 'CV', ordinal });
/**
 * Question ids count up from 21 and ordinals from 1: answers('N', 'Y') gives N to question 21 and
 * Y to question 22.
 */
const answers = (...given: string[]) =>
  given.map((answer, i) => ({ questionId: 21 + i, type: 'QA', ordinal: 1 + i, answer }));

async function openAsAnna(page: Page, scenarios: Record<string, string> = {}): Promise<ShellInPage> {
  await tellHost(page, { member: 'anna', scenarios });
  return openInShell(page, {}, 'voting');
}

test('a member votes once, and the host has what the review showed after each change', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page);
  await tapHomeIcon(page, 'Vot');
  await expect(page.getByText(/Voting closes at \d\d:\d\d[ap]m on \w+ \d+(st|nd|rd|th) \d{4}/)).toBeVisible();
  expect(await shell.hasOverlayEnded()).toBe(true);
  await reachReview(page);

  await checkScreen(page, 'app.votingStep4');
  // An entry of the review opens the step where it was chosen, and Back from there returns to the
  // review with the change made.
  await button(page, 'Dr. Anna Tremblay').click();
  await page.getByRole('radio', { name: 'Tremblay Family Trust' }).check();
  await shell.pressBack();
  await button(page, 'Priya Raman').click();
  await candidate(page, 'Tom Okafor').check();
  await checkScreen(page, 'app.votingStep2');
  await shell.pressBack();
  await button(page, 'Term limits for directors Vote: Yes').click();
  await checkScreen(page, 'app.votingStep3');
  // Clearing takes back the Yes. The review then reads No, and the ballot below carries N for this
  // question.
  await button(page, 'Clear').click();
  await preference(page, 'Meetings by video', 'Yes').check();
  await shell.pressBack();
  await expect(button(page, /Term limits for directors Vote: No$/)).toBeVisible();

  await tellHost(page, { late: { castBallot: 300 } });
  // Both clicks happen in one turn of the page, while the late answer keeps the first cast under
  // way. The host must still end up with one ballot.
  await button(page, 'VOTE NOW').evaluate((voteNow: HTMLElement) => [voteNow.click(), voteNow.click()]);
  await expect(page.getByText('Votes Submitted')).toBeVisible();
  await checkScreen(page, 'app.votingComplete');
  await expect(page.getByText('Tom Okafor')).toBeVisible();
  // The whole list is compared, so a second ballot would fail here. Candidate 11 was ticked on the
  // way to the review and 14 was added from it.
  expect(await ballotsAtHost(page)).toEqual([
    {
      electionId: 7,
      externalVoterId: '1001-2',
      answers: answers('N', 'Y'),
      candidateVotes: [vote(11, 1), vote(14, 4)],
    },
  ]);

  // Back from the finished vote must not open the ballot for another round.
  await shell.pressBack();
  await expect(page.getByText('Vote already recorded')).toBeVisible();
});

test('a Yes outlasts a look back at the candidates, and a visit elsewhere', async ({ page }) => {
  const shell = await openAsAnna(page);
  await page.getByRole('radio', { name: 'Dr. Anna Tremblay' }).check();
  await next(page, 'Step 1 of 4');
  await candidate(page, 'Priya Raman').check();
  await next(page, 'Step 2 of 4');
  await preference(page, 'Term limits', 'Yes').check();
  // Back from the resolutions shows the candidates again, and the Yes has to survive that as well
  // as the trip to the calculators.
  await shell.pressBack();
  await expect(candidate(page, 'Priya Raman')).toBeChecked();
  await next(page, 'Step 2 of 4');
  await fromMenu(page, 'Calculators');
  await expect(button(page, 'Loan Calculator')).toBeVisible();
  await shell.pressBack();
  await expect(preference(page, 'Term limits', 'Yes')).toBeChecked();
});

test('a second tap on Next does not cast the ballot, wherever its button lies', async ({ page }) => {
  // Playback speed can be set only through the DevTools protocol, which Playwright offers for
  // Chromium alone.
  const browser = await page.context().newCDPSession(page);
  await openAsAnna(page);
  await browser.send('Animation.enable');
  // Time stands still for what guards the button.
  await browser.send('Animation.setPlaybackRate', { playbackRate: 0 });
  await reachReview(page);
  // With force, Playwright does not wait for the button to be steady and uncovered, so the click
  // comes while the guard is still up.
  await button(page, 'VOTE NOW').click({ force: true });
  await browser.send('Animation.setPlaybackRate', { playbackRate: 1 });
  // The review still answers once time runs again, which shows that the early click led nowhere.
  await button(page, 'Priya Raman').click();
  await expect(candidate(page, 'Priya Raman')).toBeChecked();
  expect(await ballotsAtHost(page)).toEqual([]);
});

test('a step or a review that fails to load leaves the ballot as it was', async ({ page }) => {
  const failure = page.getByText('This could not be loaded');
  const shell = await openAsAnna(page);
  await reachReview(page);
  // The failure is set only after the review is reached, so the ballot is already filled in when
  // the step asks for the election again.
  await tellHost(page, { fail: { election: 500 } });
  await button(page, /^Term limits/).click();
  await expect(failure).toBeVisible();

  // An empty record lifts the failure, and the host answers as usual again.
  await tellHost(page, { fail: {} });
  await button(page, 'Next').click({ force: true });
  await expect(preference(page, 'Term limits', 'Yes')).toBeChecked();

  await tellHost(page, { fail: { election: 500 } });
  await shell.pressBack();
  await expect(failure).toBeVisible();
  await tellHost(page, { fail: {} });
  await button(page, 'Try again').click();
  await button(page, 'VOTE NOW').click();
  await expect(page.getByText('Votes Submitted')).toBeVisible();
  // The second resolution was never answered and arrives as N. An array must match in length even
  // here, so this also proves that there is one ballot.
  expect(await ballotsAtHost(page)).toMatchObject([{ answers: answers('Y', 'N'), candidateVotes: [vote(11, 1)] }]);
});

test('after a failed cast no way back leads to a blank ballot', async ({ page }) => {
  const shell = await openAsAnna(page);
  await reachReview(page);
  await tellHost(page, { fail: { castBallot: 500 } });
  await button(page, 'VOTE NOW').click();
  await expect(page.getByRole('alert')).toHaveText('Failed to cast ballot Please try again later.');

  await shell.pressBack();
  // The radio must be there and unticked, since this check fails on a missing element. Back has
  // thus led to the choice of voter, not to a review without its answers.
  await expect(page.getByRole('radio', { name: 'Dr. Anna Tremblay' })).not.toBeChecked();
  expect(await ballotsAtHost(page)).toEqual([]);
});

test('a voter of another district chooses among that district’s candidates', async ({ page }) => {
  // Here the two voters do not share their candidates, and the candidates come in another order,
  // so a vote must follow the candidate's id and not the place in the list.
  const shell = await openAsAnna(page, { electionDistricts: 'oneBallot', candidateOrder: 'shuffled' });
  await reachReview(page);
  await checkScreen(page, 'app.votingStep4');
  await button(page, 'Dr. Anna Tremblay').click();
  await page.getByRole('radio', { name: 'Tremblay Family Trust' }).check();
  await shell.pressBack();

  // Back leads to the candidates this time, not to the review, because the new voter has to choose
  // afresh. The earlier tick for Priya Raman is not in the ballot below, while the Yes stays.
  await candidate(page, 'Daniel Cho').check();
  await expect(page.getByRole('checkbox')).toHaveCount(2);
  await next(page, 'Step 2 of 4');
  await expect(preference(page, 'Term limits', 'Yes')).toBeChecked();
  await next(page, 'Step 3 of 4');
  await button(page, 'VOTE NOW').click();
  await expect(page.getByText('Votes Submitted')).toBeVisible();
  expect(await ballotsAtHost(page)).toMatchObject([{ externalVoterId: '1001-2', candidateVotes: [vote(16, 6)] }]);
});

test('a profile opens as a page or in the viewer, which the back key closes', async ({ page }) => {
  const shell = await openAsAnna(page);
  // The button is sought within the candidate's own entry, as each profile button belongs to one
  // candidate.
  const profileOf = (name: string) => page.locator('.candidate', { hasText: name }).getByRole('button');
  await reachReview(page);
  await button(page, 'Priya Raman').click();

  await profileOf('Priya Raman').click();
  await expect(page.getByRole('dialog')).toContainText('Priya Raman is an accountant');
  // An image that failed to load has a natural width of 0, so this proves that the picture
  // arrived.
  await expect(page.getByRole('dialog').locator('img')).toHaveJSProperty('naturalWidth', 600);
  await shell.pressBack();

  await profileOf('Marie-Claude').click();
  // The viewer belongs to the shell and not to the page, so the shell's log has to tell what was
  // opened.
  await expect.poll(async () => JSON.stringify(await shell.log('pdf.show'))).toContain('candidates/13.pdf"');
  await shell.pressBack();
  // Ticking a candidate works only if Back closed the viewer and left the step itself in place.
  await candidate(page, 'Tom Okafor').check();
});

test('in a plain browser the election is a sample, and nothing is cast', async ({ page }) => {
  // The page's date is pinned so that the outcome does not hang on the day of the run.
  await page.clock.setFixedTime(new Date('2017-04-15'));
  await tellHost(page, { member: 'anna' });
  await page.goto('/#/app/voting');
  await page.getByRole('radio', { name: 'Ms. Sam Sample' }).check();
  await next(page, 'Step 1 of 4');
  await candidate(page, 'Alex First').check();
  await next(page, 'Step 2 of 4');
  // No resolution is answered here: the step lets a voter go on without a choice.
  await next(page, 'Step 3 of 4');
  await button(page, 'VOTE NOW').click();
  // The ending in brackets tells this refusal from a failure at the host, which shows the same
  // words without it.
  await expect(page.getByRole('alert')).toHaveText('Failed to cast ballot Please try again later. (test mode)');
});
