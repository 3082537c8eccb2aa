import { createNanoEvents } from 'nanoevents';
import type { Channel, Socket } from 'phoenix';
import { createStore } from 'zustand/vanilla';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { isHolding, onHoldChange } from '#src/core/rest/heldRequests.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { settings } from '#src/core/startup/settings.ts';
import { SOCKET_CONTROL_TOPIC } from '#src/core/wire.ts';

/** An open connection whose control channel is joined. */
export interface LiveLine {
  socket: Pick<Socket, 'channel'>;
  control: Pick<Channel, 'push' | 'state'>;
}

export interface SocketMessage {
  topic: string;
  event: string;
  payload: { status?: string } & Record<string, unknown>;
}

const events = createNanoEvents<{
  message: (message: SocketMessage) => void;
  reconnect: () => void;
  refused: () => void;
}>();

// By default the library uses the tab's storage, which throws where storage is forbidden.
const sessionStorage = {
  getItem: safeSessionStorage.get,
  setItem: safeSessionStorage.set,
} as unknown as Storage;

export const liveLineStore = createStore<{ line?: LiveLine }>(() => ({}));

function hangUp(socket: Socket | undefined) {
  // A connection takes a while to close; by then the next one may be open.
  if (socket && liveLineStore.getState().line?.socket === socket) liveLineStore.setState({ line: undefined });
}

function open(socket: Socket, isReturning: boolean, startedAt: number) {
  // The page has already begun to read. The server knows whether anything changed between then and now.
  const control = socket.channel(SOCKET_CONTROL_TOPIC, () => ({
    // Read only when the message is sent, which is once the connection is open.
    get unheard() {
      return performance.now() - startedAt;
    },
  }));
  socket.onMessage((message) => events.emit('message', message as SocketMessage));
  control.onError(() => hangUp(socket));
  socket.connect();
  // The channel rejoins automatically after an interruption, and then this runs again.
  control
    .join()
    .receive('ok', ({ isUpToDate }: { isUpToDate?: boolean }) => {
      liveLineStore.setState({ line: { socket, control } });
      if (isReturning || !isUpToDate) events.emit('reconnect');
      isReturning = true;
    })
    .receive('error', () => events.emit('refused'));
}

function dial(address: string, isReturning: boolean, startedAt = performance.now()): () => void {
  const __pid = getCurrentWorkspaceId();
  let socket: Socket | undefined;
  let isEnded = false;
  const start = () =>
    void importWithRetry(() => import('phoenix')).then(
      (phoenix) => {
        if (isEnded) return;
        socket = new phoenix.Socket(address, { sessionStorage, params: { __pid } });
        open(socket, isReturning, startedAt);
      },
      (error) => {
        reportError(error);
        if (!isEnded) window.addEventListener('online', start, { once: true });
      },
    );
  // Without a network, the code can't be fetched; `connect` dials again once there is one.
  if (!isOffline()) start();
  return () => {
    isEnded = true;
    hangUp(socket);
    socket?.disconnect();
  };
}

/** The connection on which the server reports changes: one for the whole page, opened after sign-in. */
export const liveCalendarSocket = {
  /** `readingSince`: when the page began to read data that may have changed since. Returns the disconnect function. */
  connect(readingSince?: number): () => void {
    const address = settings.SOCKET_URL;
    if (!address) return () => {};
    let end = isHolding() ? undefined : dial(address, false, readingSince);
    // While the page is locked it receives nothing, and catches up afterwards as after any interruption.
    const forget = onHoldChange((isHeld) => {
      end?.();
      end = isHeld ? undefined : dial(address, true);
    });
    // Otherwise the library would retry only seconds after the network is back.
    const dialAnew = () => {
      if (!end) return;
      end();
      end = dial(address, true);
    };
    window.addEventListener('online', dialAnew);
    return () => {
      window.removeEventListener('online', dialAnew);
      forget();
      end?.();
    };
  },

  /** Receives every message, heartbeats included. */
  onMessage: (listener: (message: SocketMessage) => void) => events.on('message', listener),

  /** Runs `start` once the connection is open, and again after each interruption. `start` returns its clean-up. */
  whileOpen(start: (line: LiveLine) => () => void): () => void {
    let stop: (() => void) | undefined;
    const follow = ({ line }: { line?: LiveLine }) => {
      stop?.();
      stop = line && start(line);
    };
    follow(liveLineStore.getState());
    const forget = liveLineStore.subscribe(follow);
    return () => {
      forget();
      stop?.();
    };
  },
};

/**
 * Calls back when something may have been missed, once the subscriptions have been asked for: after each interruption,
 * and when something changed before the connection first opened.
 */
export const watchChannelSocketReconnect = (callback: () => void): (() => void) =>
  events.on('reconnect', callback);

/** Calls back when the server refuses the connection: the person may no longer be signed in, or no longer work here. */
export const watchRefusedLine = (callback: () => void): (() => void) => events.on('refused', callback);
