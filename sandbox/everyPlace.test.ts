// What a new salon relies on from its first day, in places whose rules differ.
import { expect, test } from 'vitest';
import { openNewSalon } from '#sandbox/domains/accounts/sign-up/openNewSalon.ts';
import { guessMapping } from '#src/clients/import/importFields.ts';
import { IMPORT_FIELDS } from '#src/clients/wire.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { moneyLocale } from '#src/localisation/money/moneyLocale.ts';
import { cityLine } from '#src/localisation/places/cityLine.ts';
import { rulesAt } from '#src/localisation/places/placeRules.ts';

/**
 * One place, with what is entered and what has to come out. The currency is EUR unless given. A
 * question mark after the tax means that it is still open: "IGIC?" has a name but no rate yet, and
 * a lone "?" has no name either.
 */
interface Case {
  country: string;
  language: string;
  currency?: string;
  /** The town, its region and the postcode as somebody types it. */
  typed: [city: string, region: string, postcode: string];
  /** The columns with names in a client list from there. */
  columns: string;
  /** The tax, the price of a cut, the last line of the address, and the columns for the first and the last name. */
  is: [tax: string, price: string, address: string, names: string];
}

/**
 * Madrid and Las Palmas share country, language and currency, so their different taxes can come
 * only from the address.
 */
const CASES: Record<string, Case> = {
  Madrid: {
    country: 'ES',
    language: 'es-ES',
    typed: ['Madrid', 'Madrid', '28013'],
    columns: 'Nombre;Apellidos',
    is: ['IVA 21', '14,00 €', '28013 Madrid', 'Nombre, Apellidos'],
  },
  'Las Palmas': {
    country: 'ES',
    language: 'es-ES',
    typed: ['Las Palmas de Gran Canaria', 'Las Palmas', '35002'],
    columns: 'Nombre;Apellidos',
    is: ['IGIC?', '14,00 €', '35002 Las Palmas de Gran Canaria, Las Palmas', 'Nombre, Apellidos'],
  },
  Lisbon: {
    country: 'PT',
    language: 'pt-BR',
    typed: ['Lisboa', 'Lisboa', '1100053'],
    columns: 'Nome;Apelido',
    is: ['IVA?', '14,00 €', '1100-053 Lisboa', 'Nome, Apelido'],
  },
  Lyon: {
    country: 'FR',
    language: 'fr-FR',
    typed: ['Lyon', '', '69002'],
    columns: 'Nom;Prénom',
    is: ['TVA 20', '14,00 €', '69002 Lyon', 'Prénom, Nom'],
  },
  Milan: {
    country: 'IT',
    language: 'it-IT',
    typed: ['Milano', 'MI', '20121'],
    columns: 'Nome;Cognome',
    is: ['IVA 22', '14,00 €', '20121 Milano MI', 'Nome, Cognome'],
  },
  Munich: {
    country: 'DE',
    language: 'de-DE',
    typed: ['München', '', '80331'],
    columns: 'Vorname;Name',
    is: ['MwSt. 19', '14,00 €', '80331 München', 'Vorname, Name'],
  },
  Recife: {
    country: 'BR',
    language: 'pt-BR',
    currency: 'BRL',
    typed: ['Recife', 'PE', '50050000'],
    columns: 'Nome;Apelido',
    is: ['ISS?', 'R$ 14,00', 'Recife - PE, 50050-000', 'Nome, '],
  },
  'New York': {
    country: 'US',
    language: 'en-US',
    currency: 'USD',
    typed: ['New York', 'NY', '10012'],
    columns: 'First name;Last name',
    is: ['?', '$14.00', 'New York, NY 10012', 'First name, Last name'],
  },
};

test.each(Object.entries(CASES))('%s', async (_, { country, language, currency = 'EUR', ...one }) => {
  const [locality, administrative_area_level_1, postal_code] = one.typed;
  const parts = { route: 'Main Street 1', locality, administrative_area_level_1, postal_code };
  const { read } = await openNewSalon(country, currency, language, parts);
  const [{ attributes, relationships }] = (await read('locations')).data;
  const { postcode, city } = attributes;
  const [rate] = (await read('tax-rates')).data;
  // The first location's services start out with the first tax rate. Where there is neither, both
  // sides are undefined and agree.
  expect(relationships['default-service-tax-rate'].data?.id).toBe(rate?.id);
  const [name = ''] = rulesAt({ countryCode: country, postcode }).tax ?? [];
  // The country helps to decide what a heading means: "Apelido" is the last name for Lisbon but
  // not for Recife, where the last name stays empty, although both cases use pt-BR.
  const { first_name, last_name } = guessMapping(IMPORT_FIELDS, one.columns.split(';'), country);

  // City and postcode come from the stored location, the region from what was typed. The price's
  // no-break space is replaced so that the expected texts can be written with an ordinary one.
  expect([
    attributes['is-tax-open'] ? `${name}?` : `${rate.attributes.name} ${rate.attributes.rate}`,
    formatMoney(14, { currencyCode: currency }, moneyLocale(language, country)).replace('\u00a0', ' '),
    cityLine({ city, postalCode: postcode, state: administrative_area_level_1 }, country),
    `${first_name}, ${last_name}`,
  ]).toEqual(one.is);
});

test('a salon that moves from Madrid to Las Palmas is asked for its tax, and so is a second one there', async () => {
  const { ask, read } = await openNewSalon('ES', 'EUR');
  const [madrid] = (await read('locations')).data;
  const addressDetails = { street: 'Calle Triana 45', city: 'Las Palmas', postalCode: '35002' };
  // Gives true for a location whose tax is open, else the id of its default rate. It reads the
  // locations anew on each call, so the results before and after a change can be compared.
  const taxesNow = async () =>
    (await read('locations')).data.map(
      ({ attributes, relationships }: typeof madrid) =>
        attributes['is-tax-open'] || relationships['default-service-tax-rate'].data.id,
    );
  const [charged] = await taxesNow();

  const second = { name: 'Triana', addressDetails, partnerServiceTypes: ['1'] };
  await ask('/api/locations', { method: 'POST', body: { data: { attributes: second } } });
  // The second location's tax is open although the business already has a rate, and the first
  // location keeps the one it had.
  expect(await taxesNow()).toEqual([charged, true]);

  // Only the address is sent, so the move alone has to open the question again instead of keeping
  // the earlier rate.
  await ask(`/api/locations/${madrid.id}`, {
    method: 'PATCH',
    body: { data: { attributes: { addressDetails } } },
  });
  expect(await taxesNow()).toEqual([true, true]);
});
