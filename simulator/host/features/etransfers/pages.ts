/*
 * Draws the two e-Transfer pages as HTML: one with the requests waiting for payment and links to
 * related pages, the other with the contacts. Both read the member's current state at each visit,
 * so a request that has been paid or held is gone the next time. Rows with an inApp address lead
 * to screens of the app, while the contacts link leads to a page under the bank's root.
 */
import { html } from 'hono/html';
import { Markup, inApp, page, row, rows } from '../../layout';
import { money } from '../../money';
import { Visit } from '../../visit';
import { contactsOf, hasProfile } from '../interac';
import { receivedOf } from './received';

export function etransferPage(visit: Visit): Markup {
  const { member, language, root, say } = visit;
  const requests = receivedOf(member)
    .filter(({ isOpen }) => isOpen)
    .map(({ reference, details }) =>
      row({
        title: details.requestorName.registrationName,
        about: details.requestorMessage,
        value: money(details.amount, language),
        href: inApp(`fulfillMoneyRequest/step1?requestId=${reference}`),
      }),
    );
  const links = [
    row({ title: say('Request Money', 'Demander des fonds'), href: inApp('etransfers') }),
    row({ title: say('Autodeposit', 'Dépôt automatique'), href: inApp('autodeposit') }),
    row({ title: 'Contacts', href: `${root}/OnlineBanking/Transfers/InteracTransfers/ManageContacts/` }),
  ];
  return page(visit, say('Interac e-Transfer', 'Virement Interac'), [
    html`<h2 class="divider">${say('Requests that you have received', 'Demandes reçues')}</h2>`,
    rows(requests, say('Nobody is asking you for money.', 'Personne ne vous demande de fonds.')),
    rows(links, ''),
  ]);
}

export function contactsPage(visit: Visit): Markup {
  const { member, say } = visit;
  // Shows the first notification preference; a contact without one is listed by name alone.
  const contacts = contactsOf(member).map(({ name, notificationPreferences: [first] }) =>
    row({ title: name.registrationName, about: first?.destination }),
  );
  const needsProfile = html`<p class="soft">
    ${say('Contacts need an Interac profile. It is made when you first pay a request.', 'Les contacts exigent un profil Interac, créé au premier paiement d’une demande.')}
  </p>`;
  return page(visit, 'Contacts', [
    rows(contacts, say('You have no contacts yet.', 'Vous n’avez pas encore de contact.')),
    hasProfile(member) ? contactForm(visit) : needsProfile,
  ]);
}

function contactForm({ say }: Visit): Markup {
  // Without an action the form posts to the address of the page it stands on, where the post
  // handler of ManageContacts reads it. The input names contactName and emailAddress are the keys
  // of the parsed body, so they must match what addContact reads.
  return html`<form method="post">
    <div class="field">
      <label for="name">${say('Name', 'Nom')}</label><input id="name" name="contactName" required />
    </div>
    <div class="field">
      <label for="email">${say('Email', 'Courriel')}</label
      ><input id="email" name="emailAddress" type="email" required />
    </div>
    <button class="main">${say('Add Contact', 'Ajouter le contact')}</button>
  </form>`;
}
