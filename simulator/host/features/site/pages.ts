/*
 * Builds the pages of the public site in the visitor's language. The short ones come from the
 * texts table, while contact, rates and the home page are put together from rows. The table also
 * feeds the home page's links, so an entry added to it shows up there by itself. Brand name and
 * telephone number come from the brand of the visit.
 */
import { html } from 'hono/html';
import { brands } from '../../brands';
import { Markup, page, row, rows } from '../../layout';
import { Visit } from '../../visit';
import { ratesData } from '../calculators/rates';

/**
 * The order matters: the pair is spread into say, which takes English first.
 */
type Text = readonly [english: string, french: string];

/** Pages that say one thing, by their path. */
export const texts: Record<string, { readonly title: Text; readonly text: Text }> = {
  '/MortgageApplication': {
    title: ['Apply for a Mortgage', 'Demande de prêt hypothécaire'],
    text: [
      'Have your income, your debts and the price of the home at hand, and call us.',
      'Ayez sous la main vos revenus, vos dettes et le prix de la maison, puis appelez-nous.',
    ],
  },
  '/ContactUs/ContactForm': {
    title: ['Send a Message', 'Envoyer un message'],
    text: [
      'The simulated host takes no messages. Please call us.',
      'L’hôte simulé ne reçoit pas de messages. Veuillez nous appeler.',
    ],
  },
  '/PrivacySecurity': {
    title: ['Privacy & Security', 'Confidentialité et sécurité'],
    text: [
      'Never tell anybody your PAC. We do not ask for it by telephone, text or e-mail.',
      'Ne révélez votre CAP à personne. Nous ne le demandons ni au téléphone, ni par texto, ni par courriel.',
    ],
  },
  '/PrivacySecurity/Privacy': {
    title: ['Privacy', 'Confidentialité'],
    text: [
      'We keep what we need to run your accounts, and give it to nobody else without asking you.',
      'Nous gardons ce qu’il faut pour gérer vos comptes et ne le donnons à personne sans vous le demander.',
    ],
  },
  '/AboutUs': {
    title: ['About', 'Info'],
    text: [
      'Our members own us. Every account is a share, and every share is a vote.',
      'Nos membres sont nos propriétaires. Chaque compte est une part, et chaque part est une voix.',
    ],
  },
  '/AboutUs/OnlinePolicies/PrivacyPolicy': {
    title: ['Privacy Policy', 'Politique de confidentialité'],
    text: [
      'What you tell us in an application is used to decide on it, and for nothing else.',
      'Ce que vous nous confiez dans une demande sert à l’étudier, et à rien d’autre.',
    ],
  },
  '/AboutUs/OnlinePolicies/Disclaimer': {
    title: ['Terms and Conditions', 'Conditions générales'],
    text: [
      'An offer binds neither you nor us until its documents are signed.',
      'Une offre n’engage personne tant que ses documents ne sont pas signés.',
    ],
  },
  '/ApplePay': {
    title: ['Apple Pay', 'Apple Pay'],
    text: [
      'Add your debit card in the Wallet app and pay with your iPhone.',
      'Ajoutez votre carte de débit dans l’app Cartes et payez avec votre iPhone.',
    ],
  },
};

/**
 * The path must be a key of texts. For any other, taking title and text out of undefined would
 * throw.
 */
export function textPage(visit: Visit, path: string): Markup {
  const { title, text } = texts[path];
  return page(visit, visit.say(...title), [html`<p>${visit.say(...text)}</p>`, phone(visit)]);
}

export function contactPage(visit: Visit): Markup {
  const { root, say } = visit;
  return page(visit, say('Contact Us', 'Nous joindre'), [
    phone(visit),
    rows(
      [
        row({ title: say('Send us a message', 'Envoyez-nous un message'), href: `${root}/ContactUs/ContactForm/` }),
        row({ title: say('Privacy & Security', 'Confidentialité et sécurité'), href: `${root}/PrivacySecurity` }),
      ],
      '',
    ),
  ]);
}

export function ratesPage(visit: Visit): Markup {
  // At least two decimals, with the separator of the language: 4.5 becomes "4.50 %" in English and
  // "4,50 %" in French. A third decimal stays, so 4.125 is not cut.
  const percent = (rate: number): string =>
    `${rate.toLocaleString(`${visit.language}-CA`, { minimumFractionDigits: 2 })} %`;
  // Each group gives two pieces, a heading and its rows, and flatMap lays them side by side in one
  // list for the page. A product whose fixed rate is 0 or absent shows its variable rate instead.
  const groups = ratesData('mortgage').flatMap(({ name, products }) => [
    html`<h2 class="divider">${name}</h2>`,
    rows(
      products.map((product) =>
        row({ title: product.name, value: percent(product.fixedRate || product.variableRate) }),
      ),
      '',
    ),
  ]);
  return page(visit, visit.say('Rates', 'Taux'), groups);
}

/** The credit union's whole site, as far as there is one. */
export function sitePage(visit: Visit): Markup {
  // The root goes in front of each path here, because the keys of texts and the paths below are
  // written without it.
  const { root, brand, say } = visit;
  const links = Object.entries(texts).map(([path, { title }]) => row({ title: say(...title), href: root + path }));
  // These pages are not in the texts table, so their links have to be listed by hand. They come
  // before the links made from the table.
  const own: readonly [string, Text][] = [
    ['/OnlineBanking/Accounts', ['Accounts', 'Comptes']],
    ['/Rates', ['Rates', 'Taux']],
    ['/ContactUs', ['Contact Us', 'Nous joindre']],
  ];
  // The heading is the brand's own name, which is also a pair of languages.
  return page(
    visit,
    say(...brands[brand].name),
    rows([...own.map(([path, title]) => row({ title: say(...title), href: root + path })), ...links], ''),
  );
}

/**
 * Inside the function, phone is the brand's number and hides the function's own name. The same
 * text serves as link target and as label.
 */
function phone({ brand, say }: Visit): Markup {
  const { phone } = brands[brand];
  return html`<a class="main" href="tel:${phone}">${say('Call', 'Appeler')} ${phone}</a>`;
}
