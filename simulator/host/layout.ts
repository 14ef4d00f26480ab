import { html } from 'hono/html';
import { brands } from './brands';
import { Visit } from './visit';

export type Markup = ReturnType<typeof html>;

/** The frame of every page: the look of the app, and a way back to it unless a shell around the page has one. */
export function page({ brand, language, say }: Visit, title: string, content: Markup | readonly Markup[]): Markup {
  return html`<!doctype html>
    <html lang="${language}">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
        <title>${title} · ${say(...brands[brand].name)}</title>
        <link rel="stylesheet" href="/simulator/css/nuv.css" />
        <link rel="stylesheet" href="/simulator/css/creditUnions/${brand}/branding-overrides.css" />
      </head>
      <body>
        <header class="bar">
          <button
            type="button"
            id="back"
            onclick="location.assign('/')"
            aria-label="${say('Back to the app', 'Retour à l’app')}"
          >
            <svg class="nuv-icon" viewBox="0 0 24 24" aria-hidden="true"><path d="m15 5-7 7 7 7" /></svg>
          </button>
          <script>
            document.getElementById('back').hidden = parent !== window;
          </script>
          <h1>${title}</h1>
        </header>
        <main class="content">${content}</main>
        <script>
          // Within a shell, a link to a screen of the app is the shell's to follow.
          addEventListener('click', (event) => {
            const path = event.target.closest('a')?.hash.split('#/app/')[1];
            if (!path || parent === window) return;
            event.preventDefault();
            parent.postMessage({ type: 'host:open-local', path }, location.origin);
          });
        </script>
      </body>
    </html>`;
}

/** For a link from a page of the host to a screen of the app. */
export function inApp(route: string): string {
  return `/#/app/${route}`;
}

export function rows(items: readonly Markup[], empty: string): Markup {
  return items.length
    ? html`<ul class="rows">
        ${items.map((item) => html`<li>${item}</li>`)}
      </ul>`
    : html`<p class="empty">${empty}</p>`;
}

/** A line of a list: what it is, something about it, and its value; with an address it leads on. */
export function row({
  title,
  about,
  value,
  href,
}: {
  title: string;
  about?: string;
  value?: string;
  href?: string;
}): Markup {
  const content = html`<span class="grow"
      ><b>${title}</b>${about && html`<span class="soft small">${about}</span>`}</span
    >${value && html`<span class="end">${value}</span>`}`;
  return href ? html`<a class="row" href="${href}">${content}</a>` : html`<div class="row">${content}</div>`;
}

export function dayName({ language }: Visit, day: Date): string {
  return day.toLocaleDateString(`${language}-CA`, { day: 'numeric', month: 'long' });
}
