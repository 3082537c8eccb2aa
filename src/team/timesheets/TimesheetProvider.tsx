/*
 * Keeps a timesheet in state and shares it, together with the clock actions, through a context.
 * The state is replaced by a new timesheetData prop, by live updates, by a reload and by the clock
 * actions, which receive setTimesheet and reload for this.
 */
import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useAfterReconnect } from '#src/core/graphql/useAfterReconnect.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { STAFF_SERVICE_ENDPOINTS } from '#src/team/paths.ts';
import { buildTimesheetDrawerPath } from './timesheetPath.ts';
import { fetchCurrentTimesheet } from './currentTimesheet.ts';
import { type Timesheet, toTimesheet } from './Timesheet.ts';
import { timesheetUpdated } from './timesheets.graphql.ts';
import { useClockActions } from './useClockActions.ts';

interface ProviderProps {
  timesheetData: Timesheet | null;
  locationId: string;
}

function useLiveTimesheet({ timesheetData, locationId }: ProviderProps) {
  const [given, setGiven] = useState(timesheetData);
  const [timesheet, setTimesheet] = useState(timesheetData);
  // Setting state while rendering makes React render again before the children do. The comparison
  // is by identity, so an equal but new object from the parent also replaces whatever live updates
  // have brought.
  if (given !== timesheetData) {
    setGiven(timesheetData);
    setTimesheet(timesheetData);
  }
  const { timesheetId, providerId } = timesheet ?? {};

  const reload = useStableCallback(async () => {
    if (!timesheet) return null;
    // A null answer is stored as well, and later reloads then return null without a request. If
    // the request fails, the state stays as it was.
    const now = await fetchCurrentTimesheet(timesheet);
    setTimesheet(now);
    return now;
  });
  const catchUp = useStableCallback(() => void reload().catch(() => {}));
  useAfterReconnect(catchUp);

  useEffect(() => {
    if (!timesheetId) return;
    const context = { url: STAFF_SERVICE_ENDPOINTS.timesheets };
    const news = mainGraphqlClient
      .subscription(timesheetUpdated, { input: { locationId } }, context)
      .subscribe(({ data }) => {
        const changed = data?.timesheetUpdated.timesheet;
        // The subscription is for the whole location, so updates to other timesheets are skipped
        // by their id.
        if (changed?.timesheetId === timesheetId) setTimesheet(toTimesheet(changed));
      });
    // The effect depends on the id and not on the timesheet object, so a changed status or break
    // doesn't restart the subscription.
    return () => news.unsubscribe();
  }, [locationId, timesheetId]);

  return {
    timesheet,
    /** A function, because the drawer opens over whatever page is open by then. */
    linkTo: () => timesheet && buildTimesheetDrawerPath({ ...timesheet, locationId }),
    ...useClockActions({ providerId, change: setTimesheet, reload }),
  };
}

const TimesheetContext = createContext<ReturnType<typeof useLiveTimesheet> | null>(null);

/** Keeps one person's timesheet up to date for the time cards below it, and lets them act on it. */
export function TimesheetProvider({ children, ...props }: ProviderProps & { children: ReactNode }) {
  return <TimesheetContext value={useLiveTimesheet(props)}>{children}</TimesheetContext>;
}

export function useTimesheet() {
  const context = use(TimesheetContext);
  if (!context) throw new Error('useTimesheet must be used within a TimesheetProvider');
  return context;
}
