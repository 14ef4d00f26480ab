import { Component, EnvironmentInjector, createComponent, inject, input } from '@angular/core';
import { overlays } from '@common/overlays';
import { Popup, popup } from '@common/popup';
import { RichText } from '../directives/richText';

@Component({ selector: 'nuv-popup-text', template: '<div [richText]="markup()"></div>', imports: [RichText] })
class PopupText {
  readonly markup = input.required<string>();
}

type Wording = Partial<Pick<Popup, 'title' | 'buttons'>>;

/**
 * A pop-up whose text is markup, with the one button "OK" unless others are named. It ends with its screen,
 * and answers as `popup` does.
 *
 *     readonly showHint = richPopup();
 *     <button (click)="showHint(field.hint)">
 */
export function richPopup(): (markup: string, wording?: Wording) => Promise<number> {
  const environmentInjector = inject(EnvironmentInjector);
  const { endWithScreen } = overlays();

  return (markup, { title, buttons = ['OK'] } = {}) => {
    const text = createComponent(PopupText, { environmentInjector });
    text.setInput('markup', markup);
    text.changeDetectorRef.detectChanges();
    const gone = new AbortController();
    const message = text.location.nativeElement as HTMLElement;
    const chosen = popup({ title, message, buttons, until: gone.signal });
    const end = endWithScreen(() => {
      gone.abort();
      text.destroy();
    });
    return chosen.finally(end);
  };
}
