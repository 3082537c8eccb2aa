/*
 * Walks the settings pages in a browser and checks what surrounds their content: skeletons, error
 * messages, refusals, ways back and the layout at several widths. A describe block picks another
 * person with test.use where rights matter. Failures and changed answers are set up before the
 * step that sends the request, through the world fixture or a route on the page. Two tests open a
 * gallery page under /dev/gallery instead, where a state such as a failing switch is chosen in the
 * address.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { pageTitle } from '#journeys/locators.ts';
import { followLoadedCode } from '#journeys/loadedCode.ts';
import { button, dialog } from './settingsPage.ts';

test.describe('when the server fails', () => {
  // Slug, heading and the request that is to fail. The third entry is spread into the hold below,
  // so a row names its request either by address or by operation.
  for (const [path, title, read] of [
    ['taxes', 'Taxes', { address: '/tax-rates' }],
    ['receipts', 'Receipts', { address: '/invoice-sequences' }],
    ['service-charges', 'Service charges', { address: '/service-charge-templates' }],
    ['payment-methods', 'Payment types', { address: '/payment-methods' }],
    ['pay-now', 'Pay now', { operation: 'settings_checkoutQuickPaySettings' }],
  ] as const) {
    test(`${path} shows its skeleton, one message under its name, and after Retry the page`, async ({
      page,
      world,
    }) => {
      // The answer is held back so that the skeleton stays long enough to be seen; release() then
      // lets the 500 through.
      const release = await world.hold({ ...read, status: 500 });
      await page.goto(`/setup/sales/${path}`);
      await expect(page.getByRole('status', { name: 'Loading' }).locator('span').first()).toBeVisible();
      await release();
      await expect(page.getByRole('alert')).toContainText('Retry');
      await expect(pageTitle(page, title)).toBeVisible();
      // The count is checked as well as the text, because a second alert for the same failure
      // would still contain Retry.
      await expect(page.getByRole('alert')).toHaveCount(1);
      await button(page, 'Retry').click();
      await expect(page.getByRole('alert')).toHaveCount(0);
      await expect(pageTitle(page, title)).toBeVisible();
      expect(await violations(page, 'main')).toEqual([]);
    });
  }
});

test.describe('a manager without the right', () => {
  test.use({ person: 'manager' });
  test('is told so, and Back does not return there', async ({ page }) => {
    // Gives the history an entry to return to. One step back from the settings must land here,
    // which works only if the refused address did not stay in the history.
    await page.goto('/user-account/workspaces');
    await page.goto('/setup/sales/taxes');
    await expect(page.getByText('You don’t have permissions to view this page')).toBeVisible();
    await button(page, 'Go to settings').click();
    await expect(pageTitle(page, 'Settings')).toBeVisible();
    await expect(page.getByRole('link', { name: 'Taxes' })).toHaveCount(0);
    await page.goBack();
    await expect(page).toHaveURL(/\/user-account\/workspaces$/);
  });
});

test.describe('a stylist', () => {
  test.use({ person: 'stylist' });
  test('who follows a link into the settings is led on without a second refusal', async ({ page }) => {
    await page.goto('/setup/sales/taxes');
    await page.getByRole('link', { name: 'Go to your home page' }).click();
    await expect(page).toHaveURL(/\/calendar/);
  });
});

test('whoever may open one settings page, but not their home, is offered no way there', async ({ page }) => {
  await page.route('**/graphql*', async (route) => {
    // Only the request that names WorkspacePermissions is changed; the others are passed on
    // untouched.
    if (!route.request().postData()?.includes('WorkspacePermissions')) return route.fallback();
    const response = await route.fetch();
    // The person loses one right while the rest of the real answer stays. replaceAll throws on a
    // pattern without the g flag, and the i flag also catches the name in small letters.
    const body = (await response.text()).replaceAll(/BUSINESS_SETTINGS/gi, 'OWN_CALENDAR');
    return route.fulfill({ response, body });
  });
  // A locator is looked up anew at each use, so this one serves both widths: the word stands as
  // plain text on the wide page and is gone from the narrow list.
  const settings = page.getByRole('main').getByText('Settings', { exact: true }).filter({ visible: true });
  await page.goto('/setup/sales/receipts');
  await expect(pageTitle(page, 'Receipts')).toBeVisible();
  await expect(settings).toBeVisible();
  await expect(page.getByRole('link', { name: 'Settings' })).toHaveCount(0);

  await page.setViewportSize({ width: 360, height: 740 });
  await page.goto('/setup/sales');
  await expect(page.getByRole('main').getByRole('link', { name: 'Receipts' })).toBeVisible();
  await expect(settings).toHaveCount(0);
});

