/*
 * Simulates the partner where members open accounts, together with the host's side of the sign-in.
 * The host issues an assertion and remembers which member it stands for; a post to the partner's
 * page looks it up, discards it and greets that member. Both sides share one map per bank, so an
 * assertion has to be issued here before it can be posted. A scenario decides whether the app is
 * given the partner's address.
 */
import { html } from 'hono/html';
import { randomUUID } from 'node:crypto';
import { refusal } from '../answer';
import { Bank } from '../bank';
import { HostFeature, Page } from '../feature';
import { kept } from '../kept';
import { page, row, rows } from '../layout';
import { Member } from '../members';
import { scenario } from '../scenario';

const ENDPOINT = '/Partners/Grow/v1/auth/saml';
const PARTNER = 'GROW';

/** No French file ships with the app. */
const IN_FRENCH = {
  'quibGrow.title': 'Ouvrir un compte',
  'Introduction.Intro': 'Des comptes tout simples, pour gérer votre argent et atteindre vos buts. Qu’il vous faille…',
  'Introduction.Points.1': 'Un compte d’épargne pour les imprévus',
  'Introduction.Points.2': 'Un compte chèques pour les dépenses courantes',
  'Introduction.Points.3': 'Un placement garanti ou un compte enregistré pour le long terme',
  'Introduction.Conclusion': 'Tout se fait ici, sans passer par votre succursale!',
  'Button.Text': 'Aller à GROW',
  'KVRTUser.Message': 'Désolés! Cette fonction n’est pas offerte aux entreprises.',
  'error.default': 'Ce service est indisponible. Veuillez réessayer plus tard ou joindre votre succursale.',
  'error.403': 'Vous ne pouvez pas ouvrir de compte en ligne. Veuillez joindre votre succursale.',
};

const growPartner = scenario({ label: 'Account opening', choices: { set: 'partner set up', missing: 'no address' } });
/** Each is good for one sign-in at the partner's. */
const assertionsOf = kept<Bank, Map<string, Member>>(() => new Map());

const signInAtPartner: Page = async (c) => {
  const { visit } = c.var;
  const { say, bank } = visit;
  // A missing field becomes the text 'undefined', which the map does not hold, and so ends in the
  // 403 page.
  const assertion = String((await c.req.parseBody())['SAMLResponse']);
  const member = assertionsOf(bank).get(assertion);
  // Discarded before the result is tested, so a repeated post, such as a page reload, gets the
  // refusal.
  assertionsOf(bank).delete(assertion);
  if (!member) {
    const sorry = say(
      'This sign-in is not valid, or was used before.',
      'Cette connexion est invalide ou a déjà servi.',
    );
    return c.html(page(visit, PARTNER, html`<p class="box errors">${sorry}</p>`), 403);
  }
  const products = [
    row({ title: say('Savings account', 'Compte d’épargne') }),
    row({ title: say('Chequing account', 'Compte chèques') }),
    row({ title: say('Guaranteed investment', 'Placement garanti') }),
  ];
  const welcome = html`<h2>${say('Welcome', 'Bienvenue')}, ${member.nickname}</h2>
    ${rows(products, '')}
    <p class="soft">
      ${say('The simulated partner opens no accounts.', 'Le partenaire simulé n’ouvre pas de comptes.')}
    </p>`;
  return c.html(page(visit, PARTNER, welcome));
};

/** The way to the partner who opens accounts. */
export const quibGrow: HostFeature = {
  methods: {
    samlAuth: {
      get({ member, bank }) {
        if (member.business) throw refusal(403);
        // The random id makes each assertion a different key, even for the same member. The XML is
        // not parsed afterwards; the member comes from the map.
        const assertion = btoa(`<Response ID="${randomUUID()}"><NameID>${member.number}</NameID></Response>`);
        assertionsOf(bank).set(assertion, member);
        return { assertion };
      },
    },
  },
  texts: {
    QuibGrow: {
      files: ['quibGrow/data/quibgrow-properties'],
      // The address uses the same constant that registers the page, so the two agree. The French
      // texts are spread last and replace the English error.403.
      own: ({ origin, root, bank, language }) => ({
        'Quib.URL': growPartner.of(bank) === 'set' ? origin + root + ENDPOINT : '',
        'error.403': 'Your membership cannot open accounts online. Please contact your branch.',
        ...(language === 'fr' && IN_FRENCH),
      }),
    },
  },
  pages: { [ENDPOINT]: { post: signInAtPartner } },
  scenarios: { growPartner },
};
