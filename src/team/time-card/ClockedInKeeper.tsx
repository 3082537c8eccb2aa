import './offerTimeCard.ts';
import { useEffect } from 'react';
import { clockedIn } from '#src/calendar/shared/clockedIn.ts';
import { followTables } from '#src/core/graphql/followTables.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { STAFF_SERVICE_ENDPOINTS } from '#src/team/paths.ts';
import { ClockedInEmployees } from './clockedIn.graphql.ts';

/** Many people clock in at the same time, so their changes cause one request. */
const PAUSE = 80;

function keepClockedIn(locationId: string) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let newest = 0;

  async function read() {
    const turn = ++newest;
    const context = { url: STAFF_SERVICE_ENDPOINTS.timesheets };
    const { data } = await queryAnew(ClockedInEmployees, { locationId }, context);
    if (data && turn === newest) clockedIn.setState(new Set(data.clockedInEmployees), true);
  }
  function readSoon() {
    clearTimeout(timer);
    timer = setTimeout(read, PAUSE);
  }

  void read();
  const stop = followTables(['timesheets'], readSoon);
  return () => {
    newest++;
    clearTimeout(timer);
    stop();
    clockedIn.setState(new Set(), true);
  };
}

/**
 * Tells the calendar who is at work, with one request for everybody. The first page of the day waits for this code, so
 * it avoids the usual loading hooks, which are large.
 */
export default function ClockedInKeeper({ locationId }: { locationId: string }) {
  useEffect(() => keepClockedIn(locationId), [locationId]);
  return null;
}
