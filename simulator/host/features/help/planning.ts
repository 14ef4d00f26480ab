import { Topic } from './topic';

/** Budgets, calculators, and what a member can apply for. */
export const planning: readonly Topic[] = [
  {
    title: 'Spending',
    questions: [
      {
        en: ['Which accounts count?', 'Your chequing accounts. Transfers between your own accounts are left out.'],
        fr: ['Quels comptes comptent?', 'Vos comptes chèques. Les virements entre vos comptes sont exclus.'],
      },
      {
        en: ['How do I see what I spent on one thing?', 'Tap its category to see the transactions.'],
        fr: ['Comment voir mes dépenses d’un même type?', 'Touchez la catégorie pour en voir les opérations.'],
      },
    ],
  },
  {
    title: 'Moneymanager',
    questions: [
      {
        en: ['What is the money manager?', 'Our partner’s tools for budgets and spending, shown within the app.'],
        fr: [
          'Qu’est-ce que le gestionnaire financier?',
          'Les outils de budget et de dépenses de notre partenaire, présentés dans l’application.',
        ],
      },
      {
        en: ['Why am I asked for my consent?', 'The partner needs your transactions to draw its charts.'],
        fr: [
          'Pourquoi me demande-t-on mon consentement?',
          'Le partenaire a besoin de vos opérations pour tracer ses graphiques.',
        ],
      },
    ],
  },
  {
    title: 'Calculators',
    pages: ['Mortgage', 'EducationSavings', 'TaxFreeSavingsAccount', 'RetirementPlanner', 'Rrif', 'Loan', 'Savings'],
    questions: [
      {
        en: ['Is a calculator’s result an offer?', 'No. It is an estimate from the figures that you enter.'],
        fr: [
          'Le résultat d’une calculatrice est-il une offre?',
          'Non. C’est une estimation fondée sur les chiffres que vous saisissez.',
        ],
      },
      {
        en: ['Do I need to sign in to use a calculator?', 'No, the calculators are open to anybody.'],
        fr: ['Dois-je me connecter pour utiliser une calculatrice?', 'Non, les calculatrices sont offertes à tous.'],
      },
    ],
  },
  {
    title: 'Lending',
    questions: [
      {
        en: [
          'What do I need to apply for a loan?',
          'Have these at hand:',
          '- your address,',
          '- your employer and your income,',
          '- an email address at which you can receive a code.',
        ],
        fr: [
          'Que me faut-il pour demander un prêt?',
          'Ayez sous la main :',
          '- votre adresse,',
          '- votre employeur et votre revenu,',
          '- une adresse courriel où recevoir un code.',
        ],
      },
      {
        en: ['Where do I see how my application stands?', 'Open Loan Application again.'],
        fr: ['Où voir l’état de ma demande?', 'Ouvrez de nouveau Demande de prêt.'],
      },
    ],
  },
  {
    title: 'Quibgrow',
    questions: [
      {
        en: ['How do I open another account?', 'Tap Open an Account. You apply on our partner’s page.'],
        fr: [
          'Comment ouvrir un autre compte?',
          'Touchez Ouvrir un compte. Vous faites la demande sur la page de notre partenaire.',
        ],
      },
      {
        en: ['Can somebody help me choose an account?', 'Yes. Tap Contact Us, or come to a branch.'],
        fr: ['Peut-on m’aider à choisir un compte?', 'Oui. Touchez Nous joindre ou passez à une succursale.'],
      },
    ],
  },
  {
    title: 'MemberReward',
    questions: [
      {
        en: [
          'What are member rewards?',
          'Your share in the credit union’s success. It grows with the business that you do with us.',
        ],
        fr: [
          'Que sont les récompenses des membres?',
          'Votre part du succès de la caisse. Elle croît avec les affaires que vous faites chez nous.',
        ],
      },
      {
        en: ['Is an estimated reward a promise?', 'No. The estimators only show what a reward could be.'],
        fr: [
          'Une récompense estimée est-elle une promesse?',
          'Non. Les estimateurs montrent seulement ce qu’elle pourrait être.',
        ],
      },
    ],
  },
];
