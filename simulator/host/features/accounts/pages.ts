/*
 * Draws the banking pages for accounts, the activity of one account, and payments or transfers.
 * Each page function takes the visit, reads the member's accounts from it, picks its words with
 * say, and returns finished markup from page. The account list links to the activity page by
 * product id, which that page resolves again among the member's own accounts. Nothing is stored
 * between requests.
 */
import { html } from 'hono/html';
import { accountsOf, available, productId } from '../../accounts';
import { activityOf } from '../../activity';
import { Markup, dayName, page, row, rows } from '../../layout';
import { money } from '../../money';
import { Visit } from '../../visit';
import { creditCardLinks } from '../tsys/links';

const SHOWN = 60;

export function accountsPage(visit: Visit): Markup {
  const { member, root, language, say } = visit;
  // flatMap puts headings and row lists into one flat array, so that the card links can be
  // appended and its length tells whether there is anything to show.
  const lists = member.memberships.flatMap(({ name, accounts }) => [
    html`<h2 class="divider">${say('Membership', 'Adhésion')} ${name}</h2>`,
    rows(
      accounts.map((account) =>
        row({
          title: account.name,
          about: account.accountNumber,
          value: money(account.balance, language, account.currency),
          href: `${root}/OnlineBanking/Accounts/Activity/?newPid=${productId(account)}`,
        }),
      ),
      '',
    ),
  ]);
  // This comes before the test for emptiness, so a member who has card links but no memberships
  // does not see the empty message.
  lists.push(...creditCardLinks(visit));
  return page(
    visit,
    say('Accounts', 'Comptes'),
    lists.length
      ? lists
      : html`<p class="empty">${say('You have no accounts yet.', 'Vous n’avez pas encore de compte.')}</p>`,
  );
}

/** The account is named by its product id, or by the places of its membership and of itself ("0:2"). */
export function activityPage(visit: Visit, newPid?: string, places = ''): Markup {
  const { member, say } = visit;
  // "0:2" gives the first membership and its third account. The default '' gives group 0 and no
  // place, so the lookup below finds nothing by place and goes on to newPid.
  const [group, place] = places.split(':').map(Number);
  // Places win over the product id when both are given.
  const account =
    member.memberships[group]?.accounts[place] ?? accountsOf(member).find((one) => productId(one) === newPid);
  if (!account)
    return page(
      visit,
      say('Activity', 'Activité'),
      html`<p class="empty">${say('You have no such account.', 'Vous n’avez pas ce compte.')}</p>`,
    );
  // Noon is added to each effectiveDate because a bare date is parsed as midnight UTC, which is
  // still the day before in Canadian time zones.
  return page(visit, account.name, [
    html`<p class="money center ${account.balance < 0 ? 'negative' : ''}">
      ${money(account.balance, visit.language, account.currency)}
    </p>`,
    rows(
      activityOf(account)
        .slice(0, SHOWN)
        .map(({ descriptions, effectiveDate, amount }) =>
          row({
            title: descriptions.at(-1) ?? '',
            about: dayName(visit, new Date(`${effectiveDate}T12:00`)),
            value: money(amount.value, visit.language, amount.currency),
          }),
        ),
      say('No transactions yet.', 'Aucune opération pour l’instant.'),
    ),
  ]);
}

/** From where money can go; moving it is not simulated. */
export function transfersPage(visit: Visit, title: readonly [english: string, french: string]): Markup {
  const { member, language, say } = visit;
  // Agrees with transferFrom in the account answers, which is false for loans.
  const sources = accountsOf(member).filter(({ loan }) => !loan);
  return page(visit, say(...title), [
    html`<p>
      ${say('The simulated host moves no money. These accounts could send some:', 'L’hôte simulé ne déplace pas d’argent. Ces comptes pourraient en envoyer :')}
    </p>`,
    rows(
      sources.map((account) =>
        row({ title: account.name, value: money(available(account), language, account.currency) }),
      ),
      say('You have no accounts yet.', 'Vous n’avez pas encore de compte.'),
    ),
  ]);
}
