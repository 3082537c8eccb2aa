// @vitest-environment jsdom
import { beforeAll, expect, test } from 'vitest';
import { offerOf } from './offers.ts';
import { openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import '#src/catalog/module.ts';
import { catalog_catalogItems } from '#src/catalog/shared/catalogItems.graphql.ts';
import {
  groupCatalogItemsByLocation,
  toOfferItems,
  type CatalogItem,
} from '#src/catalog/services/catalogItems.ts';
import { offerCatalogItemSelectors } from '#src/catalog/services/offerCatalogItemSelectors.ts';
import { camelCaseDeep } from '#src/core/json-api/keyCase.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { store } from '#src/core/store/store.ts';

/**
 * A world of its own, read directly for ids and expected prices. Its ids must match those in the
 * world that openWorld answers from.
 */
const { tables } = new World('menu');

/**
 * Looked up while the file loads, because test.each needs its rows before beforeAll has run.
 */
const priya = tables.employees.find(({ firstName }) => firstName === 'Priya')!.id;

const place = (name: string) => tables.locations.find((location) => location.name === name)!.id;

let items: CatalogItem[];

beforeAll(async () => {
  const { ask, query } = await openWorld();
  // The REST answer goes through the app's own store, so that the selectors read it as they do in
  // the app.
  store.dispatch(jsonApiOrmUpdate(camelCaseDeep(await (await ask('/api/offer-catalog-items')).json())));
  const { data, errors } = await query(String(catalog_catalogItems), '/graphql', { first: 999 });
  // GraphQL reports errors in the body. Checked first, they show up here rather than as a failure
  // to read the data below.
  expect(errors).toBeUndefined();
  items = data.catalogItems.edges.map(({ node }: { node: CatalogItem }) => node);
});

const fromTables = (employeeId: string | null, locationId: string) =>
  offerCatalogItemSelectors.getOfferCatalogItemList(store.getState(), employeeId, locationId);

test.each([
  [null, 'Marylebone'],
  [null, 'Shoreditch'],
  [priya, 'Shoreditch'],
])('REST, GraphQL and the price engine agree for member %s in %s', (employeeId, name) => {
  const by = { employeeId, locationId: place(name) };
  // Reduces both sides to the fields that they share. The order of the offers counts too, since
  // arrays are compared.
  const brief = (offers: ReturnType<typeof fromTables>) =>
    offers.map((offer) => [offer.id, offer.name, offer.durationInSeconds, offer.price, offer.timeSegments]);
  const offers = fromTables(employeeId, by.locationId);
  const listed = groupCatalogItemsByLocation(items)[by.locationId]!.flatMap((item) =>
    toOfferItems(item, 2, by),
  );
  expect(brief(listed)).toEqual(brief(offers));

  for (const { servicePricingLevelId, retailPrice, durationInSeconds } of offers) {
    // An offer without a pricing level has nothing to look up in the price engine.
    if (!servicePricingLevelId) continue;
    const wanted = offerOf(tables.pricingLevels.need(servicePricingLevelId), by);
    // The engine's price is converted, as the selectors give a number.
    expect([retailPrice, durationInSeconds]).toEqual([Number(wanted.price), wanted.durationInSeconds]);
  }
});

test('a bundle is offered where all its services are, at its own price', () => {
  const prices = (name: string) =>
    fromTables(null, place(name)).flatMap((offer) =>
      offer.package ? [[offer.name, offer.retailPrice]] : [],
    );
  // This must be the only bundle in Shoreditch, while Marylebone may have others besides the one
  // named.
  expect(prices('Shoreditch')).toEqual([['Colour and cut', 137.7]]);
  expect(prices('Marylebone')).toContainEqual(['Spa afternoon', 120]);
});
