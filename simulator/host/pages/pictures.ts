/*
 * Draws a picture as an SVG from the name of its file, with the words in the language of the
 * visit. The name without its ending leads either to a badge with a layout of its own or to a pair
 * of texts in a table. A second table makes some of those pictures flatter and takes their ground
 * away. A name without a text gives undefined, so the caller has to settle what a missing picture
 * means.
 */
import { html } from 'hono/html';
import { Visit } from '../visit';
import { Markup } from './layout';

/**
 * The order is that of the parameters of `say`, into which a pair is spread.
 */
type Text = readonly [english: string, french: string];

/** What the host's pictures say, by the name of the file. */
const pictures: Record<string, Text> = {
  'spring-rates': ['Spring rates are here', 'Les taux du printemps sont là'],
  'autodeposit-1': ['Money arrives in your account by itself', 'L’argent arrive seul dans votre compte'],
  'autodeposit-2': ['No question to answer', 'Aucune question à répondre'],
  Pending: ['Your money manager is being prepared', 'Votre gestionnaire d’argent se prépare'],
  PendingFirstTime: ['Your money manager is ready soon', 'Votre gestionnaire d’argent est bientôt prêt'],
  DoesNotExist: ['Call us to get a money manager', 'Appelez-nous pour obtenir un gestionnaire d’argent'],
  OptedOut: ['You have turned the money manager off', 'Vous avez désactivé le gestionnaire d’argent'],
  GeneralError: ['The money manager has a problem', 'Le gestionnaire d’argent a un problème'],
  ConnectionError: ['The money manager does not answer', 'Le gestionnaire d’argent ne répond pas'],
};

/** Small ones lie on a ground of the app's. */
const SMALL: Record<string, readonly [width: number, height: number]> = { 'spring-rates': [600, 110] };

/** Drawings serve for every resolution, so the mark of a sharper one in the name ("@2x") changes nothing. */
export function picture({ say }: Visit, file: string): Markup | undefined {
  const name = file.replace(/(@\dx)?\.svg$/, '');
  // The badge has no entry in the table, so it must be caught before the lookup. Its French name
  // breaks at the hyphen: "Assurance-" above, "dépôts" below.
  if (name === 'deposit-insurance') return insuranceBadge(say('Deposit', 'Assurance-'), say('insurance', 'dépôts'));
  const text = pictures[name];
  const [width, height] = SMALL[name] ?? [600, 340];
  // The margin also decides about the ground: at 0 the rectangle is left out. At 32 the words have
  // 600 - 2 * 32 = 536 units of width.
  const margin = SMALL[name] ? 0 : 32;
  // Without a text, `&&` ends here and `say(...text)` is not reached.
  return (
    text &&
    html`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">
      ${margin ? html`<rect width="100%" height="100%" fill="#eef2f4" />` : ''}
      <circle cx="${width - height * 0.4}" cy="${height * 0.2}" r="${height * 0.4}" fill="#16232b" opacity=".06" />
      <circle cx="${width - height * 0.2}" cy="${height * 0.8}" r="${height * 0.3}" fill="#16232b" opacity=".09" />
      <foreignObject x="${margin}" width="${width - 2 * margin}" height="${height}">
        <div
          xmlns="http://www.w3.org/1999/xhtml"
          style="height: 100%; display: flex; align-items: center; font: 600 40px/1.2 system-ui, sans-serif; color: #16232b"
        >
          ${say(...text)}
        </div>
      </foreignObject>
    </svg>`
  );
}

/**
 * The frame starts at 1 and is 148 wide, so that its stroke of 2 ends exactly at the edges, 0 and
 * 150, and is not cut off.
 */
function insuranceBadge(...lines: readonly [string, string]): Markup {
  return html`<svg
    xmlns="http://www.w3.org/2000/svg"
    viewBox="0 0 150 48"
    width="150"
    height="48"
    font-family="system-ui, sans-serif"
    font-size="14"
    font-weight="600"
  >
    <rect x="1" y="1" width="148" height="46" rx="9" fill="#fff" stroke="#1c6b3c" stroke-width="2" />
    <path d="M28 8l13 5v10c0 9-6 14-13 17-7-3-13-8-13-17V13z" fill="#1c6b3c" />
    <path
      d="M22 24l4.5 4.5L35 19.5"
      fill="none"
      stroke="#fff"
      stroke-width="3"
      stroke-linecap="round"
      stroke-linejoin="round"
    />
    <g fill="#16232b">
      <text x="51" y="21">${lines[0]}</text>
      <text x="51" y="38">${lines[1]}</text>
    </g>
  </svg>`;
}
