/*
 * Answers the message screens from the member's kept inbox, in the language of the visit. Reading
 * and deleting change that inbox in place, so the counts and lists that follow take account of it.
 * The mobile summary adds the numbers of business transactions, and a reply goes to the bank's
 * inbox rather than the member's.
 */
import { Answer, refusal } from '../../answer';
import { dayFromToday } from '../../days';
import { HostFeature } from '../../feature';
import { send } from '../../inbox';
import { Member } from '../../members';
import { Query } from '../../method';
import { scenario } from '../../scenario';
import { Visit } from '../../visit';
import { transactionLists } from './business';
import { Message, messagesOf } from './inbox';

/**
 * Read in two places: the setting sent to the screens and the check in reply.
 */
export const replies = scenario({ label: 'Replies to messages', choices: { on: 'on', off: 'off' } });

export const personal: HostFeature = {
  methods: {
    messages: { get: (visit) => ({ messages: messagesOf(visit.member).map((message) => written(visit, message)) }) },
    unreadMessagesCount: {
      get: ({ member }) => ({ unreadMessagesCount: messagesOf(member).filter(({ read }) => !read).length }),
    },
    urgentMessages: { get: (visit) => notices(visit, 'URGENT') },
    financialReminders: { get: (visit) => notices(visit, 'REMINDERS') },
    mobileMessages: { get: mobileMessages },
    markMessageRead: { update: markRead },
    deleteMessage: { remove: deleteMessage },
    replyMessage: { add: reply },
  },
  scenarios: { replies },
};

/**
 * Lists personal messages only; urgent ones and reminders appear as counts. The three transaction
 * counts are the lengths of the business lists, so they change with each decision.
 */
function mobileMessages(visit: Visit, { retrievetext, shortDescriptionMaxLength }: Query) {
  const { member } = visit;
  const { transactionsForMe, transactionsForOthers, unfulfilledTransactions } = transactionLists(visit);
  const messages = ofKind(member, 'EPM').map((message) => {
    const { text, ...head } = written(visit, message);
    // Without a maximum the length is Infinity, and the text is not cut.
    const shortDescription = cut(words(text), Number(shortDescriptionMaxLength ?? Infinity));
    // The full text goes along only when it was asked for.
    return { ...head, shortDescription, text: retrievetext ? text : undefined };
  });
  return {
    messages,
    urgentCount: ofKind(member, 'URGENT').length,
    reminderCount: ofKind(member, 'REMINDERS').length,
    myTxApprovalCount: transactionsForMe.length,
    otherTxApprovalCount: transactionsForOthers.length,
    rejectedTxCount: unfulfilledTransactions.length,
  };
}

function markRead({ member }: Visit, query: Query) {
  named(member, query).read = true;
  return {};
}

function deleteMessage({ member }: Visit, query: Query) {
  const messages = messagesOf(member);
  // named throws 404 for an unknown id and returns an object from this same list, so indexOf finds
  // it. A result of -1 would make splice remove the last message.
  messages.splice(messages.indexOf(named(member, query)), 1);
  return {};
}

/** What reaches the credit union shows in the panel's inbox. */
function reply({ member, bank, brand }: Visit, query: Query): Answer {
  const { messageSubject, messageBody } = query;
  // An unknown message gives 404 before this. One that takes no reply, or replies being off, gives
  // 403 even if the body is missing too.
  if (!named(member, query).canReply || replies.of(bank) === 'off') throw refusal(403);
  // The subject may be empty, but the body may not.
  if (typeof messageSubject !== 'string' || typeof messageBody !== 'string' || !messageBody) throw refusal(400);
  send(bank, { to: `service@${brand}.example`, text: `${messageSubject}: ${messageBody}` });
  return new Answer(204);
}

function named(member: Member, { messageId }: Query): Message {
  // The id may arrive as text, hence Number: '42' finds 42. A missing id becomes NaN, which equals
  // nothing and leads to 404.
  const message = messagesOf(member).find(({ id }) => id === Number(messageId));
  if (!message) throw refusal(404);
  return message;
}

function ofKind(member: Member, kind: Message['type']): Message[] {
  return messagesOf(member).filter(({ type }) => type === kind);
}

/**
 * Turns a stored message into what the screens get: one language instead of the pair, and a time
 * instead of an age.
 */
function written({ say }: Visit, { id, type, subject, text, daysAgo, canReply = false, read }: Message) {
  // setHours returns the time in milliseconds, so no further conversion is needed.
  const timeInMilliseconds = dayFromToday(-daysAgo).setHours(12);
  return { id, type, subject: say(...subject), text: say(...text), timeInMilliseconds, canReply, read };
}

/** The alerts' screens list these, without markup. */
function notices({ member, say }: Visit, kind: Message['type']): { message: string }[] {
  return ofKind(member, kind).map(({ text }) => ({ message: words(say(...text)) }));
}

/**
 * Tags vanish without a space in their place, so the markup needs its own spaces between list
 * items to keep words apart.
 */
function words(markup: string): string {
  return markup.replace(/<[^>]*>/g, '');
}

function cut(text: string, length: number): string {
  // The ellipsis counts towards the length: 'Overdrawn' cut to 5 gives 'Over…', while a limit of 9
  // leaves it whole.
  return text.length > length ? `${text.slice(0, length - 1)}…` : text;
}
