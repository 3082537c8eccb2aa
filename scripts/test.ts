// npm test                    what tells within minutes whether everything works
// npm test -- all             everything
// npm test -- journeys drawer one step, with what it needs, narrowed to a file or name
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { bringBrowser } from './browser.ts';
import { build } from './build.ts';
import { startDemo } from './demo.ts';
import { bringEngines, walkOtherEngines } from './engines/engines.ts';
import { endOnSignal, run, runNode, tool, type Outcome } from './programs.ts';

/**
 * "npm test -- journeys drawer" makes only "journeys" and narrowed ["drawer"]. The rest goes to
 * Vitest, and outside the short run to Playwright.
 */
const [only = 'short', ...narrowed] = process.argv.slice(2);
const isShort = only === 'short';

/** These lead through whole days and the end of a month, and so through every area. */
const SHORT_JOURNEYS = 'journeys/day/';

interface Result extends Outcome {
  /**
   * The counts are missing for steps that run no tests and for runs without a report; the totals
   * at the end then go by the exit code.
   */
  passed?: number;
  failed?: number;
}
interface Step {
  /**
   * Both the key in running and what the command line is matched against, so names must be unique.
   */
  name: string;
  /**
   * These are started even if they were not chosen, and if one fails, this step does not run.
   */
  after: string[];
  /** It would starve beside these, so it waits for those that run as well. */
  behind?: string[];
  run: () => Promise<Result>;
}

interface VitestReport {
  numPassedTests: number;
  numFailedTests: number;
}
interface JourneyReport {
  stats: { expected: number; unexpected: number; flaky: number };
}

/** A run's own report; there is none if the run was aborted. */
const readReport = <T>(file: string) =>
  existsSync(file) ? (JSON.parse(readFileSync(file, 'utf8')) as T) : undefined;

async function unitTests(): Promise<Result> {
  const file = '.cache/unit.json';
  // Without this, an aborted run would leave the former report in place, and its numbers would
  // pass for the new ones.
  rmSync(file, { force: true });
  const outcome = await run(tool('vitest'), [
    'run',
    '--no-color',
    '--reporter=dot',
    '--reporter=json',
    `--outputFile.json=${file}`,
    ...narrowed,
  ]);
  const report = readReport<VitestReport>(file);
  return { ...outcome, passed: report?.numPassedTests, failed: report?.numFailedTests };
}

const TELL_EVERY = 20_000;

/** Says now and then how far the journeys are, from the "[12/1063]" of their own report. */
function tellProgress() {
  let told = Date.now();
  return (text: string) => {
    // One piece of output may hold several marks; the last is the furthest, so "[12/1063]
    // [13/1063]" tells 13.
    const place = [...text.matchAll(/\[(\d+)\/(\d+)\]/g)].at(-1);
    if (!place || Date.now() - told < TELL_EVERY) return;
    told = Date.now();
    console.log(`  journeys: ${place[1]} of ${place[2]}`);
  };
}

async function journeys(): Promise<Result> {
  const file = '.cache/journeys.json';
  rmSync(file, { force: true });
  const demo = await startDemo({ isPacked: false });
  // A narrowed run gets two workers, any other three quarters of the processors but at least two:
  // 8 give 6, while 2 would give 1 and so get 2.
  const outcome = await run(
    tool('playwright'),
    ['test', '--config', 'journeys/playwright.config.ts', ...(isShort ? [SHORT_JOURNEYS] : narrowed)],
    {
      APP_ORIGIN: demo.origin,
      SANDBOX_ORIGIN: demo.sandboxOrigin,
      JOURNEY_REPORT: `../${file}`,
      JOURNEY_WORKERS: String(narrowed.length ? 2 : Math.max(2, Math.floor(availableParallelism() * 0.75))),
    },
    tellProgress(),
  );
  await demo.close();
  const stats = readReport<JourneyReport>(file)?.stats;
  // A journey that passed only on a repeated try counts as passed: 10 expected and 1 flaky make
  // 11.
  return { ...outcome, passed: stats && stats.expected + stats.flaky, failed: stats?.unexpected };
}

/**
 * As a step of its own, this runs once for both the sizes and the journeys. If it throws, start
 * turns that into a failure, and neither of them runs.
 */
async function browser(): Promise<Result> {
  bringBrowser();
  return { code: 0, output: '' };
}

/** These take minutes, and the short run leaves them out. */
const LONG = ['laws', 'other engines'];

/**
 * The names in after must match a step exactly, since start looks them up without a check. Neither
 * after nor behind may lead back to the step itself: a circle in after would call start without
 * end, and one in behind would wait forever.
 */
