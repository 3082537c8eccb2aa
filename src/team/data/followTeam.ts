import { menuChanges } from '#src/catalog/shared/menuChanges.ts';
import { readEmployeesWithDeletedList } from '#src/core/entities/employeesApi.ts';
import { liveCalendarSocket } from '#src/core/graphql/liveCalendarSocket.ts';
import { SOCKET_EVENT } from '#src/core/wire.ts';

const PAUSE = 80;

const changed = new Set<string>();
let timer: ReturnType<typeof setTimeout> | undefined;

function readChanged() {
  const employeeIds = [...changed];
  changed.clear();
  // The change may also affect who can be booked.
  menuChanges.announce();
  // If this fails, the old records stay until they are next loaded.
  readEmployeesWithDeletedList({ employeeIds }).catch(() => {});
}

/** Follows changes to the team in any window, so that lists, pickers and the calendar's columns stay up to date. */
liveCalendarSocket.onMessage(({ event, payload: { table, ids } }) => {
  if (event !== SOCKET_EVENT.CHANGED || table !== 'employees') return;
  for (const id of ids as string[]) changed.add(id);
  clearTimeout(timer);
  timer = setTimeout(readChanged, PAUSE);
});
