/*
 * Checks where a preview is cut and where its indicator lands, and which message of an inbox
 * becomes the card of the home screen. The first part gives plain markup to messagePreview. The
 * second gives made-up messages to cardMessage together with the shipped texts, so the ranking is
 * tried with the type names that those texts hold.
 */
import { Properties } from '@common/properties';
import shippedTexts from '../data/dashboard-text.json';
import { messagePreview } from './messagePreview';
import { Message, cardMessage } from './messagesTransformer';

/**
 * Has a blank at every fifth place. At 120 the text ends in a blank; at 121 one letter follows it,
 * so the cut falls on that blank and leaves 119 characters.
 */
const words = (length: number) => 'word '.repeat(length).slice(0, length);

describe('the preview of a message', () => {
  it.each([
    ['a short one whole', '<p>One</p>\n<p>Two</p>', '<p>One</p>\n<p>Two…</p>'],
    ['one without tags', 'One & two', 'One & two…'],
    ['120 characters whole', `<p>${words(120)}</p>`, `<p>${words(120)}…</p>`],
    ['121 characters up to the last blank', `<p>${words(121)}</p>`, `<div>${words(119)}…</div>`],
    ['one endless word', 'w'.repeat(121), '<div>…</div>'],
    ['tags that go on over the line', `<p\nclass="x">${words(121)}</p>`, `<div>${words(119)}…</div>`],
    [
      'each link with its own address and text',
      '<p><a target="_blank" href="/a" style="x">A</a> or <a href="/b" onclick="x()"><b>B</b></a></p>',
      '<p><a href="/a">A</a> or <a href="/b">B</a>…</p>',
    ],
  ])('shows %s', (_, markup, preview) => expect(messagePreview(markup, '…')).toBe(preview));
});

describe('the message on the home screen', () => {
  const texts = new Properties(shippedTexts);
  const message = (type: string, id: string, read = true): Message => ({
    id,
    type,
    read,
    subject: `<i>${id}</i>`,
    text: id,
  });

  // The winner never stands first among messages of several types, so simply taking the first
  // would fail here. Of two messages of the same type, e1 and e2, the earlier one wins.
  it.each([
    [
      [message('URGENT', 'u'), message('REMINDERS', 'r'), message('EPM', 'e1', false), message('EPM', 'e2')],
      'e1',
      'Messages',
      '<i>e1</i>',
      'message_unread.png',
    ],
    [[message('EPM', 'e')], 'e', 'Messages', '<i>e</i>', 'message_read.png'],
    [[message('URGENT', 'u'), message('REMINDERS', 'r')], 'r', 'New Reminder', 'You have a reminder', 'reminder.png'],
    [[message('OTHER', 'o'), message('URGENT', 'u')], 'u', 'New Reminder', 'You have a reminder', 'reminder.png'],
  ])('is the most important one (%#)', (messages, id, widgetTitle, title, icon) => {
    expect(cardMessage(messages, texts)).toMatchObject({ id, widgetTitle, title, icon, content: `${id}&hellip;` });
  });

  it('is none when no message is of a kind that it shows', () =>
    expect(cardMessage([message('OTHER', 'o')], texts)).toBeUndefined());
});
