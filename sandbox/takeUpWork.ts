import type { IncomingHttpHeaders } from 'node:http';
import { Visit } from './http/Visit.ts';
import { importAll } from './world/findFiles.ts';
import type { Session } from './world/World.ts';

/** The sandbox on its way for a team member who isn't there. */
export class Errand extends Visit {
  readonly #session: Session;

  constructor({ headers }: { headers: IncomingHttpHeaders }, session: Session) {
    super('/', headers);
    this.#session = session;
  }

  override get session() {
    return this.#session;
  }
}

/** What an area does about its work that an earlier process left unfinished: the default export of a `takeUp.ts`. */
export type TakeUp = (visit: Visit, leftAt: number) => void;

/** For a world that was kept. Any other has left nothing. */
export async function takeUpWork(origin: string) {
  const visit = new Visit('/', { host: new URL(origin).host });
  const { keeper } = visit.world;
  const leftAt = keeper?.leftAt;
  if (!keeper || !leftAt) return;
  for (const { default: takeUp } of await importAll<{ default: TakeUp }>('{engines,domains}/**/takeUp.ts'))
    await keeper.whole(() => takeUp(visit, leftAt));
}
