import { importAll } from './world/findFiles.ts';
import type { World } from './world/World.ts';

/** What an area sees to every minute: each export of an `everyMinute.ts`. */
type Kept = (world: World) => void;

/** Returns a function that every request calls, so that its world's clock does the work of all areas. */
export async function findClockWork() {
  const areas = await importAll<Record<string, Kept>>('{engines,domains}/**/everyMinute.ts');
  const kept = areas.flatMap((area) => Object.values(area));
  return (world: World) => {
    for (const keep of kept) keep(world);
  };
}
