import { allOrNothing } from '#sandbox/http/allOrNothing.ts';
import { footprint, Footprint, withFootprint } from './footprint.ts';
import type { Trace } from './traces.ts';
import type { SentMessage, World } from './World.ts';

export interface Moved {
  traces: readonly Trace[];
  messages: readonly SentMessage[];
}

const TAKEN_BACK = Symbol('taken back');

/**
 * What a write would do, for the question before it: it is done, `read` says what has moved, and all of it is taken
 * back. So the question can't differ from what then happens. A refusal is thrown, as by the write itself.
 */
export function rehearse<Result>(world: World, write: () => unknown, read: (moved: Moved) => Result): Result {
  const own = new Footprint(false);
  own.isRehearsal = true;
  const sent = world.outbox.length;
  const results: Result[] = [];
  try {
    withFootprint(own, () =>
      allOrNothing(world, () => {
        write();
        results.push(read({ traces: own.traces!, messages: world.outbox.slice(sent) }));
        throw TAKEN_BACK;
      }),
    );
  } catch (error) {
    if (error !== TAKEN_BACK) throw error;
  } finally {
    // Whatever it has begun, such as storing, still knows its footprint.
    own.isRehearsal = false;
    own.traces = undefined;
  }
  return results[0]!;
}

/**
 * Does a write whose question has named what it moves. If it moves something else by now, it is refused, and so taken
 * back: nothing happens that nobody has read.
 */
export function doAsSeen<Result, Announced extends { moves: readonly string[] }>(
  world: World,
  write: () => Result,
  read: (moved: Moved) => Announced,
  seenMoves: readonly string[] | null | undefined,
  refuse: (now: Announced) => Error,
): Result {
  const traces = footprint()?.traces;
  const [written, sent] = [traces?.length, world.outbox.length];
  const result = write();
  if (!seenMoves || !traces) return result;
  const now = read({ traces: traces.slice(written), messages: world.outbox.slice(sent) });
  if (now.moves.join() !== seenMoves.join()) throw refuse(now);
  return result;
}
