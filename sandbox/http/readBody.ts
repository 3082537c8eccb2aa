/*
 * Turns a request into bytes, and bytes into a value that depends on the content type. Each step
 * has its own limit, and what is too large or malformed ends in a `Refusal`.
 */
import type { IncomingMessage } from 'node:http';
import { Refusal } from './answers.ts';
import { camelKeys, JSON_API_TYPE } from './jsonApi.ts';

const LARGEST = 30_000_000;
/** Only files are larger: reading so much JSON would make everybody else wait. */
const LARGEST_READ = 5_000_000;

export async function readBody(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    // Counted before the chunk is kept, so an endless body stops here instead of filling the
    // memory. Exactly 30,000,000 bytes still pass.
    if (size > LARGEST) throw new Refusal(413, 'This request is too large.');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}

/** What a body says, by its type. Files stay bytes. */
export function parseBody(body: Buffer, type = ''): unknown {
  if (!body.length) return undefined;
  if (body.length > LARGEST_READ) {
    // Other types get through unparsed: even a long `text/` body comes back as bytes, not as a
    // string.
    if (/json|urlencoded/.test(type)) throw new Refusal(413, 'This request is too large.');
    return body;
  }
  if (type.startsWith('application/x-www-form-urlencoded'))
    return Object.fromEntries(new URLSearchParams(body.toString()));
  if (type.startsWith('text/')) return body.toString();
  if (!type.includes('json')) return body;
  try {
    const value: unknown = JSON.parse(body.toString());
    // Only the start is compared, because parameters may follow the type. Plain JSON keeps its
    // keys as sent.
    return type.startsWith(JSON_API_TYPE) ? camelKeys(value) : value;
  } catch {
    throw new Refusal(400, 'The body isn’t valid JSON.');
  }
}
