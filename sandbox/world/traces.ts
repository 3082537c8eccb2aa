interface Row {
  id: string;
}

interface Rows {
  name: string;
  get(id: string): Row | undefined;
  remove(id: string): void;
  putBack(id: string, before: Row | undefined): void;
}

/** One write to a table. */
export interface Trace {
  table: Rows;
  before: Row | undefined;
  after: Row | undefined;
}

/** The rows that these writes have added to a table. */
export const addedTo = <Added extends Row>(
  table: { name: string; get(id: string): Added | undefined },
  traces: readonly Trace[],
) => traces.flatMap((one) => (one.table === table && !one.before && one.after ? (one.after as Added) : []));

/** Brings the rows back to how they were before these writes. */
export function eraseTraces(traces: readonly Trace[]) {
  const rows = new Map<string, Trace & { id: string; hasLeft: boolean }>();
  for (const { table, before, after } of traces) {
    const { id } = (after ?? before)!;
    const known = rows.get(`${table.name} ${id}`);
    rows.set(`${table.name} ${id}`, {
      id,
      table,
      before: known ? known.before : before,
      after,
      hasLeft: !after || Boolean(known?.hasLeft),
    });
  }
  for (const { id, table, before, after, hasLeft } of rows.values()) {
    // Somebody else has changed it since.
    if (table.get(id) !== after) continue;
    // Rows that were removed come back in the order in which they stood.
    if (hasLeft) table.remove(id);
    table.putBack(id, before);
  }
}
