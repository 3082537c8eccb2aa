/*
 * Sets up payment policies and follows them from the form to the summary, the history and a booked
 * appointment. Saving a policy goes through a second dialog that confirms the fees, so pressing
 * Save alone changes nothing yet. Most tests begin with open(), which waits until the summary is
 * there. The remaining ones cover refusals at the field, failed requests, a salon with very many
 * services and a business without card payments.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { CARD_POLICY, dialog, plan, policyCard, setPolicy, toast } from '#journeys/appointments/acting.ts';
import { press } from '#journeys/appointments/booking.ts';
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab } from '#journeys/keys.ts';
import { button, heading } from '#journeys/locators.ts';

const summary = (page: Page) => page.locator('[data-qa="summary-list"]').first();

/**
 * The first load gets a longer limit than usual; once the summary stands, later steps can rely on
 * the normal one.
 */
async function open(page: Page) {
  await page.goto('/setup/payments');
  await expect(summary(page)).toBeVisible({ timeout: SALON_IS_BUILT });
}

test('a deposit policy is checked, confirmed, given terms and kept in the history', async ({ page }) => {
  await open(page);
  await press(page, 'Set up policy');
  await page.getByRole('radio', { name: 'Require deposit' }).check();
  await press(page, 'Save');
  await expect(page.getByText('Enter a deposit amount')).toBeVisible();
  // Just above the limit of 100. The message comes while typing, without another press on Save.
  await page.getByLabel('Deposit amount').fill('101');
  await expect(page.getByText('A percentage can’t be more than 100')).toBeVisible();
  await page.getByLabel('Deposit amount').fill('25');
  // The warning is checked both ways: it stays away for this option and appears for '0', the
  // choice that the summary later calls non-refundable.
  await page.getByLabel('Deposit is refundable').selectOption('-1');
  await expect(page.getByText('will not be refunded')).toBeHidden();
  await page.getByLabel('Deposit is refundable').selectOption('0');
  await expect(page.getByText('will not be refunded')).toBeVisible();
  await page.getByRole('checkbox', { name: /Automatically cancel/ }).check();
  // The check takes a label that is scrolled out of sight for a missing one.
  await page.setViewportSize({ width: 1440, height: 1800 });
  expect(await violations(page, '[role=dialog]')).toEqual([]);
  expect(await missedByTab(page.getByRole('dialog'))).toEqual([]);
  // Enter in a field has to do the same as the Save button, so this step uses it instead.
  await page.getByLabel('Deposit amount').press('Enter');
  await expect(dialog(page, 'Confirm the fees')).toContainText('1.4% + £0.25');
  await page.getByRole('checkbox', { name: /I understand/ }).check();
  await press(page, 'Confirm');
  // The pattern also fixes the order: the share first, then the refund, then the deadline.
  await expect(summary(page)).toContainText(/deposit of 25%.*non-refundable.*within 24 hours after booking/);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await press(page, 'Add');
  await page.getByLabel('Terms and conditions', { exact: true }).fill('Come ten minutes early.');
  await press(page, 'Save');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText('Come ten minutes early.')).toBeVisible();
  expect(await violations(page, 'main')).toEqual([]);
  await press(page, 'Policy changes');
  // Two entries, one from saving the policy and one from adding the terms, and both carry the kind
  // of policy as their heading.
  await expect(dialog(page, 'Policy changes').getByRole('heading', { name: 'Require deposit' })).toHaveCount(
    2,
  );
  // The newer entry stands above the older one, which had no terms yet. A pattern is matched
  // against the text as it is, so the s flag lets the dot cross line breaks.
  await expect(dialog(page, 'Policy changes')).toContainText(/Come ten minutes early\..*None/s);
});

test('the deadline is said to hold for the receptionist’s bookings, too, unless it is paused', async ({
  page,
}) => {
  const deadline = page.getByRole('checkbox', { name: /Automatically cancel/ });
  // Chooses the deposit but saves nothing, so the choice is lost with the next navigation and has
  // to be made again on the second call.
  const editPolicy = async () => {
    await page.goto('/setup/payments/payment-policy/edit');
    await page.getByRole('radio', { name: 'Require deposit' }).check();
  };
  await editPolicy();
  await expect(deadline).toHaveAccessibleDescription(/in-store or by DI Vezavoriz/);
  await page.goto('/add-ons/di-vezavoriz');
  await press(page, 'Pause');
  // The page and the dialog both have a Pause button, so the search is limited to the dialog. The
  // heading is awaited afterwards, since leaving earlier could cut the request off.
  await button(page.getByRole('dialog'), 'Pause').click();
  await expect(heading(page, 'DI Vezavoriz is paused')).toBeVisible();
  await editPolicy();
  await expect(deadline).toHaveAccessibleDescription(/booked by team members in-store will be/);
});

