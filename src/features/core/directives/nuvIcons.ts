/*
 * Small components that each draw one fixed symbol of the page's sprite. They share a template,
 * which reads the symbol's id from the instance, so a class consists of its selector and that id.
 * Unlike NuvIcon they take no input and look nothing up.
 */
import { Component } from '@angular/core';

/**
 * Each class that uses this template needs a field called symbol: 'alert' makes the reference
 * #alert. The drawing is hidden from screen readers, so a button that holds nothing else needs a
 * label of its own.
 */
const ICON = `<svg class="nuv-icon" aria-hidden="true"><use [attr.href]="'#' + symbol" /></svg>`;

@Component({ selector: 'nuv-icon-alert', template: ICON })
export class NuvIconAlert {
  readonly symbol = 'alert';
}

@Component({ selector: 'nuv-icon-arrow-right', template: ICON })
export class NuvIconArrowRight {
  readonly symbol = 'arrowRight';
}

@Component({ selector: 'nuv-icon-arrow-left', template: ICON })
export class NuvIconArrowLeft {
  readonly symbol = 'arrowLeft';
}

@Component({ selector: 'nuv-icon-remove', template: ICON })
export class NuvIconRemove {
  readonly symbol = 'remove';
}

@Component({ selector: 'nuv-icon-error', template: ICON })
export class NuvIconError {
  readonly symbol = 'error';
}

@Component({ selector: 'nuv-icon-success', template: ICON })
export class NuvIconSuccess {
  readonly symbol = 'success';
}

@Component({ selector: 'nuv-icon-lock', template: ICON })
export class NuvIconLock {
  readonly symbol = 'lock';
}

@Component({ selector: 'nuv-icon-lock-open', template: ICON })
export class NuvIconLockOpen {
  /**
   * Ids are matched to the letter, so the hyphen here and the capital in arrowRight must stay as
   * the sprite has them.
   */
  readonly symbol = 'lock-open';
}

@Component({ selector: 'nuv-icon-help', template: ICON })
export class NuvIconHelp {
  readonly symbol = 'help';
}

@Component({ selector: 'nuv-icon-help-outline', template: ICON })
export class NuvIconHelpOutline {
  readonly symbol = 'help-outline';
}

@Component({ selector: 'nuv-icon-messages', template: ICON })
export class NuvIconMessages {
  readonly symbol = 'messages';
}

@Component({ selector: 'nuv-icon-reply', template: ICON })
export class NuvIconReply {
  readonly symbol = 'reply';
}
