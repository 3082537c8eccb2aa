// A colleague changes a record in another window: every drawer, list and picker that shows it follows, also after a gap
// in the connection.
import type { Locator } from '@playwright/test';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';

const CLIENT = '/clients/list/drawer/clients/5000001';
/** She has an allergy and a patch test. */
const WITH_CARE = '/clients/list/drawer/clients/5000292';
const MENU = '/calendar/drawer/new-sale';
const CONVERSATION = '/messages/clients/conversation/5000001';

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
  ['/catalogue/stocktakes', 'stocktakes', 'name'],
  // The calendar and its drawers
  ['/calendar/drawer/appointments/5000001', 'clients', 'lastName'],
  ['/calendar/drawer/new-appointment', 'services', 'name'],
  ['/calendar/drawer/waitlist', 'clients', 'lastName'],
  // The pickers and tiles of a sale
  [MENU, 'services', 'name'],
  [`${MENU}/services`, 'services', 'name'],
  [`${MENU}/products`, 'products', 'name'],
  [`${MENU}/memberships`, 'membershipTemplates', 'name'],
  [`${MENU}/packages`, 'packageTemplates', 'name'],
  [`${MENU}/quick-sale`, 'services', 'name'],
  // Sales and money
  ['/sales/gift-cards', 'giftCards', 'code'],
  ['/sales/paid-plans', 'memberships', 'name'],
  ['/sales/packages', 'packageInstances', 'name'],
  ['/setup/sales/taxes', 'taxRates', 'name'],
  ['/setup/sales/service-charges', 'serviceChargeTemplates', 'name'],
  ['/setup/sales/payment-methods', 'paymentTypes', 'name'],
  // The team
  ['/team/list', 'employees', 'lastName'],
  ['/team/list/drawer/team-member/5000001', 'employees', 'lastName'],
  ['/setup/team/roles', 'roles', 'name'],
  ['/setup/team/time-off-types', 'timeOffTypes', 'name'],
  // Conversations
  ['/messages/clients', 'clients', 'lastName'],
  [CONVERSATION, 'clients', 'lastName'],
  // Marketing and settings
  ['/marketing/blast-campaigns', 'campaigns', 'title'],
  ['/marketing/deals', 'deals', 'name'],
  ['/setup/locations', 'locations', 'name'],
  ['/setup/scheduling/cancellation-reasons', 'cancellationReasons', 'name'],
  ['/setup/scheduling/blocked-time-types', 'blockedTimeTypes', 'name'],
  ['/setup/scheduling/closed-periods', 'closedDates', 'description'],
  ['/setup/scheduling/resources', 'resourceTypes', 'name'],
] as const;

/** The requests that change nothing but the attribute. Other tables are changed behind the application's back. */
const WRITES: Record<string, readonly [method: string, address: string]> = {
  cancellationReasons: ['PUT', '/api/cancellation-reasons'],
  clients: ['PATCH', '/services/customers/v2/customers'],
  employees: ['PATCH', '/api/v2/employees'],
  locations: ['PATCH', '/api/locations'],
  membershipTemplates: ['PATCH', '/services/memberships/paid-plans'],
  products: ['PATCH', '/api/inventory/products'],
  productSuppliers: ['PATCH', '/api/inventory/suppliers'],
};

/** A request to the services from the window of a colleague, who runs the salon's day. */
async function askAsColleague(world: World, method: string, address: string, attributes: object) {
  const { name, value } = await world.signIn('manager');
  const response = await fetch(`${SANDBOX}${address}?__pid=5`, {
    method,
    headers: {
      Cookie: `sandbox-world=${world.name}; ${name}=${value}`,
      'Content-Type': 'application/vnd.api+json',
      'X-Requested-With': 'XMLHttpRequest',
    },
    body: JSON.stringify({ data: { attributes } }),
  });
  expect(response.status, `${method} ${address}`).toBeLessThan(300);
}

/** The salon has no stocktake from the start. */
const startStocktake = (world: World) =>
  askAsColleague(world, 'POST', '/api/inventory/stocktakes', {
    name: 'Spring count',
    type: 'full',
    locationId: '5000001',
  });

/** The header names the person who is signed in, and a client may have the same name. */
const isShown = (view: Locator, text: string) =>
  view
    .getByText(text)
    .and(view.page().locator(':not(header *)'))
    .filter({ visible: true })
    .first()
    .isVisible();

/** The records of the table that have the first text that the page shows. */
async function findShown(view: Locator, world: World, table: string, attribute: string) {
  const all = (await world.control(`rows/${table}`)) as Record<string, string>[];
  // The name of cash is always the same.
  const rows = all.filter(({ businessId, kind }) => businessId === '5' && kind !== 'cash');
  const texts = new Set(rows.flatMap((row) => row[attribute] || []));
  let found: string | undefined;
  await expect(async () => {
    for (const text of texts) if (await isShown(view, text)) return void (found = text);
    throw new Error(`Nothing from ${table} is on the page`);
  }).toPass();
  return rows.filter((row) => row[attribute] === found).map(({ id }) => id!);
}

test.use({ isFirstVisit: true });

for (const [address, table, attribute] of VIEWS)
  test(`${address} follows its ${table}`, async ({ page, world }) => {
    if (table === 'stocktakes') await startStocktake(world);
    await page.goto(address);
    // Bookings behind a drawer keep the names that they were made with.
    const view = page.locator(address.includes('/drawer/') ? '[role=dialog]' : 'body');
    const ids = await findShown(view, world, table, attribute);
    const write = WRITES[table];
    async function changeTo(text: string) {
      const change = { [attribute]: text };
      for (const id of ids)
        await (write
          ? askAsColleague(world, write[0], `${write[1]}/${id}`, change)
          : world.control(`rows/${table}/${id}`, change));
    }

    await changeTo('Marigold');
    await expect.poll(() => isShown(view, 'Marigold')).toBe(true);

    await page.context().setOffline(true);
    await changeTo('Larkspur');
    await page.context().setOffline(false);
    await expect.poll(() => isShown(view, 'Larkspur')).toBe(true);
  });
