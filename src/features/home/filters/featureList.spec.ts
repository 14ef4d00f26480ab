/*
 * Runs one fixed menu through the real FeatureList for three kinds of visitor, with sign-in,
 * business status and Apple Pay supplied by stubs. The expected names are compared as a list, so
 * their order counts too.
 */
import { TestBed } from '@angular/core/testing';
import { LaunchItem } from '@core/launchItem';
import { ApplePayService } from '@core/services/applePayService';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { FeatureList } from './featureList';

/**
 * QuibGrow carries the business flag, yet the member keeps it and the business loses it, since the
 * filter decides that feature by its name before it looks at the flag.
 */
const items: LaunchItem[] = [
  { feature: 'Alerts' },
  { feature: 'Invoicing', kvrtOnly: true },
  { feature: 'Epost', hideIfNotAuthenticated: true },
  { feature: 'QuibGrow', kvrtOnly: true },
  { feature: 'ApplePay' },
];

describe('the features of a menu', () => {
  it.each([
    { who: 'anybody', signedIn: false, business: false, applePay: false, stay: ['Alerts'] },
    {
      who: 'a member',
      signedIn: true,
      business: false,
      applePay: true,
      stay: ['Alerts', 'Epost', 'QuibGrow', 'ApplePay'],
    },
    { who: 'a business', signedIn: true, business: true, applePay: false, stay: ['Alerts', 'Invoicing', 'Epost'] },
  ])('are for $who: $stay', ({ signedIn, business, applePay, stay }) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: SdkLoginStatusService, useValue: { isLoggedIn: () => signedIn, isKvrtUser: () => business } },
        { provide: ApplePayService, useValue: { checkApplePay: () => applePay } },
      ],
    });
    expect(
      TestBed.inject(FeatureList)
        .filter(items)
        .map(({ feature }) => feature),
    ).toEqual(stay);
  });
});
