/*
 * Declares the addresses of the two card screens and what each resolves. Both share the texts; the
 * screens and the service for the tutorial images are imported on demand.
 */
import { Injector, inject } from '@angular/core';
import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

/**
 * The constant's name is also the key by which the screens ask for it.
 */
const _TextProperties = texts('features/tamSel/data/tamsel-text', 'Tamsel');

async function TutorialImageData(): Promise<unknown> {
  // Must come before the await, after which inject no longer has a context.
  const injector = inject(Injector);
  const { TamselTutorialImagesService } = await import('./services/TamselTutorialImagesService');
  return injector.get(TamselTutorialImagesService).getImages();
}

/** The member locks a debit card, blocks some of its uses, and gives it a name. */
export const tamselStates = featureStates(
  { screens: () => import('./screens'), cache: false, resolve: { _TextProperties } },
  [
    { name: 'app.tamsel', url: '/tamsel', screen: 'TamselController', resolve: { TutorialImageData } },
    {
      name: 'app.tamsel_manage_card',
      url: '/tamsel_manage_card/:cardId',
      screen: 'TamselManageCardController',
      afterSignOut: 'app.tamsel',
    },
  ],
);
