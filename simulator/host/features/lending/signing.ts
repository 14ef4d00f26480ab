/*
 * Plays the partner with whom a member signs the loan agreement. getESignDocument gives the loan
 * an envelope and an address that carries it; signingPage finds the loan by that envelope and, on
 * a POST, moves it to `cu-documents-pending`. The app learns of the signature by asking
 * checkESignDocument, which reads the same status.
 */
import { html } from 'hono/html';
import { randomUUID } from 'node:crypto';
import { dayFromToday } from '../../days';
import { Page } from '../../feature';
import { page, row, rows } from '../../layout';
import { Operation } from '../../method';
import { money } from '../../money';
import { Visit } from '../../visit';
import { Loan, loanAt, loanOf, moveTo } from './loan';
import { offerFor } from './offer';
import { loanPackage } from './scenarios';

export const SIGNING_PATH = '/Partners/Signing';
const PARTNER = 'Inkwell eSign';

const isSigned = ({ status }: Loan): boolean => status === 'cu-documents-pending' || status === 'funded';

export const signing: Record<string, Operation> = {
  getESignDocument(visit) {
    const loan = loanAt(visit, 'e-documents-ready');
    // Asking again gives the same envelope, so an address handed out earlier still leads to the
    // loan.
    loan.envelope ??= randomUUID();
    const expiryDate = dayFromToday(loanPackage.of(visit.bank) === 'expired' ? -1 : 7).toISOString();
    return { eDocURL: `${visit.root}${SIGNING_PATH}?envelope=${loan.envelope}`, expiryDate };
  },

  // loanOf checks no stage, so the app may ask before and after signing without a 409.
  checkESignDocument: ({ member }) => ({ eDocSigned: isSigned(loanOf(member)) }),
};

/** The partner knows nothing of the member's sign-in: the address alone names the package. */
export const signingPage: Page = (c) => {
  const { visit } = c.var;
  // The first test matters: without it, a request with no envelope would match a loan that has
  // none, both being undefined.
  const loan = visit.bank.members.map(loanOf).find(({ envelope }) => envelope && envelope === c.req.query('envelope'));
  if (!loan) return c.html(page(visit, PARTNER, html`<p class="empty">There are no such documents.</p>`), 404);
  // A form sent twice moves the loan once, and the second answer is the thanks again.
  if (c.req.method === 'POST' && loan.status === 'e-documents-ready') moveTo(loan, 'cu-documents-pending');
  return c.html(page(visit, PARTNER, isSigned(loan) ? thanks(visit) : agreement(visit, loan)));
};

function agreement({ say, language }: Visit, loan: Loan) {
  const { loanAmount, termLength, interestRate } = offerFor(loan);
  // Two decimals are kept, so 0.07 reads 7.00% in English.
  const rate = interestRate.toLocaleString(`${language}-CA`, { style: 'percent', minimumFractionDigits: 2 });
  const terms = [
    row({ title: say('Amount', 'Montant'), value: money(loanAmount, language) }),
    row({ title: say('Term', 'Durée'), value: `${termLength} ${say('months', 'mois')}` }),
    row({ title: say('Interest rate', 'Taux d’intérêt'), value: rate }),
  ];
  // The form names no action, so it posts to the page's own address, envelope included.
  return html`<h2>${say('Loan Agreement', 'Contrat de prêt')}</h2>
    ${rows(terms, '')}
    <form method="post"><button class="main">${say('Sign', 'Signer')}</button></form>`;
}

function thanks({ say }: Visit) {
  const text = say('Signed. You may close this window.', 'Signé. Vous pouvez fermer cette fenêtre.');
  return html`<p class="box success">${text}</p>`;
}
