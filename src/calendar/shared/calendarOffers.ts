// Actions that other areas add to the calendar, from their module.ts.
import type { ComponentType } from 'react';
import { CALENDAR_PATHS, pageQuery } from '#src/calendar/paths.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { BOOKABLE_ASSET_TYPE, type BookableAssetType } from '#src/calendar/wire.ts';

/** A time on the calendar. Without a column, it isn't for anybody in particular. */
export interface CalendarSlot {
  date: string;
  /** The time on the business's clock, in seconds after midnight. */
  seconds: number;
  column?: { type: BookableAssetType; id: string };
  /** Nobody chose the time. It stands for the first free one of the day. */
  isProposed?: boolean;
}

export interface CalendarOffer<Target> {
  /** Also used as the test id. */
  id: string;
  /** Lower numbers come first. */
  order: number;
  label: () => string;
  icon: DesignIconComponent;
  filledIcon?: DesignIconComponent;
  /** Called each time the menu opens. Checks the person's rights, and whether the action makes sense there. */
  isOffered: (target: Target) => boolean;
  onAction: (target: Target) => void;
}

function createOffers<Target>() {
  const offers: CalendarOffer<Target>[] = [];
  return {
    register: (offer: CalendarOffer<Target>) => void offers.push(offer),
    for: (target: Target) =>
      offers.filter(({ isOffered }) => isOffered(target)).toSorted((a, b) => a.order - b.order),
  };
}

/**
 * For the toolbar's "Add" menu, and the sheet on a phone. Only an action that begins at a time asks for the slot: its
 * day may have to be read first.
 */
export const addItems = createOffers<() => Promise<CalendarSlot>>();
/** Offered when free time is pressed. If quick actions are turned off, or there is only one, the first runs at once. */
export const slotQuickActions = createOffers<CalendarSlot>();
/** Offered when a box is right-clicked. */
export const eventQuickActions = createOffers<CalendarEvent>();

/** Offered in the menu of a column's head. `day` is the day shown, and only set in the day view. */
export const columnActions = createOffers<{
  column: NonNullable<CalendarSlot['column']>;
  day?: string;
  locationId: string;
}>();

/** Shown under the toolbar on a phone, for the signed-in team member at the location shown. */
export const phoneCalendarExtras: ComponentType<{ employeeId: string; locationId: string }>[] = [];

/** A slot as query parameters for a drawer. They also replace everything about an earlier slot. */
export const slotQuery = ({ date, seconds, column, isProposed }: CalendarSlot) => ({
  appt_startDate: date,
  appt_startTime: seconds,
  appt_isProposed: isProposed ? 1 : undefined,
  appt_employeeId: column?.type === BOOKABLE_ASSET_TYPE.EMPLOYEE ? column.id : undefined,
  appt_resourceId: column?.type === BOOKABLE_ASSET_TYPE.RESOURCE ? column.id : undefined,
});

/** Opens a drawer over the current page. If the calendar was waiting for a pick, that ends. */
export function openOfferedDrawer(path: string, queryParams?: Record<string, string | number | undefined>) {
  const { pathname, search } = window.location;
  const page = pathname.startsWith(`${CALENDAR_PATHS.ROOT}/`) ? CALENDAR_PATHS.ROOT : pathname;
  // The query may still contain the client, group or waitlist entry of an earlier booking. They count only while that
  // drawer is open.
  const query = pathname.includes(path) ? search : `?${pageQuery(search)}`;
  navigateTo(drawerUrl(path, {}, { pathname: page, search: query }), { queryParams });
}
