/*
 * Lists the member's debit cards, behind a tutorial that can be dismissed for one visit or for
 * good. A stored value says whether the tutorial comes up, and a shared switch says whether it is
 * up now: entering copies the first to the second, and dismissing clears the second after a fade.
 * The cards are read from the start, whether or not the tutorial hides them.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { Properties } from '@common/properties';
import { spoken } from '@common/spoken';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { RichText } from '@core/directives/richText';
import { ZqMSuccessMessage } from '@core/directives/zqMSuccessMessage';
import { ZqMTutorialCarousel } from '@core/directives/zqMTutorialCarousel';
import { NuvTransition } from '@core/services/nuvTransition';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { TamselError } from '../directives/tamselError';
import { MaskPan } from '../filters/maskPan';
import { PanShorthand } from '../filters/panShorthand';
import { Card, locksInForce } from '../services/card';
import { loadingOverlay } from '../services/loadingOverlay';
import { TamselCardsService } from '../services/TamselCardsService';
import type { TutorialImageData } from '../services/TamselTutorialImagesService';
import { TamselTutorialSwitchService } from '../services/TamselTutorialSwitchService';

const FADE_MS = 500;

/** The tutorial, until the member does without it, and then the debit cards with the locks that are on. */
@Component({
  selector: 'nuv-tamsel',
  templateUrl: '../html/tamsel.html',
  styleUrl: '../html/tamsel.css',
  imports: [
    NuvBar,
    NuvIcon,
    NuvLeftOut,
    RichText,
    ZqMSuccessMessage,
    ZqMTutorialCarousel,
    TamselError,
    MaskPan,
    PanShorthand,
  ],
})
export class TamselController implements ScreenLifecycle {
  private readonly cardsService = inject(TamselCardsService);
  private readonly tutorialSwitch = inject(TamselTutorialSwitchService);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);
  private readonly life = inject(DestroyRef);

  readonly texts = resolved<Properties>('_TextProperties');
  readonly tutorialImages = resolved<TutorialImageData>('TutorialImageData').TutorialImages;
  readonly tutorialBtn = { label: this.texts.get('TamselTutorial.Btn.Label') };
  readonly arrowTitles = {
    nextButtonLabel: this.texts.get('Next.Label'),
    previousButtonLabel: this.texts.get('Previous.Label'),
  };
  /**
   * Ticking the box stores nothing yet; its value is read when the member taps to get started.
   */
  readonly tutorialOptOut = signal<{ readonly value: boolean } | undefined>({ value: false });
  readonly isFading = signal(false);
  /**
   * The fade alone also keeps the tutorial up: once the opt-out is stored, entering again during
   * the fade would turn the switch off.
   */
  readonly isTutorialShown = computed(() => this.tutorialSwitch.getTutorialIsShown() || this.isFading());

  private readonly covered = loadingOverlay(this.texts);
  /**
   * Locks can change elsewhere, so the cards are read again when the shell shows this screen
   * again.
   */
  readonly reading = loadable(() => this.covered(this.cardsService.getCards()), {
    mayChangeElsewhere: () => true,
    isIntrusive: true,
  });
  /**
   * Taking the message uses it up, so the next list to open does not repeat it.
   */
  readonly isSaved = this.cardsService.takeSaved();
  readonly cards = this.cardsService.cards;
  readonly locksInForce = locksInForce;
  readonly spoken = spoken;

  constructor() {
    // Null means that nothing is stored yet, and the tutorial is then on. A stored false stays.
    if (this.tutorialSwitch.getLocalStorageValue() === null) this.tutorialSwitch.setLocalStorageValue(true);
    onViewLoaded('TamselController - Tamsel', 'Tamsel', () => this.onEnter());
    void this.reading.load();
  }

  /**
   * If the stored value is still null here, the tutorial stays away.
   */
  onEnter(): void {
    this.tutorialSwitch.setTutorialIsShown(this.tutorialSwitch.getLocalStorageValue() ?? false);
    this.nuvTransition.transitionEnd();
  }

  getStarted(): void {
    // A second tap during the fade would start a second timer.
    if (this.isFading()) return;
    // Stored before the fade, so that the choice holds even if the member leaves halfway.
    if (this.tutorialOptOut()?.value) this.tutorialSwitch.setLocalStorageValue(false);
    this.isFading.set(true);
    const faded = setTimeout(() => {
      this.tutorialSwitch.setTutorialIsShown(false);
      this.isFading.set(false);
    }, FADE_MS);
    // Leaving during the fade cancels the rest of it; the switch stays on until the next entry
    // sets it anew.
    this.life.onDestroy(() => clearTimeout(faded));
  }

  /**
   * The id is the card's place in the list, which keeps the card number out of the address.
   */
  manage({ id }: Card): void {
    this.$state.go('app.tamsel_manage_card', { cardId: String(id) });
  }
}
