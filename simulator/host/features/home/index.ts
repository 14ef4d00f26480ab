/*
 * Joins the home screen's own texts and pictures with the menus, the banners and the quick view
 * into one feature. The screen part can also add an autodeposit dialog to the HomePage texts, and
 * it declares the pictures that the dialog shows.
 */
import { HostFeature, together } from '../../feature';
import { poster } from '../../pictures';
import { Texts } from '../../texts';
import { Visit } from '../../visit';
import { banners } from './banners';
import { menus } from './menus';
import { quickview } from './quickview';

const screen: HostFeature = {
  texts: {
    HomePage: {
      files: ['home/data/home-text'],
      // Decided per visit: the brand "fennic" gets the dialog's keys, and any other brand adds
      // nothing to the texts from the file.
      own: (visit) => (visit.brand === 'fennic' ? autodepositModal(visit) : {}),
    },
    IconLabel: { files: ['home/data/icon-label-properties'] },
  },
  pictures: {
    '/SharedContent/Images/autodeposit-1.svg': poster(
      'Money arrives in your account by itself',
      'L’argent arrive seul dans votre compte',
    ),
    '/SharedContent/Images/autodeposit-2.svg': poster('No question to answer', 'Aucune question à répondre'),
  },
};

export const home = together([screen, menus, banners, quickview]);

/**
 * The two image addresses must equal the keys under pictures in the screen feature. Even the
 * enabled flag is a string, since these are texts.
 */
function autodepositModal({ say }: Visit): Texts {
  return {
    'Modal.enabled': 'true',
    'Modal.Title': say('Autodeposit', 'Dépôt automatique'),
    'Modal.carousel.1.imageUrl': '/SharedContent/Images/autodeposit-1.svg',
    'Modal.carousel.1.imageName': say(
      'Money arrives in your account by itself',
      'L’argent arrive seul dans votre compte',
    ),
    'Modal.carousel.2.imageUrl': '/SharedContent/Images/autodeposit-2.svg',
    'Modal.carousel.2.imageName': say('No question to answer', 'Aucune question à répondre'),
    'Modal.footerBtn.decline.label': say('Not now', 'Pas maintenant'),
    'Modal.footerBtn.decline.icon': 'iconAlt-sm_decline',
    'Modal.footerBtn.accept.label': say('Set up', 'Configurer'),
    'Modal.footerBtn.accept.icon': 'iconAlt-sm_accept',
  };
}
