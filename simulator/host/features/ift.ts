/*
 * Plays both sides of an international transfer: the bank that sends a member off and the partner
 * that receives them. The app can ask whether the member is registered and obtain a sign-on
 * message with the address to post it to. The SignOn page finds the member by that message, marks
 * them as registered and links to SessionEnd. The exact message string is what ties the two sides
 * together, so it must arrive unchanged.
 */
import { html } from 'hono/html';
import { randomUUID } from 'node:crypto';
import { Bank } from '../bank';
import { HostFeature } from '../feature';
import { kept } from '../kept';
import { Markup, page } from '../layout';
import { Member } from '../members';
import { Texts } from '../texts';
import { Visit } from '../visit';

const PARTNER = '/TransferPartner';

/**
 * At first the member with the key "bakery" alone counts as registered. The object is changed in
 * place by signOn, and isMemberRegistered then reports the new value.
 */
const customerOf = kept(({ key }: Member) => ({ registered: key === 'bakery' }));
/** The sign-on messages that have not been used yet. */
const issuedBy = kept<Bank, Map<string, Member>>(() => new Map());

/** The way to the partner for international transfers, and the partner's own site. */
export const ift: HostFeature = {
  methods: {
    isMemberRegistered: { get: ({ member }) => customerOf(member) },
    iftLogin: { add: issueMessage },
  },
  texts: { Ift: { own: texts } },
  pages: {
    [`${PARTNER}/SignOn`]: {
      // A post without the field yields the string "undefined", which matches no issued message
      // and leads to the failure page.
      post: async (c) => c.html(signOn(c.var.visit, String((await c.req.parseBody())['samlMessage']))),
    },
    [`${PARTNER}/SessionEnd`]: {
      get: (c) =>
        c.html(partnerPage(c.var.visit, html`<p class="empty">${c.var.visit.say('Goodbye.', 'Au revoir.')}</p>`)),
    },
  },
};

function issueMessage(visit: Visit) {
  // The random ID makes each message distinct, so that two logins of one member are two entries
  // and using one leaves the other valid. The subject is not read back here, since signOn looks up
  // the string as a whole.
  const samlString = `<Assertion ID="${randomUUID()}" Subject='${visit.member.number}'/>`;
  issuedBy(visit.bank).set(samlString, visit.member);
  // Built from the Host header of the request, so that the app comes back to the host and port by
  // which it reached the simulator.
  return { samlString, acsUrli: `http://${visit.header('Host')}${visit.root}${PARTNER}/SignOn` };
}

/** The partner knows the member by the message alone, and takes each message once. */
function signOn(visit: Visit, message: string): Markup {
  const { bank, root, say } = visit;
  const member = issuedBy(bank).get(message);
  // Removed before the outcome is known, so a second post of the same message finds no member.
  // Deleting an unknown message does nothing.
  issuedBy(bank).delete(message);
  if (!member)
    return partnerPage(
      visit,
      html`<p class="empty">${say('You could not be signed in.', 'La connexion a échoué.')}</p>`,
    );

  // Reached with a known member only, so a failed sign-on registers nobody.
  customerOf(member).registered = true;
  return partnerPage(
    visit,
    html`<div class="card">
        <h2>${say('Welcome', 'Bienvenue')}, ${member.nickname}</h2>
        <p class="soft">
          ${say('You are signed in. The simulated partner sends no money.', 'Votre session est ouverte. Le partenaire simulé n’envoie pas d’argent.')}
        </p>
      </div>
      <a class="main" href="${root}${PARTNER}/SessionEnd">${say('Sign Out', 'Fermer la session')}</a>`,
  );
}

function partnerPage(visit: Visit, content: Markup): Markup {
  return page(visit, visit.say('Transfer Partner', 'Partenaire de virement'), content);
}

/**
 * The {0} marks go out unfilled, and the French and the English text must both keep them.
 */
function texts({ say }: Visit): Texts {
  return {
    title: say('International Transfers', 'Virements internationaux'),
    'introduction.text': say(
      '<p>Send money abroad from your {0} account.</p><p>Our partner shows you the exchange rate and all fees before you send anything.</p>',
      '<p>Envoyez de l’argent à l’étranger depuis votre compte {0}.</p><p>Notre partenaire vous montre le taux de change et les frais avant tout envoi.</p>',
    ),
    'app.link.text': say('Continue', 'Continuer'),
    'agreement.text': say(
      '<p><strong>User agreement</strong></p><p>International transfers are a service of a partner of {0}, made on the partner’s site and under its terms.</p><p>By accepting, you allow {0} to give the partner your name and your account numbers.</p>',
      '<p><strong>Convention d’utilisation</strong></p><p>Les virements internationaux sont offerts par un partenaire de {0}, sur son site et selon ses conditions.</p><p>En acceptant, vous autorisez {0} à lui transmettre votre nom et vos numéros de compte.</p>',
    ),
    'agreement.accept.text': say('Accept Agreement', 'Accepter la convention'),
    'agreement.decline.text': say('Decline', 'Refuser'),
    'app.error.text': say(
      'This service is not available right now. Please try again later.',
      'Ce service n’est pas disponible pour le moment. Veuillez réessayer plus tard.',
    ),
  };
}
