import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

export interface Stocktake {
  id: string;
  businessId: string;
  locationId: string;
  name: string;
  type: 'full' | 'partial';
  status: 'in_progress' | 'completed' | 'cancelled';
  /** Rises with every count. */
  revision: number;
  createdAt: string;
  endedAt: string | null;
}

export interface StocktakeItem {
  /** The stocktake's and the product's, with a hyphen between them. */
  id: string;
  stocktakeId: string;
  productId: string;
  productName: string;
  productCodes: string;
  /** `ledgerLines` says how long the product's ledger was when `expected` was read from it. */
  count: { counted: number; expected: number; costPrice: string; ledgerLines: number; at: string } | null;
}

export function createTables() {
  const stocktakes = new Table<Stocktake>('stocktakes');
  const stocktakeItems = new Table<StocktakeItem>('stocktakeItems');
  return {
    stocktakes,
    stocktakeList: stocktakes.list({
      group: ofBusiness,
      words: ({ name }) => name,
      orders: { createdAt: ({ createdAt }) => createdAt },
    }),
    stocktakeItems,
    stocktakeItemList: stocktakeItems.list({
      group: (item) => item.stocktakeId,
      words: ({ productName, productCodes }) => `${productName} ${productCodes}`,
      orders: {
        productName: (item) => item.productName,
        // What differs first, then what matches, then what is uncounted.
        difference: ({ count, productName }) =>
          `${count ? Number(count.counted === count.expected) : 2} ${productName}`,
      },
    }),
    countedItemsOf: stocktakeItems.by((item) => (item.count ? item.stocktakeId : '')),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
