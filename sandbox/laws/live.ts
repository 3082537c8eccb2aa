// People use a salon for so many days, with so many steps a day, while somebody watches the laws.
import { basename, dirname } from 'node:path';
import { loadSchema } from '#sandbox/graphql/schema.ts';
import { startSandbox } from '#sandbox/server.ts';
import { findFiles } from '#sandbox/world/findFiles.ts';
import { Random } from '#sandbox/world/Random.ts';
import type { Action, LawsModule, PeopleModule } from './Field.ts';
import { addDays, timeOf } from './numbers.ts';
import { openSalon, type Salon } from './Salon.ts';
import { Watcher } from './Watcher.ts';

const OPENS = 8.5 * 3600;
const CLOSES = 20.5 * 3600;
const EVENING = '22:30';

const lawFiles = new Map(
  findFiles('domains/**/laws/laws.ts').map((file) => [basename(dirname(dirname(file))), file]),
);
/** The areas that have laws. */
export const FIELDS = [...lawFiles.keys()];

const peopleOf = (field: string): Promise<PeopleModule> =>
  import(lawFiles.get(field)!.replace(/laws\.ts$/, 'people.ts'));

export interface Run {
  field: string;
  seed: number;
  /** The first day. */
  from: string;
  days: number;
  /** How much happens on a day. */
  steps: number;
  isChosen: (law: string) => boolean;
}

interface Planned {
  time: string;
  name: string;
  act: Action;
}

/** Brings people into the salon, and gives what makes the plan of a day. */
async function gather(salon: Salon, guests: readonly string[], { field, seed, steps }: Run) {
  const random = new Random(seed);
  const groups = [];
  for (const name of [field, ...guests]) {
    const { prepare, people } = await peopleOf(name);
    if (name === field) await prepare?.(salon);
    groups.push({ often: {}, daily: {}, ...people(salon, random) });
  }
  const everyDay = groups.flatMap(({ actions, daily }) =>
    Object.entries(daily).map(([name, time]) => ({ time, name, act: actions[name]! })),
  );
  const [own = [], ...others] = groups.map(({ actions, often, daily }) =>
    Object.entries(actions)
      .filter(([name]) => !(name in daily))
      .flatMap(([name, act]) => Array.from({ length: often[name] ?? 1 }, () => ({ name, act }))),
  );
  // Half of the rest is done by the field's own people.
  const bags = [...others, ...others.map(() => own), ...(others.length ? [] : [own])].filter(
    ({ length }) => length,
  );
  return (): Planned[] => {
    const atRandom = Array.from({ length: steps }, () => ({
      time: timeOf(OPENS + random.below(CLOSES - OPENS)),
      ...random.pick(random.pick(bags)),
    }));
    return [...everyDay, ...atRandom].toSorted((a, b) => a.time.localeCompare(b.time));
  };
}

/** Lives through all days, and gives the watcher with what it has found. */
export async function live(run: Run) {
  const { field, seed, from, days, isChosen } = run;
  const sandbox = await startSandbox({ appOrigins: ['http://127.0.0.1:4300'] });
  const salon = await openSalon(sandbox, await loadSchema(), { name: field, date: from, seed });
  const { GUESTS = [], laws } = (await import(lawFiles.get(field)!)) as LawsModule;
  const planDay = await gather(salon, GUESTS, run);
  const watcher = new Watcher(salon, laws(salon), isChosen);
  const firstDay = salon.today();
  for (let day = 0; watcher.hasLaws && day < days; day++) {
    const date = addDays(firstDay, day);
    for (const { time, name, act } of planDay()) {
      await salon.to(date, time);
      await watcher.checkTime();
      await watcher.checkAction(name, act);
    }
    await salon.to(date, EVENING);
    await watcher.checkTime();
    await watcher.checkDay(date);
  }
  salon.world.clock.stop();
  await sandbox.close();
  return watcher;
}
