/*
 * Checks the rules for taxes, payment methods, receipts and service charges through the API, as a
 * client would meet them. Every test opens a world of its own, uses control to set or read rows
 * directly, and sends requests with ask or query. The later tests follow one action, deleting a
 * tax rate, to the records that refer to it: products, add-ons, packages and memberships.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

// In the main salon each of these is the first of its table: Marylebone, VAT, cash, "Green fee", a product.
const FIRST = '5000001';
/**
 * Wraps the attributes the way a JSON:API body expects them, under data.attributes.
 */
const sending = (method: string, attributes: object = {}) => ({ method, body: { data: { attributes } } });

// The owner's cases fail on what is sent or on the record asked for, with 422 or 404. The
// manager's fail on permission, with 403, even where the body is empty. The invoice note has 101
// characters, just over a limit of 100.
test.each([
  ['owner', 'PUT', `payment-methods/${FIRST}`, { name: 'Coins' }, 422],
  ['owner', 'DELETE', `payment-methods/${FIRST}`, {}, 422],
  ['owner', 'POST', 'tax-rates', { name: 'Steep', rate: '100.5' }, 422],
  ['owner', 'PUT', `tax-groups/${FIRST}`, { name: 'No group' }, 404],
  ['owner', 'DELETE', 'tax-rates/23000001', {}, 404],
  ['owner', 'PATCH', `locations/${FIRST}/invoice-note`, { invoiceNote: 'x'.repeat(101) }, 422],
  ['manager', 'POST', 'tax-rates', { name: 'City', rate: '1' }, 403],
  ['manager', 'PATCH', `locations/${FIRST}/default-tax-rates/`, {}, 403],
  ['manager', 'PATCH', `invoice-sequences/${FIRST}`, { nextValue: 5 }, 403],
  ['manager', 'DELETE', `service-charge-templates/${FIRST}`, {}, 403],
  ['manager', 'PATCH', `payment-methods/${FIRST}/sort`, { sortingId: 2 }, 403],
])('the %s is refused %s %s', async (person, method, path, attributes, status) => {
  // With a new world for each row, no case can be affected by what another has changed.
  const { ask, control } = await openWorld();
  await control('session', { person });
  expect((await ask(`/api/${path}`, sending(method, attributes))).status).toBe(status);
});

// The amount is rounded to the decimals of the currency: two for pounds, none for yen, three for
// Kuwaiti dinars. The same 0.375 is therefore rounded up in the first case and kept in the last.
test.each([
  ['GBP', '0.375', '0.38'],
  ['JPY', '300', '300'],
  ['KWD', '0.375', '0.375'],
])('in %s, a service charge of %s is stored as %s', async (currencyCode, flatRate, stored) => {
  const { ask, control } = await openWorld();
  // The currency belongs to the business, so it has to be changed before the charge is sent.
  await control('rows/businesses/5', { currencyCode });
  const charge = { name: 'Towels', flatRate, applyToFullValue: true };
  const answer = await ask('/api/service-charge-templates', sending('POST', charge));
  expect(await answer.json()).toMatchObject({ data: { attributes: { 'flat-rate': stored } } });
});

test("an item has its location's default tax, and none once that is deleted", async () => {
  const { ask } = await openWorld();
  // Asks the server each time, so the second call shows the state after the deletion.
  async function taxOfProduct() {
    const answer = await ask(
      `/api/item-location-tax-rates?itemType=Product&itemId=${FIRST}&locationId=${FIRST}`,
    );
    return (await answer.json()).data[0].relationships['tax-rate'].data;
  }
  expect(await taxOfProduct()).toMatchObject({ id: FIRST });
  // The rate is in use as a default here, and the request carries isConfirmed=true.
  await ask(`/api/tax-rates/${FIRST}?isConfirmed=true`, { method: 'DELETE' });
  expect(await taxOfProduct()).toBeNull();
});

test('add-ons with a tax that is deleted are taxed as their service is', async () => {
  const { ask, control } = await openWorld();
  const [addOn] = await control('rows/addOns');
  // Any rate but the first will do; the main salon also has "Zero".
  const [other] = (await control('rows/taxRates')).filter(({ id }: { id: string }) => id !== FIRST);
  // An entry for another location with another tax, to show that the deletion touches only entries
  // with the deleted rate.
  const kept = { locationId: '5000002', taxRateId: other.id };
  const itemLocationTaxRates = [{ locationId: FIRST, taxRateId: FIRST }, kept];
  await control(`rows/addOns/${addOn.id}`, { itemLocationTaxRates });
  await ask(`/api/tax-rates/${FIRST}?isConfirmed=true`, { method: 'DELETE' });
  const addOns: (typeof addOn)[] = await control('rows/addOns');
  // The entry is expected to be gone altogether, not to stay with an empty tax.
  expect(addOns.find(({ id }) => id === addOn.id).itemLocationTaxRates).toEqual([kept]);
});

test('a package and a membership lose a tax that is deleted, and can be saved again', async () => {
  const { ask, query } = await openWorld();
  const template = {
    name: 'Five blow-dries',
    description: '',
    theme: 'blue_rich',
    price: '150',
    expirationUnit: 'months',
    expirationValue: 6,
    taxRateId: FIRST,
    termsAndConditions: '',
    allowOnlinePurchase: false,
    allowGiftPurchase: false,
    commissionEnabled: false,
    locationIds: [],
    rewards: [{ type: 'SERVICES', quantity: 5, allSelected: true, ids: [] }],
  };
  // Memberships are changed and read over REST, while packages go through GraphQL, so each needs
  // its own request below.
  const membership = `/services/memberships/paid-plans/${FIRST}`;
  await query(
    `mutation ($template: Packages_PackageTemplateInput!) {
      Packages_updatePackageTemplate(input: { templateId: "${FIRST}", template: $template }) { templateId }
    }`,
    '/graphql',
    { template },
  );
  // Gives the membership the same rate as the package, so that one deletion has to clear both.
  await ask(membership, { method: 'PATCH', body: { data: { attributes: { 'tax-rate-id': FIRST } } } });
  const taxes = async () => [
    (await query(`{ Packages_packageTemplate(templateId: "${FIRST}") { taxRateId } }`)).data
      .Packages_packageTemplate.taxRateId,
    (await (await ask(membership)).json()).data.attributes['tax-rate-id'],
  ];
  // Makes sure that both really have the tax first; otherwise the nulls at the end would prove
  // nothing.
  expect(await taxes()).toEqual([FIRST, FIRST]);
  await ask(`/api/tax-rates/${FIRST}?isConfirmed=true`, { method: 'DELETE' });
  expect(await taxes()).toEqual([null, null]);
});
