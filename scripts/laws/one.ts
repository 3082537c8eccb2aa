// One salon in a process of its own: node scripts/laws/one.ts '{"field": …}' writes what it has found.
import { live, type Run } from '#sandbox/laws/live.ts';
import type { Finding } from '#sandbox/laws/Watcher.ts';

export interface Told {
  steps: number;
  findings: Finding[];
}
export type Order = Omit<Run, 'isChosen'> & { only: string };

if (import.meta.main) {
  const { only, ...run } = JSON.parse(process.argv[2]!) as Order;
  const words = only.toLowerCase();
  const watcher = await live({ ...run, isChosen: (law) => law.toLowerCase().includes(words) });
  const told: Told = { steps: watcher.count, findings: watcher.findings };
  process.stdout.write(`\n${JSON.stringify(told)}\n`, () => process.exit());
}