const steps: Step[] = [
  { name: 'documents', after: [], run: () => runNode('scripts/graphql.ts') },
  {
    name: 'types',
    after: ['documents'],
    run: () => run(tool('tsc'), ['--incremental', '--tsBuildInfoFile', '.cache/types']),
  },
  {
    name: 'lint and borders',
    after: ['documents'],
    run: () => run(tool('oxlint'), ['--type-aware', '--quiet']),
  },
  { name: 'lint: rings', after: ['documents'], run: () => runNode('scripts/rings.ts') },
  { name: 'lint: unreached', after: ['documents'], run: () => runNode('scripts/unreached.ts') },
  { name: 'format', after: [], run: () => run(tool('oxfmt'), ['--check']) },
  { name: 'texts', after: [], run: () => runNode('scripts/texts.ts', '--check') },
  { name: 'styles', after: [], run: () => runNode('scripts/tokens.ts', '--check') },
  { name: 'icons', after: [], run: () => runNode('scripts/icons/check.ts') },
  { name: 'unit tests', after: ['documents'], run: unitTests },
  { name: 'build', after: ['documents'], run: build },
  { name: 'browser', after: [], run: browser },
  { name: 'sizes', after: ['build', 'browser'], run: () => runNode('scripts/sizes.ts') },
  {
    name: 'journeys',
    after: ['build', 'browser'],
    behind: ['types', 'lint and borders', 'unit tests', 'laws', 'other engines'],
    run: journeys,
  },
  { name: 'laws', after: ['documents'], run: () => runNode('scripts/laws.ts') },
  { name: 'other engines', after: ['build'], run: walkOtherEngines },
];

endOnSignal(1);
const started = Date.now();
const seconds = (since: number) => `${((Date.now() - since) / 1000).toFixed(1)} s`;
/**
 * Holds one promise for each step started, chosen or only needed by another. The totals are taken
 * from here, so needed steps count as well.
 */
const running = new Map<string, Promise<Result>>();

/**
 * Steps that share a need get the same promise: build runs once, though sizes, journeys and other
 * engines all ask for it.
 */
function start(step: Step): Promise<Result> {
  const known = running.get(step.name);
  if (known) return known;
  const result = (async (): Promise<Result> => {
    const needed = await Promise.all(
      step.after.map((name) => start(steps.find((other) => other.name === name)!)),
    );
    if (needed.some(({ code }) => code)) {
      console.log(`– ${step.name}: not run, since what it needs failed`);
      // A step that was left out counts as one failure, and its code passes the failure on to
      // whatever needs this step in turn.
      return { code: 1, output: '', failed: 1 };
    }
    // Unlike after, this only waits: a failure here does not stop the step, and steps that were
    // not chosen are not started. In the short run the journeys therefore do not wait for the
    // laws.
    await Promise.all(chosen.filter(({ name }) => step.behind?.includes(name)).map(start));
    // The clock starts after the waiting, so the time shown is the step's own.
    const begun = Date.now();
    // A rejection becomes an ordinary failed outcome. Otherwise it would reject the Promise.all at
    // the end, and the run would break off without totals.
    const outcome = await step.run().catch((error: unknown) => ({ code: 1, output: String(error) }));
    console.log(`${outcome.code ? '✗' : '✓'} ${step.name.padEnd(18)} ${seconds(begun)}`);
    if (outcome.code) console.log(`\n${outcome.output.trim()}\n`);
    return outcome;
  })();
  running.set(step.name, result);
  return result;
}

/**
 * The beginning of a name is enough, so "lint" chooses all three lint steps.
 */
const isChosen = ({ name }: Step) =>
  only === 'all' || (isShort ? !LONG.includes(name) : name.startsWith(only));
const chosen = steps.filter(isChosen);
if (!chosen.length) {
  console.error(`There is no step "${only}". The steps are: ${steps.map(({ name }) => name).join(', ')}.`);
  process.exit(1);
}
if (chosen.some(({ name }) => name === 'other engines')) bringEngines();

await Promise.all(chosen.map(start));
const results = await Promise.all(running.values());
const total = (count: (result: Result) => number) => results.reduce((sum, result) => sum + count(result), 0);
/**
 * A step without counts is worth one if it succeeded: "npm test -- types" also runs the documents
 * and tells 2 passed.
 */
const passed = total(({ passed: tests, code }) => tests ?? (code ? 0 : 1));
// A step may fail without a failed test: a crash counts as one.
const failed = total(({ failed: tests = 0, code }) => (code ? Math.max(1, tests) : 0));
console.log(`\n${seconds(started)}\n${passed} passed, ${failed} failed`);
if (isShort)
  console.log(
    '\nThis was the short run. It leaves out most journeys, the simulated salons, and Firefox and WebKit.\nTo run everything: npm test -- all',
  );
process.exit(failed ? 1 : 0);
