/*
 * Reads the notices once when the screen is constructed, and derives all that is shown from that
 * one loadable: the rows, whether the list was cut, and whether a failure means that the member is
 * not registered. The two messages with a link are joined from the screen's texts, which are
 * resolved before it opens. Entering the screen only measures the window and ends the transition.
 */
import { Component, computed, inject } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { loadable } from '@common/loadable';
import { Properties } from '@common/properties';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { RichText } from '@core/directives/richText';
import { Colon } from '@core/filters/colon';
import { NuvTransition } from '@core/services/nuvTransition';
import { refusalOf } from '@core/services/refusal';
import { Viewport } from '@core/services/viewport';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { Notice, ServiceEpost } from '../services/serviceEpost';

const LIMIT = 150;
const NOT_REGISTERED = 404;

/** Lists the member's e-bill notices. The documents themselves are read on the full site. */
@Component({
  selector: 'nuv-epost',
  templateUrl: '../html/epost.html',
  imports: [Colon, NuvBar, NuvIcon, NuvListState, RichText],
})
export class EpostController implements ScreenLifecycle {
  private readonly $serviceEpost = inject(ServiceEpost);
  private readonly viewport = inject(Viewport);
  private readonly nuvTransition = inject(NuvTransition);

  readonly texts = resolved<Properties>('epostProperties');

  readonly notices = loadable(() => this.$serviceEpost.getData());
  /**
   * Without a value this is empty too, so an empty list alone does not tell that there are no
   * notices.
   */
  readonly entries = computed(() => this.notices.value()?.slice(0, LIMIT).map(entryOf) ?? []);
  /**
   * Compares the list after the cut, which cannot grow past the limit: 200 notices give 150
   * entries, and so do exactly 150.
   */
  readonly isLimitReached = computed(() => this.entries().length === LIMIT);
  readonly isNotRegistered = computed(() => refusalOf(this.notices.error()).status === NOT_REGISTERED);

  /**
   * Initialisers run in order, and `aroundLink` reads `texts`, so these two must stay below it.
   */
  readonly notRegisteredMessage = this.aroundLink('epostNotRegistered', ' ');
  readonly limitMessage = this.aroundLink('epostLimitMessage');

  constructor() {
    void this.notices.load();
    onViewLoaded('EpostController - Epost', 'Epost', () => this.onEnter());
  }

  onEnter(): void {
    this.viewport.update();
    this.nuvTransition.transitionEnd();
  }

  /** The two halves of a message, with a link to the full site between them. */
  private aroundLink(key: string, gap = ''): string {
    // The address goes inside a quoted attribute, where a bare quote would end it early.
    const address = escapeMarkup(NUV.AppConfig.apiBase);
    const words = this.texts.get('epostFullSiteText');
    const link = `<a href="${address}" title="Full site" class="primary-color" rel="external">${words}</a>`;
    return [this.texts.get(`${key}1`), gap, link, this.texts.get(`${key}2`)].join('');
  }
}

/**
 * Any part of the bill may be missing; the row then gets an empty text instead of failing.
 */
function entryOf({ bill, paymentDueDate, description }: Notice) {
  return {
    title: bill?.biller?.name ?? '',
    dateSent: shortDate(bill?.date),
    dateDue: shortDate(paymentDueDate),
    description,
  };
}

/**
 * The day is written in the device's language and time zone, with slashes turned to hyphens:
 * 1/5/2026 becomes 1-5-2026. No day gives an empty text.
 */
function shortDate(day: Date | undefined): string {
  return day?.toLocaleDateString(navigator.language).replaceAll('/', '-') ?? '';
}
