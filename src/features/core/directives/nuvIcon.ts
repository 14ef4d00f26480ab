import { Component, computed, input } from '@angular/core';
import { pictureOf } from './pictures';

/** Draws the picture that a style class of the host or of the texts names: `<nuv-icon name="iconAlt-navAlerts" />`. */
@Component({
  selector: 'nuv-icon',
  template: `<svg [class]="'nuv-icon ' + name()" aria-hidden="true"><use [attr.href]="'#' + picture()" /></svg>`,
})
export class NuvIcon {
  readonly name = input.required<string | undefined>();

  readonly picture = computed(() => pictureOf(this.name() ?? ''));
}
