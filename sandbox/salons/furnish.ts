import { importAll } from '#sandbox/world/findFiles.ts';
import { Random } from '#sandbox/world/Random.ts';
import type { Filling } from './Filling.ts';
import { siteOf, type Ground } from './Site.ts';

const FILLINGS = (await importAll<{ default: Filling }>('**/*.fill.ts')).map((module) => module.default);

/** Lets every area put its records into a salon that has just opened, or only those that fill none but certain tables. */
export function furnish(ground: Ground, businessId: string, only?: ReadonlySet<string>) {
  const site = siteOf(ground, ground.tables.businesses.need(businessId));
  const atOnce: (() => void)[] = [];
  for (const { tables, salons, isLarge, fill } of FILLINGS) {
    if (salons && !salons.includes(ground.salon)) continue;
    if (only && !(tables.length && tables.every((name) => only.has(name)))) continue;
    let isBegun = false;
    const run = () => {
      if (isBegun) return;
      isBegun = true;
      // With a chance of its own it comes out the same, whenever it runs.
      fill({ ...site, random: new Random(Number(businessId)) });
    };
    for (const name of tables) ground.tables[name].fillLater(run);
    if (!isLarge) atOnce.push(run);
  }
  for (const run of atOnce) run();
}
