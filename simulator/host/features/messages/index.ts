/*
 * Joins the message screens' texts with the personal and the business methods into one feature.
 * The texts add a French wording for the reply screens, and a setting that tells the screens
 * whether replies are on.
 */
import { HostFeature, together } from '../../feature';
import { Texts } from '../../texts';
import { business } from './business';
import { personal, replies } from './personal';

/** The app ships these in English only. */
const FRENCH_REPLY: Texts = {
  'StepMessageReply.Title': 'Répondre',
  'message.Placeholder': 'Message :',
  'sendMessage.Label': 'Envoyer le message',
  'StepReceipt.success': 'Message envoyé, merci!',
  'StepReceipt.BottomInstructions':
    '<p>Un représentant de la caisse vous répondra dans les 2 à 3 jours ouvrables.</p><p>En cas d’urgence, veuillez appeler au %1.</p>',
  'backToMessages.Label': 'Retour aux messages',
};

/**
 * The setting reads the same scenario that makes a reply fail with 403, so the two agree.
 */
const texts: HostFeature = {
  texts: {
    Messages: {
      files: ['messages/data/messages-text'],
      own: ({ language }) => (language === 'fr' ? FRENCH_REPLY : {}),
    },
    MessagesControl: { own: ({ bank }) => ({ 'ReplyMessage.Enabled': replies.of(bank) === 'on' ? '1' : '0' }) },
  },
};

export const messages = together([texts, personal, business]);
