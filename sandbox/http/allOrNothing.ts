import { footprint, onceWritten } from '#sandbox/world/footprint.ts';
import type { Trace } from '#sandbox/world/traces.ts';

interface Writable {
  outbox: unknown[];
  takeBack(traces: readonly Trace[]): void;
  /** Tells those whom these writes concern. */
  tellOfChanges(traces: readonly Trace[]): void;
}

/**
 * What is refused has not happened: all that it has written until then is taken back, and its timers and notices never
 * begin. Whoever a write concerns hears of it.
 */
export function allOrNothing<Result>(world: Writable, write: () => Result): Result {
  const own = footprint();
  const traces = own?.traces;
  if (!traces) return write();
  const [written, sent, outer] = [traces.length, world.outbox.length, own.held];
  const held: (() => void)[] = [];
  own.held = held;
  const takeBack = (error: unknown): never => {
    own.held = outer;
    world.takeBack(traces.splice(written));
    throw error;
  };
  const finish = <Done>(result: Done) => {
    world.tellOfChanges(traces.slice(written));
    own.held = outer;
    for (const begin of held) onceWritten(begin);
    return result;
  };
  try {
    const result = write();
    return result instanceof Promise ? (result.then(finish).catch(takeBack) as Result) : finish(result);
  } catch (error) {
    world.outbox.length = sent;
    return takeBack(error);
  }
}
