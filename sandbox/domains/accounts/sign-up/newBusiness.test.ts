/*
 * Checks what a salon has directly after its owner has signed up: taxes, billing details,
 * addresses, roles, languages and payment types, which depend on the country or the owner's
 * language. Most tests go through `openNewSalon` and then read over HTTP, as the app would. Two
 * build a `World` directly and call `openOwnBusiness`, where a stored account with another country
 * and language is enough.
 */
import { expect, test } from 'vitest';
import { languageFor } from '#sandbox/engines/messages/words.ts';
import { ADDRESSES } from '#sandbox/maps/addresses.ts';
import { openOwnBusiness } from '#sandbox/salons/signedUp.ts';
import { World } from '#sandbox/world/World.ts';
import { type Answer, openNewSalon } from './openNewSalon.ts';

/**
 * The columns are country, currency, the salon's own tax, the rate on the platform's bills to the
 * salon, and the state of e-invoicing. The two taxes are independent: in SG the salon charges 9
 * percent and is itself billed with 0.
 */
const COUNTRIES: [string, string, string, number, string | null][] = [
  ['AU', 'AUD', 'GST 10', 0.1, null],
  ['CZ', 'CZK', 'DPH 21', 0.21, null],
  ['DE', 'EUR', 'MwSt. 19', 0.19, null],
  ['ES', 'EUR', 'IVA 21', 0.21, 'DISABLED'],
  ['FR', 'EUR', 'TVA 20', 0.2, null],
  ['GB', 'GBP', 'VAT 20', 0.2, null],
  ['HU', 'HUF', 'ÁFA 27', 0.27, null],
  ['IN', 'INR', 'to be asked', 0, null],
  ['NL', 'EUR', 'to be asked', 0.21, null],
  ['SA', 'SAR', 'VAT 15', 0.15, 'DISABLED'],
  ['SG', 'SGD', 'GST 9', 0, null],
  ['US', 'USD', 'to be asked', 0.08875, null],
];

// The right side is sorted and free of duplicates, so the table has to be in alphabetical order
// too. An address in a new country fails here until the country has a row.
test('every country of the demo is looked at below', () =>
  expect(COUNTRIES.map(([country]) => country)).toEqual(
    [...new Set(ADDRESSES.map(({ parts }) => parts.country))].toSorted(),
  ));

test.each(COUNTRIES)(
  'in %s (%s) the tax of a new salon is %s, and nothing of it is invented',
  async (countryCode, currencyCode, tax, platformTax, eInvoicing) => {
    const { query, read, place } = await openNewSalon(countryCode, currencyCode);

    const [location] = (await read('locations')).data;
    const rates = (await read('tax-rates')).data as (Answer['data'] & { id: string })[];
    const [rate] = rates;
    const isAsked = tax === 'to be asked';
    // The whole list is compared, so a second rate would fail as well. Where the tax is to be
    // asked, there must be none at all.
    expect(rates.map(({ attributes }) => `${attributes.name} ${attributes.rate}`)).toEqual(
      isAsked ? [] : [tax],
    );
    expect(location.attributes['is-tax-open']).toBe(isAsked);
    // Where the tax is to be asked, `rate` is undefined, and the same line then demands that the
    // location has no default rate.
    for (const kind of ['service', 'product'])
      expect(location.relationships[`default-${kind}-tax-rate`].data?.id).toBe(rate?.id);

    expect((await read('service-charge-templates')).data).toEqual([]);

    // The address must be the one given for the location, without the owner having filled in any
    // billing form.
    expect((await read('provider-billing-information')).data.attributes).toMatchObject({
      'company-name': 'Vale & Sons',
      'first-name': 'Ada',
      address: place.street,
      city: place.city,
      'postal-code': place.postalCode,
      'country-code': countryCode,
    });
    const taxed = (await read('provider-billing-tax-information')).data.attributes;
    expect(Number(taxed['total-rate'])).toBe(platformTax);

    const { data } = await query(
      '{ accountConfiguration { eInvoicingConfiguration { configurationIntegrationStatus integrationIssues { code } } } }',
    );
    // A null in the table stays null and demands that there is no configuration at all. "DISABLED"
    // demands one that is without issues.
    expect(data.accountConfiguration.eInvoicingConfiguration).toEqual(
      eInvoicing && { configurationIntegrationStatus: eInvoicing, integrationIssues: [] },
    );
  },
);

