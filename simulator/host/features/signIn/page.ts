/*
 * Draws the login form and handles what it posts. A post is matched against the bank's members: no
 * match draws the form again with an error, a match signs the member in, updates the saved login
 * and answers with a small page that leads on. That page either moves the window itself or, inside
 * a frame, tells the parent window. The saved login set here fills in the form on the next visit.
 */
import { Context } from 'hono';
import { html } from 'hono/html';
import { Markup, page } from '../../layout';
import { Member } from '../../members';
import { signIn } from '../../signIn';
import { Environment } from '../../visit';

export const LOGON = '/OnlineBanking/Logon';

/**
 * Without wrong this is the fresh form; with it, the error box appears and the number typed before
 * comes back, but never the PAC.
 */
export function signInPage({ var: { visit }, req }: Context<Environment>, wrong?: { number: string }): Markup {
  const { say, bank } = visit;
  // A number from a failed attempt wins, even an empty one, because ?? passes over only null and
  // undefined. Otherwise the saved login fills the field, unless selectOtherLogin is in the
  // address. The focus follows: on the PAC when a number is there, on the number when not.
  const number =
    wrong?.number ?? (req.query('selectOtherLogin') === undefined ? bank.savedLogin?.number : undefined) ?? '';
  return page(
    visit,
    say('Log In', 'Connexion'),
    html`<form method="post">
      ${wrong && html`<div class="box errors" role="alert"><div>${say('The member number or the PAC is not right.', 'Le numéro de membre ou le CAP est inexact.')}</div></div>`}
      <div class="field">
        <label for="number">${say('Member number', 'Numéro de membre')}</label>
        <input
          id="number"
          name="number"
          value="${number}"
          inputmode="numeric"
          autocomplete="username"
          required
          ${number ? '' : 'autofocus'}
        />
      </div>
      <div class="field">
        <label for="pac">${say('Personal Access Code (PAC)', 'Code d’accès personnel (CAP)')}</label>
        <input
          id="pac"
          name="pac"
          type="password"
          inputmode="numeric"
          autocomplete="current-password"
          required
          ${number ? 'autofocus' : ''}
        />
      </div>
      <div class="rows">
        ${choice('remember', say('Remember Me', 'Retenir mes coordonnées'), bank.savedLogin !== undefined)}
        ${choice('quickView', say('QuickView: show my balances before I log in', 'Coup d’œil : afficher mes soldes avant la connexion'), bank.savedLogin?.quickView)}
      </div>
      <button class="main">${say('Log In', 'Connexion')}</button>
      <h2 class="divider">
        ${say('Simulated members, one tap to log in', 'Membres simulés, un toucher pour se connecter')}
      </h2>
      <div class="rows">${bank.members.map((member) => sample(member, say(...member.about)))}</div>
    </form>`,
  );
}

export async function signInFromPage(c: Context<Environment>): Promise<Response> {
  const { visit } = c.var;
  const { bank, root, say } = visit;
  const {
    number = '',
    pac,
    remember,
    quickView,
    sample: sampleNumber,
  } = await c.req.parseBody<Record<string, string>>();
  // A tap on a sample button sends that member's number as sample, and this alone picks the
  // member. The typed way needs both number and PAC, and only the number is trimmed.
  const member = bank.members.find(
    (one) => one.number === sampleNumber || (one.number === number.trim() && one.pac === pac),
  );
  if (!member) return c.html(signInPage(c, { number }), 401);

  signIn(visit, member, c.req.query('targetPageId') ? 'MOBILEAPP' : 'WEB');
  // Logging in without the tick also forgets a login saved earlier.
  bank.savedLogin = remember ? member : undefined;
  member.quickView = quickView !== undefined;
  const target = c.req.query('page');
  // A page in the query wins over localPath and is put behind root; the app's own paths go behind
  // the hash.
  const next = target ? root + target : '/#/app/' + localPath(c.req.url);
  // A shell around the page takes the member on by itself.
  return c.html(
    html`<!doctype html>
      <title>${say('Welcome', 'Bienvenue')}</title>
      <a id="next" href="${next}">${say('Continue', 'Continuer')}</a>
      <script>
        if (parent === window) location.replace(document.getElementById('next').href);
        else parent.postMessage({ type: 'host:signed-in' }, location.origin);
      </script>`,
  );
}

/** The app writes its path into the address as it is, with any "?" and "&" of its own, and puts a fixed text behind it. */
function localPath(url: string): string {
  // Reads the raw address, as a query parser would cut the path at its first "&". From
  // "?localPath=/pay/new?from=1&to=2&debug=x" it takes "pay/new?from=1&to=2": the leading slash is
  // dropped and the match ends before "&debug=", or at the end of the address.
  const path = /[?&]localPath=\/?(.*?)(?:&debug=|$)/.exec(url)?.[1] ?? '';
  return path || 'home';
}

function choice(name: string, label: string, checked = false): Markup {
  return html`<label class="row"
    ><span class="grow">${label}</span><input type="checkbox" role="switch" name="${name}" ${checked ? 'checked' : ''}
  /></label>`;
}

/**
 * The button sits in the login form, so the two switches are sent with it. It needs
 * formnovalidate, or the browser would insist on the required number and PAC.
 */
function sample({ number, nickname, pac }: Member, about: string): Markup {
  return html`<button class="row" name="sample" value="${number}" formnovalidate>
    <span class="grow"><b>${nickname}</b><span class="soft small">${about}</span></span>
    <span class="end small">${number}<br />PAC ${pac}</span>
  </button>`;
}
