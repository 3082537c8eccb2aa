import type { Page } from '@playwright/test';
import { expect, test } from '../harness.ts';

/** The page gets only these of its settings, and its feature flags. */
const leaveOnly = (page: Page, names: readonly string[]) =>
  page.addInitScript((kept) => {
    let given: typeof BRAMTIC_VARS;
    Object.defineProperty(globalThis, 'BRAMTIC_VARS', {
      get: () => given,
      set(all: object) {
        given = Object.fromEntries(
          Object.entries(all).filter(([name]) => kept.includes(name) || name.startsWith('UNLEASH')),
        );
      },
    });
  }, names);

const AT_LEAST = ['API_URL', 'PARTNERS_GRAPHQL_GATEWAY_URL'];

test('three settings are enough for the calendar', async ({ page }) => {
  await leaveOnly(page, [...AT_LEAST, 'STAFF_WORKING_HOURS_API_URL']);
  await page.goto('/calendar');
  await expect(page.getByText('Cut and gloss').first()).toBeVisible();
});

test('a service that the settings leave out is named where its answers would stand', async ({ page }) => {
  await leaveOnly(page, AT_LEAST);
  for (const [address, question] of [
    ['/calendar', 'employeeWorkingDays'],
    ['/team/pay-runs', 'payRunItems'],
    ['/team/timesheets', 'timesheets'],
    ['/clients/list', 'v2/customer-search'],
    ['/sales/transactions', 'reports'],
    ['/catalogue/memberships', 'paid-plans'],
    ['/analytics/list', 'getReportGroups'],
    ['/setup/clients/client-sources', 'referral-sources'],
  ] as const) {
    await page.goto(address);
    await expect(page.getByText(`The settings name no service for "${question}".`)).toBeVisible();
  }
});
