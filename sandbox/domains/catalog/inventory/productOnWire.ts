/*
 * Turns stored products into the resources of the inventory answers, and collects the brands,
 * categories and suppliers they refer to. A product carries links to its labels, while the labels'
 * names travel as resources of their own. Quantities and the average cost are worked out from
 * stock data for each answer, and the cost prices depend on the visitor's rights.
 */
import { LABEL_KINDS, LABEL_TABLES } from '#sandbox/engines/goods/products.ts';
import { averageCostOf, stockOf } from '#sandbox/engines/goods/stock.ts';
import { link, resource } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Product } from '#sandbox/model/products.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';

/**
 * Links and label resources both take their type from here; if the two differed, a link would no
 * longer lead to its resource.
 */
const LABEL_TYPES = {
  brand: 'inventory-product-brands',
  category: 'inventory-product-categories',
  supplier: 'inventory-product-suppliers',
};

export function productResource(visit: Visit, product: Product) {
  const { tables } = visit;
  const { id, name, barcode, sku, description, measureType, salesEnabled, reorderPoints } = product;
  // A location counts if stock ever moved there or a reorder point is set for it. One with just a
  // reorder point is therefore listed too, and the set keeps a location from appearing twice.
  const places = new Set([
    ...tables.stockMovementsOf(id).map(({ locationId }) => locationId),
    ...reorderPoints.map(({ location }) => location),
  ]);
  return resource(
    'inventory-products',
    {
      id,
      name,
      barcode,
      sku,
      description,
      measureType,
      salesEnabled,
      reorderPoints,
      measureValue: product.measureAmount,
      fullPrice: product.retailPrice,
      // Everybody may pick products, but only those who manage the stock see the cost prices.
      ...(visit.may('PRODUCTS') && {
        costPrice: product.costPrice,
        averageCostPrice: averageCostOf(tables, product),
      }),
      unlimitedStock: !product.trackQuantity,
      totalQuantity: stockOf(tables, id),
      quantities: [...places].map((location) => ({ location, quantity: stockOf(tables, id, location) })),
      taxRates: Object.entries(product.taxRateIds).map(([location, taxRate]) => ({ location, taxRate })),
      photos: product.photos.map((photo) => ({ ...photo, url: fileAddress(visit, photo.id) })),
      updatedAt: product.updatedAt,
      deletedAt: product.deletedAt,
    },
    Object.fromEntries(
      LABEL_KINDS.map((kind) => {
        // The kind gives the name of the field, so `brand` reads `brandId`. A product without that
        // label gets null in place of a link.
        const labelId = product[`${kind}Id`];
        return [kind, labelId ? link(LABEL_TYPES[kind], labelId) : null];
      }),
    ),
  );
}

/** The brands, categories and suppliers that these products name. */
export const labelResources = ({ tables }: Visit, products: readonly Product[]) =>
  LABEL_KINDS.flatMap((kind) =>
    [
      ...new Set(products.flatMap((product) => tables[LABEL_TABLES[kind]].get(product[`${kind}Id`]) ?? [])),
    ].map(({ id, name }) => resource(LABEL_TYPES[kind], { id, name })),
  );
