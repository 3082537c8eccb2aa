// Simulated people use a salon for weeks, and laws that nobody could argue with have to hold after each step.
// npm run laws                                every field with a few seeds, always the same
// npm run laws -- checkout --seeds 8          a field with new seeds
// npm run laws -- team --seed 7 --days 42     one seed, to see it again
import { availableParallelism } from 'node:os';
import { parseArgs } from 'node:util';
import { BROKEN } from '#sandbox/laws/broken.ts';
import type { Finding } from '#sandbox/laws/Watcher.ts';
import type { Order, Told } from './laws/one.ts';
import { endOnSignal, run } from './programs.ts';

/** Every run without a field takes the same, so that it never fails by chance. */
const SAME_SEEDS = [1, 2];

const { values, positionals: named } = parseArgs({
  options: {
    seed: { type: 'string' },
    seeds: { type: 'string', default: '1' },
    days: { type: 'string', default: '14' },
    from: { type: 'string', default: '2026-03-23' },
    steps: { type: 'string', default: '35' },
    only: { type: 'string', default: '' },
  },
  allowPositionals: true,
});
endOnSignal(1);
const { FIELDS } = await import('#sandbox/laws/live.ts');

function refuse(why: string): never {
  console.error(
    `${why}\nnpm run laws -- [${FIELDS.join('|')}] [--seeds 8 | --seed 7] [--from 2026-12-14] [--days 14] [--steps 35] [--only "part of a law"]`,
  );
  process.exit(2);
}
const [days, steps, count] = [values.days, values.steps, values.seeds].map(Number) as [
  number,
  number,
  number,
];
if (![days, steps, count, Number(values.seed ?? 1)].every(Number.isInteger)) refuse('Give whole numbers.');
if (!named.every((field) => FIELDS.includes(field))) refuse(`There is no field “${named.join(' ')}”.`);

const first = Date.now() % 100_000;
const newSeeds = () => Array.from({ length: count }, (_, at) => first + at);
const seeds = values.seed ? [Number(values.seed)] : named.length ? newSeeds() : SAME_SEEDS;
const orders: Order[] = seeds.flatMap((seed) =>
  (named.length ? named : FIELDS).map((field) => ({
    field,
    seed,
    from: values.from,
    days,
    steps,
    only: values.only,
  })),
);

type Found = Finding['causes'][number] & { law: string; field: string; seeds: Set<number> };
const found = new Map<string, Found>();
let broken = 0;

async function watch(order: Order) {
  const { code, output } = await run(process.execPath, ['scripts/laws/one.ts', JSON.stringify(order)]);
  const { field, seed } = order;
  if (code) {
    broken++;
    console.log(`\n${field}, seed ${seed}: the run has ended with an error.\n${output.trim()}`);
    return;
  }
  const told = JSON.parse(output.trimEnd().split('\n').at(-1)!) as Told;
  for (const { law, causes } of told.findings)
    for (const one of causes) {
      const key = `${field} ${law} ${one.cause}`;
      const known = found.get(key) ?? { ...one, law, field, count: 0, seeds: new Set<number>() };
      known.count += one.count;
      known.seeds.add(seed);
      found.set(key, known);
    }
  const laws = told.findings.length;
  console.log(
    `${field}, seed ${seed}: ${told.steps} steps. ${laws ? `${laws} laws are broken.` : 'All laws hold.'}`,
  );
}

// Without a field it is a step among others, which want to go on meanwhile.
const atOnce = Math.ceil(availableParallelism() / (named.length ? 1 : 2));
const waiting = [...orders];
const workers = Array.from({ length: Math.min(atOnce, orders.length) }, async () => {
  for (let order = waiting.shift(); order; order = waiting.shift()) await watch(order);
});
await Promise.all(workers);

const byLaw = Map.groupBy(found.values(), ({ field, law }) => `${field}: ${law}`);
for (const [title, causes] of byLaw) {
  const { law } = causes[0]!;
  const reason = BROKEN[law];
  if (!reason) broken++;
  console.log(`\n${title}${reason ? `\n  Known: ${reason}` : ''}`);
  for (const { cause, count: times, since, example, seeds: own } of causes)
    console.log(
      `  ${times} × since ${since}  ${cause}\n      ${example}\n      again: --seed ${[...own][0]} --from ${values.from} --days ${days} --steps ${steps}`,
    );
}
const known = [...byLaw.values()].filter(([one]) => BROKEN[one!.law]).length;
console.log(
  `\n${broken ? `${broken} laws are broken.` : 'All laws hold'}${!broken && known ? `, except for ${known} that are known to be broken.` : ''}`,
);
process.exit(broken ? 1 : 0);
