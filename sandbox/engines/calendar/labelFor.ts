import type { Tables } from '#sandbox/world/tables.ts';
import type { BookingStatus } from '#src/core/wire.ts';

/** The business's own label for a status, until somebody chooses another one. */
export const labelFor = (tables: Tables, businessId: string, status: BookingStatus) =>
  tables.statusLabels.need(`${businessId}-${status}`).id;
