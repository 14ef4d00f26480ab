import { html } from 'hono/html';
import { Markup, inApp, row, rows } from '../../layout';
import { money } from '../../money';
import { Visit } from '../../visit';
import { cardNumberOf, creditCardsOf } from './cards';
import { balanceOf } from './statements';

/** For the page of accounts. The host has no page of a credit card: the app shows it. */
export function creditCardLinks({ member, language, say }: Visit): Markup[] {
  const links = creditCardsOf(member).map(({ card, holder }) =>
    row({
      title: card.name,
      about: cardNumberOf(holder),
      value: money(balanceOf(card, 0), language),
      href: inApp(`tsys?accountId=${card.accountId}`),
    }),
  );
  if (!links.length) return [];
  return [html`<h2 class="divider">${say('Credit cards', 'Cartes de crédit')}</h2>`, rows(links, '')];
}
