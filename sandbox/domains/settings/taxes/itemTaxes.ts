/*
 * Finds and removes the taxes that products and services have of their own at a location. An
 * item's taxRateIds maps location ids to a tax, to null for no tax, or has no entry, and then the
 * location's default applies. Callers pass a test on a single entry; the same test can count items
 * or drop entries, so both agree on what is meant.
 */
import type { Table } from '#sandbox/world/Table.ts';
import type { Tables } from '#sandbox/world/tables.ts';

interface TaxedItem {
  id: string;
  businessId: string;
  deletedAt?: string | null;
  taxRateIds: Record<string, string | null>;
}

const DEFAULTS = { products: 'defaultProductTaxRateId', services: 'defaultServiceTaxRateId' } as const;
export type TaxedKind = keyof typeof DEFAULTS;
const KINDS = Object.keys(DEFAULTS) as TaxedKind[];

/**
 * Lets the product and service tables be handled alike, through just the fields that matter for
 * tax.
 */
export const itemTable = (tables: Tables, kind: TaxedKind) => tables[kind] as unknown as Table<TaxedItem>;

/**
 * Null both when the location has no selling row and when that row has no default.
 */
export const defaultTaxAt = (tables: Tables, kind: TaxedKind, locationId: string) =>
  tables.locationSelling.get(locationId)?.[DEFAULTS[kind]] ?? null;

type OwnTaxTest = (kind: TaxedKind, locationId: string, taxRateId: string | null) => boolean;

/**
 * One matching location is enough, and deleted items are passed over.
 */
const itemsWith = (tables: Tables, businessId: string, kind: TaxedKind, test: OwnTaxTest) =>
  itemTable(tables, kind).where(
    (item) =>
      item.businessId === businessId &&
      !item.deletedAt &&
      Object.entries(item.taxRateIds).some((own) => test(kind, ...own)),
  );

/** Removes the items' own taxes that pass the test, so that their location's default applies again. */
export function dropOwnTaxes(tables: Tables, businessId: string, test: OwnTaxTest) {
  for (const kind of KINDS) {
    for (const { id, taxRateIds } of itemsWith(tables, businessId, kind, test)) {
      // Entries at other locations stay. With { a: null, b: '7' } and a test for null, { b: '7' }
      // is left, and location a falls back to its default.
      const kept = Object.entries(taxRateIds).filter((own) => !test(kind, ...own));
      itemTable(tables, kind).change(id, { taxRateIds: Object.fromEntries(kept) });
    }
  }
}

/** Add-ons with this tax are taxed as their service is from now on. */
export function dropTaxOfAddOns({ addOns }: Tables, taxRateId: string) {
  const isOther = (own: { taxRateId?: string | null }) => own.taxRateId !== taxRateId;
  // Add-ons without this tax are not written at all.
  for (const { id, itemLocationTaxRates: rates = [] } of addOns.all())
    if (!rates.every(isOther)) addOns.change(id, { itemLocationTaxRates: rates.filter(isOther) });
}

/** Whether an item has no tax although its location has a default one. */
export const lacksDefault =
  (tables: Tables): OwnTaxTest =>
  (kind, locationId, taxRateId) =>
    taxRateId === null &&
    defaultTaxAt(tables, kind, locationId) !== null &&
    !tables.locations.get(locationId)?.deletedAt;

/**
 * Counts items, not locations: a product without tax at three locations counts once.
 */
export const countUntaxed = (tables: Tables, businessId: string, kind: TaxedKind) =>
  itemsWith(tables, businessId, kind, lacksDefault(tables)).length;
