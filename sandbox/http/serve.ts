import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';
import { gzipSync } from 'node:zlib';
import { Footprint, withFootprint } from '#sandbox/world/footprint.ts';
import { type Answer, json, Refusal } from './answers.ts';
import { crossOriginHeaders, preflightHeaders } from './crossOrigin.ts';
import { isForeignHost } from './loopback.ts';
import { parseBody, readBody } from './readBody.ts';
import { ORDERED, takeRule } from './rules.ts';
import { Visit } from './Visit.ts';

const WORTH_PACKING = 4000;

export interface Asked {
  visit: Visit;
  method: string;
  /** The body as it was sent, and parsed. */
  bytes: Buffer;
  body: unknown;
}

export type Answerer = (asked: Asked) => Answer | Promise<Answer>;

/** Receives a request, applies the world's rules, logs it and sends the answer. */
export async function serve(
  request: IncomingMessage,
  response: ServerResponse,
  origins: ReadonlySet<string>,
  answer: Answerer,
) {
  const { method = 'GET', headers } = request;
  const write = ({ status, headers: own, body }: Answer) => {
    const isReady = body === undefined || typeof body === 'string' || Buffer.isBuffer(body);
    const content = isReady ? body : JSON.stringify(body);
    const isPacked =
      typeof content === 'string' &&
      content.length > WORTH_PACKING &&
      headers['accept-encoding']?.includes('gzip');
    response.writeHead(status, {
      ...(!isReady && { 'Content-Type': 'application/json' }),
      ...(isPacked && { 'Content-Encoding': 'gzip' }),
      ...own,
      ...crossOriginHeaders(headers, origins),
    });
    response.end(isPacked ? gzipSync(content, { level: 1 }) : content);
  };
  if (isForeignHost(headers)) return write(json({ error: 'The sandbox only answers on this machine.' }, 403));
  // Some browsers request it with every page, although our pages don't name one.
  if (request.url === '/favicon.ico') return write({ status: 204 });
  if (method === 'OPTIONS') return write({ status: 204, headers: preflightHeaders(headers) });

  try {
    const visit = new Visit(request.url ?? '/', headers);
    visit.connection = request.socket.remoteAddress;
    const bytes = await readBody(request);
    if (visit.url.pathname.startsWith('/__sandbox')) {
      // Sent by hand, a command seldom names its type.
      const command = parseBody(bytes, 'application/json');
      return write(await answer({ visit, method, bytes, body: command }));
    }

    const body = parseBody(bytes, headers['content-type']);
    const operation = (body as { operationName?: string } | undefined)?.operationName;
    const entry = visit.world.record({
      method,
      address: visit.url.pathname + visit.url.search,
      ...(operation && { operation }),
      body: Buffer.isBuffer(body) ? `${body.length} bytes` : withoutSecrets(body),
    });
    const rule = takeRule(visit.world.rules, entry);
    const footprint = new Footprint(method === 'GET' || isQuestion(body), visit.query.get('__madeFrom'));
    const dealWith = () => withFootprint(footprint, async () => answer({ visit, method, bytes, body }));
    if (rule?.delay) await sleep(rule.delay);
    const read = visit.world.revisions.nameRead();
    if (rule?.twice) await dealWith().catch(toAnswer);
    const result: Answer =
      rule && (rule.status || rule.body !== undefined)
        ? { status: rule.status ?? 200, headers: { [ORDERED]: 'answered' }, body: rule.body }
        : await dealWith().catch((error: unknown) => {
            if (error instanceof UnknownRequest) entry.unknown = true;
            return toAnswer(error);
          });
    entry.status = result.status;
    // Timers that it has set still know its footprint.
    footprint.traces = undefined;
    if (rule?.late) await sleep(rule.late);
    if (rule?.gate) await visit.world.gate(rule.gate).promise;
    if (rule?.lost) return void request.socket.end(GARBLED);
    // A view may ask the same again when one of these changes. That must not write anything a second time. What a mere
    // read brings up to date on the way, such as a wallet, doesn't matter.
    const isRepeatable = footprint.isRead || !footprint.hasWritten;
    const madeFrom = isRepeatable && { 'x-made-from': `${footprint} ${read}` };
    write({ ...result, headers: { ...madeFrom, ...result.headers, ...rule?.headers } });
  } catch (error) {
    write(toAnswer(error));
  }
}

/** A GraphQL document that changes nothing. */
function isQuestion(body: unknown) {
  const { query } = Object(body) as { query?: unknown };
  return typeof query === 'string' && !/(^|})\s*mutation\b/.test(query);
}

const SECRET = /^(password([-_]?confirmation)?|pin|cardNumber|securityCode|privateKey|[\w-]*token)$/i;

function withoutSecrets(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutSecrets);
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, entry]) => [
      key,
      entry && SECRET.test(key) ? '•••' : withoutSecrets(entry),
    ]),
  );
}

// If the connection is simply cut, a browser repeats the request automatically. With an unreadable answer it doesn't.
const GARBLED = 'HTTP/1.1 200 OK\r\nContent-Length: 1\r\nContent-Length: 2\r\n\r\n';

/** Nobody here knows how to answer. */
export class UnknownRequest extends Refusal {
  constructor(message: string) {
    super(404, message);
  }
}

function toAnswer(error: unknown): Answer {
  if (error instanceof Refusal) return json(error.body ?? { error: error.message }, error.status);
  if (error instanceof URIError) return json({ error: 'This address can’t be read.' }, 400);
  console.error(error);
  return json({ error: String(error) }, 500);
}
