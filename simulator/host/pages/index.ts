/*
 * Maps the addresses of the host's own pages to the functions that draw them. A request first
 * passes the middleware, which turns a refusal thrown further in into a redirect to the sign-in
 * page. The handlers hand over the visit and what they read from the address or form, and leave
 * checking the member to the functions they call.
 */
import { Hono } from 'hono';
import { Answer } from '../answer';
import { Environment } from '../visit';
import { accountsPage, activityPage, scheduledPage, transfersPage } from './money';
import { spendingWheel } from './moneyManager';
import { contactPage, ratesPage, sitePage, textPage, texts } from './open';
import { picture } from './pictures';
import { saveSettings, settingsPage } from './settings';
import { LOGON, signInFromPage, signInPage } from './signIn';

/** The host's own pages. One that needs a member leads to the sign-in page first, and from there back to itself. */
export const pages = new Hono<Environment>();

// Has to be registered before the routes, since Hono runs handlers in the order they were added.
pages.use(async (c, next) => {
  try {
    return await next();
  } catch (refused) {
    // Any thrown `Answer` leads to the sign-in page, whatever its status; other errors are passed
    // on.
    if (!(refused instanceof Answer)) throw refused;
    // The path goes without the host's root but with its query. Encoded as one parameter, a page
    // such as "/Rates?a=1&b=2" keeps its own "&".
    const page = c.req.path.slice(c.var.visit.root.length) + new URL(c.req.url).search;
    return c.redirect(`${c.var.visit.root}${LOGON}?${new URLSearchParams({ page })}`);
  }
});

pages.get('/', (c) => c.html(sitePage(c.var.visit)));
pages.get(LOGON, (c) => c.html(signInPage(c)));
pages.post(LOGON, signInFromPage);

pages.get('/OnlineBanking/Accounts', (c) => c.html(accountsPage(c.var.visit)));
pages.get('/OnlineBanking/Accounts/Activity', (c) =>
  c.html(activityPage(c.var.visit, c.req.query('newPid'), c.req.query('account'))),
);
pages.get('/OnlineBanking/Scheduled', (c) => c.html(scheduledPage(c.var.visit, c.req.query('show'))));
pages.get('/OnlineBanking/Payments', ({ html, var: { visit } }) =>
  html(transfersPage(visit, visit.say('Pay Bills', 'Factures'))),
);
pages.get('/OnlineBanking/Transfers', ({ html, var: { visit } }) =>
  html(transfersPage(visit, visit.say('Transfers', 'Virements'))),
);
pages.get('/OnlineBanking/Transfers/InteracTransfers/:step', ({ html, var: { visit } }) =>
  html(transfersPage(visit, 'Interac e-Transfer')),
);
pages.get('/OnlineBanking/Settings', (c) =>
  c.html(settingsPage(c.var.visit, c.req.query('openPreferences') === 'true')),
);
pages.post('/OnlineBanking/Settings', async (c) => {
  const { quickView } = await c.req.parseBody();
  // Browsers leave an unticked checkbox out of the form, so the presence of the field counts, not
  // its value.
  saveSettings(c.var.visit, quickView !== undefined);
  return c.html(settingsPage(c.var.visit, true, true));
});

pages.get('/Rates', (c) => c.html(ratesPage(c.var.visit)));
pages.get('/ContactUs', (c) => c.html(contactPage(c.var.visit)));
for (const path of Object.keys(texts)) pages.get(path, (c) => c.html(textPage(c.var.visit, path)));

pages.get('/MoneyManager/:widget/:member', (c) => c.html(spendingWheel(c.var.visit)));
// Both folders serve the same drawings, looked up by file name alone.
for (const folder of ['/SharedContent/Images', '/DynamicContent/SharedContent/Images/MarlowPFM']) {
  pages.get(`${folder}/:file`, async (c) => {
    const drawing = await picture(c.var.visit, c.req.param('file'));
    return drawing ? c.body(String(drawing), 200, { 'Content-Type': 'image/svg+xml' }) : c.notFound();
  });
}
