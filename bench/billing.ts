import type { Measurement } from '../scripts/bench.ts';
import { openStage } from '../scripts/stage.ts';

const PAGES = ['business-details', 'payment-methods', 'invoices-and-fees', 'business-details'];

/** How often the billing pages ask in which way the business is billed, while somebody goes through them. */
export default async function billing(): Promise<Measurement[]> {
  await using stage = await openStage();
  const { page } = await stage.visit({});
  let requests = 0;
  page.on('request', (request) => (requests += request.url().includes('billing-migration-statuses') ? 1 : 0));
  await page.goto('/setup/billing/business-details');
  for (const word of PAGES) {
    await page.locator(`nav a[href*="/setup/billing/${word}"]`).first().click();
    await page.waitForLoadState('networkidle');
  }
  return [
    { what: 'Questions after the way of billing, 4 pages', unit: 'requests', value: requests, limit: 1 },
  ];
}
