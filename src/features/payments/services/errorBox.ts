import { ElementRef, inject, signal } from '@angular/core';
import { Properties } from '@common/properties';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { PaymentController } from '../controllers/PaymentController';

/** The box above a passcode or PAC that says what was wrong with the last try. Once it shows, it stays. */
export function errorBox(titleKey: string) {
  const title = inject(PaymentController).TextProperties.get(titleKey);
  const screen = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const message = signal<ErrorMessageModel | undefined>(undefined);
  return {
    message: message.asReadonly(),
    /** Brings the box into view, with nothing of the try before in it. */
    beginTry(): void {
      screen.querySelector('.content')?.scrollTo({ top: 0 });
      message.update((shown) => shown && { title });
    },
    show: (details: readonly string[]): void => message.set({ title, details }),
  };
}

/** One of the box's details, as markup. */
export function attemptsRemaining(texts: Properties, count: number): string {
  return [texts.get('Passcode.Error7.Description'), `<b>${count}</b>`].join(' ');
}
