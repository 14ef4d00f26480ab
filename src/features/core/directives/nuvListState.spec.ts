/*
 * Drives a list and its state line through loads whose answers the test gives by hand. The host
 * component records the two ends of each request's promise, so a case can answer, refuse or
 * reorder them and then compare the visible lines.
 */
import { Component } from '@angular/core';
import { loadable } from '@common/loadable';
import { rows, text } from '@common/shape';
import { startNewSignInPeriod } from '@common/signInPeriod';
import { rendered } from '@testing/rendered';
import { NuvListState } from './nuvListState';

@Component({
  template: `<nuv-list-state [of]="payees" emptyText="No payees" failedText="Failed"><p>Add one</p></nuv-list-state>
    @for (payee of payees.value(); track payee) {
      <p>{{ payee }}</p>
    }`,
  imports: [NuvListState],
})
class Payees {
  /**
   * One entry for each request, in the order of asking: asked[1] belongs to the second load.
   */
  readonly asked: { answer(payees: string[]): void; refuse(): void }[] = [];
  readonly payees = loadable(() => new Promise<string[]>((answer, refuse) => this.asked.push({ answer, refuse })));
}

async function screen() {
  const { fixture, texts } = await rendered(Payees);
  const { asked, payees } = fixture.componentInstance;
  // Compares all visible lines in page order and retries until they match, so a leftover line
  // fails the check too.
  const shows = (...lines: string[]) => vi.waitFor(() => expect(texts('p, .empty, .errors')).toEqual(lines));
  return { fixture, asked, payees, shows };
}

// Loading shows even before the first load. A failed load() leaves the former rows under the
// message, while loadAnew() clears them first. In the last answer null is no text, so that row is
// dropped and the list counts as partial.
it('tells loading, empty and failed apart, and keeps its rows through a later load', async () => {
  const { asked, payees, shows } = await screen();
  await shows('Loading');
  void payees.load();
  asked[0].answer([]);
  await shows('No payees', 'Add one');
  void payees.load();
  asked[1].refuse();
  await shows('Failed');
  void payees.load();
  asked[2].answer(['Hydro']);
  await shows('Hydro');
  void payees.load();
  asked[3].refuse();
  await shows('Failed', 'Hydro');
  void payees.loadAnew();
  await shows('Loading');
  asked[4].answer(rows(text)(['Hydro', null]));
  await shows('Some entries could not be shown.', 'Hydro');
});

// The second request is answered first, and the late answer to the first must not replace it. Both
// promises still have to settle, or the wait would hang.
it('drops an answer that a later load has overtaken', async () => {
  const { asked, payees } = await screen();
  const loads = [payees.load(), payees.load()];
  asked[1].answer(['New']);
  asked[0].answer(['Old']);
  await Promise.all(loads);
  expect(payees.value()).toEqual(['New']);
});

// The second request comes without a call of load(): the change of period makes the loadable ask
// again by itself.
it("never shows the former member's answer, and asks for the present one's", async () => {
  const { asked, payees, shows } = await screen();
  void payees.load();
  startNewSignInPeriod();
  asked[0].answer(['Of Anna']);
  await vi.waitFor(() => expect(asked).toHaveLength(2));
  expect(payees.value()).toBeUndefined();
  asked[1].answer(['Of Ben']);
  await shows('Of Ben');
});

it('asks and keeps nothing more once its screen is gone', async () => {
  const { fixture, asked, payees } = await screen();
  // Kept so that the late answer has been dealt with before the check that nothing was stored or
  // asked.
  const load = payees.load();
  fixture.destroy();
  startNewSignInPeriod();
  asked[0].answer(['Late']);
  await load;
  expect([payees.value(), asked.length]).toEqual([undefined, 1]);
});
