/*
 * Knows the columns of a product import: their labels, the guess of which file column belongs to
 * which, the check of that choice and the form in which it is sent. The upload guesses and checks
 * a mapping, the matching step checks it again after each change, and both the preview and the
 * import send it through toImportRequest.
 */
import { __ } from '#src/catalog/texts.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import {
  type ColumnMapping,
  fieldsSharingColumn,
  guessColumnMapping,
} from '#src/shared-ui/csv-import/columnMapping.ts';
import { COLUMN_NAMES } from './columnNames.ts';
import { type ProductImportColumn, REQUIRED_PRODUCT_COLUMNS } from '#src/catalog/wire.ts';

/**
 * A function, so the labels are translated at each call and not once at load.
 */
const labels = (): Record<ProductImportColumn, string> => ({
  product_name: __('Product name'),
  brand: __('Brand'),
  category: __('Category'),
  barcode: __('Barcode'),
  sku: __('SKU'),
  description: __('Description'),
  measure_type: __('Measure'),
  measure_value: __('Amount'),
  supply_price: __('Supply price'),
  retail_price: __('Retail price'),
  supplier: __('Supplier'),
  quantity: __('Quantity'),
  reorder_point: __('Reorder point'),
  reorder_quantity: __('Reorder quantity'),
});

/**
 * A column without a label here is shown by its key.
 */
export const getImportColumnLabel = (column: string) => labels()[column as ProductImportColumn] ?? column;

/** Turns "Product Name" and "product-name" into "product_name". */
export const toColumnKey = (name: string) =>
  name
    .trim()
    .toLowerCase()
    .replaceAll(/[\s-]+/g, '_');

export const guessImportMapping = (quorvelHeaders: readonly string[], fileHeaders: readonly string[]) =>
  guessColumnMapping(
    Object.fromEntries(
      quorvelHeaders.map((column) => [column, COLUMN_NAMES[column as ProductImportColumn] ?? '']),
    ),
    fileHeaders,
  );

/**
 * Returns an empty text when the column is fine, so callers can test the result for truth. An
 * unmapped optional column is fine; a mapped one is faulty if it shares its file column with other
 * fields, which the message lists.
 */
export function validateImportColumnMapping(mapping: ColumnMapping, column: string): string {
  if (!mapping[column])
    return REQUIRED_PRODUCT_COLUMNS.includes(column as ProductImportColumn)
      ? __('This column is required.')
      : '';
  const fieldNames = fieldsSharingColumn(mapping, column).map(getImportColumnLabel).join(comma());
  return fieldNames && __('The column is already mapped to %{fieldNames}.', { fieldNames });
}

export interface ImportValues {
  file: File;
  /** The key of the uploaded file in the storage. */
  filePath: string;
  fileHeaders: readonly string[];
  needsHeaderMatching: boolean;
  /**
   * Import column keys lead to names from fileHeaders, for example "brand" to "Marke".
   */
  quorvelHeadersToFileHeadersMap: ColumnMapping;
}

/** The mapping is sent as a list, because the keys of an object would be changed on the way. */
export const toImportRequest = ({ filePath, quorvelHeadersToFileHeadersMap }: ImportValues) => ({
  filePath,
  mapping: Object.entries(quorvelHeadersToFileHeadersMap).map(([column, fileColumn]) => ({
    column,
    fileColumn,
  })),
});
