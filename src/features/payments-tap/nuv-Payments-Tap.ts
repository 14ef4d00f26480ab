import { Injector, inject, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { TAP_FLOW, TapFlow, canPayByTap } from '@core/services/tapFlow';
import { platformReady } from '@platform/device/ready';

/** Paying at a terminal. On a device that can, it starts beside the first screen, which does not wait for it. */
export const tapFlow = makeEnvironmentProviders([
  { provide: TAP_FLOW, useFactory: tapFlowLoader },
  provideAppInitializer(() => void inject(TAP_FLOW)()),
]);

function tapFlowLoader(): () => Promise<TapFlow | undefined> {
  const injector = inject(Injector);
  return async () => {
    await platformReady();
    if (!canPayByTap()) return undefined;
    const { TapFlowService } = await import('./services/tapFlowService');
    const flow = injector.get(TapFlowService);
    await flow.started;
    return flow;
  };
}