test('who signed up in the wrong country opens the business again in the right one, and begins there', async () => {
  const { ask, control, query, read, send, place } = await openNewSalon('GB', 'GBP');
  const elsewhere = { countryCode: 'PT', currencyCode: 'EUR', timeZone: 'Europe/Lisbon' };
  // "Lisbon" is no time zone, so this first attempt is refused, and no business may come of it.
  const body = { data: { attributes: { ...elsewhere, timeZone: 'Lisbon' } } };
  expect((await ask('/api/provider-registration-requests', { method: 'POST', body })).status).toBe(422);

  const before = (await read('provider')).data;
  await send('provider-registration-requests', elsewhere);
  // Without `__pid`, the answer is about the business that the session is in, which has to be the
  // new one by now.
  const { id, attributes } = (await read('provider')).data;
  expect(id).not.toBe(before.id);
  expect(attributes).toMatchObject({
    'country-code': 'PT',
    'currency-code': 'EUR',
    'time-zone': 'Europe/Lisbon',
  });
  // The first business is still there, unchanged, for whoever names it.
  expect((await read(`provider?__pid=${before.id}`)).data.attributes['country-code']).toBe('GB');

  // Signs out and in again, and tells which business the person lands in. A sign-in chooses none,
  // so the sandbox has to decide afresh each time.
  const startAgain = async () => {
    await control('session', { person: null });
    await send('sign-in-requests', { email: 'ada@mail.example', password: 'scissors42' });
    return (await read('provider')).data.id;
  };
  // The new business has no address yet, so a sign-in still leads to the first one.
  expect(await startAgain()).toBe(before.id);
  await send(`onboarding-steps?__pid=${id}`, { stepType: 'LOCATION_ADDRESS', addressDetails: place });
  // `__pid` aims the deletion at the first business, whichever one the session is in.
  await query(
    'mutation { Partners_deleteCurrentWorkspace(input: { reason: "other" }) { success } }',
    `/graphql?__pid=${before.id}`,
  );
  expect(await startAgain()).toBe(id);
});

test('the day on which the owner signs up counts as a whole working day', async () => {
  const { query } = await openNewSalon('GB', 'GBP');
  // Both ends are the same day, so the report has to count it by itself. The date is fixed and
  // must be the day on which the sandbox's clock has the sign-up.
  const { data } = await query(
    `{ getReport(id: "working_hours",
    dateRange: { dateFrom: "2026-03-19", dateTo: "2026-03-19" }) { data } }`,
    '/services/reporting',
  );
  expect(data.getReport.data.tables[0].rows[0]?.values).toEqual(['Ada Vale', 1, 11, 0, 0]);
});

test('the public address of a new salon has its name, which stays when the salon takes another one', async () => {
  const { read, send } = await openNewSalon('GB', 'GBP');
  // The business's slug comes first, then that of its first location.
  const slugs = async () =>
    [(await read('provider')).data, (await read('locations')).data[0]].map(
      ({ attributes }) => attributes.slug,
    );
  const before = await slugs();
  // "Vale & Sons" loses its "&" and becomes "vale-sons". The location's slug adds a number to
  // that.
  expect(before).toEqual(['vale-sons', expect.stringMatching(/^vale-sons-\d+$/)]);
  await send('onboarding-steps', { stepType: 'BUSINESS_NAME', businessName: 'Ada’s' });
  expect(await slugs()).toEqual(before);
});

test('who joins the team of a new salon can take cash and tips', async () => {
  const { query } = await openNewSalon('GB', 'GBP');
  const { data } = await query('{ Partners_providerRoles { permissions isEmployeeDefaultRole } }');
  const role = data.Partners_providerRoles.find((one: any) => one.isEmployeeDefaultRole);
  // The role may have further permissions; these two must be among them.
  expect(role.permissions).toEqual(expect.arrayContaining(['CAN_ADD_TIPS_AT_CHECKOUT', 'CAN_COLLECT_CASH']));
});

test('in Germany a new salon’s roles have German names', async () => {
  const { query } = await openNewSalon('DE', 'EUR', 'de-DE');
  const { data } = await query('{ Partners_providerRoles { name } }');
  // The order counts as well, and a fifth role would fail.
  expect(data.Partners_providerRoles).toEqual(
    ['Leitung', 'Stylist', 'Empfang', 'Azubi'].map((name) => ({ name })),
  );
});

