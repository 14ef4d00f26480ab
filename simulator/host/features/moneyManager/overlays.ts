import { poster } from '../../pictures';
import { Texts } from '../../texts';

const FOLDER = '/DynamicContent/SharedContent/Images/MarlowPFM';

/** Why the member sees no money manager, by the code in the picture's text key. */
const reasons = {
  Pending: poster('Your money manager is being prepared', 'Votre gestionnaire d’argent se prépare'),
  PendingFirstTime: poster('Your money manager is ready soon', 'Votre gestionnaire d’argent est bientôt prêt'),
  DoesNotExist: poster('Call us to get a money manager', 'Appelez-nous pour obtenir un gestionnaire d’argent'),
  OptedOut: poster('You have turned the money manager off', 'Vous avez désactivé le gestionnaire d’argent'),
  GeneralError: poster('The money manager has a problem', 'Le gestionnaire d’argent a un problème'),
  ConnectionError: poster('The money manager does not answer', 'Le gestionnaire d’argent ne répond pas'),
};

const addressOf = (code: string): string => `${FOLDER}/${code}.svg`;

export const overlayPictures = {
  ...Object.fromEntries(Object.entries(reasons).map(([code, picture]) => [addressOf(code), picture])),
  // The texts that ship with the app name these, for when the host's own do not come.
  [`${FOLDER}/Well-this-is-awkward-320x568.jpg`]: reasons.OptedOut,
  [`${FOLDER}/Please-check-back-soon-320x568.jpg`]: reasons.Pending,
  [`${FOLDER}/Its-not-you-its-us-320x568.jpg`]: reasons.GeneralError,
};

/** A drawing serves phones and tablets alike. */
export function overlayTexts(): Texts {
  const keysOf = (code: string) => [`${code}.OverlayImage.Src`, `Tablet.${code}.OverlayImage.Src`];
  return Object.fromEntries(Object.keys(reasons).flatMap((code) => keysOf(code).map((key) => [key, addressOf(code)])));
}
