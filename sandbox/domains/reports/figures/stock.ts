/*
 * Offers the current stock as a source of report rows, one for each tracked product at each
 * location that isn't deleted. Quantities and costs are worked out from the tables whenever `rows`
 * is called. It has no dates to group by and ignores any period.
 */
import { averageCostOf, stockOf } from '#sandbox/engines/goods/stock.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Product } from '#sandbox/model/products.ts';
import { MINOR_UNITS, minorOf } from '#sandbox/engines/prices/minorUnits.ts';
import { partiesIn } from './common.ts';
import type { Source } from './Source.ts';

/** A product's stock at one location. */
interface Shelf {
  product: Product;
  locationId: string;
  quantity: number;
  /**
   * In minor units and for the whole quantity, not for one piece.
   */
  cost: number;
}

export function stock(visit: Visit): Source<Shelf> {
  const { tables, workspace } = visit;
  const locationOf = ({ locationId }: Shelf) => locationId;
  const { groupings, filters } = partiesIn<Shelf>(visit, { locationOf });
  // Makes a grouping by something that a product may lack. Products without it have a null key,
  // and `nobody` is the title for them.
  const labelled = (
    title: string,
    nobody: string,
    idOf: (product: Product) => string | null,
    names: (id: string) => string,
  ) => ({
    title,
    nobody,
    type: 'TEXT' as const,
    keyOf: ({ product }: Shelf) => idOf(product),
    // Only for products that have the id, as the names are looked up with `need`.
    nameOf: ({ product }: Shelf) => names(idOf(product)!),
  });
  return {
    changedBy: ['stockMovements', 'products'],
    rows() {
      const locations = tables.locationsOf(workspace.id).filter(({ deletedAt }) => !deletedAt);
      return tables.products
        .where((one) => one.businessId === workspace.id && !one.deletedAt && one.trackQuantity)
        .flatMap((product) => {
          // The average cost belongs to the product, so it is worked out once and used for all
          // locations. At 2.50 each, 4 pieces cost 250 * 4 = 1000, if there are 100 minor units.
          const cost = Number(averageCostOf(tables, product)) * MINOR_UNITS;
          return locations.map(({ id: locationId }) => {
            // A location without any stock still gets its row, with a quantity and cost of zero.
            const quantity = stockOf(tables, product.id, locationId);
            return { product, locationId, quantity, cost: cost * quantity };
          });
        });
    },
    locationOf,
    dates: {},
    groupings: {
      product: {
        title: 'Product',
        type: 'TEXT',
        keyOf: ({ product }) => product.id,
        nameOf: ({ product }) => product.name,
      },
      category: labelled(
        'Category',
        'No category',
        (one) => one.categoryId,
        (id) => tables.productCategories.need(id).name,
      ),
      brand: labelled(
        'Brand',
        'No brand',
        (one) => one.brandId,
        (id) => tables.productBrands.need(id).name,
      ),
      supplier: labelled(
        'Supplier',
        'No supplier',
        (one) => one.supplierId,
        (id) => tables.productSuppliers.need(id).name,
      ),
      location_name: groupings.location_name!,
    },
    measures: {
      quantity: { title: 'In stock', type: 'INTEGER', sum: ({ quantity }) => quantity },
      cost: { title: 'Stock cost', type: 'MONEY', sum: ({ cost }) => cost },
      retail: {
        title: 'Retail value',
        type: 'MONEY',
        // Uses the product's present price, whatever the pieces cost.
        sum: ({ product, quantity }) => minorOf(product.retailPrice) * quantity,
      },
    },
    filters,
  };
}
