import { Component, computed, input } from '@angular/core';
import { pictureOf } from './pictures';

/**
 * Draws the picture that a style class of the host or of the texts names: `<nuv-icon name="iconAlt-navAlerts" />`.
 * A symbol of a feature's own sprite, which the same screen holds, is named by its id: `name="#lending-house"`.
 */
@Component({
  selector: 'nuv-icon',
  template: `<svg [class]="'nuv-icon ' + styleClass()" aria-hidden="true"><use [attr.href]="'#' + picture()" /></svg>`,
})
export class NuvIcon {
  readonly name = input.required<string | undefined>();

  readonly picture = computed(() => pictureOf(this.name() ?? ''));
  /** A picture's plain name is none: "menu" and "card" style other things. */
  readonly styleClass = computed(() => (this.name()?.startsWith('icon') ? this.name() : ''));
}
