/*
 * Loads what the time-off form needs and opens it for a new or an existing entry. The outer
 * component reads the address and gives the inner one a key, so that a change to the id or to one
 * of three query parameters mounts it afresh and loads again. The inner one waits for the type
 * names and, if there is one, the entry, then fills the form from that entry or from a blank one.
 */
import { askServer, WORKING_HOURS_SERVICE } from '#src/calendar/data/calendarGraphqlClient.ts';
import { workingDaysStore } from '#src/calendar/data/workingDaysStore.ts';
import { NEW_RECORD } from '#src/calendar/paths.ts';
import { useDayOrToday } from '#src/calendar/shifts/dayAndTimeFields.tsx';
import { useRosterRights } from '#src/calendar/shifts/useRosterRights.ts';
import { timeOff, timeOffTypes } from '#src/calendar/shifts/workingHours.graphql.ts';
import { getCalendarTimeZone } from '#src/calendar/state/calendarSettingsStore.ts';
import { calendarStore } from '#src/calendar/state/calendarStore.ts';
import { nextSlotStartSeconds } from '#src/calendar/state/readCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { momentIn } from '#src/core/entities/momentIn.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { TimeOffForm } from './TimeOffForm.tsx';
import { timesLeft, toTimeOffValues, WHOLE_DAY } from './timeOffValues.ts';

async function readTimeOff(id: string) {
  const { timeOff: known } = await askServer(timeOff, { id }, WORKING_HOURS_SERVICE);
  // An answer without an entry becomes an error, so neither the first load nor the form's later
  // read passes on an empty value.
  if (!known) throw GONE;
  return known;
}

async function load(id: string) {
  // Both requests run side by side. For a new record the second value is undefined at once, which
  // later selects the blank form.
  const [types, known] = await Promise.all([
    askServer(timeOffTypes, {}, WORKING_HOURS_SERVICE),
    id === NEW_RECORD ? undefined : readTimeOff(id),
  ]);
  return { typeNames: types.timeOffTypes.map(({ name }) => name), known };
}

/** As far as the calendar knows the person’s hours. */
function timesLeftOn(date: string, employeeId: string) {
  const { calendarLocationId: locationId = '' } = calendarStore.getState();
  const bookableAsset = { type: BOOKABLE_ASSET_TYPE.EMPLOYEE, id: employeeId };
  const isToday = date === momentIn(getCalendarTimeZone()).toPlainDate().toString();
  // Today's hours count from the next five-minute slot: at 10:02 that is 10:05, or 36300 seconds.
  // Other days count from midnight, and unknown hours give an empty list.
  return timesLeft(
    workingDaysStore.get({ locationId, date, bookableAsset })?.shifts ?? [],
    isToday ? nextSlotStartSeconds(300) : 0,
  );
}

export default function TimeOffDrawer({ id }: { id: string }) {
  const query = new URLSearchParams(useRouterLocation().search);
  const opened = ['appt_employeeId', 'appt_startDate', 'appt_timeOffStep'].map((key) => query.get(key));
  // Missing parameters join as empty text, so id 12 without any of them gives the key `12,,,`.
  return <Loaded key={[id, ...opened].join()} id={id} query={query} />;
}

function Loaded({ id, query }: { id: string; query: URLSearchParams }) {
  // The id can't change during the life of this component, since it is part of the key.
  const { data, error, retry } = useLoadOnMount(() => load(id));
  const date = useDayOrToday(query.get('appt_startDate'));
  const { ownId = '' } = useRosterRights();
  if (!data)
    return (
      <DrawerWaiting
        error={error}
        onRetry={retry}
        headers={{ gone: __('This time off couldn’t be found') }}
      />
    );

  const { typeNames, known } = data;
  const employeeId = query.get('appt_employeeId') ?? ownId;
  const blank = {
    ...WHOLE_DAY,
    employeeId,
    title: typeNames[0] ?? '',
    startDate: date,
    endDate: date,
    note: '',
  };
  // The id comes from the loaded entry and not from the address, so for a new record the form gets
  // undefined rather than NEW_RECORD. `stored` is left out then too.
  return (
    <TimeOffForm
      id={known?.id}
      typeNames={typeNames}
      initialValues={toTimeOffValues(known ?? blank, timesLeftOn(date, employeeId))}
      stored={known && { read: async () => toTimeOffValues(await readTimeOff(id)), tables: ['timesOff'] }}
      asksToDelete={query.get('appt_timeOffStep') === 'delete'}
    />
  );
}
