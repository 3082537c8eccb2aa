// Measures what has a goal, each beside its limit in the same run: npm run bench [name]
import { globSync } from 'node:fs';
import { pathToFileURL } from 'node:url';

export interface Measurement {
  what: string;
  unit: string;
  value: number;
  /** What the same work costs in its plainest form, measured in the same run. */
  baseline: number;
  /** How many times the baseline it may cost. */
  limit: number;
}

const wanted = process.argv[2] ?? '';
const rows: Measurement[] = [];
for (const file of globSync('bench/*.ts').toSorted()) {
  if (!file.includes(wanted)) continue;
  const { default: measure } = (await import(pathToFileURL(file).href)) as {
    default: () => Promise<Measurement[]>;
  };
  rows.push(...(await measure()));
}

console.table(
  rows.map(({ what, unit, value, baseline, limit }) => ({
    what,
    measured: `${value.toFixed(2)} ${unit}`,
    'plain form': `${baseline.toFixed(2)} ${unit}`,
    times: Number((value / baseline).toFixed(2)),
    'at most': limit,
    held: value <= baseline * limit ? 'yes' : 'NO',
  })),
);
process.exit(0);
