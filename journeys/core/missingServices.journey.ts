/*
 * Opens pages with most of their settings taken away, to see which ones they can do without and
 * how they name a missing one. leaveOnly has to be called before the first goto, because it sets a
 * trap for the settings before the page's own scripts run.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../harness.ts';

/** The page gets only these of its settings, and its feature flags. */
const leaveOnly = (page: Page, names: readonly string[]) =>
  page.addInitScript((kept) => {
    let given: typeof BRAMTIC_VARS;
    // The setter catches the moment when the page assigns its settings and keeps a reduced copy,
    // which every later reading gets.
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

test('a setting that is left out is named where its answers would stand', async ({ page }) => {
  await leaveOnly(page, AT_LEAST);
  for (const [address, setting] of [
    ['/calendar', 'STAFF_WORKING_HOURS_API_URL'],
    ['/team/pay-runs', 'PAY_RUNS_API_URL'],
    ['/team/timesheets', 'TIMESHEETS_API_URL'],
    ['/clients/list', 'CUSTOMERS_API_URL'],
    ['/sales/transactions', 'REPORTS_URL'],
    ['/catalogue/memberships', 'MEMBERSHIPS_API_URL'],
    ['/analytics/list', 'PARTNERS_REPORTING_URL'],
    ['/setup/clients/client-sources', 'CUSTOMERS_API_URL'],
  ] as const) {
    // The trap is set again on each load, so one call of leaveOnly serves all the addresses.
    await page.goto(address);
    await expect(page.getByText(`Missing setting: ${setting}`)).toBeVisible();
  }
});
