/*
 * Declares the states of the lending area: a first argument with what they share, then the list
 * that ties each state name to a URL and a screen. Names nest by their dots, and a parent stands
 * above its children in the list. The entry `app.lending` redirects to `app.lending.router`, the
 * same state that `LendingMoves.goOn` opens when an answer carries no status. From there on, the
 * names are what the rest of the feature steers by.
 */
import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

/**
 * Prefix of the wizard's own state and its steps, so `${WIZARD}.address.currentAddress` becomes
 * `app.lending.application.address.currentAddress`. The bare value is also a key in `STAGES`, and
 * `LendingSummary.edit` has it written out in its type, so a change here has to be made there too.
 */
const WIZARD = 'app.lending.application';

/**
 * Other code reaches these states by plain text: `stageOf` returns names such as
 * `app.lending.funding.fundingdetails` or `app.lending.start`, and `showError` opens
 * `app.lending.error`. Their type `app.lending.${string}` accepts any ending, so the compiler does
 * not notice when a name is changed here alone.
 */
export const lendingStates = featureStates(
  {
    // Being inside a function, the import fetches the screens when it is called and not when this
    // list is evaluated. A static import would load all their code together with the states.
    screens: () => import('./screens'),
    cache: false,
    resolve: {
      _ControlProperties: texts('features/lending/data/lending-control', 'LendingControl'),
      _TextProperties: texts('features/lending/data/lending-text', 'Lending'),
      _CountryProperties: texts('features/lending/data/country', 'country'),
    },
  },
  [
    {
      name: 'app.lending',
      url: '/lending',
      screen: 'LendingController',
      abstract: true,
      redirectTo: 'app.lending.router',
    },
    { name: 'app.lending.router', url: '/router', screen: 'LendingRouterController' },
    { name: 'app.lending.start', url: '/start', screen: 'LendingStartController' },

    { name: WIZARD, url: '/application', screen: 'LendingApplicationController' },
    { name: `${WIZARD}.loan`, url: '/loan', screen: 'LendingApplicationLoanController' },
    { name: `${WIZARD}.personal`, url: '/personal', screen: 'LendingApplicationPersonalController' },
    { name: `${WIZARD}.address`, url: '/address', screen: 'LendingApplicationAddressController', abstract: true },
    {
      name: `${WIZARD}.address.currentAddress`,
      url: '/currentAddress',
      screen: 'LendingApplicationCurrentAddressController',
    },
    {
      name: `${WIZARD}.address.previousAddress`,
      url: '/previousAddress',
      screen: 'LendingApplicationPreviousAddressController',
    },
    { name: `${WIZARD}.address.modal`, url: '/modal', screen: 'LendingApplicationAddressModalController' },
    {
      name: `${WIZARD}.employment`,
      url: '/employment',
      screen: 'LendingApplicationEmploymentController',
      abstract: true,
    },
    {
      name: `${WIZARD}.employment.currentEmployment`,
      url: '/currentEmployment',
      screen: 'LendingApplicationCurrentEmploymentController',
    },
    {
      name: `${WIZARD}.employment.previousEmployment`,
      url: '/previousEmployment',
      screen: 'LendingApplicationPreviousEmploymentController',
    },
    { name: `${WIZARD}.contact`, url: '/contact', screen: 'LendingApplicationEmailController' },
    { name: `${WIZARD}.emailupdate`, url: '/emailupdate', screen: 'LendingApplicationEmailUpdateController' },
    { name: `${WIZARD}.emailverify`, url: '/emailverify', screen: 'LendingApplicationEmailVerifyController' },
    // The same two screens for a member without an address on file: only the way back differs.
    { name: `${WIZARD}.emailcreatenew`, url: '/emailupdate', screen: 'LendingApplicationEmailUpdateController' },
    { name: `${WIZARD}.emailverifynew`, url: '/emailverify', screen: 'LendingApplicationEmailVerifyController' },
    { name: `${WIZARD}.confirmation`, url: '/confirmation', screen: 'LendingApplicationConfirmationController' },

    { name: 'app.lending.offer', url: '/offer', screen: 'LendingOfferController' },
    { name: 'app.lending.creditreview', url: '/credit-review', screen: 'LendingOfferCreditReviewController' },
    { name: 'app.lending.timeout', url: '/offer-timeout', screen: 'LendingOfferTimeoutController' },
    {
      name: 'app.lending.incomeverification',
      url: '/incomeverification',
      screen: 'LendingIncomeVerificationController',
    },
    {
      name: 'app.lending.incomeverification-success',
      url: '/incomeverification-success',
      screen: 'LendingIncomeVerificationSuccessController',
    },
    { name: 'app.lending.funding', url: '/funding', screen: 'LendingFundingController', abstract: true },
    { name: 'app.lending.funding.fundingdetails', url: '/funding-details', screen: 'LendingFundingDetailsController' },
    {
      name: 'app.lending.funding.fundingaccountdetails',
      url: '/funding-account-details',
      screen: 'LendingFundingAccountDetailsController',
    },
    { name: 'app.lending.edoc', url: '/edoc', screen: 'LendingEDocController' },
    { name: 'app.lending.complete', url: '/complete', screen: 'LendingCompleteController' },
    { name: 'app.lending.error', url: '/error', screen: 'LendingErrorController', params: { lost: null } },
  ],
);
