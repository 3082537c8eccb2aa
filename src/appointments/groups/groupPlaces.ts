import { useEffect, useEffectEvent } from 'react';
import { businessClock } from '#src/appointments/view-drawer/businessClock.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import type { AppointmentGroup } from './AppointmentGroup.ts';
import { type CalendarPlace, isOverCalendar } from './groupNavigation.ts';

/** The day and location of each of the group's appointments. */
export const placesOfGroup = (group: AppointmentGroup | undefined): CalendarPlace[] =>
  group?.appointments.map(({ startDatetime, locationId }) => ({
    date: businessClock(group).at(startDatetime).toPlainDate().toString(),
    location_id: locationId,
  })) ?? [];

/** Runs once, when the group has loaded: if the calendar shows none of its appointments, it goes to the first. */
export function useTurnCalendarToGroup(group: AppointmentGroup | undefined) {
  const turn = useEffectEvent(() => {
    const query = new URLSearchParams(window.location.search);
    const places = placesOfGroup(group);
    const isShown = places.some((place) => Object.entries(place).every(([key, is]) => query.get(key) === is));
    if (isOverCalendar() && !isShown)
      redirectTo(window.location.pathname, { keepQueryParams: true, queryParams: places[0] });
  });
  const id = group?.id;
  useEffect(() => {
    if (id) turn();
  }, [id]);
}
