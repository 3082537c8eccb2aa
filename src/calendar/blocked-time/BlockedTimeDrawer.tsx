/*
 * Opens the form for a blocked time of a team member or of a resource, which the path tells apart.
 * Once the types are loaded, the id decides: a new one gets its starting values from the address,
 * a known one is read from the server first. Both parts are keyed, so that another slot, id or day
 * starts a fresh form instead of changing the values of the one that is open.
 */
import { use, useState } from 'react';
import { useSelector } from 'react-redux';
import { isBlockedTimePath, NEW_RECORD } from '#src/calendar/paths.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import { BlockedTimeDrawerContext } from '#src/calendar/shared/BlockedTimeDrawerContext.tsx';
import { useDayOrToday } from '#src/calendar/shifts/dayAndTimeFields.tsx';
import { useAccessibleLocations } from '#src/calendar/state/calendarLocationsStore.ts';
import { __ } from '#src/calendar/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { BlockedTimeForm } from './BlockedTimeForm.tsx';
import { readBlockedTime } from './blockedTimes.ts';
import { type BlockedTimeType, useBlockedTimeTypes } from './blockedTimeTypes.ts';
import { newBlockedTimeValues, toBlockedTimeValues } from './blockedTimeValues.ts';
import { useSyncSelectedBlockedTime } from './drawerState.ts';

interface Kind {
  isResource: boolean;
  types: readonly BlockedTimeType[];
}

export default function BlockedTimeDrawer({ id, date }: { id: string; date?: string }) {
  const { pathname, search } = useRouterLocation();
  const { blockedTimeTypes: types, fetching, error, retry } = useBlockedTimeTypes();
  const day = useDayOrToday(date ?? new URLSearchParams(search).get('date'));
  // Pressing another slot while the drawer is open starts the form over there, unless it has unsaved changes.
  const { isDirty } = use(BlockedTimeDrawerContext);
  const [slot, setSlot] = useState(search);
  // Setting state while rendering makes React render again right away with the new slot. With
  // unsaved changes the old slot stays, and the form moves to the address's slot once they are
  // gone.
  if (!isDirty && slot !== search) setSlot(search);

  if (fetching || error) return <DrawerWaiting error={error} onRetry={retry} />;
  const kind = { isResource: isBlockedTimePath(pathname), types };
  return id === NEW_RECORD ? (
    <NewBlockedTime key={`${kind.isResource}${slot}`} {...kind} query={new URLSearchParams(slot)} />
  ) : (
    <KnownBlockedTime key={`${id} ${day}`} {...kind} id={id} date={day} />
  );
}

function NewBlockedTime({ query, ...kind }: Kind & { query: URLSearchParams }) {
  const date = useDayOrToday(query.get('appt_startDate'));
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  const locations = useAccessibleLocations();
  const wanted = query.get('appt_locationId') ?? query.get('location_id');
  // A location from the address counts only if it is among the accessible ones. Otherwise the
  // first of these is taken, or an empty id if there are none.
  const locationId = (locations.find(({ id }) => id === wanted) ?? locations[0])?.id ?? '';
  // A missing time becomes NaN, which fails both comparisons below, just as -1 or DAY_SECONDS
  // fails one of them. The form then starts at DAY_SECONDS / 2, the middle of the day.
  const seconds = Math.floor(Number(query.get('appt_startTime') ?? Number.NaN));
  // A resource comes from the address or stays empty. For team members, the current employee is
  // filled in if the address names nobody and they belong to this location.
  const member = kind.isResource
    ? query.get('appt_resourceId')
    : (query.get('appt_employeeId') ?? (me?.locations.includes(locationId) ? me.id : null));
  const initialValues = {
    ...newBlockedTimeValues(date, seconds >= 0 && seconds < DAY_SECONDS ? seconds : DAY_SECONDS / 2),
    [kind.isResource ? 'resourceIds' : 'employeeIds']: member ? [member] : [],
  };
  return <BlockedTimeForm {...kind} locationId={locationId} initialValues={initialValues} />;
}

function KnownBlockedTime({ id, date, ...kind }: Kind & { id: string; date: string }) {
  // Loading on mount is enough, because the key above mounts this part anew for another id or day.
  const { data, error, retry } = useLoadOnMount(() => readBlockedTime(kind.isResource, id, date));
  // Being a hook, it has to run before the early return, so it is also called while there is no
  // data yet.
  useSyncSelectedBlockedTime(data, date);
  if (!data)
    return (
      <DrawerWaiting
        error={error}
        onRetry={retry}
        headers={{ gone: __('This blocked time couldn’t be found') }}
      />
    );
  return (
    <BlockedTimeForm
      {...kind}
      blockedTime={data}
      locationId={data.locationId}
      initialValues={toBlockedTimeValues(data, date)}
    />
  );
}
