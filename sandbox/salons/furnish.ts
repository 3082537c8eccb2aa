import { importAll } from '#sandbox/world/findFiles.ts';
import { Random } from '#sandbox/world/Random.ts';
import { UNDER_WAY } from '#sandbox/world/Table.ts';
import { type Filling, SIGNED_UP } from './Filling.ts';
import { siteOf, type Ground } from './Site.ts';

const FILLINGS = (await importAll<{ default: Filling }>('**/*.fill.ts')).map((module) => module.default);

/** Lets every area add its records to a new salon. With `only`, just the fillings whose tables are all in it. */
export function furnish(ground: Ground, businessId: string, only?: ReadonlySet<string>) {
  const site = siteOf(ground, ground.tables.businesses.need(businessId));
  const atOnce: (() => void)[] = [];
  for (const { tables, salons, isForSignedUp, isLarge, fill } of FILLINGS) {
    if (ground.salon === SIGNED_UP ? !isForSignedUp : salons && !salons.includes(ground.salon)) continue;
    if (only && !(tables.length && tables.every((name) => only.has(name)))) continue;
    let state: 'waiting' | typeof UNDER_WAY | 'done' = 'waiting';
    const run = () => {
      if (state === UNDER_WAY) return state;
      if (state === 'done') return undefined;
      state = UNDER_WAY;
      try {
        // A separate random generator gives the same result whenever it runs.
        fill({ ...site, random: new Random(Number(businessId)) });
      } finally {
        state = 'done';
      }
      return undefined;
    };
    for (const name of tables) ground.tables[name].fillLater(run);
    if (!isLarge) atOnce.push(run);
  }
  for (const run of atOnce) run();
}
