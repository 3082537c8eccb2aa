/*
 * Six made-up products, alike but for id and description, that fill the preview's grid; their two
 * prices differ, so that a discount shows as well.
 */
import type { StoreProduct } from '#src/marketing/wire.ts';

/**
 * Serves as both category and brand.
 */
const DOVE = { id: '1', name: 'Dove' };

/** What the preview shows until the store has products. */
export const SAMPLE_STORE_PRODUCTS: Readonly<Record<string, StoreProduct>> = Object.fromEntries(
  ['0', '1', '2', '3', '4', '5'].map((id) => [
    id,
    {
      id,
      name: 'Product name',
      retailPrice: 89.99,
      nonDiscountedPrice: 100,
      available: true,
      shortDescription: 'Product description',
      description: `Product ${id} description`,
      measureType: null,
      measureValue: 330,
      category: DOVE,
      brand: DOVE,
      images: [],
    },
  ]),
);
