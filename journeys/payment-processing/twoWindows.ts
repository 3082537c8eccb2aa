import { CARD_POLICY, setPolicy } from '#journeys/appointments/acting.ts';
import { expect } from '#journeys/harness.ts';
import { button, dialog, field } from '#journeys/settings/settingsPage.ts';
import type { Change, SharedEditors } from '#journeys/whole/twoWindows.ts';

const fee = (label: string, value: string): Change => ({
  make: (page) => field(page, label).fill(value),
  stands: (page) => expect(field(page, label)).toHaveValue(value),
});

export default {
  editors: [
    {
      name: 'payment policy',
      writes: ['AppointmentProtection_setAppointmentProtectionSetting'],
      async open(page) {
        await page.goto('/setup/payments');
        const [setUp, edit] = [button(page, 'Set up policy'), button(page, 'Edit policy')];
        await expect(setUp.or(edit)).toBeVisible();
        if (await setUp.isVisible()) await setPolicy(page, CARD_POLICY);
        await page.goto('/setup/payments/payment-policy/edit');
        await expect(dialog(page)).toBeVisible();
      },
      changes: [fee('No-show fee', '90'), fee('Late cancellation fee', '40')],
      clash: fee('No-show fee', '80').make,
      save: (page) => button(page, 'Save').click(),
      isSaved: (page) => expect(page.locator('[role=dialog]')).toHaveCount(0),
    },
  ],
  others: {
    'PATCH /api/terminals/:id/activate': 'happens once, with a name and a place just chosen',
    'PATCH /api/terminals/:id/manual-terminal-transactions/disable': 'a switch',
    'PATCH /api/terminals/:id/manual-terminal-transactions/enable': 'a switch',
    'PATCH /api/terminals/:id/rename': 'one name; who changes it later is asked',
    'PUT /api/api/payments/pay_by_app/retry': 'tries a payment again',
    'PUT /api/provider-purchases/shipping-details': 'the address of the order that is being placed',
    'PUT /services/payments/payments/:id': 'a step of one payment',
    'PUT /services/payments/payments/:id/details': 'a step of one payment',
    'PUT /services/wallet-transfers/transfer-settings': 'a switch',
    'PUT /services/wallets/payout-schedules/:id': 'one choice, saved as it is pressed',
    AdyenPlatform_updateTaxElectronicDeliveryConsent: 'one choice',
    AppointmentProtection_setAppointmentPrepaymentSetting: 'a switch',
    AppointmentProtection_setAppointmentProtectionServiceSetting:
      'the fees of one service; they are joined, and who changes one later is asked',
    AppointmentProtection_setDepositTerms: 'one text; who changes it later is asked',
    LegalEntities_saveAnswers: 'adds the answers of one step',
    Payments_switchCardPayments: 'a switch',
  },
} satisfies SharedEditors;
