/*
 * Draws a payment logo, centred and at a fixed size, and turns an image's name and address into
 * the value it draws. The title doubles as tooltip and alternative text.
 */
import { Component, input } from '@angular/core';

export interface Logo {
  readonly title: string;
  readonly href: string;
}

/** The sign of mobile debit, at the top of its screens. */
@Component({
  selector: 'nuv-payment-logo',
  template: `<img
    class="interac-logo"
    width="50"
    height="26"
    [src]="logo().href"
    [title]="logo().title"
    [alt]="logo().title"
  />`,
  styles: ':host { display: flex; justify-content: center; }',
})
export class PaymentLogo {
  /**
   * Shown wherever the parent binds no logo.
   */
  readonly logo = input<Logo>({ title: 'Quenby Logo', href: 'img/logo-interac.svg' });
}

export function logoOf({ imageName, imageUrl }: { imageName: string; imageUrl: string }): Logo {
  return { title: imageName, href: imageUrl };
}
