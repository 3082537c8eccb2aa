import type { Filling } from '#sandbox/salons/Filling.ts';

/** The newest products were entered without a tax, so that there is something to apply the defaults to. */
export default {
  tables: ['products'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business }) {
    const taxRateIds = Object.fromEntries(tables.locationsOf(business.id).map(({ id }) => [id, null]));
    const products = tables.products.where(
      ({ businessId, deletedAt }) => businessId === business.id && !deletedAt,
    );
    for (const { id } of products.slice(-2)) tables.products.change(id, { taxRateIds });
  },
} satisfies Filling;
