/*
 * Describes the payment forms that can be edited in two windows at once, as data that has to fit
 * SharedEditors. An entry says how its form is opened, which changes are made in it and which one
 * clashes with them. A change is a pair, make to enter a value and stands to check it; a clash
 * needs make alone. Writes without such an entry are listed under others with the reason.
 */
import type { Page } from '@playwright/test';
import { CARD_POLICY, DEPOSIT_POLICY, protectedBy } from '#journeys/appointments/acting.ts';
import { expect } from '#journeys/harness.ts';
import { button, dialog } from '#journeys/settings/settingsPage.ts';
import { alike, edits, inDialog, types } from '#journeys/whole/formChanges.ts';
import type { Change, SharedEditors } from '#journeys/whole/twoWindows.ts';

const POLICY = '/setup/payments/payment-policy';
const TERMINALS = '/setup/payments/card-terminals';

/**
 * Returns a function, so an entry fixes the address now and receives its page later. The dialog is
 * awaited because its fields are used next.
 */
const opens = (address: string) => async (page: Page) => {
  await page.goto(address);
  await expect(dialog(page)).toBeVisible();
};

const fee = (label: string, value: string): Change => {
  // Exact, because "No-show fee" is also the beginning of "No-show fee: Cut and finish".
  const field = (page: Page) => dialog(page).getByLabel(label, { exact: true });
  return {
    // Filling doesn't leave the field, so 90 may read as "90" or, once left, as "90.00". The
    // pattern below accepts both.
    make: (page) => field(page).fill(value),
    // A field that has been left shows pennies.
    stands: (page) => expect(field(page)).toHaveValue(new RegExp(`^${value}(\\.00)?$`)),
  };
};

/**
 * Requests are named by method and path or by operation name, both under writes and as keys of
 * others; one key there names a place in the source instead.
 */
export default {
  editors: [
    {
      name: 'payment policy',
      writes: ['AppointmentProtection_setAppointmentProtectionSetting'],
      prepare: protectedBy(CARD_POLICY),
      open: opens(`${POLICY}/edit`),
      changes: [fee('No-show fee', '90'), fee('Late cancellation fee', '40')],
      clash: fee('No-show fee', '80').make,
      ...inDialog,
    },
    {
      name: 'fees by service',
      writes: ['AppointmentProtection_setAppointmentProtectionServiceSetting'],
      prepare: protectedBy(CARD_POLICY),
      async open(page) {
        await page.goto(`${POLICY}/edit/service-fees`);
        // Waits for a fee field and not just for the dialog, which could be open before its list
        // is filled.
        await expect(dialog(page).getByLabel('No-show fee: Cut and finish')).toBeVisible();
      },
      // The list leaves out what is scrolled away.
      keeps: /: (?!Cut and finish|Restyle)/,
      changes: [fee('No-show fee: Cut and finish', '20'), fee('No-show fee: Restyle', '30')],
      clash: fee('No-show fee: Cut and finish', '25').make,
      // inDialog isn't spread into this entry, so it brings its own way to save and its own sign
      // of success: the dialog with this name is gone.
      save: (page) => button(page, 'Save').click(),
      isSaved: (page) => expect(page.getByRole('dialog', { name: 'Fees by service' })).toBeHidden(),
    },
    {
      name: 'terms of deposits',
      writes: ['AppointmentProtection_setDepositTerms'],
      prepare: protectedBy(DEPOSIT_POLICY),
      open: opens(`${POLICY}/deposit-terms`),
      changes: alike(types('Terms and conditions', 'Come ten minutes early.')),
      clash: types('Terms and conditions', 'Come on time.').make,
      ...inDialog,
    },
    {
      name: 'name of a terminal',
      writes: ['PATCH /api/terminals/:id/rename'],
      open: edits(TERMINALS, 'Front desk', 'Rename'),
      changes: alike(types('Name', 'Ground floor')),
      clash: types('Name', 'Entrance').make,
      ...inDialog,
      look: edits(TERMINALS, 'Ground floor', 'Rename'),
    },
  ],
  others: {
    'PATCH /api/terminals/:id/activate': 'happens once, with a name and a place just chosen',
    'PATCH /api/terminals/:id/manual-terminal-transactions/disable': 'a switch',
    'PATCH /api/terminals/:id/manual-terminal-transactions/enable': 'a switch',
    'PUT /api/api/payments/pay_by_app/retry': 'tries a payment again',
    'PUT /api/provider-purchases/shipping-details': 'the address of the order that is being placed',
    'PUT /services/payments/payments/:id': 'a step of one payment',
    'PUT /services/payments/payments/:id/details': 'a step of one payment',
    'PUT /services/wallet-transfers/transfer-settings': 'a switch',
    'PUT /services/wallets/own-bank-account': 'typed in whole each time',
    'PUT /services/wallets/payout-schedules/:id': 'one choice, saved as it is pressed',
    AdyenPlatform_updateTaxElectronicDeliveryConsent: 'one choice',
    AppointmentProtection_setAppointmentPrepaymentSetting: 'a switch',
    AdyenPlatform_confirmDataReview: 'says that what was just read still holds',
    LegalEntities_saveAnswers: 'adds the answers of one step',
    Payments_switchCardPayments: 'a switch',
    'src/payment-processing/verification/VerificationFlow.tsx#Steps': 'adds the answers of one step',
  },
} satisfies SharedEditors;
