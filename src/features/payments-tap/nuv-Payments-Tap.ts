import { FactoryProvider, Injector, inject } from '@angular/core';
import { TAP_FLOW, TapFlow } from '@core/services/tapFlow';

/** Paying at a terminal, for the launch of mobile debit. */
export const tapFlow: FactoryProvider = {
  provide: TAP_FLOW,
  useFactory: () => {
    const injector = inject(Injector);
    return async (): Promise<TapFlow> => {
      const [{ InteracService }, { PaymentViewsManagerService }] = await Promise.all([
        import('./services/interacService'),
        import('./services/paymentViewsManagerService'),
      ]);
      const views = injector.get(PaymentViewsManagerService);
      return {
        enablePayment: () => injector.get(InteracService).enablePayment(),
        showPasscodeRequired: (message) => views.showPasscodeRequired(message),
        showPaymentCountdown: () => void views.showPaymentCountdown(),
      };
    };
  },
};
