/*
 * Holds the messages that members start with, in both languages, and gives each member a list of
 * their own. The constants are only patterns: the list is built from copies, and is then kept so
 * that reading or deleting a message lasts. Callers may change a copy's read flag and take
 * messages out of the list.
 */
import { kept } from '../../kept';
import { Member } from '../../members';

/**
 * The order matters, because callers spread the pair into say, which takes the English text first.
 */
type Text = readonly [english: string, french: string];

export interface Message {
  /**
   * Ids must differ within one list, as messages are found by id and the first match is taken.
   */
  readonly id: number;
  /** "EPM" is a personal message; the alerts' screens list the other two kinds. */
  readonly type: 'EPM' | 'REMINDERS' | 'URGENT';
  readonly subject: Text;
  readonly text: Text;
  /**
   * Counted back from today, so that the messages keep their age whenever the simulator runs.
   */
  readonly daysAgo: number;
  /**
   * Left out means that a reply is refused.
   */
  readonly canReply?: boolean;
  read: boolean;
}

const OVERDRAWN: Message = {
  id: 45,
  type: 'URGENT',
  subject: ['Overdrawn', 'Compte à découvert'],
  text: ['<p>Your chequing account is overdrawn.</p>', '<p>Votre compte chèques est à découvert.</p>'],
  daysAgo: 0,
  read: false,
};

/**
 * Nothing sorts the list later, so this order is the one shown: daysAgo rises from 1 to 23 while
 * the ids fall from 44 to 41. A new message belongs where its age puts it.
 */
const USUAL: readonly Message[] = [
  {
    id: 44,
    type: 'REMINDERS',
    subject: ['Mortgage payment', 'Versement hypothécaire'],
    text: [
      '<p>Your next mortgage payment leaves Household Chequing on the first of the month.</p>',
      '<p>Votre prochain versement hypothécaire sera prélevé de Household Chequing le premier du mois.</p>',
    ],
    daysAgo: 1,
    read: true,
  },
  {
    id: 43,
    type: 'EPM',
    subject: ['Welcome to your new branch', 'Bienvenue dans votre nouvelle succursale'],
    text: [
      '<p>The branch on Quay Street has moved to a larger place around the corner. Come in on Saturday for coffee, and bring the questions that you always wanted to ask about your savings.</p>',
      '<p>La succursale de la rue Quay a emménagé dans un local plus grand, au coin de la rue. Venez prendre un café samedi, avec les questions que vous avez toujours voulu poser sur votre épargne.</p>',
    ],
    daysAgo: 2,
    read: false,
  },
  {
    id: 42,
    type: 'EPM',
    subject: ['Your question', 'Votre question'],
    text: [
      `<p>Thank you. <a href="#" onclick="checkLink('ContactUs'); return false;">Call us</a> if you need more.</p>`,
      `<p>Merci. <a href="#" onclick="checkLink('ContactUs'); return false;">Appelez-nous</a> pour en savoir plus.</p>`,
    ],
    daysAgo: 6,
    canReply: true,
    read: false,
  },
  {
    id: 41,
    type: 'EPM',
    subject: ['Your new card is on its way', 'Votre nouvelle carte est en route'],
    text: [
      '<p>It should reach you within <b>five business days</b>.</p> <ul><li>Sign it on the back.</li> <li>Use it once with your PIN.</li></ul> <p>Your <a href="/OnlineBanking/Accounts">accounts</a> stay as they are.</p>',
      '<p>Vous la recevrez d’ici <b>cinq jours ouvrables</b>.</p> <ul><li>Signez-la au verso.</li> <li>Utilisez-la une fois avec votre NIP.</li></ul> <p>Vos <a href="/OnlineBanking/Accounts">comptes</a> ne changent pas.</p>',
    ],
    daysAgo: 23,
    canReply: true,
    read: true,
  },
];

/** The newest first. */
export const messagesOf = kept((member: Member): Message[] => {
  if (!member.memberships.length) return [];
  // Each message is copied because its read flag gets changed. Without the copy, one member's
  // reading would mark it as read for the others who share these patterns. The subject and text
  // pairs stay shared, which does no harm as they are readonly.
  return (member.key === 'olivia' ? [OVERDRAWN] : USUAL).map((message) => ({ ...message }));
});
