/*
 * Fills the quick sale tiles of the main salon with a few services followed by a few products.
 * Every location gets the same tiles in the same order.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';

const SERVICES = ['Cut and finish', 'Fringe trim', 'Blow-dry', 'Skin fade', 'Brow shape', 'Gel manicure'];
/**
 * Anchored at both ends, so it takes only the shampoo and the conditioner of exactly this size.
 */
const PRODUCTS = /^Colour (shampoo|conditioner), 250 ml$/;

export default {
  tables: ['quickSaleTiles'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business: { id: businessId } }) {
    // The tiles follow the order of the business's services, not that of the list above, and a
    // name that isn't found is simply left out.
    const services = tables
      .servicesOf(businessId)
      .filter(({ name }) => SERVICES.includes(name))
      .map(({ id }) => ({
        itemType: 'SERVICE_PRICING_LEVEL' as const,
        itemId: tables.pricingLevelsOf(id)[0]!.id,
      }));
    const products = tables
      .productList(businessId, { where: ({ name }) => PRODUCTS.test(name) })
      .rows.map(({ id }) => ({ itemType: 'PRODUCT' as const, itemId: id }));
    for (const { id: locationId } of tables.locationsOf(businessId)) {
      for (const [index, tile] of [...services, ...products].entries()) {
        const id = tables.quickSaleTiles.newId(businessId);
        // Numbering starts again at 1 in each location.
        tables.quickSaleTiles.add({ ...tile, id, businessId, locationId, sortingId: index + 1 });
      }
    }
  },
} satisfies Filling;
