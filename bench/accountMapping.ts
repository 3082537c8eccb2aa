/*
 * Walks the Xero setup of a salon up to the advanced mapping of products, then counts three
 * things: the requests made while that dialog opens, the checkboxes it shows at first, and the
 * product entries sent once a whole category has gone to another account. The same walk runs in a
 * large and in a small salon, one after the other. The request count of the small one is the limit
 * for the large one, while the other two limits are fixed.
 */
import { openStage } from '../scripts/stage.ts';

// The accounts of a salon with 20,000 products, beside one with 120.

const BOXES = '[role=dialog] input[type=checkbox]';

interface Sent {
  mappings: { key: string }[];
}

export default async function accountMapping() {
  await using stage = await openStage();

  async function open(products: number) {
    const { page, world } = await stage.visit({ salon: 'main', counts: { products } });
    await page.goto('/add-ons/xero/setup');
    await page.getByRole('button', { name: 'Connect' }).click();
    await page.locator('button[name=organisation]').first().click();
    await page.getByRole('combobox', { name: 'Sync start date' }).click();
    await page.locator('td [aria-current=date]').click();
    await page.getByRole('button', { name: 'Continue' }).click();
    await page.getByRole('button', { name: 'Advanced mapping for Products' }).waitFor();
    // The log covers the whole visit, so the count from before the click is taken off afterwards.
    const before = (await world.log('settings_mappingCategories')).length;
    await page.getByRole('button', { name: 'Advanced mapping for Products' }).click();
    await page.locator(BOXES).first().waitFor();
    const opened = {
      requests: (await world.log('settings_mappingCategories')).length - before,
      rows: await page.locator(BOXES).count(),
    };

    // Moves every item of a category to another account.
    await page.locator(BOXES).first().check();
    await page.getByRole('combobox', { name: 'Account for 1 selected item' }).click();
    await page.getByRole('option', { name: 'Other revenue' }).click();
    await page.getByRole('button', { name: 'Done' }).click();
    await page.getByRole('button', { name: 'Close' }).click();
    // Listening starts before the click, since a request sent earlier than that would be missed.
    // Requests without a body give null here, hence the empty text.
    const sent = page.waitForRequest((request) => /updateXeroIntegration/.test(request.postData() ?? ''));
    await page.getByRole('button', { name: 'Save and close' }).click();
    const { variables } = (await sent).postDataJSON() as { variables: { input: { settings: Sent } } };
    // One entry for each product would make thousands here; a category moved as a whole may take
    // one.
    const entries = variables.input.settings.mappings.filter(({ key }) => key.startsWith('products/'));
    return { ...opened, entries: entries.length };
  }

  const [large, small] = [await open(20_000), await open(120)];
  return [
    { what: 'account mapping: opening', value: large.requests, limit: small.requests, unit: 'requests' },
    { what: 'account mapping: rows at first', value: large.rows, limit: 100, unit: 'rows' },
    { what: 'account mapping: a whole category', value: large.entries, limit: 1, unit: 'entries' },
  ];
}
