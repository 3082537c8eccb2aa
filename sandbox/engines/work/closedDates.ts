/*
 * Finds the closures of a business that apply to one location; dates compare as text, and both
 * ends count.
 */
import type { ClosedDate } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/**
 * A closure without locations applies to all of them.
 */
export const closes = ({ locationIds }: ClosedDate, locationId: string) =>
  locationIds.length === 0 || locationIds.includes(locationId);

/** The closed dates of a location that touch a range of days. */
export const closedDatesWithin = (tables: Tables, locationId: string, from: string, to: string) =>
  tables
    .closedDatesOf(tables.locations.need(locationId).businessId)
    .filter((closed) => closes(closed, locationId) && closed.start <= to && from <= closed.end);

/**
 * A range of one day, from the date to itself.
 */
export const isClosed = (tables: Tables, locationId: string, date: string) =>
  closedDatesWithin(tables, locationId, date, date).length > 0;
