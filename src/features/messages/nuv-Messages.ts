import { Injector, inject } from '@angular/core';
import { texts, textsWithGlobals } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';
import { Navigation } from '@navigation/navigation';
import { Preparing } from '@navigation/state';

const screens = () => import('./screens');

/** A number that none of the inbox's lists holds fails, and the member stays where they were. */
async function _transaction({ params }: Preparing): Promise<unknown> {
  const injector = inject(Injector);
  const navigation = inject(Navigation);
  const { ServiceMessages } = await screens();
  // After a reload there is no list yet, and no screen to stay on.
  if (!navigation.currentState()) return navigation.goBackTo('app.messages.index');
  return injector.get(ServiceMessages).getTransactionForNumber(String(params['transactionNumber']));
}

/** The member's secure messages, and a small business's transactions that wait for approval. */
export const messagesStates = featureStates(
  {
    screens,
    cache: false,
    resolve: {
      _ControlProperties: texts('features/messages/data/messages-control', 'MessagesControl'),
      _TextProperties: textsWithGlobals('features/messages/data/messages-text', 'Messages'),
    },
  },
  [
    {
      name: 'app.messages',
      url: '/messages',
      screen: 'MessagesController',
      abstract: true,
      redirectTo: 'app.messages.index',
    },
    { name: 'app.messages.index', url: '/index', screen: 'MessagesIndexController', cache: true },
    {
      name: 'app.messages.detail',
      url: '/detail/:id',
      screen: 'MessageDetailController',
      params: { id: null, type: 'personal' },
    },
    { name: 'app.messages.detail.reply', url: '/reply', screen: 'PersonalMessageController', inPlaceOfParent: true },
    {
      name: 'app.messages.transactionDetails',
      url: '/transactionDetails/:transactionNumber?isApprovable',
      screen: 'TransactionDetailsController',
      resolve: { _transaction },
    },
    {
      name: 'app.messages.transactionConfirmReject',
      url: '/confirmReject/:transactionNumber',
      screen: 'TransactionConfirmRejectController',
      resolve: { _transaction },
    },
  ],
);
