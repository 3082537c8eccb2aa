/*
 * Derives the waitlist types from the GraphQL query result and answers common questions about an
 * entry: which items it asks for, whether those still exist in the catalog, and which badge
 * describes it. Requested items are read from the first attendee only, and normalizing keeps to
 * the same rule. The functions are pure apart from looking up translations.
 */
import { __, p__ } from '#src/appointments/texts.ts';
import type { waitlistEntryQuery } from '#src/core/graphql/types.ts';
import { BellFilledIcon } from '#src/design-icons/BellFilledIcon.tsx';

/**
 * The query can return null for the entry; that case is removed here, so callers must deal with it
 * before using the type.
 */
export type WaitlistEntry = NonNullable<waitlistEntryQuery['waitlistEntry']>;
export type RequestedOfferItem = WaitlistEntry['attendees'][number]['requestedOfferItems'][number];
export type WaitlistSlot = WaitlistEntry['availableTimeSlots'][number];
/** The entry in the form that the appointment drawer books from. */
export type NormalizedWaitlistEntry = Pick<
  WaitlistEntry,
  'id' | 'locationId' | 'customerId' | 'status' | 'attendees'
>;

/**
 * An entry without attendees gives an empty list.
 */
export const requestedItemsOf = ({ attendees }: Pick<WaitlistEntry, 'attendees'>) =>
  attendees[0]?.requestedOfferItems ?? [];

/**
 * The result has exactly one attendee, even when the entry has none or several; further attendees
 * are dropped.
 */
export function normalizeWaitlistEntry(
  entry: WaitlistEntry | null | undefined,
): NormalizedWaitlistEntry | null {
  if (!entry) return null;
  const { id, locationId, customerId, status } = entry;
  return {
    id,
    locationId,
    customerId,
    status,
    attendees: [{ requestedOfferItems: requestedItemsOf(entry) }],
  };
}

/**
 * A package counts as deleted as soon as one of its services is, so two live services and one
 * deleted make it deleted. An item without a catalog entry counts as not deleted.
 */
export const isOfferItemDeleted = ({ offerItem }: RequestedOfferItem) =>
  offerItem.__typename === 'Waitlists_Package'
    ? Boolean(
        offerItem.catalogItem[0]?.packageVersion.items.some((item) => item.servicePricingLevel.deletedAt),
      )
    : Boolean(offerItem.catalogItem[0]?.servicePricingLevel.deletedAt);

/**
 * For an empty list "all" is true and "some" is false, so check the length first where that
 * matters.
 */
export const getDeletedOfferItemsState = (requestedOfferItems: readonly RequestedOfferItem[]) => ({
  areAllRequestedOfferItemsDeleted: requestedOfferItems.every(isOfferItemDeleted),
  areSomeOfferItemsDeleted: requestedOfferItems.some(isOfferItemDeleted),
});

/**
 * Each badge is a function, so its label is translated when it is asked for and not when the
 * module loads.
 */
const WAITLIST_STATUS_BADGES = {
  DELETED: () => ({ variant: 'dangerLoud', label: p__('waitlist entry is deleted', 'Deleted') }) as const,
  // Chosen through the `notified` flag; a status string 'NOTIFIED' would give the unknown badge.
  NOTIFIED: () =>
    ({
      variant: 'accentLoud',
      label: p__('client on the waitlist was notified', 'Notified'),
      icon: BellFilledIcon,
    }) as const,
  REQUESTED: () =>
    ({
      variant: 'warningLoud',
      label: p__('waitlist entry is waiting (not available to book)', 'Waiting'),
    }) as const,
  BOOKED: () => ({ variant: 'positiveLoud', label: p__('waitlist entry is booked', 'Booked') }) as const,
  EXPIRED: () => ({ variant: 'neutralLoud', label: p__('waitlist entry is expired', 'Expired') }) as const,
  UNKNOWN: () => ({ variant: 'neutralLoud', label: __('Unknown') }) as const,
};

/**
 * Only one badge has an icon; the optional field lets callers read `icon` from any of them.
 */
type StatusBadge = ReturnType<(typeof WAITLIST_STATUS_BADGES)[keyof typeof WAITLIST_STATUS_BADGES]> & {
  icon?: typeof BellFilledIcon;
};

/**
 * The order sets the precedence: deleted beats everything, and booked beats notified. A notified
 * entry that is REQUESTED or EXPIRED shows "Notified", while a notified one that is BOOKED still
 * shows "Booked".
 */
export function getWaitlistEntryStatusBadge(
  notified: boolean,
  status: string,
  deleted: boolean,
): StatusBadge {
  if (deleted) return WAITLIST_STATUS_BADGES.DELETED();
  if (status === 'BOOKED') return WAITLIST_STATUS_BADGES.BOOKED();
  // After this line only two statuses remain, so the lookup below can't miss.
  if (status !== 'REQUESTED' && status !== 'EXPIRED') return WAITLIST_STATUS_BADGES.UNKNOWN();
  return WAITLIST_STATUS_BADGES[notified ? 'NOTIFIED' : status]();
}
