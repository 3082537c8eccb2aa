/*
 * Adds the default client sources to a business, and three more to the main salon.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';
import { IMPORTED_SOURCE_NAME, ONLINE_SOURCE_NAME, WALK_IN_SOURCE_NAME } from '#src/clients/wire.ts';

const DEFAULTS = [WALK_IN_SOURCE_NAME, ONLINE_SOURCE_NAME, IMPORTED_SOURCE_NAME];
const OWN = ['Instagram', 'Recommended by a friend', 'Local flyer'];

export default {
  tables: ['clientSources'],
  isForSignedUp: true,
  fill({ tables, business: { id: businessId }, salon }) {
    // The defaults come first and get the sorting ids 1 to 3; the main salon's own follow as 4 to
    // 6.
    for (const [index, name] of [...DEFAULTS, ...(salon === 'main' ? OWN : [])].entries()) {
      const id = tables.clientSources.newId(businessId);
      const isDefault = DEFAULTS.includes(name);
      tables.clientSources.add({ id, businessId, name, isDefault, isActive: true, sortingId: index + 1 });
    }
  },
} satisfies Filling;
