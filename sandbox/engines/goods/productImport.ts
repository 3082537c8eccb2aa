// One reading of an import's file, for its preview and for the import itself.
import { fold } from '#sandbox/world/List.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addProduct, BLANK_PRODUCT, holderOfCode, labelNamed } from './products.ts';
import { moveStock } from './stock.ts';
import {
  LARGEST_QUANTITY,
  MEASUREMENT_UNITS,
  PRODUCT_IMPORT_COLUMNS,
  type ProductImportColumn,
  type ProductImportRow,
  REQUIRED_PRODUCT_COLUMNS,
} from '#src/catalog/wire.ts';
import { cellOf, type CsvTable, isRoundedNumber } from '#src/core/files/csv.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import type { Writer } from '#sandbox/world/author.ts';

export type ImportMapping = { column: ProductImportColumn; fileColumn: string }[];

const UNIT_SIGNS = new Map(
  Object.entries({
    ml: 'milliliters',
    l: 'liters',
    fl_oz: 'fluid_ounces',
    g: 'grams',
    kg: 'kilograms',
    gal: 'gallons',
    oz: 'ounces',
    lb: 'pounds',
    cm: 'centimeters',
    ft: 'feet',
    in: 'inches',
  }),
);

function toUnit(text: string) {
  // “fl. oz.” loses its dots, becomes “fl_oz” and is found among the signs as “fluid_ounces”. A
  // word that is neither a unit nor a sign gives undefined, which the check counts as a fault.
  const word = fold(text).replaceAll('.', '').replaceAll(/\s+/g, '_');
  return MEASUREMENT_UNITS.find((unit) => unit === word) ?? UNIT_SIGNS.get(word);
}

/** "R$ 12,50", "12.50 CHF" and "Rs.12" without the currency. */
const withoutCurrency = (text: string) =>
  text
    .replace(/^(?:\p{L}[\p{L}.]*|\p{Sc})+[\s\u200E\u200F]*/u, '')
    .replace(/[\p{L}\p{Sc}.\s\u200E\u200F]+$/u, '');

/**
 * "12.50", "12,50" and "£12.50" are one amount, as are "1.250,00", "1,250.00" and "1 250". "1,250" could be either, and
 * is none.
 */
