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
  // Who can be booked for what has changed with them.
  menuChanges.announce();
  // Their old records stay until somebody asks anew.
  readEmployeesWithDeletedList({ employeeIds }).catch(() => {});
}

/** Whoever changes the team, in this window or another: lists, pickers and the calendar's columns follow. */
liveCalendarSocket.onMessage(({ event, payload: { table, ids } }) => {
  if (event !== SOCKET_EVENT.CHANGED || table !== 'employees') return;
  for (const id of ids as string[]) changed.add(id);
  clearTimeout(timer);
  timer = setTimeout(readChanged, PAUSE);
});
