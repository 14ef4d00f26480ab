import { ComponentRef, Type, reflectComponentType, signal } from '@angular/core';
import { RawParams } from '@uirouter/core';
import { NuvState, ScreenLifecycle } from './state';

/** One screen from its first showing until it is dropped. Its component can inject it. */
export class Screen {
  readonly isShown = signal(false);
  /** The component's instance, once the outlet has built it. */
  component?: ComponentRef<unknown>;

  constructor(
    readonly state: NuvState,
    readonly params: RawParams,
    readonly type: Type<unknown>,
    /** What the state resolved for it. */
    public inputs: Readonly<Record<string, unknown>>,
  ) {}

  get lifecycle(): ScreenLifecycle | undefined {
    return this.component?.instance as ScreenLifecycle | undefined;
  }

  /** Hands the component those of the values for which it has inputs. */
  give(values: Readonly<Record<string, unknown>>): void {
    for (const { propName, templateName } of reflectComponentType(this.type)?.inputs ?? []) {
      if (propName in values) this.component?.setInput(templateName, values[propName]);
    }
  }

  drop(): void {
    this.component?.destroy();
    this.component = undefined;
  }
}
