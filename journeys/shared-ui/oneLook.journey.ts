/*
 * Checks what can be seen and read on the application's pages at set window sizes and in several
 * languages. The language is mostly chosen with `lang` in the address, while the last test also
 * changes it for the account. Positions are compared through bounding boxes, so each measurement
 * follows a wait for the page. That first wait often has the longer `SALON_IS_BUILT` timeout.
 * Groups share a viewport or flags through `test.use`; tests outside them set their own size where
 * it matters.
 */
import { SALON_IS_BUILT } from '#journeys/calendar/grid.ts';
import { add, cartRow, openNewSale } from '#journeys/checkout/counter.ts';
import { expect, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

/**
 * The last address matters: the first test measures the search field and the sorting button on the
 * page where its loop ends.
 */
const LISTS = ['/clients/list', '/sales/list', '/sales/orders', '/catalogue/services', '/catalogue/products'];

test.describe('on a phone, in German', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  test('every list keeps its title and buttons on one line, and its tab clear of the edge', async ({
    page,
  }) => {
    for (const address of LISTS) {
      await page.goto(`${address}?lang=de-DE`);
      const head = page.locator('main header').first();
      await expect(head.getByRole('heading')).toBeVisible({ timeout: SALON_IS_BUILT });
      const title = (await head.getByRole('heading').boundingBox())!;
      const adding = (await head.getByRole('button').last().boundingBox())!;
      // On one line, the button begins above the lower edge of the title. With a title at 16 and
      // 32 high the limit is 48: a button at 20 passes, one wrapped to 56 doesn't.
      expect(adding.y, address).toBeLessThan(title.y + title.height);
      await expect(page.getByRole('tab', { selected: true })).toBeInViewport({ ratio: 1 });
    }
    const search = (await page.getByRole('searchbox').boundingBox())!;
    const sorting = (await page.getByRole('button', { name: /neueste zuerst/ }).boundingBox())!;
    expect(sorting.y).toBeLessThan(search.y + search.height);
  });
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  test('right to left, an address that is cut keeps its beginning', async ({ page }) => {
    await page.goto('/catalogue/suppliers?lang=ar-SA');
    const address = page.getByText('orders@marlowe.example');
    await expect(address).toBeVisible({ timeout: SALON_IS_BUILT });
    const { lostAtStart, lostAtEnd } = await address.evaluate((element) => {
      // A range measures the letters themselves, including those cut off, while the element gives
      // only its visible box.
      const letters = new Range();
      letters.selectNodeContents(element);
      const [text, box] = [letters.getBoundingClientRect(), element.getBoundingClientRect()];
      // Positive numbers are pixels cut off. With a box from 100 to 200 and text from 100 to 260,
      // nothing is lost at the start and 60 at the end. The address runs left to right even on
      // this page, so its start is on the left.
      return { lostAtStart: box.left - text.left, lostAtEnd: text.right - box.right };
    });
    expect(lostAtStart).toBeLessThan(1);
    // Makes sure that the address really is cut; if it fitted, the check before would say nothing.
    expect(lostAtEnd).toBeGreaterThan(1);
  });

  test('toasts stand above the total of a drawer', async ({ page, world }) => {
    await openNewSale(page, world);
    const toasts = page.getByRole('region', { name: 'Notifications', includeHidden: true });
    const cart = button(page, /^Cart \(/);
    // Takes the lower edge of the notifications from the upper edge of the cart button, so above 0
    // means no overlap. It is polled because either may still be moving.
    await expect
      .poll(
        async () =>
          (await cart.boundingBox())!.y -
          (await toasts.evaluate((element) => element.getBoundingClientRect().bottom)),
      )
      .toBeGreaterThan(0);
  });
});

test('every list shows name and amount without scrolling, wherever its area’s navigation stands', async ({
  page,
}) => {
  // Triples the time limit, as six pages are each checked at two widths.
  test.slow();
  for (const [address, name, amount] of [
    ['/clients/list', 'Kunde', 'Verkäufe'],
    ['/catalogue/products', 'Produkt', 'Menge'],
    ['/catalogue/stock-orders', 'Bestellnr.', 'Gesamtkosten'],
    ['/sales/transactions', 'Referenz', 'Betrag'],
    ['/sales/orders', 'Kunde', 'Gesamt'],
    ['/sales/paid-plans', 'Mitgliedschaft', 'Preis'],
  ] as const) {
    await page.goto(`${address}?lang=de-DE`);
    for (const width of [1280, 1100]) {
      await page.setViewportSize({ width, height: 800 });
      for (const column of [name, amount])
        await expect(page.getByRole('columnheader', { name: column }), address).toBeInViewport({
          ratio: 1,
          timeout: SALON_IS_BUILT,
        });
      // A button for further columns would mean that some don't fit at this width.
      await expect(button(page, 'Nächste Spalten')).toHaveCount(0);
      // The selected tab is expected at 1100 but not at 1280, so the two widths cover both places
      // of the navigation.
      await expect(page.getByRole('tab', { selected: true })).toHaveCount(width < 1280 ? 1 : 0);
    }
  }
});

test('the hint of the client search can be read in full, also while the field has the focus', async ({
  page,
}) => {
  await page.goto('/calendar/drawer/new-appointment');
  const search = page.getByRole('combobox', { name: 'Search client or leave empty for walk-in' });
  await search.fill('Nov', { timeout: SALON_IS_BUILT });
  // Filling and emptying leaves the field focused without a value, which is the state in which the
  // hint has to be readable.
  await search.fill('');
  for (const width of [1440, 1100, 360]) {
    await page.setViewportSize({ width, height: 740 });
    await expect(search).toBeFocused();
    const hint = page.getByText('Search client or leave empty for walk-in');
    await expect(hint).toBeInViewport({ ratio: 1 });
    // Text that needs more height than its box has would give a positive difference; 0 means that
    // no line is cut off.
    expect(await hint.evaluate((text) => text.scrollHeight - text.clientHeight), `${width}`).toBe(0);
    const [text, field] = [(await hint.boundingBox())!, (await search.boundingBox())!];
    expect(text.height).toBeLessThanOrEqual(field.height);
  }
});

test.describe('with vouchers', () => {
  test.use({ flags: { KRENDAL_VOUCHERS_ENABLED: true } });

  test('a row that leads to a page is a link, which also opens it in another tab', async ({ page }) => {
    for (const [address, name] of [
      ['/catalogue/memberships', 'Six facials'],
      ['/catalogue/vouchers', 'A morning of skin care'],
      ['/setup/scheduling/resources', 'Nail desk'],
    ] as const) {
      await page.goto(address);
      const link = page.getByRole('link', { name });
      await expect(link).toBeVisible({ timeout: SALON_IS_BUILT });
      // Goes to the address of the link instead of clicking it, so the page has to open from its
      // address alone, as it would in another tab.
      await page.goto((await link.getAttribute('href'))!);
      await expect(page.getByRole('dialog').getByRole('textbox', { name: /name$/i }).first()).toHaveValue(
        name,
      );
    }
  });
});

// Each row has its own width, while the test sets a height of only 500 so that the page has to
// scroll.
for (const [address, column, width] of [
  ['/clients/list', 'Mobile', 1440],
  ['/sales/list', 'Status', 1440],
  ['/sales/transactions', 'Date', 1024],
] as const)
  test(`the head of the table at ${address} stays in view`, async ({ page }) => {
    await page.setViewportSize({ width, height: 500 });
    await page.goto(address);
    // Only attached, not visible in the window: the button is below the table and is scrolled to
    // next.
    await expect(button(page, 'Go to next page')).toBeAttached({ timeout: SALON_IS_BUILT });
    await button(page, 'Go to next page').scrollIntoViewIfNeeded();
    // Proves that the page has scrolled; otherwise the column header would be in view anyway.
    await expect(page.getByRole('heading', { level: 1 })).not.toBeInViewport();
    await expect(page.getByRole('columnheader', { name: column })).toBeInViewport();
  });

test('what the services word themselves comes in the language of the account', async ({ page, world }) => {
  test.slow();
  await openNewSale(page, world);
  await button(page, 'Gift cards').click();
  await button(page, '£50 gift card').click();
  await expect(cartRow(page, '£50 gift card')).toContainText('Valid for 1 year');
  await button(page, 'Services').click();
  await add(page, 'Cut and finish');
  await expect(cartRow(page, 'Cut and finish')).toContainText('45 min');
  // The address is kept only once it holds the id of the order, because the same sale is opened
  // again in German. `&lang` can be added to it since it already has a query.
  await expect(page).toHaveURL(/checkout-order-id/);
  const sale = page.url();
  // Changes the language on the server, for texts that don't come from the page.
  // `failOnStatusCode` stops the test here if the change is refused, rather than at a text further
  // down.
  await page.request.post(`${world.origin}/api/language-update-requests`, {
    headers: { 'X-Requested-With': 'XMLHttpRequest' },
    failOnStatusCode: true,
    data: { data: { attributes: { localeCode: 'de-DE' } } },
  });

  await page.goto(`${sale}&lang=de-DE`);
  await expect(cartRow(page, 'Cut and finish')).toContainText('45 Min.', { timeout: SALON_IS_BUILT });
  await expect(cartRow(page, 'Geschenkkarte über 50 £')).toContainText('1 Jahr gültig');
  // The id of the refunded sale comes from the seed, so the test doesn't have to make a refund.
  const { cases } = (await world.control('seed')) as { cases: Record<string, { saleId: string }> };
  await page.goto(`/sales/list/drawer/sale/${cases['a refunded sale']!.saleId}?lang=de-DE`);
  await expect(page.getByRole('heading', { name: /^Verkauf #/ })).toBeVisible();
  await expect(button(page, /^Erstattung #/)).toBeVisible();
  // Without `exact`, the short word would also match inside longer ones.
  await expect(page.getByText('Bar', { exact: true })).toBeVisible();
  await page.goto('/setup/sales/payment-methods?lang=de-DE');
  await expect(page.getByText('Bar', { exact: true })).toBeVisible();
  await page.goto('/clients/segments?lang=de-DE');
  await expect(page.getByText('Neue Kunden', { exact: true })).toBeVisible();
  await expect(page.getByText('Angelegt in den letzten 30 Tagen')).toBeVisible();
});
