/*
 * Reads and checks the values sent in forms about selling, and stores the selling rules of a
 * location. The readers return the cleaned value or throw a refusal that names the field, so
 * callers can use the result without checking it again.
 */
import Big from 'big.js';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { LocationSelling } from '#sandbox/model/sellingRules.ts';
import type { Tables } from '#sandbox/world/tables.ts';

export const refusedField = (field: string, code = 'invalid') => refusedForm([{ code, field }]);

/**
 * The limit applies to the trimmed text. Empty text passes; readName refuses it separately.
 */
export function readText(value: unknown, field: string, limit: number): string {
  if (typeof value !== 'string') throw refusedField(field);
  if (value.trim().length > limit) throw refusedField(field, 'too_long');
  return value.trim();
}

/** A name that none of the `others` has; the record with `ownId` may keep its own. */
export function readName(value: unknown, others: readonly { id: string; name: string }[], ownId?: string) {
  // A missing name is turned into empty text, so it is refused as blank and not as invalid.
  const name = readText(value ?? '', 'name', 100);
  if (!name) throw refusedField('name', 'blank');
  const isTaken = others.some(
    (other) => other.id !== ownId && other.name.toLowerCase() === name.toLowerCase(),
  );
  if (isTaken) throw refusedField('name', 'taken');
  return name;
}

/**
 * Takes a number or its text, with highest itself allowed. "5.", ".5" and "8.875" pass; "-1",
 * "1e3" and empty text don't. With a highest of 100, "100.5" is refused.
 */
export function readDecimal(value: unknown, field: string, highest: number): Big {
  const text = String(value);
  if (!/^(\d+\.?\d*|\.\d+)$/.test(text) || Number(text) > highest) throw refusedField(field);
  return new Big(text);
}

/** A location that was opened later starts without taxes, at receipt 1. */
export const sellingAt = (tables: Tables, { id, businessId }: Location): LocationSelling =>
  tables.locationSelling.get(id) ?? {
    id,
    businessId,
    defaultServiceTaxRateId: null,
    defaultProductTaxRateId: null,
    receiptPrefix: '',
    nextReceiptNumber: 1,
    invoiceNote: '',
  };

export function changeSellingAt(
  visit: Visit,
  locationId: string | undefined,
  changes: Partial<LocationSelling>,
) {
  visit.demand('POINT_OF_SALE_SETTINGS');
  const location = visit.own(visit.tables.locations, locationId);
  // The changes are laid over the stored rules or over the defaults, so the first change at a
  // later location also creates its row.
  visit.tables.locationSelling.add({ ...sellingAt(visit.tables, location), ...changes });
  visit.world.publish({ table: 'locations', businessId: location.businessId, ids: [location.id] });
  return location;
}
