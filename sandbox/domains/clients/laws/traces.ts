import { add } from '#sandbox/laws/numbers.ts';
import type { Step } from '#sandbox/laws/Step.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Holding, Holdings } from './holdings.ts';

export interface Change {
  key: string;
  was: Holding | undefined;
  is: Holding | undefined;
  by: number;
}

/** What a step has changed in what clients hold. */
export const changesIn = (before: Holdings, after: Holdings): Change[] =>
  [...new Set([...before.keys(), ...after.keys()])].flatMap((key) => {
    const [was, is] = [before.get(key), after.get(key)];
    // Without a limit, there is no difference.
    const by = (is?.left ?? 0) - (was?.left ?? 0) || 0;
    return by || was?.client !== is?.client || was?.until !== is?.until ? [{ key, was, is, by }] : [];
  });

/** Whom a step is about, with those who have brought them: they are rewarded for their friend's first visit. */
export function clientsOf({ tables }: Salon, { of = [], who = [] }: Step) {
  const clientOf = (key: string) => {
    const [kind, id = ''] = key.split(' ');
    if (kind === 'sale') return tables.sales.get(id)?.clientId;
    if (kind === 'order') return tables.orders.get(id)?.clientId;
    return tables.appointments.get(id)?.clientId;
  };
  const concerned = [...who, ...of.map(clientOf)].filter((id) => id !== null && id !== undefined);
  const friends = concerned.flatMap((id) => tables.clients.get(id)?.referrerId ?? []);
  return new Set([...concerned, ...friends]);
}

/** Remembers what each sale, order and visit has changed in points and rewards. */
export class Traces {
  readonly #all = new Map<string, Map<string, number>>();

  of = (key = ''): ReadonlyMap<string, number> => this.#all.get(key) ?? new Map();

  #traceOf(key: string) {
    const trace = this.#all.get(key) ?? new Map<string, number>();
    this.#all.set(key, trace);
    return trace;
  }

  note(of: readonly string[], changes: readonly Change[]) {
    for (const key of of)
      for (const one of changes)
        if (/^(points|reward)/.test(one.key)) add(this.#traceOf(key), one.key, one.by);
  }
  /**
   * The price of sessions that nobody can use any more goes back from the sale of their package. So do its points, which
   * aren't a trace of what the step is about.
   */
  assignToPackages({ tables }: Salon, of: readonly string[], refunds: readonly Sale[]) {
    for (const { originalSaleId, createdAt } of refunds) {
      const own = `sale ${originalSaleId}`;
      if (!of.length || !originalSaleId || of.includes(own)) continue;
      for (const { clientId, points, at } of tables.pointsEntriesFrom(originalSaleId)) {
        if (at !== createdAt) continue;
        const key = `points ${clientId}`;
        for (const other of of) add(this.#traceOf(other), key, -points);
        add(this.#traceOf(own), key, points);
      }
    }
  }
  /** Points go to the client who is kept. */
  merge({ kept, gone }: { kept: string; gone: string }) {
    for (const trace of this.#all.values()) {
      const points = trace.get(`points ${gone}`);
      if (points === undefined) continue;
      add(trace, `points ${kept}`, points);
      trace.delete(`points ${gone}`);
    }
  }
}
