import { isHolding, onHoldChange } from '#src/core/rest/heldRequests.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import type { TeamChatEvent } from './TeamChatClient.ts';

interface Handlers {
  readToken: () => Promise<string>;
  /** The service no longer accepts the token. */
  onRefused: () => void;
  onOpen: (greeting: TeamChatEvent) => void;
  onEvent: (event: TeamChatEvent) => void;
  /** The connection was lost or couldn't be opened. It is tried again automatically. */
  onLost: () => void;
}

const HEARTBEAT_MS = 15_000;
const PAUSE_MS = { first: 500, longest: 15_000 };
/** The service closes the connection with this code if it doesn't know the person. */
const REFUSED = 4401;

/** A browser logs an error when a connection is closed before it is open. */
function hangUp(line: WebSocket | undefined) {
  if (line?.readyState === WebSocket.CONNECTING) line.onopen = () => line.close();
  else line?.close();
}

/** The live connection to the chat's service. Its first message carries the token, so that no address holds it. */
export function openTeamChatLine(address: string, handlers: Handlers) {
  let line: WebSocket | undefined;
  let attempt = Promise.withResolvers<void>();
  let retry: ReturnType<typeof setTimeout> | undefined;
  let pause = PAUSE_MS.first;
  let isAnswering = true;
  let isEnded = false;

  function letGo() {
    const before = line;
    line = undefined;
    hangUp(before);
    clearTimeout(retry);
  }

  function lose() {
    letGo();
    if (isEnded) return;
    handlers.onLost();
    attempt.resolve();
    // The browser tells us when there is a connection to try.
    if (isOffline()) return;
    retry = setTimeout(() => void dial(), pause);
    pause = Math.min(pause * 2, PAUSE_MS.longest);
  }

  function listen(socket: WebSocket, token: string) {
    let isOpen = false;
    socket.onopen = () => socket.send(JSON.stringify({ token }));
    socket.onmessage = ({ data }) => {
      if (socket !== line) return;
      isAnswering = true;
      if (data === 'pong') return;
      const event = JSON.parse(String(data)) as TeamChatEvent;
      if (isOpen) return handlers.onEvent(event);
      isOpen = true;
      pause = PAUSE_MS.first;
      handlers.onOpen(event);
      attempt.resolve();
    };
    socket.onclose = ({ code }) => {
      if (socket !== line) return;
      if (code === REFUSED) handlers.onRefused();
      lose();
    };
  }

  /** Settles once the attempt has succeeded or failed. */
  async function dial(): Promise<void> {
    letGo();
    attempt.resolve();
    attempt = Promise.withResolvers();
    const { promise } = attempt;
    try {
      const token = await handlers.readToken();
      if (isEnded || isHolding() || promise !== attempt.promise) return;
      line = new WebSocket(address);
      isAnswering = true;
      listen(line, token);
    } catch {
      // Without a token there is no connection; the code that fetches it has reported why.
      if (promise === attempt.promise) lose();
    }
    return promise;
  }

  // A line that died without a word is found by its silence.
  const heartbeat = setInterval(() => {
    if (!line) return;
    if (!isAnswering) return lose();
    isAnswering = false;
    if (line.readyState === WebSocket.OPEN) line.send('ping');
  }, HEARTBEAT_MS);
  const dialAnew = () => void dial();
  window.addEventListener('online', dialAnew);
  window.addEventListener('offline', lose);
  // While the screen is locked, nobody reads. The chat stays as it was left, and catches up afterwards.
  const forget = onHoldChange((isHeld) => (isHeld ? letGo() : dialAnew()));
  void dial();

  return {
    dial,
    end() {
      isEnded = true;
      clearInterval(heartbeat);
      forget();
      window.removeEventListener('online', dialAnew);
      window.removeEventListener('offline', lose);
      lose();
    },
  };
}
