import { html } from 'hono/html';
import { Visit } from '../visit';
import { Markup } from './layout';

type Text = readonly [english: string, french: string];

/** What the host's pictures say, by the name of the file. */
const pictures: Record<string, Text> = {
  'spring-rates': ['Spring rates are here', 'Les taux du printemps sont là'],
  'autodeposit-1': ['Money arrives in your account by itself', 'L’argent arrive seul dans votre compte'],
  'autodeposit-2': ['No question to answer', 'Aucune question à répondre'],
  'deposit-insurance': ['Insured deposits', 'Dépôts assurés'],
  Pending: ['Your money manager is being prepared', 'Votre gestionnaire d’argent se prépare'],
  PendingFirstTime: ['Your money manager is ready soon', 'Votre gestionnaire d’argent est bientôt prêt'],
  DoesNotExist: ['Call us to get a money manager', 'Appelez-nous pour obtenir un gestionnaire d’argent'],
  OptedOut: ['You have turned the money manager off', 'Vous avez désactivé le gestionnaire d’argent'],
  GeneralError: ['The money manager has a problem', 'Le gestionnaire d’argent a un problème'],
  ConnectionError: ['The money manager does not answer', 'Le gestionnaire d’argent ne répond pas'],
};

/** Drawings serve for every resolution, so the mark of a sharper one in the name ("@2x") changes nothing. */
export function picture({ say }: Visit, file: string): Markup | undefined {
  const text = pictures[file.replace(/(@\dx)?\.svg$/, '')];
  return (
    text &&
    html`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 160" role="img">
      <rect width="600" height="160" fill="#eef2f4" />
      <circle cx="540" cy="30" r="90" fill="#16232b" opacity=".08" />
      <circle cx="585" cy="120" r="60" fill="#16232b" opacity=".12" />
      <text x="32" y="90" font-family="system-ui, sans-serif" font-size="26" font-weight="600" fill="#16232b">${say(...text)}</text>
    </svg>`
  );
}
