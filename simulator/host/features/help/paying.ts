import { Topic } from './topic';

/** Moving money, and cards. */
export const paying: readonly Topic[] = [
  {
    title: 'PayBills',
    questions: [
      {
        en: ['How do I pay a bill?', 'Choose the payee and the account, enter the amount, and confirm.'],
        fr: [
          'Comment payer une facture?',
          'Choisissez le bénéficiaire et le compte, saisissez le montant et confirmez.',
        ],
      },
      {
        en: [
          'Why does a payment of my business wait?',
          'It takes a second signature. You find it under Messages, on the Business tab.',
        ],
        fr: [
          'Pourquoi un paiement de mon entreprise est-il en attente?',
          'Il requiert une deuxième signature. Vous le trouverez sous Messages, dans l’onglet Entreprise.',
        ],
      },
    ],
  },
  {
    title: 'Interac',
    pages: ['Etransfers', 'Autodeposit', 'AutoAddEmail', 'FulfillMoneyRequest'],
    questions: [
      {
        en: [
          'How do I request money by <i>Interac</i> e-Transfer?',
          'Choose a contact, the amount and the account. Your contact gets a notice, and pays or declines.',
        ],
        fr: [
          'Comment demander des fonds par Virement <i>Interac</i>?',
          'Choisissez un contact, le montant et le compte. Votre contact reçoit un avis, puis paie ou refuse.',
        ],
      },
      {
        en: [
          'What is Autodeposit?',
          'Money sent to your registered email address arrives in your account without a security question.',
        ],
        fr: [
          'Qu’est-ce que le dépôt automatique?',
          'L’argent envoyé à votre adresse courriel inscrite arrive dans votre compte sans question de sécurité.',
        ],
      },
    ],
  },
  {
    title: 'Ift',
    questions: [
      {
        en: [
          'How do I send money abroad?',
          'Open International Transfer. You complete the transfer on our partner’s page.',
        ],
        fr: [
          'Comment envoyer de l’argent à l’étranger?',
          'Ouvrez Virement international. Vous effectuez le virement sur la page de notre partenaire.',
        ],
      },
      {
        en: ['How do I come back from the partner’s page?', 'Close its window, and you are in the app again.'],
        fr: ['Comment revenir de la page du partenaire?', 'Fermez sa fenêtre pour revenir à l’application.'],
      },
    ],
  },
  {
    title: 'Quenby',
    pages: ['Payment'],
    questions: [
      {
        en: [
          'How do I pay with my phone?',
          'Set up Quenby once with a card and a passcode. Then open it and hold your phone to the terminal.',
          '- You need an Android phone with NFC turned on.',
        ],
        fr: [
          'Comment payer avec mon téléphone?',
          'Configurez Quenby une fois, avec une carte et un code. Ouvrez-le ensuite et approchez votre téléphone du terminal.',
          '- Il vous faut un téléphone Android dont la fonction NFC est activée.',
        ],
      },
      {
        en: ['I have forgotten my Quenby passcode. What now?', 'Reset it with your PAC, and choose a new one.'],
        fr: ['J’ai oublié mon code Quenby. Que faire?', 'Réinitialisez-le avec votre CAP et choisissez-en un nouveau.'],
      },
    ],
  },
  {
    title: 'Tamsel',
    questions: [
      {
        en: [
          'I cannot find my debit card. What now?',
          'Lock it in the app, and unlock it when it turns up. If it is gone for good, call us.',
        ],
        fr: [
          'Je ne trouve plus ma carte de débit. Que faire?',
          'Verrouillez-la dans l’application et déverrouillez-la si vous la retrouvez. Si elle est perdue, appelez-nous.',
        ],
      },
      {
        en: [
          'Can I block only some uses of my card?',
          'Yes, each by itself:',
          '- ATM transactions,',
          '- purchases and refunds,',
          '- international transactions.',
        ],
        fr: [
          'Puis-je bloquer seulement certains usages de ma carte?',
          'Oui, chacun séparément :',
          '- les opérations au guichet,',
          '- les achats et les remboursements,',
          '- les opérations internationales.',
        ],
      },
    ],
  },
  {
    title: 'Tsys',
    questions: [
      {
        en: ['Where do I see my credit card’s transactions?', 'Tap the card among your accounts.'],
        fr: ['Où voir les opérations de ma carte de crédit?', 'Touchez la carte parmi vos comptes.'],
      },
      {
        en: [
          'How do I see an earlier statement?',
          'Open the filter, and choose the statement period and the card holder.',
        ],
        fr: [
          'Comment voir un relevé antérieur?',
          'Ouvrez le filtre, puis choisissez la période du relevé et le titulaire.',
        ],
      },
    ],
  },
  {
    title: 'Invoicing',
    questions: [
      {
        en: [
          'How do I invoice a customer?',
          'Sign your business up for invoicing, add the customer, and write the invoice.',
        ],
        fr: [
          'Comment facturer un client?',
          'Inscrivez votre entreprise à la facturation, ajoutez le client et rédigez la facture.',
        ],
      },
      {
        en: ['Can I finish an invoice later?', 'Yes. It waits among your drafts until you send it.'],
        fr: ['Puis-je terminer une facture plus tard?', 'Oui. Elle reste dans vos brouillons jusqu’à son envoi.'],
      },
    ],
  },
];