export function toAmount(text: string) {
  // Joins groups divided by a space or an apostrophe, but only before exactly three digits: “1 250
  // 000” becomes “1250000”, while “1 25” keeps its space and is refused below.
  const joined = withoutCurrency(text).replaceAll(/(?<=\d)[\s'’](?=\d{3}(?!\d))/g, '');
  // Finds the thousands divider, which shows itself only by occurring twice or by being followed
  // by the other sign. In “1.250,00” it is the point, which leaves “1250,00”. In “1,250” nothing
  // follows the group, so the divider stays empty and the next line removes nothing.
  const [, divider = ''] = /^\d{1,3}([.,])\d{3}(?:\1\d{3}|(?!\1)[.,]\d{1,3}$)/.exec(joined) ?? [];
  const bare = joined.replaceAll(divider, '');
  // A comma may have at most two decimals after it, which is what refuses “1,250”. A point may
  // have three, so “1.250” passes here and is left to `toPrice` to judge. The result has a point
  // as its decimal sign.
  return /^\d{1,9}(\.\d{1,3}|,\d{1,2})?$/.test(bare) ? bare.replace(',', '.') : undefined;
}

/** "125.000" may be a hundred and twenty-five thousand, unless the currency has three decimals. */
function toPrice(text: string, places: number) {
  // Doubtful are only one to three digits, not starting with zero, before exactly three decimals.
  // “0.125” passes, since no thousands are written that way, and so does “1,250.500”, whose comma
  // has already settled the matter.
  const amount = toAmount(text);
  return amount && places < 3 && /^[1-9]\d{0,2}\.\d{3}$/.test(amount) ? undefined : amount;
}

const isWhole = (text: string) => /^\d+$/.test(text) && Number(text) <= LARGEST_QUANTITY;
const isShort = (text: string) => text.length <= 255;
const isCode = (text: string) => isShort(text) && !isRoundedNumber(text);

/**
 * A check passes if its result is truthy, so the parsers serve as checks as they are. An amount of
 * zero passes too, because `toAmount` returns the text “0” and not a number. Columns without an
 * entry here are checked with `isShort`.
 */
const CHECKS: Partial<Record<ProductImportColumn, (text: string, places: number) => unknown>> = {
  barcode: isCode,
  sku: isCode,
  description: (text) => text.length <= 2000,
  measure_type: toUnit,
  measure_value: toAmount,
  supply_price: toPrice,
  retail_price: toPrice,
  quantity: isWhole,
  reorder_point: isWhole,
  reorder_quantity: isWhole,
};

export const isGood = ({ cells }: ProductImportRow) => cells.every(({ fault }) => !fault);

const textIn = ({ cells }: ProductImportRow, column: ProductImportColumn) =>
  cells.find((cell) => cell.column === column)?.text ?? '';

export function readImportRows(
  tables: Tables,
  businessId: string,
  table: CsvTable,
  mapping: ImportMapping,
): ProductImportRow[] {
  const places = placesOf(tables.businesses.need(businessId).currencyCode);
  const fileColumns = new Map(mapping.map(({ column, fileColumn }) => [column, fileColumn]));
  const nameKey = (name: string, brand = '') => `product_name ${fold(name)} ${fold(brand)}`;
  // Keys of names, barcodes and SKUs share this set, kept apart by the column at their start. It
  // begins with the names of the business's products and grows with the good rows, so the rows
  // have to be read in file order.
  const known = new Set(
    tables
      .productList(businessId)
      .rows.map(({ name, brandId }) => nameKey(name, tables.productBrands.get(brandId)?.name)),
  );

  return table.rows.map((line) => {
    const textOf = (column: ProductImportColumn) => cellOf(table, line, fileColumns.get(column));
    const keyOf = (column: 'product_name' | 'barcode' | 'sku') =>
      column === 'product_name'
        ? nameKey(textOf(column), textOf('brand'))
        : `${column} ${fold(textOf(column))}`;

    function faultOf(column: ProductImportColumn) {
      const text = textOf(column);
      // An empty cell is a fault only in a required column. Returning here also keeps empty codes
      // from being compared with each other.
      if (!text) return REQUIRED_PRODUCT_COLUMNS.includes(column) ? 'missing' : null;
      if (!(CHECKS[column] ?? isShort)(text, places)) return 'invalid';
      // A code can be taken by an earlier row of this file or by a product that is already stored.
      if (column === 'barcode' || column === 'sku')
        return known.has(keyOf(column)) || holderOfCode(tables, businessId, column, text) ? 'taken' : null;
      // Without a code, only name and brand show whether a product is already there.
      return column === 'product_name' && !textOf('barcode') && !textOf('sku') && known.has(keyOf(column))
        ? 'taken'
        : null;
    }

    const row: ProductImportRow = {
      place: line.number,
      cells: PRODUCT_IMPORT_COLUMNS.map((column) => ({
        column,
        text: textOf(column),
        fault: faultOf(column),
      })),
    };
    // Only a good row claims its name and codes. If two rows without codes both say “Pomade” by
    // “Calm”, the second is taken; but if the first has a bad price, the second can still be
    // imported.
    if (isGood(row))
      for (const column of ['product_name', 'barcode', 'sku'] as const) known.add(keyOf(column));
    return row;
  });
}

/** Quantities and reorder points go to the one location. */
export function importRows(
  author: Writer,
  businessId: string,
  locationId: string,
  rows: readonly ProductImportRow[],
) {
  const { tables, now } = author;
  // Faults aren't looked at here, so callers have to pass rows that `isGood` accepts. The cells
  // still hold the text of the file, which is why units and amounts are parsed again below.
  const moves = rows.map((row) => {
    const text = (column: ProductImportColumn) => textIn(row, column);
    // A new label is made at once, so a later row with the same brand finds it instead of making
    // another.
    const label = (kind: 'brand' | 'category' | 'supplier') =>
      text(kind) ? labelNamed(tables, businessId, kind, text(kind)) : null;
    // An empty reorder quantity becomes 0 and then null. The point itself is used only if the row
    // has a reorder point; a written “0” counts as one.
    const point = {
      location: locationId,
      threshold: Number(text('reorder_point')),
      quantity: Number(text('reorder_quantity')) || null,
    };
    const fields = {
      ...BLANK_PRODUCT,
      name: text('product_name'),
      barcode: text('barcode'),
      sku: text('sku'),
      description: text('description'),
      brandId: label('brand'),
      categoryId: label('category'),
      supplierId: label('supplier'),
      measureType: toUnit(text('measure_type')) ?? 'whole',
      measureAmount: toAmount(text('measure_value')) ?? null,
      costPrice: toAmount(text('supply_price')) ?? '0',
      retailPrice: toAmount(text('retail_price')) ?? '0',
      // What has no price is not given away at the checkout.
      salesEnabled: text('retail_price') !== '',
      reorderPoints: text('reorder_point') ? [point] : [],
    };
    // The move below needs the new product's id, so each product is added before its stock is.
    const { id: productId, costPrice } = addProduct(tables, businessId, fields, now);
    return {
      productId,
      locationId,
      costPrice,
      quantity: Number(text('quantity')),
      reason: 'import' as const,
      sourceId: null,
    };
  });
  // The stock is moved in one call after all products exist. A row without a quantity still gives
  // a move of 0.
  moveStock(author, moves);
  author.publish({ table: 'products', businessId, ids: moves.map(({ productId }) => productId) });
}
