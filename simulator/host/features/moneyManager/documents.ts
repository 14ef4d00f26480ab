/*
 * Writes the money manager's terms page and its help document, each in the language of the visit.
 * The terms are a page in the common layout, while the help is the text of a PDF that the route
 * sends.
 */
import { html } from 'hono/html';
import { Markup, page } from '../../layout';
import { pdf } from '../../pdf';
import { Visit } from '../../visit';

/**
 * Also the key of the route that serves the help.
 */
export const HELP_PATH = '/Help/VellMorMoneyManager/MoneyManagerHelp.pdf';

export function agreementPage(visit: Visit): Markup {
  const terms = visit.say(
    'Our partner reads the balances and transactions of the accounts that you link. It cannot move money. You may withdraw your consent at any branch.',
    'Notre partenaire lit les soldes et les opérations des comptes que vous liez. Il ne peut pas déplacer d’argent. Vous pouvez retirer votre consentement en succursale.',
  );
  return page(visit, visit.say('Terms of Use', 'Conditions d’utilisation'), html`<p class="card">${terms}</p>`);
}

export function helpDocument({ say }: Visit): string {
  const advice = say('Choose a tool from the list to open it.', 'Choisissez un outil dans la liste.');
  // The route must declare this as application/pdf, since a plain string carries no type.
  return pdf(say('Help', 'Aide'), [advice]).text;
}
