/*
 * Finds a time for the whole appointment. The items, adjusted to the team member in the filter, go
 * into a query for a range of days; the reply, less the times already past today, feeds the
 * carousel, the list of times and the pointer to the next free day. Choosing a day or a team
 * member in the filter changes local state alone. Taking a time writes to the drawer and then
 * calls `onDone`.
 */
import { useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { useAvailableSlots, type SlotDay } from '#src/appointments/availability/availableSlots.ts';
import { BookingHintWarning } from '#src/appointments/availability/BookingHints.tsx';
import { spanOfItems } from '#src/appointments/booking-items/itemChanges.ts';
import {
  useCanAssignedEmployeesProvideServices,
  useCanEmployeeProvideServices,
} from '#src/appointments/booking-items/itemEmployees.ts';
import { changesForEmployee } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { __ } from '#src/appointments/texts.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { DateCarousel } from './DateCarousel.tsx';
import { DayTimes, DayTimesSkeleton } from './DayTimes.tsx';
import { SlotEmployeeFilter } from './SlotEmployeeFilter.tsx';
import { TeamMembersModal } from './TeamMembersModal.tsx';
import { formatDay, useClock } from './useClock.ts';
import { useHandleAvailableSlotSelected } from './useHandleAvailableSlotSelected.ts';

/**
 * Nine weeks, all asked for in one query.
 */
const CAROUSEL_DAYS = 63;
const DAYS_BEFORE = 14;

/**
 * When neither the filter nor the hint renders anything, the block drops out of the layout.
 */
const filter = css({ display: 'grid', gap: '100', '&:empty': { display: 'none' } });

/** Some weeks around a day. They begin before today only if that day is in the past. */
function datesAround(day: string, today: string): string[] {
  const earlier = Temporal.PlainDate.from(day).subtract({ days: DAYS_BEFORE }).toString();
  // ISO days sort as text. With today the 10th, the 20th gives the 6th as `earlier`, so the row
  // starts today; the 30th gives a start on the 16th. A day in the past is itself the start.
  const first = Temporal.PlainDate.from(day < today ? day : earlier > today ? earlier : today);
  return Array.from({ length: CAROUSEL_DAYS }, (_, days) => first.add({ days }).toString());
}

/** The days on which everything fits, and the times of one of them. */
export function FindTime({ onDone }: { onDone: () => void }) {
  const { appointmentDetails, locationId, appointmentId, slot } = useAppointmentDrawer();
  const { bookingItems: items, startDate, entryPoint } = appointmentDetails;
  const { today, secondsNow } = useClock();
  // Renders again every minute, so that times that have passed disappear.
  const [, setMinute] = useState(0);
  useInterval(() => setMinute((minute) => minute + 1), 60_000);
  const team = useSelector(employeeSelectors.getEmployeeDict);
  const span = spanOfItems(items);
  // Items without a team member share the value null and so count as one person. With no items the
  // set is empty and this is false.
  const isOnePerson = new Set(items.map(({ employeeId }) => employeeId ?? null)).size === 1;
  const wasNobodyNamed = entryPoint === 'new' && !span && !slot.employeeId;

  const [day, setDay] = useState(startDate);
  const [dates, setDates] = useState(() => datesAround(startDate, today));
  // Has three cases: undefined follows the first item's team member, an empty id asks for anybody,
  // and another id asks for that person.
  const [employeeId, setEmployeeId] = useState(wasNobodyNamed ? '' : undefined);
  const [isChoosingTeam, setIsChoosingTeam] = useState(false);

  const filterId = employeeId ?? items[0]?.employeeId ?? '';
  // Copies for the query, with the filter's team member put in when the items have a single one.
  // Items spread over several people keep theirs.
  const asked = items.map((item) =>
    isOnePerson && item.employeeId !== filterId
      ? { ...item, ...changesForEmployee(item, team[filterId] ?? null, locationId) }
      : item,
  );
  // Takes the row's first and last day and not the selected one, so choosing another day in the
  // row doesn't change the query.
  const { days, error, retry } = useAvailableSlots({
    bookingItems: asked,
    locationId,
    appointmentId,
    startDate: dates[0]!,
    endDate: dates.at(-1)!,
    stripResourceId: true,
  });
  const upcoming = useMemo(
    () =>
      days?.map((found): SlotDay => {
        // `secondsNow` is cut to the minute: at 10:30:45 it is 37,800, so a slot at 10:30 stays.
        const isToCome = ({ startTime }: { startTime: string }) => hmsToSeconds(startTime) >= secondsNow;
        return found.date === today
          ? { ...found, possibleOffers: found.possibleOffers.filter(isToCome) }
          : found;
      }),
    [days, today, secondsNow],
  );
  // Undefined until the days have loaded, whereas an empty list means that nothing is free; the
  // carousel treats the two differently.
  const freeDates = upcoming?.filter(({ possibleOffers }) => possibleOffers.length).map(({ date }) => date);
  const shown = upcoming?.find(({ date }) => date === day);
  // Looks within the loaded range only. The first later day is the nearest one as long as the days
  // come in date order.
  const nextFree = freeDates?.find((date) => date > day);

  const takeSlot = useHandleAvailableSlotSelected();
  const provides = useCanEmployeeProvideServices();
  const { canAssignedEmployeesProvideServices } = useCanAssignedEmployeesProvideServices();
  // For one person the filter's choice is checked, as the items may not have it yet, and anybody
  // passes. For several, the people assigned to the items are checked.
  const isProvided = isOnePerson ? !filterId || provides(filterId) : canAssignedEmployeesProvideServices;

  function showDay(next: string) {
    setDay(next);
    // A day from the calendar may lie outside the row. A new range is then built around it, which
    // changes the query; days in the row keep the range.
    if (!dates.includes(next)) setDates(datesAround(next, today));
  }

  return (
    <Drawer.Body isPadded css={{ paddingBlockStart: '100', tablet: { paddingBlockStart: '100' } }}>
      <div className={filter}>
        <SlotEmployeeFilter
          slotFilterEmployeeId={filterId}
          onSlotFilterEmployeeChange={setEmployeeId}
          handleMultipleEmployeesClick={() => {
            // Drops the filter's choice, so that the items' own team members count again.
            setEmployeeId(undefined);
            setIsChoosingTeam(true);
          }}
        />
        <BookingHintWarning>
          {!isProvided && __('The team member you chose doesn’t provide every service')}
        </BookingHintWarning>
      </div>
      <DateCarousel
        dates={dates}
        selectedDate={day}
        freeDates={freeDates && new Set(freeDates)}
        isPending={!days && !error}
        onSelect={showDay}
      />
      {!days && !error && <DayTimesSkeleton />}
      {error !== undefined && (
        <LoadFailure
          isWhole
          headers={{ failed: __('The available times couldn’t be loaded') }}
          description={__('Everything you chose is still here.')}
          onRetry={retry}
        />
      )}
      {days && !shown?.possibleOffers.length && (
        <EmptyState
          about="calendar"
          isWhole
          header={shown?.closed ? __('Closed on this day') : __('Not available on this day')}
          description={nextFree && __('The next available day is %{day}.', { day: formatDay(nextFree) })}
          action={nextFree && { text: __('Go to next available day'), onAction: () => showDay(nextFree) }}
        />
      )}
      {shown && (
        <DayTimes
          slots={shown.possibleOffers}
          currentStart={day === startDate ? span?.start : undefined}
          onSelect={(chosen) => {
            // The slot must go with `asked`, the items it was offered for: offers are matched by
            // position, and the filter's team member is set there and not in the drawer.
            takeSlot(day, chosen, asked);
            onDone();
          }}
        />
      )}
      {isChoosingTeam && <TeamMembersModal onClose={() => setIsChoosingTeam(false)} />}
    </Drawer.Body>
  );
}
