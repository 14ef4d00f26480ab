import { html } from 'hono/html';
import { Markup, page } from '../../layout';
import { Visit } from '../../visit';

export const HELP_PATH = '/Help/VellMorMoneyManager/MoneyManagerHelp.pdf';

export function agreementPage(visit: Visit): Markup {
  const terms = visit.say(
    'Our partner reads the balances and transactions of the accounts that you link. It cannot move money. You may withdraw your consent at any branch.',
    'Notre partenaire lit les soldes et les opérations des comptes que vous liez. Il ne peut pas déplacer d’argent. Vous pouvez retirer votre consentement en succursale.',
  );
  return page(visit, visit.say('Terms of Use', 'Conditions d’utilisation'), html`<p class="card">${terms}</p>`);
}

export function helpDocument({ say }: Visit): string {
  return onePagePdf(say('Choose a tool from the list to open it.', 'Choisissez un outil dans la liste.'));
}

/** The line is ASCII, without parentheses. */
function onePagePdf(line: string): string {
  const drawing = `BT /F 18 Tf 72 720 Td (${line}) Tj ET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 612 792] /Resources << /Font << /F 4 0 R >> >> /Contents 5 0 R >>',
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    `<< /Length ${drawing.length} >>\nstream\n${drawing}\nendstream`,
  ];
  let body = '%PDF-1.4\n';
  let places = '0000000000 65535 f \n';
  objects.forEach((object, i) => {
    places += `${String(body.length).padStart(10, '0')} 00000 n \n`;
    body += `${i + 1} 0 obj\n${object}\nendobj\n`;
  });
  const size = objects.length + 1;
  return `${body}xref\n0 ${size}\n${places}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${body.length}\n%%EOF\n`;
}
