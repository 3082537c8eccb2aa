import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { StockReason } from '#src/catalog/wire.ts';

export interface Product {
  id: string;
  businessId: string;
  name: string;
  barcode: string;
  sku: string;
  brandId: string | null;
  categoryId: string | null;
  supplierId: string | null;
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
  /** At `threshold` or below, a location runs low and orders `quantity`. */
  reorderPoints: { location: string; threshold: number; quantity: number | null }[];
  /** Stored files, the main one first. `crop` is the middle of its square, in percent. */
  photos: { id: string; crop: { x: number; y: number } }[];
  createdAt: string;
  updatedAt: string;
  deletedAt: string | null;
}

/** A brand or a category of products. */
export interface ProductLabel {
  id: string;
  businessId: string;
  name: string;
}

export interface ProductSupplier extends ProductLabel {
  description: string;
  firstName: string;
  email: string;
  phoneNumber: string;
  deletedAt: string | null;
}

/** A file whose good rows have become products. Its id is the file's. */
export interface ProductImport {
  id: string;
  businessId: string;
  importedCount: number;
  skippedCount: number;
}

/** One line of the stock ledger. The quantity on a shelf is the sum of its lines. */
export interface StockMovement {
  id: string;
  businessId: string;
  productId: string;
  locationId: string;
  quantity: number;
  reason: StockReason;
  /** What one piece cost, where pieces come in at a price. */
  costPrice?: string;
  employeeId?: string | null;
  clientId?: string | null;
  /** The sale, order or count behind it. */
  sourceId: string | null;
  /** The draft with which it left the shelf or came back, before there was a sale. */
  orderId?: string;
  at: string;
}

export function createTables() {
  const products = new Table<Product>('products');
  const productBrands = new Table<ProductLabel>('productBrands');
  const productCategories = new Table<ProductLabel>('productCategories');
  const productSuppliers = new Table<ProductSupplier>('productSuppliers');
  const stockMovements = new Table<StockMovement>('stockMovements');
  return {
    products,
    productList: products.list({
      group: (product) => (product.deletedAt ? '' : product.businessId),
      words: ({ name, barcode, sku }) => `${name} ${barcode} ${sku}`,
      orders: {
        name: ({ name }) => name,
        createdAt: ({ createdAt }) => createdAt,
        updatedAt: ({ updatedAt }) => updatedAt,
        retailPrice: ({ retailPrice }) => Number(retailPrice),
      },
    }),
    productsWithBarcode: products.by(({ businessId, barcode, deletedAt }) =>
      barcode && !deletedAt ? `${businessId} ${barcode}` : '',
    ),
    productsWithSku: products.by(({ businessId, sku, deletedAt }) =>
      sku && !deletedAt ? `${businessId} ${sku.toLowerCase()}` : '',
    ),
    productImports: new Table<ProductImport>('productImports'),
    productSuppliers,
    productSuppliersOf: productSuppliers.by((supplier) => (supplier.deletedAt ? '' : supplier.businessId)),
    productBrands,
    productBrandsOf: productBrands.by(ofBusiness),
    productCategories,
    productCategoriesOf: productCategories.by(ofBusiness),
    stockMovements,
    stockMovementsOf: stockMovements.by((movement) => movement.productId),
    stockMovementsOfOrder: stockMovements.by((movement) => movement.orderId ?? ''),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
