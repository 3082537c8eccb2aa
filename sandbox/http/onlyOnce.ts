import { createHash } from 'node:crypto';
import { allOrNothing } from './allOrNothing.ts';
import { Refusal } from './answers.ts';
import type { Visit } from './Visit.ts';

interface Sent {
  idempotencyKey?: unknown;
  input?: Sent;
  data?: { attributes?: Sent };
}

function keyOf({ headers }: Visit, content: unknown): string | undefined {
  const sent = content as Sent | null | undefined;
  const key = [sent, sent?.input, sent?.data?.attributes].find(
    (place) => place?.idempotencyKey,
  )?.idempotencyKey;
  return (key ?? headers['idempotency-key']) as string | undefined;
}

/** Some writes refuse in their answer, not by an error. */
function refuses(result: unknown): boolean {
  const { error, errors, success } = Object(result) as {
    error?: unknown;
    errors?: unknown[];
    success?: unknown;
  };
  return Boolean(error || errors?.length) || success === false;
}

/** In milliseconds: a page may be open over a holiday before somebody tries again. */
const KEPT_FOR = 7 * 86_400_000;

function forgetOld({ receivedWrites }: Visit['tables']) {
  const oldest = () => receivedWrites.find(() => true);
  for (let row = oldest(); row && row.at < Date.now() - KEPT_FOR; row = oldest())
    receivedWrites.remove(row.id);
}

/**
 * Every write passes here, and takes effect as a whole or not at all. With a key it does so once: a repeat gets the
 * first result, a refusal frees the key.
 */
export function onlyOnce<Result>(visit: Visit, name: string, sent: unknown, write: () => Result): Result {
  const key = keyOf(visit, sent);
  if (!key) return allOrNothing(visit.world, write);

  const { receivedWrites } = visit.tables;
  forgetOld(visit.tables);
  const id = `${visit.session.accountId} ${name} ${key}`;
  // Only a hash is kept, because the content may include a password or a PIN.
  const content = createHash('sha256')
    .update(`${id} ${JSON.stringify(sent ?? null)}`)
    .digest('base64url');
  const earlier = receivedWrites.get(id);
  if (earlier && earlier.content !== content)
    throw new Refusal(409, 'This key has already been used for a different request.', {
      code: 'IDEMPOTENCY_KEY_REUSED',
    });
  if (earlier) return earlier.result as Result;

  const result = allOrNothing(visit.world, write);
  const free = () => receivedWrites.remove(id);
  if (!refuses(result)) receivedWrites.add({ id, content, result, at: Date.now() });
  if (result instanceof Promise)
    result.then(
      // While it ran, another write that couldn't be stored may have taken this one back.
      (settled) =>
        refuses(settled) || !receivedWrites.get(id) ? free() : receivedWrites.change(id, { result: settled }),
      free,
    );
  return result;
}
