import { CALENDAR_PATHS, pageQuery } from '#src/calendar/paths.ts';
import { CALENDAR_ACTION } from '#src/calendar/wire.ts';
import { DRAWER_SEGMENT, drawerUrl } from '#src/core/routing/drawerPath.ts';

type Place = Pick<Location, 'pathname' | 'search'>;

const PATTERNS = {
  NEW: CALENDAR_PATHS.NEW_APPOINTMENT_DRAWER,
  VIEW: '/appointments/:bookingId/:appointmentId?',
  EDIT: '/appointments/:bookingId/edit',
  RESCHEDULE: '/reschedule/:bookingId',
  RESCHEDULE_APPOINTMENT: '/reschedule-appointment/:appointmentId',
  GROUP: '/group-appointments/:groupId',
  NEW_GROUP: '/group-appointments/new/:locationId/:appointmentId',
} as const;

/** The views inside the drawers for booking and editing, as they follow the drawer's address. */
export const EDIT_DRAWER_VIEWS = {
  ITEM: 'edit-item',
  SERVICE_PICKER: 'select-offer-catalog-item',
  REPEAT: 'repeat-settings',
  POLICY: 'edit-policy',
} as const;

/** Used in the service picker's address for a service or item that doesn't exist yet. */
export const PICKER_PLACEHOLDER = 'new';

/** Used in an address for a group that its first appointment will create. */
export const NEW_GROUP_ID = 'new';

/** A stored booking has the same key at every opening, so that an address can name it. */
export const keyOfBooking = (bookingId: string) => `booking-${bookingId}`;

const editViewUrl = (place: Place, bookingId: string, ...words: string[]) =>
  drawerUrl([PATTERNS.EDIT, ...words].join('/'), { bookingId }, place);

/** The appointment drawers: their patterns, and functions that build their addresses over a page, keeping its query. */
export const APPOINTMENT_DRAWER_PATHS = {
  ...PATTERNS,
  REFUND_UPFRONT_PAYMENTS_MODAL: 'refund-upfront-payments',

  newUrl: (place: Place) => drawerUrl(PATTERNS.NEW, {}, place),
  viewUrl: (place: Place, bookingId: string, appointmentId?: string) =>
    drawerUrl(PATTERNS.VIEW, { bookingId, appointmentId }, place),
  /** For opening in another window. The calendar renders hundreds of these links, so they are as short as possible. */
  viewLink: (bookingId: string) =>
    `${CALENDAR_PATHS.ROOT}${DRAWER_SEGMENT}/appointments/${encodeURIComponent(bookingId)}`,
  editUrl: (place: Place, bookingId: string) => drawerUrl(PATTERNS.EDIT, { bookingId }, place),
  editItemUrl: (place: Place, bookingId: string) =>
    editViewUrl(place, bookingId, EDIT_DRAWER_VIEWS.ITEM, encodeURIComponent(keyOfBooking(bookingId))),
  addServiceUrl: (place: Place, bookingId: string) =>
    editViewUrl(place, bookingId, EDIT_DRAWER_VIEWS.SERVICE_PICKER, PICKER_PLACEHOLDER, PICKER_PLACEHOLDER),
  repeatUrl: (place: Place, bookingId: string) => editViewUrl(place, bookingId, EDIT_DRAWER_VIEWS.REPEAT),
  policyUrl: (place: Place, bookingId: string) => editViewUrl(place, bookingId, EDIT_DRAWER_VIEWS.POLICY),
  rescheduleUrl: (place: Place, bookingId: string) => drawerUrl(PATTERNS.RESCHEDULE, { bookingId }, place),
  rescheduleAppointmentUrl: (place: Place, appointmentId: string) =>
    drawerUrl(PATTERNS.RESCHEDULE_APPOINTMENT, { appointmentId }, place),
  groupUrl: (place: Place, groupId: string) => drawerUrl(PATTERNS.GROUP, { groupId }, place),
  newGroupUrl: (place: Place, locationId: string, appointmentId: string) =>
    drawerUrl(PATTERNS.NEW_GROUP, { locationId, appointmentId }, place),
  /** Opens no drawer: the calendar waits for the new time to be picked. */
  rebookUrl: ({ search }: Pick<Place, 'search'>, bookingId: string) =>
    `${CALENDAR_PATHS.ROOT}/${CALENDAR_ACTION.REBOOK}/${encodeURIComponent(bookingId)}${search}`,
} as const;

const WAITLIST_DRAWER = '/waitlist';
const WAITLIST_ENTRY_DRAWER = `${WAITLIST_DRAWER}/entry/:waitlistEntryId`;
const WAITLIST = CALENDAR_PATHS.ROOT + DRAWER_SEGMENT + WAITLIST_DRAWER;

export const WAITLIST_PATHS = {
  DRAWER: WAITLIST_DRAWER,
  ENTRY_DRAWER: WAITLIST_ENTRY_DRAWER,
  LIST: WAITLIST,
  NEW_ENTRY: `${WAITLIST}/new-waitlist`,
} as const;

export const waitlistDrawerUrl = ({ search }: Pick<Place, 'search'>) => WAITLIST + search;

export const waitlistEntryDrawerUrl = (location: Place, waitlistEntryId: string) =>
  drawerUrl(WAITLIST_ENTRY_DRAWER, { waitlistEntryId }, location);

/** Keeps the page's query, without the parameters of other drawers. */
export function newWaitlistEntryUrl({ search }: Pick<Place, 'search'>) {
  const query = pageQuery(search).toString();
  return `${WAITLIST_PATHS.NEW_ENTRY}/${query && `?${query}`}`;
}
