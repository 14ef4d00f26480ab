/*
 * Shows the questions for the member's page and searches through all help. Two loads run
 * independently: all help is requested on construction, the page's questions on entering the
 * screen. The page's answer updates the topic and items in ServiceHelp, while the search narrows
 * the other load by filterPayment and the typed text. Opening an entry hands its title and detail
 * to the detail state as parameters.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { whileAlive } from '@common/nuvEvents';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvListState } from '@core/directives/nuvListState';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMFooterButtonBar } from '@core/directives/zqMFooterButtonBar';
import { NuvTransition } from '@core/services/nuvTransition';
import { Viewport } from '@core/services/viewport';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { filterPayment } from '../filters/filterPayment';
import { matching, styledTitle } from '../services/helpTexts';
import { FAQ, HelpEntry, HelpGroup, ServiceHelp, entriesOf } from '../services/serviceHelp';

/** The questions on the page from which the member came, and a search through all help. */
@Component({
  selector: 'nuv-help',
  templateUrl: '../html/help.html',
  styleUrl: '../html/help.css',
  imports: [NuvBar, NuvIcon, NuvLeftOut, NuvListState, RichText, ZqMErrorMessage, ZqMFooterButtonBar],
})
export class HelpController implements ScreenLifecycle {
  readonly $serviceHelp = inject(ServiceHelp);
  private readonly viewport = inject(Viewport);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);

  readonly texts = resolved<Properties>('_TextProperties');
  readonly footer = this.$serviceHelp.helpFooter(this.texts);
  readonly styledTitle = styledTitle;

  readonly page = loadable(() => this.$serviceHelp.getPageData(), {
    answered: (groups) => this.keepTopic(groups),
  });
  readonly allHelp = loadable(() => this.$serviceHelp.getAllData().then(entriesOf));
  /**
   * Either load can fail alone, so the error may stand above a list that did arrive.
   */
  readonly hasFailed = computed(() => this.page.failed() || this.allHelp.failed());
  readonly isFaq = computed(() => this.$serviceHelp.getHelpTopic() === FAQ);

  readonly isSearching = signal(false);
  readonly searchText = signal('');
  /**
   * Until all help has arrived, the search runs over an empty list.
   */
  readonly results = computed(() => matching(filterPayment(this.allHelp.value() ?? []), this.searchText()));

  constructor() {
    const { nuvTransition } = this;
    NUV.addOnLoadHelpPageListener('HelpController', () => nuvTransition.transitionEnd());
    whileAlive('NUV:login', () => nuvTransition.transitionEnd());
    void this.allHelp.load();
  }

  onEnter(): void {
    this.viewport.update();
    void this.page.load();
    // Ends the transition without waiting for the questions, which go on loading on the open
    // screen.
    this.nuvTransition.transitionEnd();
  }

  open({ title, detail }: HelpEntry): void {
    this.$state.go('app.help_detail', { title, detail });
  }

  /** The search goes on while a keyboard moves from its field to its results. */
  leaveSearch(search: Element, { relatedTarget }: FocusEvent): void {
    // relatedTarget is null when focus goes to nothing focusable, which ends the search.
    this.isSearching.set(relatedTarget instanceof Node && search.contains(relatedTarget));
  }

  /**
   * The last group's title becomes the topic, so it can differ from the one asked for. An empty
   * answer leaves the topic alone but still replaces the items.
   */
  private keepTopic(groups: readonly HelpGroup[]): void {
    const last = groups.at(-1);
    if (last) this.$serviceHelp.setHelpTopic(last.title);
    this.$serviceHelp.setHelpItems(entriesOf(groups));
  }
}
