import type { Tables } from '#sandbox/world/tables.ts';
import { ownerOf } from './ownersWords.ts';

/** Where replies go until the business chooses another address. */
export const firstReplyTo = (tables: Tables, businessId: string) =>
  tables.locationsOf(businessId).find(({ email, deletedAt }) => email && !deletedAt)?.email ?? '';

/** Closes a text with the business's name. A salon without an address has just been named, and isn't again. */
export const signText = (text: string, name: string) =>
  text.endsWith(` ${name}.`) ? text : `${text} ${name}`.trimEnd();

/**
 * Whom a mail is from until the business chooses somebody else. Replies go to the location that it is about, and to the
 * owner as long as no location has an address.
 */
export const senderOf = (tables: Tables, businessId: string, locationId?: string) => ({
  senderName: tables.businesses.need(businessId).name,
  replyTo:
    tables.locations.get(locationId)?.email ||
    firstReplyTo(tables, businessId) ||
    (ownerOf(tables, businessId)?.email ?? ''),
});
