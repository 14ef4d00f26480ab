/*
 * Answers questions about the app by topic, in the language of the visit. The texts lie in topics
 * as pairs of English and French; the handler picks the topics asked for, lets say choose from
 * each pair, and turns the lines of an answer into named items. A client can ask for one topic or
 * for all of them at once.
 */
import { refusal } from '../answer';
import { HostFeature } from '../feature';

/**
 * A tuple and not an array, so that it can be spread into the two parameters of say.
 */
type Text = readonly [english: string, french: string];
interface Question {
  readonly title: Text;
  /** One line of the answer each. */
  readonly help: readonly Text[];
}

/**
 * The keys are both the names that a client asks for and the titles in the answer. 'All' is
 * reserved for the whole set, so no topic can have that name.
 */
const topics: Record<string, readonly Question[]> = {
  FAQ: [
    {
      title: ['How do I see my balances before I sign in?', 'Comment voir mes soldes avant de me connecter?'],
      help: [
        ['Turn on <i>Remember Me</i> when you sign in.', 'Activez <i>Retenir mes coordonnées</i> à la connexion.'],
        [
          'Then turn on <i>QuickView</i> under Settings, Preferences.',
          'Activez ensuite <i>Coup d’œil</i> sous Paramètres, Préférences.',
        ],
      ],
    },
    {
      title: ['I have forgotten my PAC. What now?', 'J’ai oublié mon CAP. Que faire?'],
      help: [
        [
          'Call us. We ask a few questions and give you a new one.',
          'Appelez-nous. Nous posons quelques questions et vous en donnons un nouveau.',
        ],
      ],
    },
  ],
  Alerts: [
    {
      title: ['How do I add an alert?', 'Comment ajouter une alerte?'],
      help: [
        [
          'Open <i>Alerts</i>, choose the tab with your alerts and tap the one that you want.',
          'Ouvrez <i>Alertes</i>, choisissez l’onglet de vos alertes et touchez celle que vous voulez.',
        ],
      ],
    },
  ],
  Messages: [
    {
      title: ['How do I answer a message?', 'Comment répondre à un message?'],
      help: [['Open the message and tap <i>Reply</i>.', 'Ouvrez le message et touchez <i>Répondre</i>.']],
    },
  ],
  Spending: [
    {
      title: ['Which accounts count?', 'Quels comptes comptent?'],
      help: [
        [
          'Your chequing accounts. Transfers between your own accounts are left out.',
          'Vos comptes chèques. Les virements entre vos comptes sont exclus.',
        ],
      ],
    },
  ],
};

export const help: HostFeature = {
  methods: {
    contextualHelp: {
      get: ({ say }, { helpTopic }) => {
        const asked = helpTopic === 'All' ? Object.keys(topics) : [String(helpTopic)];
        // Looks at own keys only, so an inherited name such as 'constructor' is refused like any
        // other unknown topic and does not reach the lookup below.
        if (!asked.every((topic) => Object.hasOwn(topics, topic))) throw refusal(500);
        // The first line of an answer is keyed 'Item' and the following ones 'SubItem1',
        // 'SubItem2' and so on. The question about balances has two lines and yields Item and
        // SubItem1.
        return asked.map((title) => ({
          title,
          topic: topics[title].map((question) => ({
            title: say(...question.title),
            help: Object.fromEntries(question.help.map((line, i) => [i ? `SubItem${i}` : 'Item', say(...line)])),
          })),
        }));
      },
    },
  },
  texts: {
    ContextualHelp: { files: ['help/data/help-properties'] },
  },
};
