import { TestBed } from '@angular/core/testing';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { PayingPhone, staysSilent } from '@testing/fakePayments';
import { StateService } from '@uirouter/core';
import images from './data/payment-image.json';
import texts from './data/payment-text.json';

let phone: PayingPhone;

beforeEach(async () => {
  phone = await new PayingPhone().start({ 'payment-text': texts, 'payment-image': images });
});

const leave = async (): Promise<void> => {
  await TestBed.inject(StateService).go('app.home');
  await phone.wait(50);
  expect(phone.screen).toBe('home');
};
const isPaying = () => document.querySelector('nuv-payment-countdown') !== null;

describe('a member who has gone home while the phone’s plugin was thinking', () => {
  it('is not called back to the set-up', async () => {
    Object.assign(phone.vorn, { getShouldDisplayQuenbyTutorial: true, isPaymentSetup: staysSilent });
    await phone.open('cards');
    await phone.press('GET STARTED');
    await leave();
    await phone.succeedsLate('isPaymentSetup', false);
    await phone.wait(500);
    expect(phone.screen).toBe('home');
  });

  it('does not start a payment', async () => {
    Object.assign(phone.vorn, { getShouldDisplayQuenbyTutorial: true, isPaymentSetup: staysSilent });
    await phone.open('cards');
    await phone.press('GET STARTED');
    await leave();
    await phone.succeedsLate('isPaymentSetup', true);
    await phone.wait(2000);
    expect([phone.screen, isPaying()]).toEqual(['home', false]);
  });

  it('is not called back to the settings', async () => {
    phone.vorn.isPaymentSetup = staysSilent;
    await phone.open('settings_current');
    await leave();
    await phone.succeedsLate('isPaymentSetup', true);
    await phone.wait(500);
    expect(phone.screen).toBe('home');
  });

  it('does not start a payment from the icon', async () => {
    phone.vorn.getIsPasscodeSetPref = staysSilent;
    await TestBed.inject(StateService).go('app.payment.payment_settings_error');
    await TestBed.inject(NuvLaunchAdaptor).proceedToLaunchPayment({ path: 'payment/payment_get_cards' });
    await phone.wait(50);
    await leave();
    await phone.succeedsLate('getIsPasscodeSetPref', true);
    await phone.wait(2000);
    expect([phone.screen, isPaying()]).toEqual(['home', false]);
  });
});
