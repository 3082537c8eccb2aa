import type { Tables } from '#sandbox/world/tables.ts';

/** Where replies go until the business chooses another address. */
export const firstReplyTo = (tables: Tables, businessId: string) =>
  tables.locationsOf(businessId).find(({ email, deletedAt }) => email && !deletedAt)?.email ?? '';

/** Whom a mail is from until the business chooses somebody else. Replies go to the location that it is about. */
export const senderOf = (tables: Tables, businessId: string, locationId?: string) => ({
  senderName: tables.businesses.need(businessId).name,
  replyTo: tables.locations.get(locationId)?.email || firstReplyTo(tables, businessId),
});
