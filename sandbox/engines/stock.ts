import type { Tables } from '#sandbox/world/tables.ts';

/** How many stand at a location, or at all of them. */
export const stockOf = (tables: Tables, productId: string, locationId?: string) =>
  tables
    .stockMovementsOf(productId)
    .reduce((sum, line) => (!locationId || line.locationId === locationId ? sum + line.quantity : sum), 0);
