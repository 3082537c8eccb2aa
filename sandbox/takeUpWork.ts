import { Visit } from './http/Visit.ts';
import { importAll } from './world/findFiles.ts';

/** What an area does about its work that an earlier process left unfinished: the default export of a `takeUp.ts`. */
export type TakeUp = (visit: Visit, leftAt: number) => void;

/** For a world that was kept. Any other has left nothing. */
export async function takeUpWork(origin: string) {
  const visit = new Visit('/', { host: new URL(origin).host });
  const { keeper } = visit.world;
  const leftAt = keeper?.leftAt;
  if (!keeper || !leftAt) return;
  for (const { default: takeUp } of await importAll<{ default: TakeUp }>('{engines,domains}/**/takeUp.ts'))
    try {
      await keeper.whole(() => takeUp(visit, leftAt));
    } catch (error) {
      // What one area can't go on with keeps nobody out of the salon.
      console.error(error);
    }
}