test('an unknown page of a section is not found', async ({ page }) => {
  await page.goto('/setup/sales/nothing');
  await expect(pageTitle(page, 'Page not found')).toBeVisible();
  await page.getByRole('link', { name: 'Go to settings' }).click();
  await expect(pageTitle(page, 'Settings')).toBeVisible();
  expect(await violations(page, 'main')).toEqual([]);
});

test('a phone shows the list, then the page with a way back', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await page.goto('/setup');
  await page.getByRole('main').getByRole('link', { name: 'Sales' }).click();
  await page.getByRole('link', { name: 'Receipts' }).click();
  await expect(pageTitle(page, 'Receipts')).toBeVisible();
  // Here the way back is a button named after the section, not a link like those that led in.
  await page.getByRole('main').getByRole('button', { name: 'Sales' }).click();
  await expect(pageTitle(page, 'Sales')).toBeVisible();
});

test('the home loads no page of a section, and only the order modal loads dragging', async ({ page }) => {
  // Has to start before the first navigation, so that the code fetched by it is followed too.
  const readCode = followLoadedCode(page);
  const loaded = async (words: string) => (await readCode()).includes(words);

  await page.goto('/setup');
  await expect(pageTitle(page, 'Settings')).toBeVisible();
  // Wordings that stand for the pages of the sections. Change them together with those pages,
  // since a phrase that is used nowhere would be absent in any case. The second argument of expect
  // names the phrase in a failure.
  for (const words of [
    'Add new tax group',
    'Receipt No. Prefix',
    'Flat rate amount',
    'e.g Mastercard',
    'Primary method',
  ])
    expect(await loaded(words), words).toBe(false);

  await page.getByRole('link', { name: 'Payment types' }).click();
  await expect(button(page, 'Change order')).toBeVisible();
  // Checked before and after the modal opens: the later true proves that this mark can be found at
  // all, which gives the false here its meaning.
  expect(await loaded('DndDescribedBy')).toBe(false);
  await button(page, 'Change order').click();
  await expect(dialog(page).getByRole('button', { name: 'Reorder Cash' })).toBeVisible();
  expect(await loaded('DndDescribedBy')).toBe(true);
});

test('a switch whose first and third change fail ends on the second value', async ({ page }) => {
  await page.goto('/dev/gallery/settings-frame?bare=1&state=Failing switch');
  const toggle = page.getByRole('switch');
  await toggle.click();
  await expect(page.getByText('failed', { exact: true })).toBeVisible();
  await expect(toggle).not.toBeChecked();
  // Two changes in quick succession. The second turns the switch on and is saved; the third turns
  // it off, fails and must fall back to on, the last saved value, not to the off it started from.
  await toggle.dblclick();
  await expect(page.getByText('failed, saved, failed')).toBeVisible();
  await expect(toggle).toBeChecked();
});

test('a full home stands in three columns, two, and one list', async ({ page }) => {
  await page.goto('/dev/gallery/settings-frame?bare=1&state=Full home');
  const cells = page.locator('#settings li');
  // Counts the different left edges of the cells: nine cells in three columns have three x values,
  // however many rows there are.
  const columns = () =>
    cells.evaluateAll((all) => new Set(all.map((cell) => cell.getBoundingClientRect().x)).size);
  for (const [width, count] of [
    [1280, 3],
    [800, 2],
    [360, 1],
  ] as const) {
    await page.setViewportSize({ width, height: 700 });
    // Polled, because the layout may settle a moment after the resize.
    await expect.poll(columns).toBe(count);
  }
  // The loop has ended at 360 px, so the link is pressed in the one-column layout, where the
  // heading may lie far below.
  await page.getByRole('link', { name: 'Other' }).click();
  await expect(page.getByRole('heading', { name: 'Other' })).toBeInViewport();
});
