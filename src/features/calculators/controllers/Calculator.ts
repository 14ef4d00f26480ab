import { inject } from '@angular/core';
import { Properties } from '@common/properties';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle, parentOf } from '@navigation/state';
import { CalculatorForm, CalculatorUIService } from '../services/CalculatorUIService';
import { CalculatorEngine } from '../services/calculatorEngine';
import { CalculatorMoves } from '../services/calculatorMoves';
import { Refusals } from '../services/refusals';
import { Checked, refusedFields } from '../services/refusedFields';

const LATER_STEP = /\.(step[2-9]|results)$/;

/** What the controllers of all calculators share. One of them serves all screens of its calculator, for one visit. */
export abstract class Calculator implements ScreenLifecycle {
  protected readonly CalculatorUIService = inject(CalculatorUIService);
  protected readonly moves = inject(CalculatorMoves);
  /** The later steps to which this visit's entries have led. */
  private readonly reached = new Set<string>();

  readonly TextProperties = resolved<Properties>('TextProperties');
  readonly ControlProperties = resolved<Properties>('ControlProperties');

  readonly errors = new Refusals();

  /** A reload, a link or a sign-in may open a later step with nothing entered: the calculator then starts at its first. */
  onEnterWithin(state: string): void {
    this.moves.endLaunch();
    if (this.isTooEarlyFor(state)) this.moves.goBackTo(`${parentOf(state)}.step1`);
  }

  protected isTooEarlyFor(state: string): boolean {
    return LATER_STEP.test(state) && !this.reached.has(state);
  }

  protected goOnTo(laterStep: string): void {
    this.reached.add(laterStep);
    this.moves.go(laterStep);
  }

  /** An engine serves every visit, and keeps the texts and settings that it was given last. */
  protected prepared<Engine extends CalculatorEngine>(engine: Engine): Engine {
    engine.setTextProperties(this.TextProperties);
    engine.setControlProperties(this.ControlProperties);
    return engine;
  }

  /** Shows what the engine's check has found, in place of what it found before, and answers whether all is well. */
  protected passes(form: CalculatorForm, checked: Checked, errors = this.errors): boolean {
    this.CalculatorUIService.clearErrors(form);
    errors.set(form, checked.errAry ?? []);
    if (!checked.errAry?.length) return true;

    this.CalculatorUIService.setError(form, refusedFields(checked));
    this.CalculatorUIService.resetForm(form);
    return false;
  }
}
