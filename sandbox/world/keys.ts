/**
 * Builds keys for looking up rows: their business, or an id with a date.
 */
export const ofBusiness = (row: { businessId: string }) => row.businessId;

/** `tables.bookingsAt(dayKey(location.id, date))`, `tables.bookingsBy(dayKey(employee.id, date))` */
export const dayKey = (id: string, date: string) => `${id} ${date}`;
