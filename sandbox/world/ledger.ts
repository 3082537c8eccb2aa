import type { Tables } from './tables.ts';
import type { Change, World } from './World.ts';
import type { Counter } from './counter.ts';

/**
 * Where points and rewards are written. Without a world, nobody is told about it: this is how the demo salons get
 * their past.
 */
export interface Ledger {
  tables: Tables;
  now: string;
  publish: (change: Change) => void;
  world?: World;
}

export const ledgerOf = (world: World): Ledger => ({
  world,
  tables: world.tables,
  now: world.clock.now().toString(),
  publish: (change) => world.publish(change),
});

/** What the counter books on the way. */
export const ledgerAt = ({ tables, now, publish, outside }: Counter): Ledger => ({
  tables,
  now,
  publish,
  world: outside?.world,
});
