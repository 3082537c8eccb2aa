/*
 * A browser test that picks products for the online store, sorts them, and then reads the public
 * store page to see the result. Choices pass through two dialogs: Apply in the inner one hands
 * them to the outer one, and Save there sends them off. The public page is read as plain text at
 * the end, after both the selection and the sort order were saved.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, SANDBOX, test } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

test('the store shows the products that were chosen, in the order of the business', async ({
  page,
  world,
}) => {
  await page.goto('/quorvel/online-booking/store/products');
  const dialog = page.getByRole('dialog', { name: 'Products in your store' });
  const categories = dialog.getByRole('checkbox');
  await expect(categories.first()).toBeChecked();
  expect(await violations(page)).toEqual([]);

  // `all()` doesn't wait for boxes to appear, so the check above that the first one is ticked must
  // come before it.
  for (const category of await categories.all()) await category.uncheck();
  await button(dialog, 'Save').click();
  await expect(page.getByText('You need to select at least one product')).toBeVisible();

  await dialog.getByRole('checkbox', { name: 'Nails' }).check();
  await button(dialog, 'Choose products from Nails').press('Enter');
  const products = page.getByRole('dialog', { name: 'Nails' });
  // Two products are taken out of Nails, the only category ticked, which leaves the 8 that are
  // counted from here to the public page.
  await products.getByRole('checkbox', { name: /^Oat hand cream/ }).uncheck();
  await products.getByRole('checkbox', { name: /^Calm hand cream/ }).uncheck();
  await button(products, 'Apply').click();
  await expect(dialog.getByText('8 selected products')).toBeVisible();

  // Products that couldn't be saved don't appear on the page, and the editor keeps them.
  await world.rule({ address: 'pannock-flush-offers-request', status: 500 });
  await button(dialog, 'Save').click();
  await expect(page.getByText('Failed to save products')).toBeVisible();
  await expect(dialog).toBeVisible();
  // The same choice is sent again without any new input, which works only because the editor kept
  // it.
  await button(dialog, 'Save').click();
  await expect(dialog).toBeHidden();
  await expect(page.getByText('8 products for sale')).toBeVisible();

  await page.goto('/quorvel/online-booking/store/sorting');
  const sorting = page.getByRole('dialog', { name: 'Sort order' });
  await sorting.getByLabel('Sort order for products in Nails').selectOption('Name (Z-A)');
  expect(await violations(page)).toEqual([]);
  await button(sorting, 'Save').click();
  await expect(sorting).toBeHidden();

  // This request comes from the test and not from the browser, so it has none of the page's
  // cookies. The cookie names the world of this test, where the products were saved.
  const answer = await fetch(`${SANDBOX}/store/fern-and-fold`, {
    headers: { Cookie: `sandbox-world=${world.name}` },
  });
  // A hand cream counts only where its name directly follows `>`, which leaves out names inside
  // attributes. No match gives null, turned here into an empty list so that the length check
  // reports it.
  const shown = (await answer.text()).match(/(?<=>)\w+ hand cream|shampoo/g) ?? [];
  expect(shown).toHaveLength(8);
  expect(shown).not.toContain('Calm hand cream');
  // From Z to A, Volume must come first and Cedar last. The two ends are enough to tell this order
  // from the rising one.
  expect([shown.at(0), shown.at(-1)]).toEqual(['Volume hand cream', 'Cedar hand cream']);
});
