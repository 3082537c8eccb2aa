// Takes a picture of any address: npm run look -- /calendar --phone --dark --as stylist
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { bringBrowser } from './browser.ts';
import { build } from './build.ts';
import { findOpen, startDemo } from './demo.ts';

// Shows only what went wrong, without a stack trace.
process.on('uncaughtException', ({ message }) => {
  console.error(message);
  // With a listener of its own, Node no longer ends the process after such an error, so this has
  // to.
  process.exit(1);
});

/**
 * An unknown option throws here. The handler above must already be in place to print that as a
 * single line.
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    phone: { type: 'boolean' },
    dark: { type: 'boolean' },
    rtl: { type: 'boolean' },
    lang: { type: 'string' },
    as: { type: 'string' },
    business: { type: 'string' },
    salon: { type: 'string' },
    width: { type: 'string' },
    height: { type: 'string' },
    at: { type: 'string' },
    full: { type: 'boolean' },
    // What the status bar of a phone covers, in pixels.
    inset: { type: 'string' },
    click: { type: 'string', multiple: true },
    out: { type: 'string' },
  },
});
const address = positionals[0] ?? '/';

async function startOwn() {
  const { code, output } = await build();
  // What the build has printed becomes the message, so the handler above shows it as it is.
  if (code) throw new Error(output);
  return startDemo();
}

// An application that is open already, live reload included, is photographed as it is.
const app = (await findOpen()) ?? (await startOwn());
const browser = await chromium.launch({ executablePath: bringBrowser() });
/**
 * A size that is given wins over `--phone`: `--phone --width 400` makes 400 by 844, still with
 * touch and double density.
 */
const width = Number(values.width ?? (values.phone ? 390 : 1440));
const height = Number(values.height ?? (values.phone ? 844 : 900));
const context = await browser.newContext({
  viewport: { width, height },
  deviceScaleFactor: values.phone ? 2 : 1,
  isMobile: values.phone,
  hasTouch: values.phone,
  colorScheme: values.dark ? 'dark' : 'light',
  timezoneId: 'Europe/London',
  locale: 'en-US',
});

const url = new URL(address, app.origin);
// `bare` is read again below: it cuts the wait for a spinner to 1 ms and makes a picture of the
// full page the default.
if (url.pathname.startsWith('/dev/gallery/')) url.searchParams.set('bare', '1');
url.searchParams.set('lang', values.lang ?? (values.rtl ? 'ar-SA' : 'en-GB'));
if (values.dark) await context.addInitScript(() => localStorage.setItem('colorTheme', 'dark'));

/**
 * The process id gives each run a world name of its own. The same cookie goes with every control
 * request and into the browser, so that both mean the same world.
 */
const world = { name: 'sandbox-world', value: `look-${process.pid}` };
async function control(path: string, body: unknown) {
  const response = await fetch(`${app.sandboxOrigin}/__sandbox/${path}`, {
    method: 'POST',
    headers: { Cookie: `${world.name}=${world.value}`, 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  });
  if (!response.ok) throw new Error(((await response.json()) as { error: string }).error);
  return response;
}

await context.addCookies([{ ...world, url: app.sandboxOrigin }]);
const at = values.at ?? '2026-03-19T11:38:00Z';
// Clock, seed and session are all set before the page opens, so its first requests already meet
// them.
await control('clock', { at });
if (values.salon) await control('seed', { salon: values.salon });
if (values.as || values.business) {
  // `--business` alone signs in the owner. Without it, `business` is undefined and JSON.stringify
  // leaves it out.
  const response = await control('session', { person: values.as ?? 'owner', business: values.business });
  // Of `name=value; Path=/` only the part before the semicolon is kept. Without the header the
  // name stays empty and no cookie is added.
  const [name = '', value = ''] = response.headers.get('set-cookie')?.split(';')[0]?.split('=') ?? [];
  if (name) await context.addCookies([{ name, value, url: app.sandboxOrigin }]);
}

const page = await context.newPage();
// Both listeners must be there before `goto`, or errors during loading go unheard. They only
// print: the picture is taken all the same.
page.on('console', (message) => {
  if (message.type() === 'error') console.error(`In the page: ${message.text()}`);
});
page.on('pageerror', (error) => console.error(`In the page: ${error.stack ?? error.message}`));
if (values.inset) {
  const session = await context.newCDPSession(page);
  const insets = { top: Number(values.inset), bottom: 34 };
  await session.send('Emulation.setSafeAreaInsetsOverride', { insets });
}
// The page gets the same time as the sandbox, and before `goto`, so that its first scripts already
// read it.
await page.clock.install({ time: new Date(at) });
await page.goto(url.href);
await page.waitForLoadState('networkidle');
// A page that is still on its way gets a little longer; a spinner in the gallery stays.
await page
  .getByRole('progressbar')
  .first()
  .waitFor({ state: 'detached', timeout: url.searchParams.has('bare') ? 1 : 5000 })
  .catch(() => {});
for (const name of values.click ?? []) {
  // The text must match exactly, while for a button a part of its name will do. `first()` is
  // needed because Playwright refuses to click when several elements match. Each click acts on
  // what the one before has left.
  await page.getByText(name, { exact: true }).or(page.getByRole('button', { name })).first().click();
  await page.waitForTimeout(600);
}
if (values.rtl && !values.lang) await page.evaluate(() => (document.documentElement.dir = 'rtl'));
await page.evaluate(() => document.fonts.ready);
await page.waitForTimeout(300);

/**
 * `/calendar/day` becomes `-calendar-day`, then `calendar-day.png`; `/` leaves nothing and becomes
 * `home.png`. The query isn't part of the name, so a second picture of the same path replaces the
 * first.
 */
const file =
  values.out ?? `pictures/${url.pathname.replace(/\W+/g, '-').replace(/^-|-$/g, '') || 'home'}.png`;
mkdirSync(dirname(file), { recursive: true });
await page.screenshot({ path: file, fullPage: values.full ?? url.searchParams.has('bare') });
console.log(file);
await browser.close();
process.exit(0);
