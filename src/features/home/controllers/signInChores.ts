import { inject } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { LocalStorage } from '@core/services/localStorage';
import { PaymentReplenishmentService } from '@features/payments-tap/nuv-PaymentReplenishmentService';
import { VotingService } from '@features/voting/nuv-VotingService';

/** What home does for other features when a member signs in or out, for as long as it is on view. */
export function doSignInChores(): void {
  const paymentReplenishmentService = inject(PaymentReplenishmentService);
  const votingService = inject(VotingService);
  const $localStorage = inject(LocalStorage);

  whileAlive('NUV:login', () => {
    void paymentReplenishmentService.doReplenishmentIfNeeded();
    paymentReplenishmentService.startListeningForInternetConnection();
    votingService.forgetCandidatesListOrder();
  });
  whileAlive('NUV:logout', () => $localStorage.set('timeFrame', 'this-month'));
}