// The owner's language is used where it is one of the country's: French in CH. English there and
// French in DE give way to German.
test.each([
  ['CH', 'fr-FR', 'fr'],
  ['CH', 'en-US', 'de'],
  ['DE', 'fr-FR', 'de'],
])(
  'in %s, the salon of an owner who reads %s writes to its clients in %s',
  (countryCode, localeCode, language) => {
    const world = new World('languages');
    const { tables } = world;
    const [known] = tables.accounts.all();
    // Copies an existing account to fill the fields that don't matter here; the new id keeps the
    // two apart.
    const owner = tables.accounts.add({ ...known!, id: 'owner', countryCode, localeCode });
    const { businessId } = openOwnBusiness(world, owner);
    expect(languageFor(undefined, tables.businesses.need(businessId))).toBe(language);
  },
);

test('a new salon in French has its breaks, and its receipts are called “Reçu” until it says otherwise', async () => {
  const { ask, query } = await openNewSalon('FR', 'EUR', 'fr-FR');
  const { data } = await query('{ blockedTimeTypes { name compensationType } }');
  expect(data.blockedTimeTypes[0]).toEqual({ name: 'Pause déjeuner', compensationType: 'UNPAID' });

  // The title depends on the language of the request, so both reading and saving send this header.
  const headers = { 'Accept-Language': 'fr-FR' };
  const details = async (path: string, more = {}) =>
    (await (await ask(`/api/${path}`, { headers, ...more })).json()).data.attributes;
  const { title } = await details('provider-invoice-settings');
  expect(title).toBe('Reçu');
  const save = (sent: object) =>
    details('provider-invoice-settings-update-requests', {
      method: 'PATCH',
      body: { data: { attributes: sent } },
    });
  // Saves the title just as it was read, together with a new footer, as a form would that sends
  // all its fields. The title must come back the same.
  expect((await save({ title, footer: 'Merci' })).title).toBe('Reçu');
});

test.each([
  ['BR', ['Pix', 'Cash', 'Card machine', 'Bank transfer', 'Other']],
  ['FR', ['Cash', 'Card machine', 'Bank transfer', 'Check', 'Other']],
])(
  'in %s, the payment types of a new salon are in the order in which people use them',
  (countryCode, names) => {
    const world = new World('payment types');
    const [known] = world.tables.accounts.all();
    const owner = world.tables.accounts.add({ ...known!, id: 'owner', countryCode, localeCode: 'en-US' });
    const types = world.tables.paymentTypesOf(openOwnBusiness(world, owner).businessId);
    // The table's own order isn't relied on: `sortingId` carries the order that people see.
    expect(types.toSorted((a, b) => a.sortingId - b.sortingId).map(({ name }) => name)).toEqual(names);
    // Cash is found by its kind, since its place differs: second in BR, first in FR.
    expect(types.find(({ kind }) => kind === 'cash')?.name).toBe('Cash');
  },
);

test('in Brazil, the CEP gets its hyphen, and a CNPJ with a wrong digit is refused', async () => {
  const { ask, read } = await openNewSalon('BR', 'BRL', 'pt-BR', {
    street_number: '1000',
    route: 'Avenida Paulista',
    locality: 'São Paulo',
    administrative_area_level_1: 'SP',
    postal_code: '01310100',
    country: 'BR',
  });
  // The postal code was sent as eight digits without a hyphen.
  const [{ id, attributes }] = (await read('locations')).data;
  expect(attributes.postcode).toBe('01310-100');

  const address = { address: 'Avenida Paulista 1000', city: 'São Paulo', postalCode: '01310100' };
  const business = { ...address, countryCode: 'BR', companyName: 'Vale' };
  // Tries the number in both places that take one, the location's billing details and the
  // business's, and gives back the two statuses. `send` is declared further down, which works
  // because `save` isn't called before that.
  const save = async (vatNumber: string) => [
    (await send(`locations/${id}`, 'PATCH', { billingDetails: { vatNumber } })).status,
    (await send('provider-billing-information', 'PUT', { ...business, vatNumber })).status,
  ];
  const send = (path: string, method: string, sent: object) =>
    ask(`/api/${path}`, { method, body: { data: { attributes: sent } } });
  // The two numbers differ in the last check digit. The weighted sum of the digits before it is
  // 237, which leaves 6 when divided by 11, and 11 - 6 = 5. So 95 is right and 96 is wrong.
  expect(await save('12.345.678/0001-96')).toEqual([422, 422]);
  expect(await save('12.345.678/0001-95')).toEqual([200, 200]);
  // The billing address was sent without the hyphen too, and gets it in the same way as the
  // location's.
  expect((await read('provider-billing-information')).data.attributes['postal-code']).toBe('01310-100');
});
