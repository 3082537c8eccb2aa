/*
 * Adds or changes one product from the fields that a client sent. `saveProduct` lays them over the
 * existing product, or over BLANK_PRODUCT for a new one, and checks the merged result and the
 * quantities. Only then does it write: labels, the product, its stock movements, and finally the
 * published change. `readLabels` also serves bulk updates, where no other field but the sales
 * switch can change.
 */
import { demandValid, isAmount } from '#sandbox/http/sentFields.ts';
import {
  addProduct,
  BLANK_PRODUCT,
  holderOfCode,
  LABEL_KINDS,
  LABEL_TABLES,
  labelNamed,
  type LabelKind,
  type ProductFields,
} from '#sandbox/engines/goods/products.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { moveStock, stockOf } from '#sandbox/engines/goods/stock.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Product, ProductLabel } from '#sandbox/model/products.ts';
import { uploadedFile } from '#sandbox/storage/storage.ts';
import type { Table } from '#sandbox/world/Table.ts';
import { LARGEST_QUANTITY, MEASUREMENT_UNITS, MOST_PRODUCT_PHOTOS } from '#src/catalog/wire.ts';
import { authorOf } from '#sandbox/world/author.ts';

/** An existing label by its id, a new one by its name, or null for none. Labels that are left out stay. */
export type SentLabels = Partial<Record<LabelKind, { id?: string; name?: string } | null>>;

/**
 * `saveProduct` takes a partial version of this, and what is left out keeps its value.
 */
export interface SentProduct
  extends
    SentLabels,
    Pick<
      Product,
      'name' | 'barcode' | 'sku' | 'description' | 'measureType' | 'costPrice' | 'salesEnabled' | 'photos'
    > {
  /**
   * Null clears the amount, while leaving it out keeps the old one.
   */
  measureValue: string | null;
  fullPrice: string;
  /**
   * The opposite of the product's `trackQuantity`, so `readFields` negates it.
   */
  unlimitedStock: boolean;
  // In these three lists, a location that is missing keeps its values.
  /** Without a rate, the location's default counts. */
  taxRates: { location: string; taxRate?: string | null }[];
  /** Without a threshold, nothing is reordered there. */
  reorderPoints: { location: string; threshold: number | null; quantity?: number | null }[];
  /**
   * What should be in stock afterwards, not the difference. `saveProduct` works out the movement.
   */
  quantities: { location: string; quantity: number }[];
}

/**
 * Whole numbers from 0 to LARGEST_QUANTITY, both included. A number sent as text fails, because
 * `Number.isInteger` doesn't convert.
 */
export const isQuantity = (value: unknown): value is number =>
  Number.isInteger(value) && Number(value) >= 0 && Number(value) <= LARGEST_QUANTITY;

/** Makes the labels that are new, so it comes after every other check. */
export function readLabels(visit: Visit, sent: SentLabels): Partial<ProductFields> {
  const { tables, workspace, own } = visit;
  // Null is kept here, because it takes the label away. Only undefined means that the label stays.
  const named = LABEL_KINDS.filter((kind) => sent[kind] !== undefined);
  // All kinds are checked before the first label is made, so a bad supplier can't leave a new
  // brand behind.
  for (const kind of named) {
    const label = sent[kind];
    if (label?.id) own(tables[LABEL_TABLES[kind]] as unknown as Table<ProductLabel>, label.id);
    else if (label) demandValid({ [kind]: label.name?.trim() && label.name.length <= 255 });
  }
  return Object.fromEntries(
    named.map((kind) => {
      const label = sent[kind];
      // Null stays null, an id is used as it is, and otherwise the name decides. The loop above
      // has refused labels with neither, so the name is there.
      return [`${kind}Id`, label && (label.id ?? labelNamed(tables, workspace.id, kind, label.name!.trim()))];
    }),
  );
}

/** `readLabels` reads these. */
type Label = `${(typeof LABEL_KINDS)[number]}Id`;

/**
 * Merges without refusing anything; `check` judges the result.
 */
