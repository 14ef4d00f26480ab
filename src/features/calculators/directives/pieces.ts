import { NuvFigure } from '@core/directives/nuvFigure';
import { REVIEW } from '@core/directives/nuvReview';
import { RichText } from '@core/directives/richText';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { FORM } from '@core/forms';
import { CalculatorButtons } from './calculatorButtons';
import { CalculatorPage } from './calculatorPage';
import { ZqMModalSelect } from './zqMModalSelect';
import { ZqMNumberField } from './zqMNumberField';

/** What the template of a screen with inputs is written with. */
export const INPUTS = [FORM, CalculatorPage, CalculatorButtons, ZqMModalSelect, ZqMNumberField, RichText] as const;

/** The same for a screen with results. */
export const RESULTS = [REVIEW, CalculatorPage, CalculatorButtons, NuvFigure, RichText, ZqCurrency] as const;
