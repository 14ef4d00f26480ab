import { Topic } from './topic';

/** Signing in, settings, and what the credit union tells its members. */
export const everyday: readonly Topic[] = [
  {
    title: 'FAQ',
    questions: [
      {
        en: [
          'How do I see my balances before I sign in?',
          'It takes two steps:',
          '- Turn on <i>Remember Me</i> when you sign in.',
          '- Then turn on <i>QuickView</i> under Settings, Preferences.',
        ],
        fr: [
          'Comment voir mes soldes avant de me connecter?',
          'Il y a deux étapes :',
          '- Activez <i>Retenir mes coordonnées</i> à la connexion.',
          '- Activez ensuite <i>Coup d’œil</i> sous Paramètres, Préférences.',
        ],
      },
      {
        en: ['I have forgotten my PAC. What now?', 'Call us. We ask a few questions and give you a new one.'],
        fr: [
          'J’ai oublié mon CAP. Que faire?',
          'Appelez-nous. Nous posons quelques questions et vous en donnons un nouveau.',
        ],
      },
      {
        en: [
          'Which services does the app offer?',
          'Once you have signed in, you can:',
          '- see your accounts and pay bills,',
          '- request money by <i>Interac</i> e-Transfer,',
          '- read your messages and alerts.',
          'Anybody can find our branches and ATMs under Find Us.',
        ],
        fr: [
          'Quels services l’application offre-t-elle?',
          'Après la connexion, vous pouvez :',
          '- consulter vos comptes et payer des factures,',
          '- demander des fonds par Virement <i>Interac</i>,',
          '- lire vos messages et vos alertes.',
          'Tout le monde peut trouver nos succursales et nos guichets sous Nous trouver.',
        ],
      },
    ],
  },
  {
    title: 'Settings',
    pages: ['Biometric', 'Login'],
    questions: [
      {
        en: [
          'Can I sign in with my fingerprint or my face?',
          'Yes, where your device has learned them. Turn it on under Settings, and confirm with your PAC.',
        ],
        fr: [
          'Puis-je me connecter avec mon empreinte ou mon visage?',
          'Oui, si votre appareil les connaît. Activez l’option sous Paramètres et confirmez avec votre CAP.',
        ],
      },
      {
        en: [
          'Who else can sign in that way?',
          'Everybody whose fingerprint or face your device knows. Leave it off on a shared device.',
        ],
        fr: [
          'Qui d’autre peut se connecter ainsi?',
          'Toute personne dont l’appareil connaît l’empreinte ou le visage. Ne l’activez pas sur un appareil partagé.',
        ],
      },
    ],
  },
  {
    title: 'Alerts',
    questions: [
      {
        en: [
          'How do I add an alert?',
          'Open <i>Alerts</i>, choose the tab with your alerts and tap the one that you want.',
        ],
        fr: [
          'Comment ajouter une alerte?',
          'Ouvrez <i>Alertes</i>, choisissez l’onglet de vos alertes et touchez celle que vous voulez.',
        ],
      },
      {
        en: [
          'Why must I enter a passcode for a new phone?',
          'We text it to that phone, so that your alerts never go to a wrong number.',
        ],
        fr: [
          'Pourquoi saisir un code pour un nouveau téléphone?',
          'Nous l’envoyons à ce téléphone, afin que vos alertes n’aillent jamais à un mauvais numéro.',
        ],
      },
    ],
  },
  {
    title: 'Messages',
    questions: [
      {
        en: [
          'How do I answer a message?',
          'Open the message and tap <i>Reply</i>. A notice that takes no answer has no such button.',
        ],
        fr: [
          'Comment répondre à un message?',
          'Ouvrez le message et touchez <i>Reply</i>. Un avis qui n’attend pas de réponse n’a pas ce bouton.',
        ],
      },
      {
        en: ['How do I delete a message?', 'Open it, tap the trash can and confirm. It cannot be brought back.'],
        fr: [
          'Comment supprimer un message?',
          'Ouvrez-le, touchez la corbeille et confirmez. Il ne pourra pas être récupéré.',
        ],
      },
      {
        en: [
          'How do I approve a transaction of my business?',
          'Open it from the first section of the Business tab, then choose:',
          '- <i>Approve</i> to add your signature,',
          '- <i>Reject</i> to cancel it for all signers.',
        ],
        fr: [
          'Comment approuver une opération de mon entreprise?',
          'Ouvrez-la dans la première section de l’onglet Entreprise, puis choisissez :',
          '- <i>Approuver</i> pour y apposer votre signature,',
          '- <i>Rejeter</i> pour l’annuler pour tous les signataires.',
        ],
      },
    ],
  },
  {
    title: 'Epost',
    questions: [
      {
        en: [
          'Where do I read a bill that came by epost™?',
          'The app lists your notices. The documents themselves are on our full site.',
        ],
        fr: [
          'Où lire une facture reçue par postel™?',
          'L’application énumère vos avis. Les documents se trouvent sur notre site complet.',
        ],
      },
      {
        en: ['How do I register for epost™?', 'Sign in on our full site and register there.'],
        fr: ['Comment m’inscrire à postel™?', 'Connectez-vous à notre site complet et inscrivez-vous.'],
      },
    ],
  },
  {
    title: 'Voting',
    pages: ['VotingStep', 'VotingComplete'],
    questions: [
      {
        en: [
          'When can I vote?',
          'While an election is open, Online Voting leads you through its candidates and resolutions.',
        ],
        fr: [
          'Quand puis-je voter?',
          'Pendant une élection, le vote en ligne vous présente les candidats et les résolutions.',
        ],
      },
      {
        en: ['Can I change my vote?', 'Only until you submit your ballot.'],
        fr: ['Puis-je modifier mon vote?', 'Seulement avant de soumettre votre bulletin.'],
      },
    ],
  },
  {
    title: 'FindBranchAtm',
    pages: ['FindBranchAtmDetail'],
    questions: [
      {
        en: [
          'How do I find a branch or an ATM?',
          'Open Find Us, and search for a place or let the app use your location.',
        ],
        fr: [
          'Comment trouver une succursale ou un guichet?',
          'Ouvrez Nous trouver, puis cherchez un lieu ou laissez l’application utiliser votre position.',
        ],
      },
      {
        en: ['When is a branch open?', 'Tap it in the list to see its hours.'],
        fr: ['Quand une succursale est-elle ouverte?', 'Touchez-la dans la liste pour voir ses heures.'],
      },
    ],
  },
];