function readFields(before: ProductFields, sent: Partial<SentProduct>): ProductFields {
  const text = (name: 'name' | 'barcode' | 'sku' | 'description' | 'measureType' | 'costPrice') =>
    String(sent[name] ?? before[name]).trim();
  // Positions are percentages. A missing one becomes 50, the middle; text that isn't a number
  // becomes 0, and 140 becomes 100.
  const percent = (value: unknown) => Math.min(Math.max(Number(value ?? 50) || 0, 0), 100);
  // A sent reorder point replaces the one at its location, and a null threshold removes it. With
  // points at A and B, sending A with null leaves only B.
  const { reorderPoints: points = [], taxRates = [] } = sent;
  // A location sent without a rate gets undefined here, which overrides the old rate and is then
  // dropped below. Null survives as a value of its own.
  const sentRates = Object.fromEntries(taxRates.map(({ location, taxRate }) => [location, taxRate]));
  // Labels are left out of this type on purpose, while any other field that is forgotten here
  // fails to compile.
  const fields: Omit<ProductFields, Label> = {
    name: text('name'),
    barcode: text('barcode'),
    sku: text('sku'),
    description: text('description'),
    measureType: text('measureType'),
    measureAmount: sent.measureValue === undefined ? before.measureAmount : sent.measureValue,
    costPrice: text('costPrice'),
    retailPrice: String(sent.fullPrice ?? before.retailPrice),
    salesEnabled: Boolean(sent.salesEnabled ?? before.salesEnabled),
    trackQuantity: !(sent.unlimitedStock ?? !before.trackQuantity),
    taxRateIds: Object.fromEntries(
      Object.entries({ ...before.taxRateIds, ...sentRates }).flatMap(([location, taxRate]) =>
        taxRate === undefined ? [] : [[location, taxRate]],
      ),
    ),
    reorderPoints: [
      ...before.reorderPoints.filter(({ location }) => !points.some((one) => one.location === location)),
      ...points.flatMap(({ location, threshold, quantity = null }) =>
        threshold === null ? [] : { location, threshold, quantity },
      ),
    ],
    photos:
      sent.photos?.map(({ id, crop }) => ({ id, crop: { x: percent(crop?.x), y: percent(crop?.y) } })) ??
      before.photos,
  };
  // Keeps the labels of `before`, which `readFields` doesn't read.
  return { ...before, ...fields };
}

/**
 * Looks at the merged fields, so values that were stored earlier have to pass again too.
 */
function check(visit: Visit, fields: ProductFields, ownId: string | undefined) {
  const { tables, workspace, own } = visit;
  demandValid({
    name: fields.name && fields.name.length <= 255,
    description: fields.description.length <= 2000,
    measureType: (MEASUREMENT_UNITS as readonly string[]).includes(fields.measureType),
    measureValue: fields.measureAmount === null || isAmount(fields.measureAmount),
    costPrice: isAmount(fields.costPrice),
    fullPrice: isAmount(fields.retailPrice),
    reorderPoints: fields.reorderPoints.every(
      ({ threshold, quantity }) => isQuantity(threshold) && isQuantity(quantity ?? 0),
    ),
    photos:
      fields.photos.length <= MOST_PRODUCT_PHOTOS &&
      fields.photos.every(({ id }) => /^image\/(png|jpeg)$/.test(uploadedFile(visit, id).type)),
  });
  for (const { location } of fields.reorderPoints) own(tables.locations, location);
  for (const [location, taxRateId] of Object.entries(fields.taxRateIds)) {
    own(tables.locations, location);
    if (taxRateId) own(tables.taxRates, taxRateId);
  }
  // Without a holder, the fallback makes both sides equal and the code is free. The product itself
  // may keep its code. For a new product `ownId` is undefined, so any holder counts as taken.
  const taken = (['barcode', 'sku'] as const).filter(
    (field) => (holderOfCode(tables, workspace.id, field, fields[field])?.id ?? ownId) !== ownId,
  );
  // Both codes are reported in one answer.
  if (taken.length) throw refusedForm(taken.map((field) => ({ code: 'taken', field })));
}

export function saveProduct(visit: Visit, sent: Partial<SentProduct>, before?: Product): Product {
  const { tables, workspace } = visit;
  const { quantities = [] } = sent;
  const read = readFields(before ?? BLANK_PRODUCT, sent);
  check(visit, read, before?.id);
  // Quantities aren't part of the product's fields, so `check` doesn't see them. They have to be
  // refused before the first write.
  demandValid({
    quantities: quantities.every(
      ({ location, quantity }) => visibleLocation(visit, location) && isQuantity(quantity),
    ),
  });

  const author = authorOf(visit);
  // The sent labels go last, so they win over those that `read` carried along.
  const fields = { ...read, ...readLabels(visit, sent) };
  const product = before
    ? tables.products.change(before.id, { ...fields, updatedAt: author.now })
    : addProduct(tables, workspace.id, fields, author.now);
  // Stock changes only by movements, so the wanted total becomes a difference: 5 in stock and 8
  // sent moves 3, while 2 sent moves -3.
  for (const { location: locationId, quantity } of quantities)
    moveStock(author, [
      {
        productId: product.id,
        locationId,
        quantity: quantity - stockOf(tables, product.id, locationId),
        reason: before ? 'adjustment' : 'new_stock',
        costPrice: product.costPrice,
        sourceId: null,
      },
    ]);
  author.publish({ table: 'products', businessId: workspace.id, ids: [product.id] });
  return product;
}
