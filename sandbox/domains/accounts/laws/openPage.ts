import { WebSocket } from 'ws';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { SOCKET_CONTROL_TOPIC, SOCKET_EVENT } from '#src/core/wire.ts';
import type { Person } from './Attempt.ts';

interface Reply {
  subscriptionId?: string;
}

/** Somebody's open page: all that it is told from now on. */
export async function openPage({ world }: Salon, who: Person, subscriptions: readonly object[]) {
  const line = new WebSocket(`ws://${world.host}/socket/websocket?__pid=${who.pid}`, {
    headers: { Cookie: who.cookie },
  });
  const waiting = new Map<string, (reply?: Reply) => void>();
  const heard: string[] = [];
  line.on('message', (data) => {
    const [, key, , event, payload] = JSON.parse(String(data));
    if (event === 'phx_reply') waiting.get(key)?.(payload.response);
    else heard.push(JSON.stringify(payload));
  });
  // Whoever may not connect hears nothing.
  line.on('error', () => {});
  await new Promise<void>((done) => {
    line.on('open', done);
    line.on('close', () => done());
  });
  const say = (topic: string, event: string, payload = {}) =>
    new Promise<Reply | undefined>((done) => {
      const key = crypto.randomUUID();
      waiting.set(key, done);
      line.send(JSON.stringify([null, key, topic, event, payload]));
      setTimeout(done, 300);
    });
  await say(SOCKET_CONTROL_TOPIC, 'phx_join');
  for (const body of subscriptions) {
    const { subscriptionId } = (await say(SOCKET_CONTROL_TOPIC, SOCKET_EVENT.DOCUMENT, body)) ?? {};
    if (subscriptionId) await say(subscriptionId, 'phx_join');
  }
  return { heard, close: () => line.terminate(), settle: () => say(SOCKET_CONTROL_TOPIC, 'heartbeat') };
}
