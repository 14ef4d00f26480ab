import {
  Component,
  DestroyRef,
  Directive,
  TemplateRef,
  booleanAttribute,
  contentChild,
  inject,
  input,
} from '@angular/core';
import { Screen } from '@navigation/screen';
import { AppBar } from '../services/appBar';

/** Marks the buttons that take the place of the frame's on the left side of the bar. */
@Directive({ selector: '[nuvBarLeft]' })
export class NuvBarLeft {
  readonly template = inject<TemplateRef<unknown>>(TemplateRef);
}

/** The same on the right side. */
@Directive({ selector: '[nuvBarRight]' })
export class NuvBarRight {
  readonly template = inject<TemplateRef<unknown>>(TemplateRef);
}

/**
 * A screen's title, and its own buttons where it has any:
 *
 *     <nuv-bar [title]="texts.get('Title')">
 *       <ng-template nuvBarRight><button type="button">…</button></ng-template>
 *     </nuv-bar>
 */
@Component({ selector: 'nuv-bar', template: '', host: { hidden: '' } })
export class NuvBar {
  readonly title = input.required<string>();
  /** The title is markup, as one with a raised trade mark is. */
  readonly markup = input(false, { transform: booleanAttribute });
  /** The title is for screen readers only. */
  readonly unseen = input(false, { transform: booleanAttribute });
  private readonly left = contentChild(NuvBarLeft);
  private readonly right = contentChild(NuvBarRight);

  constructor() {
    const remove = inject(AppBar).add({
      screen: inject(Screen, { optional: true }),
      title: this.title,
      isMarkup: this.markup,
      isUnseen: this.unseen,
      left: () => this.left()?.template,
      right: () => this.right()?.template,
    });
    inject(DestroyRef).onDestroy(remove);
  }
}
