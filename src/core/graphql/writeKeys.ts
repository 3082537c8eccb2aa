import { toastService } from '#src/core/notices/toastService.ts';
import { __ } from '#src/core/texts.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { generateId } from '#src/core/values/generateId.ts';

/**
 * Checks on the server, past every cache, whether a write whose answer was lost has arrived. Rejects when it can't
 * tell. If the new write simply replaces the lost one, it returns false without asking.
 */
export type HasTakenEffect<Content> = (lost: Content) => boolean | PromiseLike<boolean>;

/** Nothing was sent, because an earlier attempt turned out to have arrived. The person has been told. */
export class EarlierWriteArrivedError extends Error {
  override name = 'EarlierWriteArrivedError';
  readonly status = 409;
}

interface OpenWrite<Content> {
  content: Content;
  key: string;
  isOutcomeUnknown: boolean;
}

/** A failed REST request or a GraphQL error. */
interface Failure {
  networkError?: unknown;
  graphQLErrors?: readonly unknown[];
  response?: { status?: number };
}

/**
 * The server refused, so nothing has happened. After any other failure, such as no answer or a failing gateway, the
 * write may have arrived after all.
 */
export function isRefusal(failure: unknown): boolean {
  const { networkError, graphQLErrors, response } = (failure ?? {}) as Failure;
  const status = response?.status ?? 0;
  if (status >= 400) return status < 500 && status !== 408;
  return !networkError && Boolean(graphQLErrors?.length);
}

/** The writes of open views that have no answer, so that nobody knows yet whether they have arrived. */
const unanswered = new Set<OpenWrite<unknown>>();
let lostUntil = 0;

function noteAnswer(write: OpenWrite<unknown>) {
  if (unanswered.delete(write) && write.isOutcomeUnknown) lostUntil = Date.now();
}

/** When an open view last waited for the answer to a write, or had lost it and could still try again. */
export const lastUnansweredAt = () => (unanswered.size ? Date.now() : lostUntil);

const errorOf = (result: unknown) => (result as { error?: unknown } | null | undefined)?.error;

/** The state of `useIdempotencyKey` for one view. The content is compared by value and must not be mutated. */
export function createWriteKeys<Content>(hasTakenEffect: HasTakenEffect<Content>) {
  const open = new Set<OpenWrite<Content>>();
  let isInView = false;

  function openFor(content: Content) {
    const known = [...open].find((write) => deepEqual(write.content, content));
    const write = known ?? { content, key: generateId(), isOutcomeUnknown: false };
    open.add(write);
    return write;
  }

  async function settle(lostWrites: readonly OpenWrite<Content>[]) {
    for (const lost of lostWrites) {
      const hasArrived = await hasTakenEffect(lost.content);
      noteAnswer(lost);
      lost.isOutcomeUnknown = false;
      if (!hasArrived) continue;
      toastService.addWarningToast(
        __('Your earlier attempt went through. Check the result before you try again.'),
      );
      throw new EarlierWriteArrivedError('An earlier write has arrived.');
    }
  }

  async function withKey<Result>(content: Content, send: (key: string) => PromiseLike<Result>) {
    const write = openFor(content);
    const lostWrites = [...open].filter((other) => other !== write && other.isOutcomeUnknown);
    if (lostWrites.length > 0) await settle(lostWrites);
    if (isInView) unanswered.add(write);

    function noteFailure(failure: unknown) {
      if (isRefusal(failure)) noteAnswer(write);
      else write.isOutcomeUnknown = true;
    }
    try {
      const result = await send(write.key);
      if (errorOf(result)) noteFailure(errorOf(result));
      else if (open.delete(write)) noteAnswer(write);
      return result;
    } catch (failure) {
      noteFailure(failure);
      throw failure;
    }
  }

  return {
    withKey,
    askFromNowOn: (next: HasTakenEffect<Content>) => void (hasTakenEffect = next),
    /** Called when a view opens. Returns what to call when it closes: from then on, nobody tries again. */
    enterView() {
      isInView = true;
      return () => {
        isInView = false;
        open.forEach(noteAnswer);
      };
    },
  };
}
