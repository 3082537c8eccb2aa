// What other areas offer on the calendar. They sign it in from their module.ts.
import type { ComponentType } from 'react';
import { CALENDAR_PATHS, pageQuery } from '#src/calendar/paths.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { BOOKABLE_ASSET_TYPE, type BookableAssetType } from '#src/calendar/wire.ts';

/** A time on the calendar. Without a column, nobody in particular is meant. */
export interface CalendarSlot {
  date: string;
  /** What the business's clock shows, in seconds after midnight. */
  seconds: number;
  column?: { type: BookableAssetType; id: string };
}

export interface CalendarOffer<Target> {
  /** Also its test id. */
  id: string;
  /** Lower ones stand first. */
  order: number;
  label: () => string;
  icon: DesignIconComponent;
  filledIcon?: DesignIconComponent;
  /** Asked each time the menu opens: the rights, and whether it leads anywhere. */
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

/** The toolbar's "Add" menu, and the phone's sheet. */
export const addItems = createOffers<CalendarSlot>();
/** After a press on free time. Where quick actions are off, or there is only one, the first runs at once. */
export const slotQuickActions = createOffers<CalendarSlot>();
/** After a press on a box with the other mouse button. */
export const eventQuickActions = createOffers<CalendarEvent>();

/** In the menu of a column's head. `day` is the one shown, in the day view only. */
export const columnActions = createOffers<{
  column: NonNullable<CalendarSlot['column']>;
  day?: string;
  locationId: string;
}>();

/** What stands under the toolbar on a phone, for the signed-in team member at the location shown. */
export const phoneCalendarExtras: ComponentType<{ employeeId: string; locationId: string }>[] = [];

/** A slot as a drawer finds it in its address. The column of an earlier slot gives way. */
export const slotQuery = ({ date, seconds, column }: CalendarSlot) => ({
  appt_startDate: date,
  appt_startTime: seconds,
  appt_employeeId: column?.type === BOOKABLE_ASSET_TYPE.EMPLOYEE ? column.id : undefined,
  appt_resourceId: column?.type === BOOKABLE_ASSET_TYPE.RESOURCE ? column.id : undefined,
});

/** Opens a drawer over the page at hand. A task that the calendar was waiting for ends. */
export function openOfferedDrawer(path: string, queryParams?: Record<string, string | number | undefined>) {
  const { pathname, search } = window.location;
  const page = pathname.startsWith(`${CALENDAR_PATHS.ROOT}/`) ? CALENDAR_PATHS.ROOT : pathname;
  // The client, group or waitlist entry of an earlier booking may still stand in the query. They count only while that
  // drawer is open.
  const query = pathname.includes(path) ? search : `?${pageQuery(search)}`;
  navigateTo(drawerUrl(path, {}, { pathname: page, search: query }), { queryParams });
}