test('a card that secures no fee is refused at the field', async ({ page }) => {
  await open(page);
  await press(page, 'Set up policy');
  await page.getByRole('radio', { name: 'Confirm with card' }).check();
  await press(page, 'Save');
  await expect(page.getByText('Enter a late cancellation fee or a no-show fee')).toBeVisible();
  // One of the two fees is enough: the late cancellation fee stays empty and the form is accepted.
  await page.getByLabel('No-show fee').fill('50');
  await press(page, 'Save');
  await expect(dialog(page, 'Confirm the fees')).toBeVisible();
});

test('a failed prepayment switch goes back, and a failed read offers no form', async ({ page, world }) => {
  await open(page);
  await world.rule({ operation: 'setAppointmentPrepaymentSetting', status: 500 });
  await page.getByRole('switch').click();
  await expect(toast(page, 'Failed to update prepayment setting')).toBeVisible();
  // The switch has to return to off, the value the server still holds.
  await expect(page.getByRole('switch')).not.toBeChecked();
  // Lasts for several requests, so that repeated attempts at reading do not get through before the
  // message is checked. No form may appear, because saving one without the stored values could
  // overwrite the policy.
  await world.rule({ operation: 'appointmentProtectionSetting', status: 500, times: 9 });
  await page.goto('/setup/payments/payment-policy/edit');
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test("among 500 services, one's own fee is kept, saved and charged", async ({ page, world }) => {
  // The salon is filled first, and the policy is then set on that salon.
  await world.seed({ salon: 'main', counts: { services: 500 } });
  await setPolicy(page, CARD_POLICY);
  await open(page);
  await press(page, 'Edit policy');
  await page.getByLabel('Late cancellation fee').fill('30');
  await press(page, 'Customize');
  const rows = page.locator('[data-qa="service-fees"]');
  const search = page.getByPlaceholder('Search services');
  await expect(rows.first()).toBeVisible();
  await search.fill('Peel');
  await page.getByLabel('No-show fee: Peel').fill('20');
  // Clearing the search brings back the long list. The fee typed for Peel must outlast the
  // searching, filtering and resizing that follow, although its row may leave the page.
  await search.fill('');
  const tab = page.getByRole('tab').nth(3);
  await tab.click();
  await expect(page.getByRole('heading', { name: (await tab.textContent())!, exact: true })).toBeInViewport();
  // Only a part of the 500 rows may be in the page at a time, with or without a filter.
  expect(await rows.count()).toBeLessThanOrEqual(60);
  await press(page, /^Filters/);
  await dialog(page, 'Filters').getByRole('checkbox').nth(2).check();
  await press(page, 'Apply');
  await expect(page.getByRole('tab')).toHaveCount(0);
  expect(await rows.count()).toBeLessThanOrEqual(60);
  await press(page, /^Filters/);
  await page.getByRole('checkbox', { name: 'Select all categories' }).check();
  await press(page, 'Apply');
  await page.setViewportSize({ width: 360, height: 740 });
  await search.fill('Peel');
  // Typed as 20 and shown with two decimals, so the value was kept and formatted, not just left in
  // the field.
  await expect(page.getByLabel('No-show fee: Peel')).toHaveValue('20.00');
  // This Save closes only the dialog with the fees by service. The policy form beneath must still
  // hold its unsaved 30, and the next Save sends both.
  await press(page, 'Save');
  await expect(dialog(page, 'Fees by service')).toBeHidden();
  await expect(page.getByLabel('Late cancellation fee')).toHaveValue('30.00');
  await press(page, 'Save');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(summary(page)).toContainText('Custom no-show fee settings apply to 1 service');

  await page.setViewportSize({ width: 1440, height: 900 });
  await plan(page, world, 'Peel');
  // Both amounts come from a price of £85: 30% is £25.50, the general late cancellation fee, and
  // 20% is £17.00, the no-show fee set for Peel alone.
  await expect(policyCard(page)).toContainText('£25.50 cancellation fee • £17.00 no-show');
});

test('before anybody enters a policy, they are told that it needs card payments', async ({ page, world }) => {
  await world.seed({ salon: 'new business' });
  await open(page);
  await expect(page.getByRole('main')).toContainText('set up card payments for this business first');
  await page.getByRole('link', { name: 'Get started' }).click();
  await expect(heading(page, 'Card payments')).toBeVisible();
});
