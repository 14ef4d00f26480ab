/*
 * Gives the account summary its texts, dates and amounts, with the details supplied by the parent.
 * Text names are short and get their common prefix here, so a new label needs an entry under
 * "tsys.acctDetails.".
 */
import { Component, input, model } from '@angular/core';
import { Properties } from '@common/properties';
import { withColon } from '@common/spoken';
import { NuvFigure } from '@core/directives/nuvFigure';
import { NuvIcon } from '@core/directives/nuvIcon';
import { REVIEW } from '@core/directives/nuvReview';
import { OutsideLinks } from '@core/directives/richText';
import { resolved } from '@navigation/resolved';
import { AccountDetails, DateRecord } from '../services/answers';
import { shortDate } from '../services/dates';
import { amountText, pointsText } from '../services/figures';

const NO_DATE = '–';

/** The card and its balance, and at a tap the rest. Payments and points are for the primary card holder alone. */
@Component({
  selector: 'nuv-tsys-summary',
  templateUrl: '../html/tsys-summary.html',
  styleUrl: '../html/tsys-summary.css',
  host: { class: 'stack' },
  imports: [REVIEW, NuvFigure, NuvIcon, OutsideLinks],
})
export class TsysSummary {
  readonly texts = resolved<Properties>('_TextProperties');
  readonly details = input.required<AccountDetails>();
  /**
   * A model, so the parent can bind it both ways and hold the open state itself.
   */
  readonly isOpen = model(false);

  /**
   * Kept as fields because a template can reach only members of its class, not imported functions.
   */
  readonly amountText = amountText;
  readonly pointsText = pointsText;

  text(name: string): string {
    return this.texts.get(`tsys.acctDetails.${name}`);
  }

  label(name: string): string {
    return withColon(this.text(name));
  }

  /**
   * Without a date, the text called nameOfNone stands in, and if that is empty too, the dash.
   */
  dateText(date: DateRecord | undefined, nameOfNone: string): string {
    return date ? shortDate(date) : this.texts.getText(`tsys.acctDetails.${nameOfNone}`) || NO_DATE;
  }
}
