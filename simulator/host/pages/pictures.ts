import { html } from 'hono/html';
import { Visit } from '../visit';
import { Markup } from './layout';

type Text = readonly [english: string, french: string];

/** What the host's pictures say, by the name of the file. */
const pictures: Record<string, Text> = {
  'spring-rates': ['Spring rates are here', 'Les taux du printemps sont là'],
  'autodeposit-1': ['Money arrives in your account by itself', 'L’argent arrive seul dans votre compte'],
  'autodeposit-2': ['No question to answer', 'Aucune question à répondre'],
  'deposit-insurance': ['Insured', 'Assuré'],
  Pending: ['Your money manager is being prepared', 'Votre gestionnaire d’argent se prépare'],
  PendingFirstTime: ['Your money manager is ready soon', 'Votre gestionnaire d’argent est bientôt prêt'],
  DoesNotExist: ['Call us to get a money manager', 'Appelez-nous pour obtenir un gestionnaire d’argent'],
  OptedOut: ['You have turned the money manager off', 'Vous avez désactivé le gestionnaire d’argent'],
  GeneralError: ['The money manager has a problem', 'Le gestionnaire d’argent a un problème'],
  ConnectionError: ['The money manager does not answer', 'Le gestionnaire d’argent ne répond pas'],
};

/** Small ones lie on a ground of the app's. */
const SMALL: Record<string, readonly [width: number, height: number]> = { 'spring-rates': [600, 110], 'deposit-insurance': [240, 70] };

/** Drawings serve for every resolution, so the mark of a sharper one in the name ("@2x") changes nothing. */
export function picture({ say }: Visit, file: string): Markup | undefined {
  const name = file.replace(/(@\dx)?\.svg$/, '');
  const text = pictures[name];
  const [width, height] = SMALL[name] ?? [600, 340];
  const margin = SMALL[name] ? 0 : 32;
  return (
    text &&
    html`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">
      ${margin ? html`<rect width="100%" height="100%" fill="#eef2f4" />` : ''}
      <circle cx="${width - height * 0.4}" cy="${height * 0.2}" r="${height * 0.4}" fill="#16232b" opacity=".06" />
      <circle cx="${width - height * 0.2}" cy="${height * 0.8}" r="${height * 0.3}" fill="#16232b" opacity=".09" />
      <foreignObject x="${margin}" width="${width - 2 * margin}" height="${height}">
        <div xmlns="http://www.w3.org/1999/xhtml" style="height: 100%; display: flex; align-items: center; font: 600 40px/1.2 system-ui, sans-serif; color: #16232b">${say(...text)}</div>
      </foreignObject>
    </svg>`
  );
}
