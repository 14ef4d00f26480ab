/*
 * Lists the states of the invoicing feature, each with its name, its address and the name of the
 * class that draws it. The dashboard is written out in full, and the other screens go through one
 * helper that gives their names and addresses a common beginning. The screens themselves are
 * imported for their types alone here, and their code is loaded by a function that is handed on
 * with the list.
 */
import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';
import { NuvState } from '@navigation/state';
import type * as Screens from './screens';

/** A screen behind the dashboard. Their states stand side by side, so that no screen holds another. */
function behind(name: string, path: string, screen: keyof typeof Screens) {
  // 'create' becomes the state "app.invoicing-create" under "/invoicing/create/". The hyphen
  // matters, since a dot in a state's name makes it a child of the part before the dot. A screen
  // that the module does not export fails to compile.
  return { name: `app.invoicing-${name}`, url: `/invoicing/${path}`, screen };
}

export function invoicingStates(): NuvState[] {
  const TextProperties = texts('features/invoicing/data/Invoicing-Text', 'InvoicingText');
  // Asked for by the preview alone, while the texts above go to the whole list.
  const ControlProperties = texts('features/invoicing/data/Invoicing-Control', 'InvoicingControl');
  // The import runs when this function is called, which keeps the screens out of the code that
  // registers the states.
  const screens = () => import('./screens');

  // The first argument is given once for the whole list. Creating an invoice takes an id that may
  // be left out: its default is null, and squash drops it from the address. Searching and
  // filtering are two states with the same screen, so that class has to serve both.
  return featureStates({ screens, cache: false, afterSignOut: 'app.invoicing', resolve: { TextProperties } }, [
    { name: 'app.invoicing', url: '/invoicing', screen: 'InvoicingController' },

    {
      ...behind('create', 'create/{invoiceId:int}', 'CreateInvoiceController'),
      params: { invoiceId: { value: null, squash: true } },
    },
    behind('addLineItem', 'add-line-item', 'AddLineItemController'),
    behind('addTaxToLineItem', 'add-tax-line-item', 'AddTaxLineItemController'),
    behind('customerList', 'customer-list', 'CustomerListController'),
    behind('updateCustomer', 'update-customer', 'UpdateCustomerController'),

    { ...behind('previewInvoice', 'preview-invoice', 'PreviewInvoiceController'), resolve: { ControlProperties } },
    behind('sendInvoice', 'send-invoice', 'SendInvoiceController'),
    behind('sendRequestMoney', 'send-request', 'SendRequestMoneyController'),
    behind('accountList', 'account-list', 'AccountListController'),

    behind('viewInvoiceList', 'view-invoice-list', 'ViewInvoiceListController'),
    behind('viewDraftInvoiceList', 'view-draft-list', 'ViewDraftInvoiceListController'),
    behind('searchInvoices', 'invoicing-search', 'SearchInvoicesController'),
    behind('filterInvoices', 'invoicing-filter', 'SearchInvoicesController'),

    behind('invoiceSettings', 'invoice-settings', 'InvoiceSettingsController'),
    behind('updateBusiness', 'update-business', 'UpdateBusinessController'),
    behind('accountSettings', 'account-settings', 'AccountSettingsController'),
    behind('manageTax', 'manage-tax', 'ManageTaxController'),
    behind('addEditTax', 'update-tax', 'AddEditTaxController'),

    behind('expired', 'invoicing-expired', 'InvoicingExpiredController'),
    behind('businessInsight', 'business-insight', 'BusinessInsightController'),
    behind('termsConditions', 'terms-conditions', 'TermsConditionsController'),
    behind('selectAccount', 'select-account', 'SelectAccountController'),
    behind('registeredSuccess', 'registered-success', 'RegisteredSuccessController'),
    behind('deregisteredSuccess', 'deregistered-success', 'DeregisteredSuccessController'),
  ]);
}
