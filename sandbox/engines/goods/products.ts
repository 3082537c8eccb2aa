/*
 * Adds products and suppliers, and finds the labels and codes that belong to a business. Imports
 * build their fields on the blank product, turn label names into ids with `labelNamed`, and then
 * add the product. Names are compared folded and SKUs in lower case, but barcodes exactly as
 * written.
 */
import type { Product, ProductSupplier } from '#sandbox/model/products.ts';
import { fold } from '#sandbox/world/List.ts';
import type { Tables } from '#sandbox/world/tables.ts';

export type ProductFields = Omit<Product, 'id' | 'businessId' | 'createdAt' | 'updatedAt' | 'deletedAt'>;

/**
 * Spreading this copies only the top level, so its empty lists and `taxRateIds` are shared.
 * Replace them in the new fields instead of changing them in place.
 */
export const BLANK_PRODUCT: ProductFields = {
  name: '',
  barcode: '',
  sku: '',
  brandId: null,
  categoryId: null,
  supplierId: null,
  description: '',
  measureType: 'whole',
  measureAmount: null,
  costPrice: '0',
  retailPrice: '0',
  salesEnabled: true,
  trackQuantity: true,
  taxRateIds: {},
  reorderPoints: [],
  photos: [],
};

/**
 * The id, business and dates come after the fields, so that none of them can be carried over from
 * another product.
 */
export const addProduct = (tables: Tables, businessId: string, fields: ProductFields, now: string) =>
  tables.products.add({
    ...fields,
    id: tables.products.newId(businessId),
    businessId,
    createdAt: now,
    updatedAt: now,
    deletedAt: null,
  });

export const addSupplier = (
  tables: Tables,
  businessId: string,
  fields: Pick<ProductSupplier, 'name'> & Partial<ProductSupplier>,
) =>
  tables.productSuppliers.add({
    description: '',
    firstName: '',
    email: '',
    phoneNumber: '',
    ...fields,
    id: tables.productSuppliers.newId(businessId),
    businessId,
    deletedAt: null,
  });

/**
 * `labelNamed` also builds method names from these, such as `productBrandsOf`, so a new kind needs
 * both a table and a method of that pattern.
 */
export const LABEL_TABLES = {
  brand: 'productBrands',
  category: 'productCategories',
  supplier: 'productSuppliers',
} as const;
export type LabelKind = keyof typeof LABEL_TABLES;
export const LABEL_KINDS = Object.keys(LABEL_TABLES) as LabelKind[];

/** The id of the brand, category or supplier of that name, which is made if there is none. */
export function labelNamed(tables: Tables, businessId: string, kind: LabelKind, name: string): string {
  const known = tables[`${LABEL_TABLES[kind]}Of`](businessId).find(
    (label) => fold(label.name) === fold(name),
  );
  if (known) return known.id;
  // Suppliers have more fields than a name, so they go through `addSupplier`, which fills in the
  // blanks.
  if (kind === 'supplier') return addSupplier(tables, businessId, { name }).id;
  const table = tables[LABEL_TABLES[kind]];
  return table.add({ id: table.newId(businessId), businessId, name }).id;
}

/** The product that has this barcode or SKU already. */
export const holderOfCode = (tables: Tables, businessId: string, kind: 'barcode' | 'sku', code: string) =>
  (kind === 'sku'
    ? tables.productsWithSku(`${businessId} ${code.toLowerCase()}`)
    : tables.productsWithBarcode(`${businessId} ${code}`)
  )[0];
