import { Injector, inject, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { TAP_FLOW, TapFlow, canPayByTap } from '@core/services/tapFlow';
import { platformReady } from '@platform/device/ready';

/** Paying at a terminal. On a device that can, it starts beside the first screen, which does not wait for it. */
export const tapFlow = makeEnvironmentProviders([
  { provide: TAP_FLOW, useFactory: tapFlowLoader },
  provideAppInitializer(startTapFlow),
]);

function startTapFlow(): void {
  const flow = inject(TAP_FLOW);
  void flow();
  // Not left to home: after a sign-in that one of its icons has asked for, it may be gone before the event comes.
  whileAlive('NUV:login', () => void flow().then((tap) => tap?.keepTokensInStock()));
}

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
