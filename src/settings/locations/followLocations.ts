import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { liveCalendarSocket } from '#src/core/graphql/liveCalendarSocket.ts';
import { SOCKET_EVENT } from '#src/core/wire.ts';

// A location that a colleague adds or closes: every menu and filter of this window shows it.
liveCalendarSocket.onMessage(({ event, payload }) => {
  if (event === SOCKET_EVENT.CHANGED && payload.table === 'locations') readLocationList().catch(() => {});
});
