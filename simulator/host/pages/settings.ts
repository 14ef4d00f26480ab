/*
 * Builds the settings page and stores the one preference that its form posts. Both halves read the
 * signed-in member from the visit, so without a sign-in they are refused before they draw or
 * change a thing. Saving writes to the member itself, and a page drawn afterwards shows the new
 * state.
 */
import { html } from 'hono/html';
import { Visit } from '../visit';
import { Markup, page } from './layout';

/**
 * `saved` opens the preferences too, because the confirmation lies inside them and would stay
 * hidden while they are closed.
 */
export function settingsPage(visit: Visit, openPreferences: boolean, saved = false): Markup {
  const { member, say } = visit;
  return page(visit, say('Settings', 'Paramètres'), [
    html`<div class="card">
      <b>${member.nickname}</b><br /><span class="soft">${say('Member', 'Membre')} ${member.number}</span>
    </div>`,
    html`<details ${openPreferences || saved ? 'open' : ''}>
      <summary class="divider">${say('Preferences', 'Préférences')}</summary>
      <form method="post">
        ${saved && html`<div class="box success" role="status">${say('Saved.', 'Enregistré.')}</div>`}
        <div class="rows">
          <label class="row">
            <span class="grow"
              ><b>${say('QuickView', 'Coup d’œil')}</b
              ><span class="soft small"
                >${say('Show my balances on this device before I log in', 'Afficher mes soldes sur cet appareil avant la connexion')}</span
              ></span
            >
            <input type="checkbox" role="switch" name="quickView" ${member.quickView ? 'checked' : ''} />
          </label>
        </div>
        <button class="main">${say('Save', 'Enregistrer')}</button>
      </form>
    </details>`,
  ]);
}

/** QuickView shows balances only on a device that remembers the member. */
export function saveSettings({ member, bank }: Visit, quickView: boolean): void {
  member.quickView = quickView;
  // Switching off leaves the saved login as it is.
  if (quickView) bank.savedLogin = member;
}
