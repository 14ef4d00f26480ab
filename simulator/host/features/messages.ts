/*
 * Serves a member's messages, the number of unread ones, and the urgent notices and reminders. The
 * answers about messages are all drawn from one list that is kept for the member, so the counts
 * and the lists agree. The mobile count of approvals is a fixed number that does not depend on
 * that list.
 */
import { HostFeature } from '../feature';
import { kept } from '../kept';
import { Member } from '../members';

interface Message {
  readonly id: string;
  readonly type: 'EPM' | 'REMINDERS' | 'URGENT';
  readonly subject: string;
  readonly text: string;
  /**
   * The one field that may change after a message is made.
   */
  read: boolean;
}

/**
 * This very object goes into the usual inbox, while Olivia's alert is a copy with other values.
 * Writing to it would therefore show in every usual inbox.
 */
const REMINDER: Message = {
  id: 'm2',
  type: 'REMINDERS',
  subject: 'Mortgage payment',
  text: '<p>Your next mortgage payment leaves Household Chequing on the first of the month.</p>',
  read: true,
};

const inbox = kept((member: Member): Message[] => {
  // A member without memberships has no messages, which makes the unread count 0 and the notices
  // empty.
  if (!member.memberships.length) return [];
  if (member.key === 'olivia')
    return [
      {
        ...REMINDER,
        id: 'm4',
        type: 'URGENT',
        subject: 'Overdrawn',
        text: '<p>Your chequing account is overdrawn.</p>',
        read: false,
      },
    ];
  return [
    REMINDER,
    {
      id: 'm1',
      type: 'EPM',
      subject: 'Welcome to your new branch',
      text: '<p>The branch on Quay Street has moved to a larger place around the corner. Come in on Saturday for coffee, and bring the questions that you always wanted to ask about your savings.</p>',
      read: false,
    },
    {
      id: 'm3',
      type: 'EPM',
      subject: 'Your question',
      text: '<p>Thank you. <a href="/ContactUs" target="_blank">Call us</a> if you need more.</p>',
      read: false,
    },
  ];
});

export const messages: HostFeature = {
  methods: {
    messages: { get: ({ member }) => ({ messages: inbox(member) }) },
    unreadMessagesCount: {
      // The usual inbox gives 2, as m1 and m3 are unread and m2 is read; Olivia's gives 1.
      get: ({ member }) => ({ unreadMessagesCount: inbox(member).filter(({ read }) => !read).length }),
    },
    urgentMessages: { get: ({ member }) => notices(member, 'URGENT') },
    financialReminders: { get: ({ member }) => notices(member, 'REMINDERS') },
    mobileMessages: { get: ({ member }) => ({ myTxApprovalCount: member.key === 'bakery' ? 3 : 0 }) },
  },
};

/** The alerts' screens list these, without markup. */
function notices(member: Member, kind: Message['type']): { message: string }[] {
  const ofKind = inbox(member).filter(({ type }) => type === kind);
  // '<p>Your chequing account is overdrawn.</p>' becomes 'Your chequing account is overdrawn.'
  return ofKind.map(({ text }) => ({ message: text.replace(/<[^>]*>/g, '') }));
}
