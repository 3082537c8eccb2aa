/*
 * Checks the pickers and a few readers on their gallery pages, away from the screens that use
 * them. `open` chooses a page by entry and state, the test works the control, and in many cases
 * the value handed back is then read from `main output`. Seeds and rules on `world` come before
 * the request they are meant for, since they decide how much data there is and which read fails or
 * comes late.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';

const open = (page: Page, entry: string, state: string) =>
  page.goto(`/dev/gallery/${entry}?bare=1&state=${state}`);
/**
 * Names match in part, and of several buttons the last in the document is clicked, which favours a
 * dialog that follows the page's own content.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name }).last().click();
const productRows = (page: Page) => page.locator('[data-qa=product-row]');

async function openProducts(page: Page) {
  await open(page, 'products', 'Picker');
  await press(page, 'Select products');
}

test('offers follow the location and the team member', async ({ page }) => {
  await open(page, 'offers', 'Offers');
  await expect(page.getByText('Spa afternoon')).toBeVisible();
  await page.getByLabel('Location').selectOption('Shoreditch');
  await expect(page.getByText('Keratin smoothing: 90 min, 125')).toBeVisible();
  await expect(page.getByText(/Body wrap|Spa afternoon/)).toHaveCount(0);
  await page.getByLabel('Team member').selectOption('Priya Nair');
  await expect(page.getByText('Keratin smoothing: 75 min, 165')).toBeVisible();
  // The first team member has figures of their own, 75 min and 165. Choosing another has to bring
  // back the location's 90 min and 125, not keep the former ones.
  await page.getByLabel('Team member').selectOption('Amara Osei');
  await expect(page.getByText('Keratin smoothing: 90 min, 125')).toBeVisible();
});

test('every product ticked one by one is "all", and "all but one" stays an exception', async ({
  page,
  world,
}) => {
  await world.seed({ salon: 'main', counts: { products: 30 }, reset: true });
  await openProducts(page);
  // Rows come 20 at a time, so from `nth(20)` on the key press has to wait until the next page has
  // been loaded.
  for (let row = 0; row < 30; row++) await productRows(page).nth(row).getByRole('checkbox').press('Space');
  await expect(page.getByText('30 selected products')).toBeVisible();
  expect(await violations(page)).toEqual([]);
  await press(page, 'Apply');
  // Ticking 30 of 30 by hand turns into `allSelected` without ids. From then on `ids` lists the
  // exceptions, so unticking one below gives one id and 30 − 1 = 29.
  await expect(page.locator('main output')).toContainText(
    '{"allSelected":true,"ids":[],"selectedProductsCount":30}',
  );

  await press(page, 'Select products');
  await page.getByLabel('Search by product name or SKU').fill('FF-1001');
  // Waits until the search has narrowed the list; before that the locator matches many boxes and
  // `uncheck` would refuse to choose.
  await expect(productRows(page)).toHaveCount(1);
  await productRows(page).getByRole('checkbox').uncheck();
  await press(page, 'Apply');
  await expect(page.locator('main output')).toContainText(
    '{"allSelected":true,"ids":["5000001"],"selectedProductsCount":29}',
  );
});

test('without products nothing is selected', async ({ page, world }) => {
  await world.seed({ salon: 'main', counts: { products: 0 }, reset: true });
  await openProducts(page);
  await expect(page.getByText('No products found')).toBeVisible();
  await press(page, 'Apply');
  // None of none could pass for "all" as well, so an empty list must be told apart from a full
  // selection.
  await expect(page.locator('main output')).toContainText(
    '{"allSelected":false,"ids":[],"selectedProductsCount":0}',
  );
});

test('a slow answer for an older search never shows', async ({ page, world }) => {
  await openProducts(page);
  await expect(productRows(page)).toHaveCount(20);
  await world.rule({ address: 'search=sh', delay: 1200 });
  const search = page.getByLabel('Search by product name or SKU');
  // The second search may be typed only after the first request is out, or there would be no older
  // answer to come late. The `\b` keeps `search=shampoo` from being taken for it.
  await Promise.all([page.waitForRequest(/search=sh\b/), search.fill('sh')]);
  await search.fill('shampoo');
  await expect(productRows(page)).toHaveCount(20);
  await expect(productRows(page).filter({ hasNotText: 'shampoo' })).toHaveCount(0);
});

test.describe('failed reads', () => {
  test('a failed page of products waits to be asked for again', async ({ page, world }) => {
    await world.rule({ address: 'page=2', status: 500 });
    await openProducts(page);
    await productRows(page).nth(19).scrollIntoViewIfNeeded();
    // The wheel scrolls whatever lies under the mouse, so the mouse has to be over the list first.
    await page.mouse.move(700, 450);
    await page.mouse.wheel(0, 500);
    await expect(page.getByText('The products couldn’t be loaded')).toBeVisible();
    // One entry means that the list hasn't asked again by itself after the failure; Retry then
    // makes it two.
    expect(await world.log('page=2')).toHaveLength(1);
    await press(page, 'Retry');
    await expect(productRows(page)).toHaveCount(40);
    expect(await world.log('page=2')).toHaveLength(2);
  });

  test('services can be read again, and then be ticked across a search', async ({ page, world }) => {
    await world.rule({ address: 'offer-catalog-items', status: 500 });
    await open(page, 'offers', 'Field');
    await press(page, 'Edit');
    await press(page, 'Retry');
    await page.getByRole('checkbox', { name: 'Colour and cut' }).check();
    await page.getByLabel('Search services').fill('wash and');
    await page.getByRole('checkbox', { name: 'Wash and style - Long hair' }).check();
    await press(page, 'Apply');
    // One tick comes out as a service and the other as a package, so the one made before the
    // search has survived it.
    await expect(page.locator('main output')).toHaveText(
      /"all":false,"serviceIds":\["\d+"\],"packageIds":\["5000001"\]/,
    );
  });

  test('gift card settings that are not there yet are no error', async ({ page, world }) => {
    await world.rule({ address: 'gift-card-config', status: 404 });
    await open(page, 'prepaid', 'Gift card settings');
    await expect(page.locator('main output')).toHaveText('Not set up');
    await expect(page.getByText('Could not load')).toBeHidden();
    await press(page, 'Offer 30 and 60');
    await expect(page.locator('main output')).toHaveText('30.00, 60.00');
  });
});

test('the shared services modal lists the menu', async ({ page }) => {
  await open(page, 'offers', 'Modal');
  await press(page, 'Select services');
  await page.getByRole('checkbox', { name: 'Restyle' }).check();
  await press(page, 'Apply');
  await expect(page.locator('main output')).toContainText('"selectedServices":["spl5000002"]');
});

test('memberships come 25 a page, once typing rests', async ({ page, world }) => {
  await world.seed({ salon: 'main', counts: { memberships: 30 }, reset: true });
  await open(page, 'prepaid', 'Memberships');
  await expect(page.getByRole('listitem')).toHaveCount(25);
  await press(page, 'Load more');
  await expect(page.getByRole('listitem')).toHaveCount(30);

  const search = page.getByLabel('Search memberships');
  // A letter typed and removed at once leaves the search empty, so the full first page of 25 has
  // to be there.
  await search.press('x');
  await search.press('Backspace');
  await expect(page.getByRole('listitem')).toHaveCount(25);
  await search.pressSequentially('gold');
  await expect(page.getByRole('listitem')).toHaveCount(7);
  // Asking at each key would have logged g, go, gol and gold. One entry shows that only the
  // finished word was sent.
  expect(await world.log('search=g')).toHaveLength(1);
});

test('a voucher lists what it can be spent on', async ({ page }) => {
  await open(page, 'prepaid', 'Vouchers');
  await press(page, 'A morning of skin care');
  await expect(page.locator('[data-qa=category-header]')).toHaveText(['Cut and style', 'Skin']);
  await expect(page.getByRole('dialog')).toContainText('Blow-dryFrom £38');
});

test('a scan is a right code typed fast', async ({ page }) => {
  await open(page, 'products', 'Scanner');
  await expect(page.locator('main output')).toBeVisible();
  // The first twelve digits give 20 + 3 × 23 = 89 by the EAN-13 sum, so the last one has to be 1,
  // and the code ending in 2 is invalid.
  await page.keyboard.type('4006381333931\n4006381333932\n400');
  // Lets 600 ms pass on the page's clock in the middle of a code. Typed without the pause, the two
  // pieces would make up the valid one.
  await page.clock.runFor(600);
  await page.keyboard.type('6381333931\n');
  await expect(page.locator('main output')).toHaveText('Scans: 4006381333931, invalid, invalid');
});
