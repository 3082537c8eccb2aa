import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

export interface Product {
  id: string;
  businessId: string;
  name: string;
  barcode: string;
  sku: string;
  brandId: string | null;
  categoryId: string | null;
  description: string;
  measureType: string;
  measureAmount: string | null;
  costPrice: string;
  retailPrice: string;
  salesEnabled: boolean;
  /** Without it the stock is unlimited. */
  trackQuantity: boolean;
  /** By location; one that is missing takes the location's default, null is "no tax". */
  taxRateIds: Record<string, string | null>;
  updatedAt: string;
  deletedAt: string | null;
}

/** A brand or a category of products. */
export interface ProductLabel {
  id: string;
  businessId: string;
  name: string;
}

/** One line of the stock ledger. What stands on a shelf is the sum of its lines. */
export interface StockMovement {
  id: string;
  businessId: string;
  productId: string;
  locationId: string;
  quantity: number;
  reason: string;
  /** The sale, order or count behind it. */
  sourceId: string | null;
  at: string;
}

export function createTables() {
  const products = new Table<Product>('products');
  const productBrands = new Table<ProductLabel>('productBrands');
  const productCategories = new Table<ProductLabel>('productCategories');
  const stockMovements = new Table<StockMovement>('stockMovements');
  return {
    products,
    productList: products.list({
      group: (product) => (product.deletedAt ? '' : product.businessId),
      words: ({ name, barcode, sku }) => `${name} ${barcode} ${sku}`,
      orders: {
        name: ({ name }) => name,
        updatedAt: ({ updatedAt }) => updatedAt,
        retailPrice: ({ retailPrice }) => Number(retailPrice),
      },
    }),
    productBrands,
    productBrandsOf: productBrands.by(ofBusiness),
    productCategories,
    productCategoriesOf: productCategories.by(ofBusiness),
    stockMovements,
    stockMovementsOf: stockMovements.by((movement) => movement.productId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
