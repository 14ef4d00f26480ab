import {
  ApplicationRef,
  DestroyRef,
  EnvironmentInjector,
  Injectable,
  Type,
  createComponent,
  inject,
} from '@angular/core';
import { Properties } from '@common/properties';
import { LocalStorage } from '@core/services/localStorage';
import { NUV } from '@nuv';
import type { MarketingModal } from '../directives/marketingModal';
import { modalDataFromProperties, modalFrom } from './modalData';

export interface ModalConfig {
  /** Until it has been answered once on this device. */
  readonly showOnce: boolean;
  readonly accept: () => void;
  readonly decline: (hide: () => void) => void;
}

const SHOWN_KEY = 'hideModal';

/** A promotion of the host over the whole screen. */
@Injectable({ providedIn: 'root' })
export class ServiceModal {
  private readonly $localStorage = inject(LocalStorage);
  private readonly application = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);

  readonly modalDataFromProperties = modalDataFromProperties;

  /** Shows the modal for as long as the scope lives, unless it was answered before. A modal that cannot be built leaves the next screen to try again. */
  async init(
    template: () => Promise<Type<MarketingModal>>,
    scope: DestroyRef,
    texts: Properties,
    config: ModalConfig,
  ): Promise<void> {
    if (this.$localStorage.get(SHOWN_KEY)) return;
    const contents = modalFrom(modalDataFromProperties(texts._data), NUV.AppConfig.apiBase);
    const type = contents && (await template().catch(() => undefined));
    if (!type || scope.destroyed) return;

    const modal = createComponent(type, { environmentInjector: this.environmentInjector });
    const remove = (): void => modal.destroy();
    scope.onDestroy(remove);
    modal.setInput('title', texts.get('Modal.Title'));
    modal.setInput('contents', contents);
    // A sign-in or its end may take the modal away before that.
    const noteAnswer = (): void => {
      if (config.showOnce) this.$localStorage.set(SHOWN_KEY, true);
    };
    modal.instance.accept.subscribe(() => {
      noteAnswer();
      config.accept();
    });
    modal.instance.decline.subscribe(() => {
      noteAnswer();
      config.decline(remove);
    });
    this.application.attachView(modal.hostView);
    document.body.append(modal.location.nativeElement as HTMLElement);
  }
}
