import { Component, computed, input } from '@angular/core';
import { spoken } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { RichText } from '@core/directives/richText';
import { entryDay } from '../services/messageTexts';

/** A message or a transaction in a list. Its content is the lines below its heading. */
@Component({
  selector: '[nuvInboxRow]',
  templateUrl: './html/inbox-row.html',
  styleUrl: './html/inbox-row.css',
  host: { class: 'row' },
  imports: [NuvIcon, RichText],
})
export class InboxRow {
  /** Markup. */
  readonly heading = input.required<string>();
  readonly date = input.required<Date | undefined>();
  readonly dot = input.required<'new' | 'read' | 'none'>();
  readonly opens = input(true);

  readonly day = computed(() => entryDay(this.date()));
  readonly spoken = spoken;
}
