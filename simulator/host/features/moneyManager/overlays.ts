/*
 * Draws the pictures that stand in for the money manager and tells the app where to find them.
 * Each reason code holds a function that renders an SVG for a visit, so the wording follows the
 * member's language at request time. One table leads from picture address to that function,
 * another from text key to the same address. Both use one address builder, so a code added to the
 * reasons reaches both tables. The constants must stand above the reasons, which are built while
 * the module loads.
 */
import { html } from 'hono/html';
import { Markup } from '../../layout';
import { Texts } from '../../texts';
import { Visit } from '../../visit';

const FOLDER = '/DynamicContent/SharedContent/Images/MarlowPFM';

type Words = readonly [english: string, french: string];

const CLOCK = 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18m0 4v5l3 2';
const POWER = 'M12 3v8M7 6.3a8 8 0 1 0 10 0';
const WARNING = 'M12 4 3 19h18zm0 6v4m0 2.5v.01';
const BANK = 'M3 9l9-5 9 5zm3 3v5m6-5v5m6-5v5M3 20h18';

const CONTACT_US: Words = ['Tap to contact us', 'Touchez pour nous joindre'];

/** Why the member sees no money manager, by the code in the picture's text key. */
const reasons = {
  Pending: overlay(CLOCK, ['Your money manager is being prepared', 'Votre gestionnaire d’argent se prépare']),
  PendingFirstTime: overlay(CLOCK, [
    'Your money manager is ready soon',
    'Votre gestionnaire d’argent est bientôt prêt',
  ]),
  DoesNotExist: overlay(BANK, ['You have no money manager yet', 'Vous n’avez pas encore de gestionnaire d’argent']),
  OptedOut: overlay(POWER, ['You have turned the money manager off', 'Vous avez désactivé le gestionnaire d’argent']),
  GeneralError: overlay(WARNING, ['The money manager has a problem', 'Le gestionnaire d’argent a un problème']),
  ConnectionError: overlay(WARNING, ['The money manager does not answer', 'Le gestionnaire d’argent ne répond pas']),
  NotConsented: overlay(
    BANK,
    ['See all your accounts in one place', 'Voyez tous vos comptes au même endroit'],
    ['Tap to begin', 'Touchez pour commencer'],
  ),
};

const addressOf = (code: string): string => `${FOLDER}/${code}.svg`;

/**
 * Keyed by full address: the code Pending becomes Pending.svg in the folder. The .jpg names lead
 * to the same SVG drawings, so the file extension does not tell the content type.
 */
export const overlayPictures = {
  ...Object.fromEntries(Object.entries(reasons).map(([code, picture]) => [addressOf(code), picture])),
  // The texts that ship with the app name these, for when the host's own do not come.
  [`${FOLDER}/Well-this-is-awkward-320x568.jpg`]: reasons.OptedOut,
  [`${FOLDER}/Please-check-back-soon-320x568.jpg`]: reasons.Pending,
  [`${FOLDER}/Its-not-you-its-us-320x568.jpg`]: reasons.GeneralError,
  [`${FOLDER}/All-your-accounts-320x568.jpg`]: reasons.NotConsented,
};

/** A drawing serves phones and tablets alike. */
export function overlayTexts(): Texts {
  // Two keys per code, the second for tablets, lead to one address: seven codes give fourteen
  // texts.
  const keysOf = (code: string) => [`${code}.OverlayImage.Src`, `Tablet.${code}.OverlayImage.Src`];
  return Object.fromEntries(Object.keys(reasons).flatMap((code) => keysOf(code).map((key) => [key, addressOf(code)])));
}

/**
 * Declared as a function so that it is hoisted: the reasons above call it before this line is
 * reached. The second line of the picture is the contact invitation unless a caller passes
 * another, as NotConsented does.
 */
function overlay(sign: string, reason: Words, invitation = CONTACT_US): (visit: Visit) => Markup {
  return ({ say }) =>
    html`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 400" width="600" height="400">
      <circle cx="300" cy="110" r="84" fill="#16232b" opacity=".07" />
      <path
        d="${sign}"
        transform="translate(252 62) scale(4)"
        fill="none"
        stroke="#52636d"
        stroke-width="1.4"
        stroke-linecap="round"
        stroke-linejoin="round"
      />
      <foreignObject x="40" y="220" width="520" height="180">
        <div xmlns="http://www.w3.org/1999/xhtml" style="text-align: center; font: 24px/1.25 system-ui, sans-serif">
          <div style="margin-bottom: 16px; font-size: 30px; font-weight: 600; color: #16232b">${say(...reason)}</div>
          <div style="color: #52636d">${say(...invitation)}</div>
        </div>
      </foreignObject>
    </svg>`;
}
