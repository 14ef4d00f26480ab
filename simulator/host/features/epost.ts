/*
 * Makes up a member's list of electronic bills and statements, with dates counted from today so
 * that they never grow old. The member's key decides how many notices there are, and the senders
 * take turns. A scenario can make the whole service unavailable.
 */
import { refusal } from '../answer';
import { dayFromToday, dayText } from '../days';
import { HostFeature } from '../feature';
import { MemberKey } from '../members';
import { scenario } from '../scenario';
import { Visit } from '../visit';

/** Whoever is not here has not registered. */
const NOTICES_OF: Partial<Record<MemberKey, number>> = { anna: 6, bakery: 3, maximilian: 200, olivia: 0 };

const SENDERS = [
  { name: 'City Hydro', description: ['Electricity bill', 'Facture d’électricité'], daysToPay: 21 },
  { name: 'Lakeside Telecom', description: ['Phone and internet', 'Téléphone et Internet'], daysToPay: 14 },
  { name: 'Harbour Works Ltd.', description: ['Pay statement', 'Relevé de paie'], daysToPay: undefined },
] as const;

const epostService = scenario({ label: 'E-statement notices', choices: { there: 'available', away: 'unavailable' } });

/** Bills and statements that arrive electronically. */
export const epost: HostFeature = {
  methods: { epostSorted: { get: notices } },
  texts: { EPost: { files: ['epost/data/epost-text'] } },
  scenarios: { epost: epostService },
};

/** The newest first. */
function notices({ member, bank, say }: Visit) {
  const count = NOTICES_OF[member.key];
  // Comes before the check for registration, so while the service is away everybody gets 503,
  // registered or not.
  if (epostService.of(bank) === 'away') throw refusal(503);
  // Compared with undefined because 0 is a valid count: Olivia is registered and gets an empty
  // list, not a refusal.
  if (count === undefined) throw refusal(404);
  return Array.from({ length: count }, (_, i) => {
    const { name, description, daysToPay } = SENDERS[i % SENDERS.length];
    const [english, french] = description;
    // Notices lie ten days apart, starting two days ago. The first, from City Hydro, is due in 19
    // days (-2 + 21), the second in 2 (-12 + 14); the fourth fell due 11 days ago (-32 + 21). Pay
    // statements have no due date.
    const sentOn = -2 - 10 * i;
    return {
      bill: { date: dayText(dayFromToday(sentOn)), biller: { name } },
      paymentDueDate: daysToPay ? dayText(dayFromToday(sentOn + daysToPay)) : null,
      description: say(english, french),
    };
  });
}
