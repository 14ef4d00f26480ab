/*
 * Collects proof of income while a loan is at `income-documents-pending`; at other statuses loanAt
 * refuses with 409. Files that pass gather on the loan's `documents`, which the listing reads
 * back. Submitting needs at least one of them, then moves the loan on and mails the member.
 */
import { refusal } from '../../answer';
import { Operation } from '../../method';
import { Visit } from '../../visit';
import { confirmByMail, fieldsOf, loanAt, moveTo, recordIn } from './loan';
import { loanUpload } from './scenarios';

const MOST_DOCUMENTS = 3;
const objections = ({ say }: Visit) => [
  say('We could not read your documents.', 'Nous n’avons pas pu lire vos documents.'),
  say('Please send a pay stub of the last 30 days.', 'Veuillez envoyer un talon de paie des 30 derniers jours.'),
];

/** The proof of income. */
export const income: Record<string, Operation> = {
  getIncomeVerificationFiles: (visit) => ({ files: loanAt(visit, 'income-documents-pending').documents }),

  upload(visit, query) {
    const { documents } = loanAt(visit, 'income-documents-pending');
    const sent = Object.values(fieldsOf(recordIn(query)['files'])).map(fieldsOf);
    const outcome = loanUpload.of(visit.bank);
    if (outcome === 'refused') throw refusal(400, objections(visit));
    // The whole batch counts, stored or not: with two on file, two more make 4 and none is taken.
    if (documents.length + sent.length > MOST_DOCUMENTS) throw refusal(400, ['We take three documents at most.']);

    const files = sent.map(({ fileContent, ...file }, position) => {
      const isLost = outcome === 'firstFails' && position === 0;
      // A data URL needs at least one character after the comma, so an empty file fails.
      const isReadable = /^data:[^,]+;base64,./.test(String(fileContent));
      return { ...file, status: isReadable && !isLost ? 'uploaded' : 'failed' };
    });
    // Failed files take up no place, so the member can send them again.
    documents.push(...files.filter(({ status }) => status === 'uploaded'));
    return { files };
  },

  submitCompletedIncomeVerification(visit) {
    const loan = loanAt(visit, 'income-documents-pending');
    // With nothing uploaded the status stays and no mail goes out.
    if (!loan.documents.length) return { status: loan.status };
    const answer = moveTo(loan, 'income-documents-uploaded');
    // This answer tells the status, so the next visit finds the documents reviewed.
    loan.isStatusTold = true;
    confirmByMail(visit, loan, 'Your income is verified. Open your loan application to go on.');
    return answer;
  },
};
