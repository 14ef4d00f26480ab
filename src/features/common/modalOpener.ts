import {
  ApplicationRef,
  EnvironmentInjector,
  Injector,
  OutputEmitterRef,
  Signal,
  Type,
  createComponent,
  inject,
  signal,
} from '@angular/core';
import { overlays } from './overlays';

/** Values for a component's inputs. */
export type InputsOf<C> = {
  [Name in keyof C]?: C[Name] extends Signal<infer Value> ? Value : never;
};

/** What a component's output `closed` tells. */
type AnswerOf<C> = C extends { readonly closed: OutputEmitterRef<infer Answer> } ? Answer : never;

export interface Modal<Answer> {
  /** Settles when the modal has gone: with what it answered, or with nothing when it was taken away. */
  readonly answer: Promise<Answer | undefined>;
  readonly isShown: Signal<boolean>;
  close(): void;
}

/**
 * Opens a component over the page from code. The component draws a `nuv-dialog`, and may end itself through an output `closed`.
 * A screen's modals end with the screen; a service's stay until they are closed.
 *
 *     private readonly openModal = modalOpener();
 *     const passcode = await this.openModal(PasscodeModal, { message }).answer;
 */
export function modalOpener(): <C extends object>(type: Type<C>, inputs?: InputsOf<C>) => Modal<AnswerOf<C>> {
  const app = inject(ApplicationRef);
  const injectors = { environmentInjector: inject(EnvironmentInjector), elementInjector: inject(Injector) };
  const { endWithScreen } = overlays();

  return <C extends object>(type: Type<C>, inputs: InputsOf<C> = {}) => {
    const component = createComponent(type, injectors);
    const element = component.location.nativeElement as HTMLElement;
    Object.entries(inputs).forEach(([name, value]) => component.setInput(name, value));
    document.body.append(element);
    app.attachView(component.hostView);

    const isShown = signal(true);
    let settle: (answer?: AnswerOf<C>) => void;
    const answer = new Promise<AnswerOf<C> | undefined>((resolve) => (settle = resolve));
    if ('closed' in component.instance && component.instance.closed instanceof OutputEmitterRef) {
      component.instance.closed.subscribe((given: AnswerOf<C>) => {
        settle(given);
        close();
      });
    }
    const close = endWithScreen(() => {
      component.destroy();
      element.remove();
      isShown.set(false);
      settle();
    });
    return { answer, isShown: isShown.asReadonly(), close };
  };
}
