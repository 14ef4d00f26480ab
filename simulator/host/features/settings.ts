/*
 * Shows the settings page and takes its one form, the QuickView switch. A GET renders the page
 * from the visit as it stands. A POST first stores the switch through saveSettings and then
 * renders the same page again with a notice. Both ways share the member object and the bank's
 * saved login, so what is stored here also shapes the login page.
 */
import { html } from 'hono/html';
import { HostFeature } from '../feature';
import { Markup, inApp, page, row } from '../layout';
import { Visit } from '../visit';

export const settings: HostFeature = {
  pages: {
    '/OnlineBanking/Settings': {
      // Only the exact text "true" opens the preferences; any other value, or none, leaves them
      // folded.
      get: (c) => c.html(settingsPage(c.var.visit, c.req.query('openPreferences') === 'true')),
      post: async (c) => {
        // A browser leaves an unticked checkbox out of the form, so a missing quickView means off,
        // whatever text a ticked one carries.
        const { quickView } = await c.req.parseBody();
        saveSettings(c.var.visit, quickView !== undefined);
        // Runs after the save, since the switch is drawn from member.quickView.
        return c.html(settingsPage(c.var.visit, true, true));
      },
    },
  },
};

function settingsPage(visit: Visit, openPreferences: boolean, saved = false): Markup {
  const { member, say } = visit;
  return page(visit, say('Settings', 'Paramètres'), [
    html`<div class="card">
      <b>${member.nickname}</b><br /><span class="soft">${say('Member', 'Membre')} ${member.number}</span>
    </div>`,
    html`<div class="rows">${paymentSettings(visit)}</div>`,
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

/** Only Android has mobile debit. */
function paymentSettings(visit: Visit): Markup | undefined {
  // A request without this header counts as not Android, and the undefined leaves the list of rows
  // empty.
  if (!visit.header('User-Agent')?.includes('Android')) return undefined;
  const about = visit.say('Edit your Quenby options', 'Modifier vos options Quenby');
  return row({ title: 'Quenby', about, href: inApp('payment/payment_settings_current') });
}

/** QuickView shows balances only on a device that remembers the member. */
function saveSettings({ member, bank }: Visit, quickView: boolean): void {
  member.quickView = quickView;
  // Switching it off leaves the saved login alone, so the device still remembers the member.
  if (quickView) bank.savedLogin = member;
}
