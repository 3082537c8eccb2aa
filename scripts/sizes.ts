// How much JavaScript a page needs until it stands, as sent; what follows once the line is idle isn't counted:
//   node scripts/run.mjs sizes                          the pages with a limit
//   node scripts/run.mjs sizes /calendar=400 /sales     others, with a limit in kB or without one
import { chromium } from '@playwright/test';
import { haveReadHints } from '#journeys/haveReadHints.ts';
import { bringBrowser } from './browser.ts';
import { build } from './build.ts';
import { startDemo } from './demo.ts';

const LIMITS = [
  '/not-found=187',
  '/calendar=260',
  '/users/sign-in=155',
  '/users/sign-in?lang=de_DE=165',
  '/users/sign-in?lang=ar_SA=165',
];
const LISTED = 5;

const kB = (bytes: number) => `${(bytes / 1000).toFixed(1)} kB`;

async function measure(url: string): Promise<[name: string, bytes: number][]> {
  const context = await browser.newContext();
  // The demo's own world reads British English, which comes with texts of its own.
  await context.addCookies([{ name: 'sandbox-world', value: 'sizes', url: demo.sandboxOrigin }]);
  // A browser without a session is the salon's owner, whom these pages would send on.
  if (new URL(url).pathname.startsWith('/users/'))
    await context.request.post(`${demo.sandboxOrigin}/__sandbox/session`, { data: { person: null } });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setDataSaverOverride', { dataSaverEnabled: true });
  await page.addInitScript(haveReadHints);
  // Stops fetching ahead, which on a busy machine would begin before the measurement ends.
  await page.addInitScript(() => (window.requestIdleCallback = () => 0));
  const parts: Promise<[string, number]>[] = [];
  page.on('requestfinished', (request) => {
    if (request.resourceType() !== 'script') return;
    const name = new URL(request.url()).pathname.split('/').at(-1)!;
    // A request that is still open when the page closes wasn't needed to show the page.
    const size = request.sizes().then(
      ({ responseBodySize }) => responseBodySize,
      () => 0,
    );
    parts.push(size.then((bytes) => [name, bytes]));
  });
  // A page that breaks needs less code than a good one.
  page.on('pageerror', (error) => {
    console.error(`${url}: ${error.message}`);
    process.exitCode = 1;
  });
  await page.goto(url, { waitUntil: 'networkidle' });
  const found = await Promise.all(parts);
  await context.close();
  return found.toSorted(([, a], [, b]) => b - a);
}

const { code, output } = await build();
if (code) {
  console.error(output);
  process.exit(1);
}

const wanted = process.argv.slice(2);
const demo = await startDemo();
const browser = await chromium.launch({ executablePath: bringBrowser() });
for (const entry of wanted.length ? wanted : LIMITS) {
  const [, address = '/', limit] = /^(.*?)(?:=(\d+))?$/.exec(entry)!;
  const parts = await measure(demo.origin + address);
  const sum = parts.reduce((total, [, bytes]) => total + bytes, 0);
  const isOver = limit !== undefined && sum > Number(limit) * 1000;
  if (isOver) process.exitCode = 1;

  const verdict = limit ? `${isOver ? 'over' : 'within'} the limit of ${limit} kB` : 'no limit';
  console.log(`${address}: ${kB(sum)} in ${parts.length} files, ${verdict}`);
  for (const [name, bytes] of parts.slice(0, LISTED)) console.log(`  ${kB(bytes).padStart(9)}  ${name}`);
}
await browser.close();
await demo.close();
