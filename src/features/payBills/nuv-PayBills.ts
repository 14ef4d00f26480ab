/*
 * Declares the route states for paying a bill and for keeping payees, all of them sharing one lazy
 * import of the screens and one set of resolved texts. The abstract root redirects to the form at
 * index, whose parameters `data` and `type` carry the same names as those of the select state. The
 * steps towards a new payee are child states of `managePayee` that take their records, such as
 * vendor and membership, as parameters. A declared parameter is null when its state is opened
 * without it.
 */
import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

/**
 * Given below as a resolve of the whole group, not of single states.
 */
const TextProperties = texts('features/payBills/data/bill-payment-text', 'PayBills');

/** Paying a bill, and keeping the payees. */
export const payBillsStates = featureStates(
  { screens: () => import('./screens'), cache: false, resolve: { TextProperties } },
  [
    { name: 'app.payBills', url: '/paybills', abstract: true, redirectTo: 'app.payBills.index' },
    { name: 'app.payBills.index', url: '/index', screen: 'PayBillsController', params: { data: null, type: null } },
    {
      name: 'app.payBills.select',
      url: '/select',
      screen: 'PayBillsSelectController',
      params: { title: null, data: null, type: null },
    },
    { name: 'app.payBills.confirm', url: '/pay_bill_confirm', screen: 'PayBillsConfirmController' },
    { name: 'app.payBills.managePayee', url: '/manage_payee', screen: 'ManagePayeeController' },
    {
      name: 'app.payBills.managePayee.addPayee',
      url: '/add_payee',
      screen: 'AddPayeeController',
      inPlaceOfParent: true,
    },
    {
      name: 'app.payBills.managePayee.addPayeeMembers',
      url: '/add_payee_members',
      screen: 'AddPayeeMembersController',
      params: { vendor: null, memberships: null },
      inPlaceOfParent: true,
      cache: true,
    },
    {
      name: 'app.payBills.managePayee.addPayeeAccount',
      url: '/add_payee_account',
      screen: 'AddPayeeAccountController',
      params: { vendor: null, membership: null },
      inPlaceOfParent: true,
      cache: true,
    },
    {
      name: 'app.payBills.managePayee.addPayeeConfirmation',
      url: '/add_payee_confirmation',
      screen: 'AddPayeeConfirmationController',
      params: { data: null },
      inPlaceOfParent: true,
      cache: true,
    },
  ],
);
