import { Visit } from './http/Visit.ts';
import { importAll } from './world/findFiles.ts';

/** What an area does about its work that an earlier process left unfinished: the default export of a `takeUp.ts`. */
export type TakeUp = (visit: Visit, leftAt: number) => void;

/** Only a stored world has unfinished work. */
export async function takeUpWork(origin: string) {
  const visit = new Visit('/', { host: new URL(origin).host });
  const { keeper } = visit.world;
  const leftAt = keeper?.leftAt;
  if (!keeper || !leftAt) return;
  for (const { default: takeUp } of await importAll<{ default: TakeUp }>('{engines,domains}/**/takeUp.ts'))
    try {
      await keeper.whole(() => takeUp(visit, leftAt));
    } catch (error) {
      // An area that can't continue must not keep the salon from opening.
      console.error(error);
    }
}
