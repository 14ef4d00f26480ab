/*
 * Prepares the figures of the reward programme: what a member saved, earned and gave. The amounts
 * are written once, for Anna, and dollarsOf multiplies them by the member's size and formats them.
 * The three exported builders call it before they put anything together, so a member without a
 * size gets a 404 and no partial answer. hasRewardData tells beforehand whether there is a size.
 */
import { refusal } from '../../answer';
import { Member, MemberKey } from '../../members';
import { money } from '../../money';
import { Visit } from '../../visit';

/** How much each member has of the programme, beside Anna. New members have nothing yet. */
const SIZES: Partial<Record<MemberKey, number>> = { anna: 1, bakery: 3, maximilian: 12, olivia: 1000 };

/**
 * The fixed pairs let `say(...BALANCE)` pass exactly an English and a French text; a plain array
 * would not type-check there.
 */
export const BALANCE = ['Member Rewards balance', 'Solde des récompenses'] as const;
export const AVAILABLE = ['Member Rewards available balance', 'Solde disponible des récompenses'] as const;

/**
 * Noah and the florist have no entry, so this is false for them.
 */
export function hasRewardData({ key }: Member): boolean {
  return key in SIZES;
}

/** Writes one of Anna's amounts in the member's size. Rewards are written the English way in either language. */
function dollarsOf({ member }: Visit): (amount: number) => string {
  const size = SIZES[member.key];
  // A size of 0 would end here as well, though hasRewardData would say true, so sizes must be
  // above zero.
  if (!size) throw refusal(404);
  // The bakery's size is 3, so an amount of 54 is written as 162 dollars.
  return (amount) => money(amount * size, 'en');
}

export function saved(visit: Visit, period: 'year' | 'month') {
  const { say } = visit;
  const dollars = dollarsOf(visit);
  // Each yearly amount is twelve times the monthly one, as 12 × 13.95 = 167.4. Change them in
  // pairs.
  const [fees, transfers, atms] = period === 'year' ? [167.4, 54, 36] : [13.95, 4.5, 3];
  const feesHint = say(
    'What a bank would charge for <b>the same accounts</b>.',
    'Ce qu’une banque exigerait pour <b>les mêmes comptes</b>.',
  );
  // The sum is taken before scaling and formatting, since the field values are already texts. For
  // Anna it is 257.40 a year, or 21.45 a month. The fields do not stand in the sequence of their
  // `order` numbers.
  return {
    fields: [
      { order: 3, text: say('ATM withdrawals', 'Retraits au guichet'), value: dollars(atms) },
      { order: 1, text: say('Account fees', 'Frais de compte'), value: dollars(fees), hint: feesHint },
      { order: 2, text: say('Free e-Transfers', 'Virements gratuits'), value: dollars(transfers) },
    ],
    summary: {
      text:
        period === 'year'
          ? say('Saved this year', 'Économies de l’année')
          : say('Saved in a month', 'Économies par mois'),
      value: dollars(fees + transfers + atms),
    },
  };
}

export function earned(visit: Visit) {
  const { say } = visit;
  // Only amounts that pass through this are scaled: for Olivia, at size 1000, the balance of
  // 1500.1 becomes 1,500,100 dollars.
  const dollars = dollarsOf(visit);
  const balanceHint = say('Your share, and what is available.', 'Votre part, plus le solde disponible.');
  const availableHint = say('What you can transfer <b>today</b>.', 'Ce que vous pouvez virer <b>aujourd’hui</b>.');
  return {
    fields: [
      { order: 1, text: say('Earned last year', 'Gains de l’an dernier'), value: dollars(212.36) },
      { order: 2, text: say(...BALANCE), value: dollars(1500.1), hint: balanceHint },
      { order: 3, text: say(...AVAILABLE), value: dollars(1200.05), hint: availableHint },
    ],
    summary: {
      text: say(
        'The more you bank with us, the more you earn.',
        'Plus vous faites affaire avec nous, plus vous gagnez.',
      ),
    },
    transfer: { text: say('Transfer my rewards', 'Virer mes récompenses') },
    disclaimer: {
      value: say(
        'Rewards are paid once a year, as the board decides.',
        'Les récompenses sont versées une fois l’an, sur décision du conseil.',
      ),
    },
  };
}

export function given(visit: Visit) {
  const { say } = visit;
  // Grants and scholarships grow with the member's size too, while the link to the fund is the
  // same for everyone.
  const dollars = dollarsOf(visit);
  const grantsHint = say('Your part of what we gave to local projects.', 'Votre part de nos dons aux projets d’ici.');
  return {
    header: { text: say('Given through your banking', 'Donné grâce à vous') },
    fields: [
      { order: 1, text: say('Community grants', 'Dons à la collectivité'), value: dollars(48.2), hint: grantsHint },
      { order: 2, text: say('Scholarships', 'Bourses d’études'), value: dollars(17.75) },
    ],
    externals: [
      { order: 1, text: say('Our community fund', 'Notre fonds communautaire'), value: 'https://example.com/' },
    ],
  };
}
