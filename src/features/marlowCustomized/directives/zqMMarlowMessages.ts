import { Component, inject } from '@angular/core';
import { askOnce } from '@common/askOnce';
import { loadable } from '@common/loadable';
import { onViewLoaded } from '@common/viewLoaded';
import { RichText } from '@core/directives/richText';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { ServiceHamburger } from '@features/home/nuv-HomeScreen';
import { CardMessage, MessagesTransformer } from '../services/messagesTransformer';
import { CompileMessage } from './compileMessage';

/** The most important message of the member's inbox. */
@Component({
  selector: 'zq-m-marlow-messages',
  templateUrl: './html/zq-m-messages.html',
  imports: [CompileMessage, RichText],
})
export class ZqMMessagesController {
  private readonly $messagesTransformer = inject(MessagesTransformer);
  private readonly $serviceHamburger = inject(ServiceHamburger);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  readonly message = loadable(
    askOnce(() => this.$messagesTransformer.getTransformedMessages().catch((nothing: Partial<CardMessage>) => nothing)),
  );

  constructor() {
    // The member may have read it on the host's own page.
    onViewLoaded('Marlow-Home', 'Home', () => void this.message.load());
    void this.message.load();
  }

  /** The whole card leads to the messages, also where the preview holds a link. */
  openMessages(event: Event): void {
    event.preventDefault();
    const item = this.$serviceHamburger.get().find(({ iconLabel }) => iconLabel?.includes('Message'));
    if (item) this.NuvLaunchAdaptor.launchNuvView({ ...item });
  }
}
