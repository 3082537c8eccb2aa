import type { Page } from '@playwright/test';
import { standInForPhone } from '#src/core/phone/standInForPhone.ts';
import { DEPOSIT_POLICY, plan, setPolicy } from '#journeys/appointments/acting.ts';
import { press } from '#journeys/appointments/booking.ts';
import { bookings } from '#journeys/calendar/grid.ts';
import { add, continueToPayment, openNewSale, REFUSED, saleTitle } from '#journeys/checkout/counter.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, heading } from '#journeys/locators.ts';

/** A phone that reads every card. */
async function usePhone(page: Page) {
  await page.addInitScript(standInForPhone, {
    App: {},
    Keyboard: {},
    SplashScreen: { hide: null },
    PushNotifications: { checkPermissions: { receive: 'denied' } },
    TapToPay: {
      deviceStatus: { isSupported: true },
      getInstallationId: { installationId: 'phone-1' },
      initialize: null,
      invalidateLocationSession: null,
      initiatePayment: null,
    },
  });
  await page.addInitScript(() => {
    type Ask = (plugin: string, method: string, options?: { transactionId?: string }) => Promise<unknown>;
    const { Capacitor } = window as unknown as { Capacitor: { nativePromise: Ask } };
    const ask = Capacitor.nativePromise;
    Capacitor.nativePromise = async (plugin, method, options) => {
      const answer = await ask(plugin, method, options);
      if (method !== 'initiatePayment') return answer;
      const SaleData = { SaleTransactionID: { TransactionID: options?.transactionId } };
      return { SaleToPOIResponse: { PaymentResponse: { Response: { Result: 'Success' }, SaleData } } };
    };
  });
}

const charges = (page: Page) =>
  page.evaluate(
    () =>
      (window as unknown as { phone: ReturnType<typeof standInForPhone> }).phone.calls.filter(
        ([method]) => method === 'TapToPay.initiatePayment',
      ).length,
  );

test.use({ expectedError: REFUSED });

test('the phone takes a card once, though its answer is saved only after a reload', async ({
  page,
  world,
}) => {
  await usePhone(page);
  await openNewSale(page, world);
  await add(page, 'Cut and finish');
  await continueToPayment(page);
  await button(page, /Tap to Pay.*Set up this phone/).click();
  await button(page, /^Set up for/).click();
  await expect(heading(page, 'This phone takes cards now')).toBeVisible();
  await button(page, 'Done').click();

  await world.rule({ address: 'tap_to_pay_terminal_response', status: 503, times: 2 });
  await button(page, /^Tap to Pay/).click();
  await button(page, 'Pay now').last().click();
  await expect(heading(page, 'Completing the payment')).toBeVisible();
  await expect(button(page, 'Cancel payment')).toBeHidden();
  expect(await charges(page)).toBe(1);
  await page.reload();
  await expect(saleTitle(page)).toBeVisible();
  await expect(page.getByText('£58.00').first()).toBeVisible();
  expect(await charges(page)).toBe(0);
  expect(await page.evaluate(() => localStorage.getItem('tapToPay.unsavedResponses'))).toBeNull();
});

test('the phone takes a deposit, and the rest by "Pay now"', async ({ page, world }) => {
  await usePhone(page);
  await setPolicy(page, DEPOSIT_POLICY);
  await plan(page, world, 'LED therapy');
  await press(page, 'Collect deposit now');
  await press(page, 'Save');
  await button(page, /Tap to Pay.*Set up this phone/).click();
  await button(page, /^Set up for/).click();
  await button(page, 'Done').click();
  await button(page, /^Tap to Pay/).click();
  await button(page, 'Take deposit').click();
  await expect(heading(page, 'Deposit paid')).toBeVisible();
  expect(await charges(page)).toBe(1);

  await button(page, 'Done').click();
  await bookings(page).click();
  await press(page, 'Pay now');
  await press(page, /^Tap to Pay/);
  await press(page, 'Pay £30.00');
  await expect(saleTitle(page)).toBeVisible();
  expect(await charges(page)).toBe(2);
});

test('a browser offers no Tap to Pay', async ({ page, world }) => {
  await openNewSale(page, world);
  await add(page, 'Fringe trim');
  await continueToPayment(page);
  await expect(button(page, /QR code/)).toBeVisible();
  await expect(button(page, /Tap to Pay/)).toBeHidden();
});
