import { inject, signal } from '@angular/core';
import { Properties } from '@common/properties';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { CalculatorForm, CalculatorUIService } from '../services/CalculatorUIService';
import { CalculatorEngine } from '../services/calculatorEngine';
import { CalculatorMoves } from '../services/calculatorMoves';
import { CalculatorMessage } from '../services/calculatorRequest';
import { Checked, refusedFields } from '../services/refusedFields';

/** What the controllers of all calculators share. One of them serves all screens of its calculator, for one visit. */
export abstract class Calculator implements ScreenLifecycle {
  protected readonly CalculatorUIService = inject(CalculatorUIService);
  protected readonly moves = inject(CalculatorMoves);

  readonly TextProperties = resolved<Properties>('TextProperties');
  readonly ControlProperties = resolved<Properties>('ControlProperties');

  /** Of the last check. */
  readonly errors = signal<readonly CalculatorMessage[]>([]);

  onEnterWithin(): void {
    this.moves.endLaunch();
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
    errors.set(checked.errAry ?? []);
    if (errors().length === 0) return true;

    this.CalculatorUIService.setError(form, refusedFields(checked));
    this.CalculatorUIService.resetForm(form);
    return false;
  }
}
