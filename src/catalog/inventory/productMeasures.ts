/*
 * Names the units of measurement, writes out a measure, and tells whether the stock at a location
 * is down to its reorder point. The unit's name and the written measure come from one table of
 * pairs, built anew at each call with the value already placed in its texts.
 */
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import type { MeasurementUnit } from '#src/catalog/wire.ts';

type Value = string | number;

const unitsWith = (measureValue: Value): Record<MeasurementUnit, [label: string, measure: string]> => ({
  milliliters: [__('Milliliters (ml)'), __('%{measureValue} ml', { measureValue })],
  liters: [__('Liters (l)'), __('%{measureValue} l', { measureValue })],
  fluid_ounces: [__('Fluid ounces (Fl. oz.)'), __('%{measureValue} Fl. oz.', { measureValue })],
  grams: [__('Grams (g)'), __('%{measureValue} g', { measureValue })],
  kilograms: [__('Kilograms (kg)'), __('%{measureValue} kg', { measureValue })],
  gallons: [__('Gallons (gal)'), __('%{measureValue} gal', { measureValue })],
  ounces: [__('Ounces (oz)'), __('%{measureValue} oz', { measureValue })],
  pounds: [__('Pounds (lb)'), __('%{measureValue} lb', { measureValue })],
  centimeters: [__('Centimeters (cm)'), __('%{measureValue} cm', { measureValue })],
  feet: [__('Feet (ft)'), __('%{measureValue} ft', { measureValue })],
  inches: [__('Inches (in)'), __('%{measureValue} in', { measureValue })],
  whole: [__('A whole product'), __('A whole product')],
});

/**
 * The unit is any text, so it is looked up in a `Map`, which gives undefined for a key it lacks
 * and has no inherited names. A missing unit is looked up as '', which is no key either.
 */
const textsOf = (unit: string | null | undefined, value: Value = '') =>
  new Map(Object.entries(unitsWith(value))).get(unit ?? '');

export const getMeasurementUnitLabel = (unit?: string | null) => textsOf(unit)?.[0] ?? '-';

export function formatMeasure(unit?: string | null, value?: Value | null): string {
  // A whole product needs no value. For other units null, '' and the number 0 give '-', while 250
  // with `grams` goes on to the second text of its pair.
  if (unit !== 'whole' && !value) return '-';
  return textsOf(unit, value ?? '')?.[1] ?? '-';
}

export function isBelowReorderPoint(
  { reorderPoints, quantities }: Pick<InventoryProduct, 'reorderPoints' | 'quantities'>,
  locationId: string,
): boolean {
  const isHere = ({ location }: { location: string }) => location === locationId;
  // A missing record becomes NaN, which fails the check below, so a location without a threshold
  // or a quantity is never reported. Equality counts: 5 in stock with a threshold of 5 gives true.
  const threshold = reorderPoints?.find(isHere)?.threshold ?? NaN;
  const quantity = quantities?.find(isHere)?.quantity ?? NaN;
  return Number.isFinite(threshold) && Number.isFinite(quantity) && quantity <= threshold;
}
