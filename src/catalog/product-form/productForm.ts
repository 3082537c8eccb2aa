/*
 * Translates between a product record, the text values of its form and the request that saves
 * them. toProductValues makes one stock entry per location, in the order of the given ids, and the
 * other functions match entries of different versions by that index. Validation compares with all
 * versions shown so far, the request only with the latest one. Empty text means that there is no
 * value, which is kept apart from 0 throughout the stock fields.
 */
import { validateQuantity } from '#src/catalog/inventory/quantityRules.ts';
import { sumStockQuantities } from '#src/catalog/inventory/stockFigures.ts';
import type { InventoryProduct, ProductPhoto } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { NO_TAX, toTaxRateId } from '#src/settings/shared/TaxRate.ts';

/**
 * Marks a location without a tax entry of its own, as opposed to NO_TAX, where an entry exists but
 * names no rate.
 */
export const DEFAULT_TAX = 'default';
/** Used instead of an id: a brand or category is created with the typed name. */
export const NEW_LABEL = 'new';

/**
 * Numbers are kept as text, so a field can be empty while somebody types.
 */
interface StockEntry {
  stockLocationId: string;
  productQuantity: string;
  threshold: string;
  reorderQuantity: string;
  taxRate: string;
}

/** A photo in the form. Its key is the id of its stored file. */
export interface FileWithMeta extends Omit<ProductPhoto, 'id'> {
  key: string;
}

/**
 * Only null and undefined become empty text; 0 stays '0'.
 */
const textOf = (value: number | null | undefined) => String(value ?? '');

function toStockEntry(product: InventoryProduct | undefined, locationId: string): StockEntry {
  const isHere = ({ location }: { location: string }) => location === locationId;
  const point = product?.reorderPoints?.find(isHere);
  // Three cases: no entry gives DEFAULT_TAX, an entry with a null rate gives NO_TAX, and any other
  // entry gives its rate.
  const tax = product?.taxRates?.find(isHere);
  // A location without a quantity record gets an empty field rather than '0', so it doesn't look
  // as if its stock had been counted.
  return {
    stockLocationId: locationId,
    productQuantity: product?.quantities?.some(isHere)
      ? String(sumStockQuantities(product.quantities, locationId))
      : '',
    threshold: textOf(point?.threshold),
    reorderQuantity: textOf(point?.quantity),
    taxRate: tax ? (tax.taxRate ?? NO_TAX) : DEFAULT_TAX,
  };
}

/**
 * Called without a product, it gives the defaults of a new one. brandName and categoryName always
 * start empty, as they are needed only for a label yet to be created.
 */
export const toProductValues = (product: InventoryProduct | undefined, locationIds: readonly string[]) => ({
  name: product?.name ?? '',
  barcode: product?.barcode ?? '',
  sku: product?.sku ?? '',
  brand: product?.brand ?? '',
  brandName: '',
  category: product?.category ?? '',
  categoryName: '',
  supplier: product?.supplier ?? '',
  measureType: product?.measureType ?? 'milliliters',
  measureValue: product?.measureValue ?? '',
  description: product?.description ?? '',
  costPrice: product?.costPrice ?? '',
  fullPrice: product?.fullPrice ?? '',
  salesEnabled: product?.salesEnabled ?? true,
  unlimitedStock: product?.unlimitedStock ?? false,
  stock: locationIds.map((id) => toStockEntry(product, id)),
  photos: product?.photos?.map(({ id, ...photo }): FileWithMeta => ({ key: id, ...photo })) ?? [],
});
export type ProductValues = ReturnType<typeof toProductValues>;

/** `stored` are the versions that this form has shown: while somebody types, it may be a sale behind. */
export function validateProduct(values: ProductValues, stored: readonly ProductValues[]) {
  // True if no shown version had this quantity. If the versions had '5' and then '4', neither is
  // checked, but a typed '-1' is.
  const isTyped = ({ productQuantity }: StockEntry, index: number) =>
    stored.every(({ stock }) => stock[index]?.productQuantity !== productQuantity);
  const required = (isMissing: boolean) => (isMissing ? __('This field is required') : undefined);
  // With unlimited stock, the stock fields aren't checked at all. A reorder quantity needs a
  // threshold; the rule for quantities is applied to the threshold only when that requirement is
  // met.
  return {
    name: required(!values.name.trim()),
    brandName: required(values.brand === NEW_LABEL && !values.brandName.trim()),
    categoryName: required(values.category === NEW_LABEL && !values.categoryName.trim()),
    fullPrice: required(values.salesEnabled && !values.fullPrice),
    stock: (values.unlimitedStock ? [] : values.stock).map((entry, index) => ({
      // A negative stock isn't the fault of somebody who changes the name, so only a changed quantity is checked.
      productQuantity: isTyped(entry, index) ? validateQuantity(entry.productQuantity) : undefined,
      threshold:
        required(entry.reorderQuantity !== '' && entry.threshold === '') ?? validateQuantity(entry.threshold),
      reorderQuantity: validateQuantity(entry.reorderQuantity),
    })),
  };
}

/**
 * NEW_LABEL sends the typed name, another id sends that id, and an empty selection sends null.
 */
const toLabel = (id: string, name = '') => (id === NEW_LABEL ? { name } : id ? { id } : null);

/**
 * For each location, sends only values that differ from the latest `stored` ones. Others could undo changes made in the
 * meantime.
 */
export function toProductRequest(values: ProductValues, stored: ProductValues) {
  const { name, barcode, sku, description, measureType, salesEnabled, unlimitedStock, stock } = values;
  // Keeps an entry if at least one of the named fields differs. A location missing from `stored`
  // counts as changed.
  const changedStock = (...fields: readonly (keyof StockEntry)[]) =>
    stock.filter((entry, index) => fields.some((field) => entry[field] !== stored.stock[index]?.[field]));
  // With unlimited stock this is false, and spreading false adds nothing, so the request has
  // neither quantities nor reorder points. A reorder point is sent with both numbers even if just
  // one changed, and an emptied one becomes null.
  const counted = !unlimitedStock && {
    // An empty field isn't a count of 0.
    quantities: changedStock('productQuantity')
      .filter((entry) => entry.productQuantity !== '')
      .map((entry) => ({ location: entry.stockLocationId, quantity: Number(entry.productQuantity) })),
    reorderPoints: changedStock('threshold', 'reorderQuantity').map((entry) => ({
      location: entry.stockLocationId,
      threshold: entry.threshold === '' ? null : Number(entry.threshold),
      quantity: entry.reorderQuantity === '' ? null : Number(entry.reorderQuantity),
    })),
  };
  // Outside the stock and tax lists, fields are sent whether or not they changed. A measure value
  // is dropped for 'whole', and empty prices become '0'. A location set back to DEFAULT_TAX is
  // sent without a taxRate. The order of the photos is the order in the form.
  return {
    name,
    barcode,
    sku,
    description,
    measureType,
    salesEnabled,
    unlimitedStock,
    ...counted,
    brand: toLabel(values.brand, values.brandName),
    category: toLabel(values.category, values.categoryName),
    supplier: toLabel(values.supplier),
    measureValue: (measureType !== 'whole' && values.measureValue) || null,
    costPrice: values.costPrice || '0',
    fullPrice: values.fullPrice || '0',
    taxRates: changedStock('taxRate').map(({ stockLocationId, taxRate }) => ({
      location: stockLocationId,
      ...(taxRate !== DEFAULT_TAX && { taxRate: toTaxRateId(taxRate) }),
    })),
    photos: values.photos.map(({ key, crop }) => ({ id: key, crop })),
  };
}
