import { Directive, inject } from '@angular/core';
import { onBack } from '@common/onBack';
import { outcomesOf } from '@common/outcomesOf';
import { Properties } from '@common/properties';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { ServiceMessages } from '../services/serviceMessages';
import { TransactionModel } from '../services/TransactionModel';

/** What became of a signer's decision. */
interface Outcome {
  /** Absent when the answer was lost, and the host may have acted. */
  readonly receipt?: TransactionModel;
  /** Only of a refusal. */
  readonly error?: { readonly httpStatus: number };
}

const outcomeOf = outcomesOf<TransactionModel, Outcome>();

/** A screen on which a signer decides on a transaction, and which then turns into the receipt. */
@Directive()
export abstract class DecisionScreen implements ScreenLifecycle {
  protected readonly $serviceMessages = inject(ServiceMessages);
  protected readonly $state = inject(StateService);
  private readonly history = inject(NavigationHistory);
  private readonly navigation = inject(Navigation);

  readonly texts = resolved<Properties>('_TextProperties');
  readonly transaction = resolved<TransactionModel>('_transaction');
  readonly outcome = outcomeOf(this.transaction);

  constructor() {
    const hasReceipt = () => !!this.outcome()?.receipt;
    onBack(() => this.backToManager(), hasReceipt);
  }

  onLeave(nextState: string): void {
    // The member may leave by the menu. A decided transaction cannot be looked up again, so the back key would be stuck.
    if (this.outcome()?.receipt) this.history.nextIsRoot();
    // A reload shows the outcome again, and whoever comes back may decide anew.
    if (nextState !== this.navigation.currentState()) this.outcome.set(undefined);
  }

  /** The step from a receipt to the inbox, with no way back to the receipt. */
  backToManager(): void {
    this.history.nextIsRoot();
    this.navigation.nextWithoutAnimation();
    this.$state.go('app.messages.index');
  }
}
