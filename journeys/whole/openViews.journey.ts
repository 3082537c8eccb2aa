// A colleague changes a record in another window: every drawer, list and picker that shows it follows, also after a gap
// in the connection.
import type { Page } from '@playwright/test';
import { expect, test, type World } from '#journeys/harness.ts';

const CLIENT = '/clients/list/drawer/clients/5000001';
/** She has an allergy and a patch test. */
const WITH_CARE = '/clients/list/drawer/clients/5000292';
const MENU = '/calendar/drawer/new-sale';

/** Where a record is shown, its table, and the attribute that can be read there. */
const VIEWS = [
  // Clients
  ['/clients/list', 'clients', 'lastName'],
  [CLIENT, 'clients', 'lastName'],
  [`${CLIENT}/notes`, 'clientNotes', 'body'],
  [`${CLIENT}/appointments`, 'services', 'name'],
  [WITH_CARE, 'allergies', 'name'],
  ['/clients/segments', 'clientSegments', 'name'],
  ['/marketing/reviews', 'reviews', 'text'],
  ['/setup/clients/client-sources', 'clientSources', 'name'],
  ['/setup/clients/client-tags', 'clientTags', 'name'],
  ['/setup/forms/form-templates', 'formDefinitions', 'name'],
  // Catalog
  ['/catalogue/services', 'services', 'name'],
  ['/catalogue/memberships', 'membershipTemplates', 'name'],
  ['/catalogue/packages', 'packageTemplates', 'name'],
  ['/catalogue/products', 'products', 'name'],
  ['/catalogue/products/drawer/product/5000001', 'products', 'name'],
  ['/catalogue/products/drawer/product-supplier/5000001', 'productSuppliers', 'name'],
  // The calendar and its drawers
  ['/calendar/drawer/appointments/5000001', 'clients', 'lastName'],
  ['/calendar/drawer/new-appointment', 'services', 'name'],
  ['/calendar/drawer/waitlist', 'clients', 'lastName'],
  [MENU, 'services', 'name'],
  // Sales and money
  ['/sales/gift-cards', 'giftCards', 'code'],
  ['/sales/paid-plans', 'memberships', 'name'],
  ['/setup/sales/taxes', 'taxRates', 'name'],
  ['/setup/sales/service-charges', 'serviceChargeTemplates', 'name'],
  ['/setup/sales/payment-methods', 'paymentTypes', 'name'],
  // The team
  ['/team/list', 'employees', 'lastName'],
  ['/team/list/drawer/team-member/5000001', 'employees', 'lastName'],
  ['/setup/team/roles', 'roles', 'name'],
  ['/setup/team/time-off-types', 'timeOffTypes', 'name'],
  // Marketing and settings
  ['/marketing/deals', 'deals', 'name'],
  ['/setup/locations', 'locations', 'name'],
  ['/setup/scheduling/cancellation-reasons', 'cancellationReasons', 'name'],
  ['/setup/scheduling/blocked-time-types', 'blockedTimeTypes', 'name'],
  ['/setup/scheduling/closed-periods', 'closedDates', 'description'],
  ['/setup/scheduling/resources', 'resourceTypes', 'name'],
] as const;

/** The header names the person who is signed in, and a client may have the same name. */
const isShown = (page: Page, text: string) =>
  page.getByText(text).and(page.locator(':not(header *)')).filter({ visible: true }).first().isVisible();

/** The records of the table that have the first text that the page shows. */
async function findShown(page: Page, world: World, table: string, attribute: string) {
  const rows = (await world.control(`rows/${table}`)) as Record<string, string>[];
  const texts = new Set(rows.flatMap((row) => (row.businessId === '5' && row[attribute]) || []));
  let found: string | undefined;
  await expect(async () => {
    for (const text of texts) if (await isShown(page, text)) return void (found = text);
    throw new Error(`Nothing from ${table} is on the page`);
  }).toPass();
  return rows.filter((row) => row[attribute] === found).map(({ id }) => id!);
}

test.use({ isFirstVisit: true, expectedError: /Failed to load resource|WebSocket|ERR_|Failed to fetch/ });

for (const [address, table, attribute] of VIEWS)
  test(`${address} follows its ${table}`, async ({ page, world }) => {
    await page.goto(address);
    const ids = await findShown(page, world, table, attribute);
    const changeTo = (text: string) =>
      Promise.all(ids.map((id) => world.control(`rows/${table}/${id}`, { [attribute]: text })));

    await changeTo('Marigold');
    await expect.poll(() => isShown(page, 'Marigold')).toBe(true);

    await page.context().setOffline(true);
    await changeTo('Larkspur');
    await page.context().setOffline(false);
    await expect.poll(() => isShown(page, 'Larkspur')).toBe(true);
  });
