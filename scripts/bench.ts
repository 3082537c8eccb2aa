// Measures everything that has a speed goal, each beside its limit in the same run: npm run bench [name]
import { globSync } from 'node:fs';
import { pathToFileURL } from 'node:url';
import { build } from './build.ts';

export interface Measurement {
  what: string;
  unit: string;
  value: number;
  /** What the same work costs in its plainest form, measured in the same run. */
  baseline?: number;
  /** How many times the baseline it may cost; without a baseline, the most that the value may be. */
  limit: number;
}

const { code, output } = await build();
if (code) {
  console.error(output);
  process.exit(1);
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

if (!rows.length) {
  console.error(`No measurement in bench/ is called "${wanted}".`);
  process.exit(1);
}

const isHeld = ({ value, baseline = 1, limit }: Measurement) => value <= baseline * limit;
console.table(
  rows.map((row) => ({
    what: row.what,
    measured: `${Number(row.value.toFixed(2))} ${row.unit}`,
    'plain form': row.baseline === undefined ? '' : `${row.baseline.toFixed(2)} ${row.unit}`,
    times: row.baseline === undefined ? '' : Number((row.value / row.baseline).toFixed(2)),
    'at most': row.limit,
    held: isHeld(row) ? 'yes' : 'NO',
  })),
);
process.exit(rows.every(isHeld) ? 0 : 1);
