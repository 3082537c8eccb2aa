/*
 * Checks that pages can be used by keys alone in small windows, and that screen readers get
 * fitting names and descriptions. An empty list from missedByTab means that Tab left nothing out,
 * while tabTo moves the focus to an element and can press a key there. Content is awaited before
 * Tab is tried, as what comes later would not be looked at.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';
import { missedByTab, tabTo } from '#journeys/keys.ts';

test.use({ viewport: { width: 360, height: 740 } });

/** The name that the browser itself gives to screen readers. Playwright's own is kinder to rows. */
async function nameOfFocused(page: Page) {
  // This session speaks the DevTools protocol, which Playwright offers only for Chromium.
  const browser = await page.context().newCDPSession(page);
  const { result } = await browser.send('Runtime.evaluate', { expression: 'document.activeElement' });
  // The name is read from the first node, and is undefined where the browser gives none.
  const { nodes } = await browser.send('Accessibility.getPartialAXTree', { objectId: result.objectId });
  return nodes[0]!.name?.value;
}

for (const [screen, address, role, text] of [
  ['the roster', '/team/scheduled-shifts', 'main', 'Priya'],
  ['the team', '/team', 'main', 'Priya'],
  ['a new blocked time', '/calendar/drawer/blocked-time/new', 'dialog', 'Start time'],
  ['the client list', '/clients/list', 'main', '+44 7700'],
] as const) {
  test(`Tab reaches everything in ${screen} at 360 px`, async ({ page }) => {
    await page.goto(address);
    // Where several dialogs or main areas exist, the last one in the document is taken.
    const scope = page.getByRole(role).last();
    await expect(scope).toContainText(text);
    expect(await missedByTab(scope)).toEqual([]);
    // A larger scroll width would mean that the page can be scrolled sideways.
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);
  });
}

test('a client is searched for, added and opened again by keys alone at 360 px', async ({ page }) => {
  await page.goto('/clients/list');
  await tabTo(page.getByPlaceholder('Name, email or phone'));
  await page.keyboard.type('Quentin');
  await tabTo(page.getByRole('button', { name: 'Add as a new client' }), 'Enter');
  await expect(page.getByRole('textbox', { name: 'Mobile number' })).toBeVisible();
  expect(await missedByTab(page.getByRole('dialog'))).toEqual([]);
  await tabTo(page.getByRole('button', { name: 'Save', exact: true }), 'Enter');
  await expect(page.getByRole('dialog')).toBeHidden();
  // The new client has to be in the list without a reload, and its row has to answer to Enter.
  await tabTo(
    page
      .getByRole('main')
      .getByRole('row', { name: /Quentin/ })
      .first(),
    'Enter',
  );
  await expect(page.getByRole('dialog')).toBeVisible();
});

test('a question is read out with its text, a row without its menu, and a row of a table with what it does', async ({
  page,
}) => {
  await page.goto('/team/drawer/team-member/5000003/archive-team-member-modal?employeeIds=5000003');
  await expect(page.getByRole('dialog', { name: 'Archive team member' })).toHaveAccessibleDescription(
    /^Amara Osei Are you sure/,
  );
  await page.goto('/setup/sales/taxes');
  await expect(page.getByRole('button', { name: 'VAT 20%', exact: true })).toBeAttached();
  await page.goto('/clients/list');
  const client = page.locator('tbody').getByRole('row').first();
  await expect(client).toHaveAccessibleDescription('Press Enter to open');
  // Needed because nameOfFocused asks for whatever element has the focus.
  await client.focus();
  expect(await nameOfFocused(page)).toContain('Layla Olsen');
});

test.describe('signed out', () => {
  test.use({ person: null });

  test('Tab reaches every way to sign in', async ({ page, baseURL }) => {
    // An answer given beforehand keeps the cookie banner from covering the page or adding its
    // buttons to those that Tab must reach.
    await page.context().addCookies([{ name: 'cc', value: '0', url: baseURL }]);
    await page.goto('/users/sign-in');
    await expect(page.getByRole('button', { name: /Google/ })).toBeEnabled();
    expect(await missedByTab(page.locator('body'))).toEqual([]);
  });
});

test.describe('at 400 % zoom', () => {
  // A window of 1280 by 1024 pixels has room for 320 by 256 at four times the size.
  test.use({ viewport: { width: 320, height: 256 } });

  test('head and foot of an editor scroll along, and Tab brings them back', async ({ page }) => {
    await page.goto('/team/5000003/edit');
    const save = page.getByRole('button', { name: 'Save', exact: true });
    const close = page.getByRole('button', { name: 'Close', exact: true });
    await page.getByRole('textbox', { name: 'Last name' }).focus();
    // Both buttons must be out of view first, or the last check wouldn't show that Tab brings one
    // back.
    await expect(close).not.toBeInViewport();
    await expect(save).not.toBeInViewport();
    await tabTo(save);
    // A ratio of 1 asks for the whole button, not just an edge of it.
    await expect(save).toBeInViewport({ ratio: 1 });
  });
});
