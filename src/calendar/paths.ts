import { DRAWER_SEGMENT, drawerUrl } from '#src/core/routing/drawerPath.ts';

export const CALENDAR_PATHS = {
  ROOT: '/calendar',
  PICK_FROM_CALENDAR: '/calendar/pick-from-calendar',
  NEW_APPOINTMENT_DRAWER: '/new-appointment',
  VISIBILITY_FILTERS_DRAWER: '/visibility-filters',
  ADD_MENU_MODAL: 'calendar-add-menu',
} as const;

/** What a drawer of the calendar keeps in the query begins with this. */
export const DRAWER_STATE_PREFIX = 'appt_';

/** The page's own query, without what the drawers keep there. */
export const pageQuery = (search: string) =>
  new URLSearchParams(
    [...new URLSearchParams(search)].filter(([key]) => !key.startsWith(DRAWER_STATE_PREFIX)),
  );

const WAITLIST_DRAWER = '/waitlist';
const WAITLIST_ENTRY_DRAWER = `${WAITLIST_DRAWER}/entry/:waitlistEntryId`;
const WAITLIST = CALENDAR_PATHS.ROOT + DRAWER_SEGMENT + WAITLIST_DRAWER;

export const WAITLIST_PATHS = {
  DRAWER: WAITLIST_DRAWER,
  ENTRY_DRAWER: WAITLIST_ENTRY_DRAWER,
  LIST: WAITLIST,
  NEW_ENTRY: `${WAITLIST}/new-waitlist`,
} as const;

export const waitlistDrawerUrl = ({ search }: Pick<Location, 'search'>) => WAITLIST + search;

export const waitlistEntryDrawerUrl = (
  location: Pick<Location, 'pathname' | 'search'>,
  waitlistEntryId: string,
) => drawerUrl(WAITLIST_ENTRY_DRAWER, { waitlistEntryId }, location);

/** The page's query comes along; what another drawer kept there does not. */
export function newWaitlistEntryUrl({ search }: Pick<Location, 'search'>) {
  const query = pageQuery(search).toString();
  return `${WAITLIST_PATHS.NEW_ENTRY}/${query && `?${query}`}`;
}
