/*
 * Lets a request push a message to the open connections of its own world, or cut them. A push goes
 * out whether or not the page has joined the topic.
 */
import { json } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { SOCKET_CONTROL_TOPIC, SOCKET_EVENT } from '#src/core/wire.ts';
import { openLines } from './Line.ts';

interface Push {
  topic?: string;
  event?: string;
  payload?: Record<string, unknown>;
  /** Closes the connections instead. Pages reconnect automatically. */
  drop?: boolean;
}

export default restDomain(
  {
    'POST /push': ({ world, body }) => {
      // An empty body announces a change without any ids.
      const {
        topic = SOCKET_CONTROL_TOPIC,
        event = SOCKET_EVENT.CHANGED,
        payload = { ids: [] },
        drop,
      } = body as Push;
      const lines = [...openLines].filter((line) => line.visit.world === world);
      for (const line of lines) {
        if (drop) line.drop();
        else line.push(topic, event, payload);
      }
      // Counts dropped connections as well.
      return json({ reached: lines.length });
    },
  },
  '/__sandbox',
);
