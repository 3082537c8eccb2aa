import type { Browser, BrowserContext, BrowserContextOptions, Page, Request } from '@playwright/test';
import { ORDERED } from '#sandbox/http/rules.ts';
import { haveReadHints } from './haveReadHints.ts';

/**
 * A browser that still has the application's compiled code opens a page in a third of the time. So a journey reuses
 * the window of an earlier one, after everything in it has been cleared. A window with something that can't be
 * cleared is closed with its journey.
 */
export interface Window {
  context: BrowserContext;
  /** What it was opened with, as text; null where only a new window will do. */
  kind: string | null;
  /** Failed requests and errors in its pages. */
  problems: string[];
}

/** Somebody else has saved in between: the page joins both and saves again. */
const OUTDATED = 412;

/** Calls whose effect lasts as long as the window and can't be undone reliably. */
const LASTING = [
  'addInitScript',
  'exposeBinding',
  'exposeFunction',
  'newCDPSession',
  'on',
  'once',
  'routeWebSocket',
  'setDefaultNavigationTimeout',
  'setDefaultTimeout',
  'setExtraHTTPHeaders',
  'setGeolocation',
] as const;

const stained = new WeakSet<BrowserContext>();

function noteStains(context: BrowserContext) {
  for (const name of LASTING) {
    const call = context[name] as (...args: unknown[]) => unknown;
    const noted = (...args: unknown[]) => {
      stained.add(context);
      return call.apply(context, args);
    };
    Object.assign(context, { [name]: noted });
  }
  // A window adds up how far its clock was put forward, and after 25 days no timer of a later page goes off.
  const { clock } = context;
  const fastForward = clock.fastForward.bind(clock);
  clock.fastForward = (ticks) => {
    stained.add(context);
    return fastForward(ticks);
  };
}

function refuseOffline(): never {
  throw new Error('What is fetched before needs no line. Ask for test.use({ isFirstVisit: true }).');
}

/** The browser's driver looks into the print frame, where scripts are blocked. This isn't an error of the page. */
const BLOCKED_DRIVER = /^Blocked script execution in 'about:(srcdoc|blank)'/;

/** What the browser and the application say about a failed request, which is noted itself. */
const ABOUT_REQUEST = new RegExp(
  [
    '^Failed to load resource',
    String.raw`Error: (The \w+ answered [45]\d\d|No answer came|\[Network\]|Failed to fetch|The line is down)`,
    '^WebSocket connection to .* failed: .*ERR_INTERNET_DISCONNECTED',
  ].join('|'),
);

/** Ways to fail that only a journey or a new page can bring about: offline, a lost answer, a request given up. */
const BROUGHT_ABOUT = /ERR_(INTERNET_DISCONNECTED|RESPONSE_HEADERS_MULTIPLE_CONTENT_LENGTH|ABORTED)/;

/** How the service says that nobody is signed in. */
const NOBODY = '401 GET /api/session';

/** "PATCH /api/locations/:id", as the sandbox names its addresses, or the name of a GraphQL operation. */
function nameOf(request: Request) {
  const operation = /"operationName":"(\w+)"/.exec(request.postData() ?? '')?.[1];
  const path = new URL(request.url()).pathname.replace(/(?<=\/)[^/]*\d[^/]*/g, (word) =>
    /(^|-)v\d$/.test(word) ? word : ':id',
  );
  return operation ?? `${request.method()} ${path}`;
}

async function openWindow(
  browser: Browser,
  options: BrowserContextOptions,
  kind: Window['kind'],
  savesData: boolean,
): Promise<Window> {
  const context = await browser.newContext(options);
  await context.addInitScript((saveData) => {
    Object.defineProperty(navigator, 'connection', { value: { saveData }, configurable: true });
  }, savesData);
  await context.addInitScript(haveReadHints);
  const problems: string[] = [];
  context.on('weberror', (error) => {
    problems.push(`Unhandled error: ${error.error().stack || error.error().message}`);
  });
  context.on('console', (message) => {
    const text = message.text();
    if (message.type() !== 'error' || BLOCKED_DRIVER.test(text) || ABOUT_REQUEST.test(text)) return;
    problems.push(`Console error: ${text} (${message.location().url})`);
  });
  context.on('response', (response) => {
    if (response.status() < 400 || response.status() === OUTDATED || response.headers()[ORDERED]) return;
    const problem = `${response.status()} ${nameOf(response.request())}`;
    if (problem !== NOBODY) problems.push(problem);
  });
  context.on('requestfailed', (request) => {
    const reason = request.failure()!.errorText;
    if (!BROUGHT_ABOUT.test(reason)) problems.push(`${reason} ${nameOf(request)}`);
  });
  noteStains(context);
  if (kind !== null) context.setOffline = refuseOffline;
  return { context, kind, problems };
}

async function wash(page: Page, origins: string[]) {
  const context = page.context();
  const devtools = await context.newCDPSession(page);
  for (const origin of origins)
    await devtools.send('Storage.clearDataForOrigin', { origin, storageTypes: 'all' });
  await devtools.detach();
  await Promise.all([context.clearCookies(), context.clearPermissions(), context.unrouteAll()]);
  await context.clock.resume();
  stained.delete(context);
}

/** Pages that earlier journeys have left empty. */
const emptied = new WeakSet<Page>();

const MOST_FREE = 2;
const MOST_PAGES = 30;

/** The windows of one worker that wait for their next journey. */
export class Windows {
  readonly #free: Window[] = [];
  readonly #browser: Browser;
  readonly #origins: string[];
  /** The origins are those of all pages that the journeys open. */
  constructor(browser: Browser, origins: string[]) {
    this.#browser = browser;
    this.#origins = origins;
  }

  /** An empty page in a window like new. */
  async take(kind: Window['kind'], savesData: boolean, options: BrowserContextOptions) {
    const place = this.#free.findLastIndex((window) => window.kind === kind);
    const [kept] = place < 0 ? [] : this.#free.splice(place, 1);
    const window = kept ?? (await openWindow(this.#browser, options, kind, savesData));
    const page = await window.context.newPage();
    if (kept) await wash(page, this.#origins);
    return { window, page };
  }

  /** The report on a failed journey shows the first page, so empty ones left from earlier journeys are closed. */
  async close({ context }: Window) {
    const empty = context.pages().filter((page) => page.url() === 'about:blank');
    await Promise.all(empty.map((page) => page.close()));
    await context.close();
  }

  /** Pages are left empty, not closed: with a closed one the browser forgets the code. */
  async giveBack(window: Window) {
    const { context, kind } = window;
    const pages = context.pages();
    if (kind === null || stained.has(context) || pages.length > MOST_PAGES) return context.close();
    try {
      await Promise.all(
        pages
          .filter((page) => !emptied.has(page))
          .map(async (page) => {
            await page.goto('about:blank');
            emptied.add(page);
          }),
      );
    } catch {
      // Happens when a page was just navigating.
      return context.close();
    }
    window.problems.length = 0;
    this.#free.push(window);
    if (this.#free.length > MOST_FREE) await this.#free.shift()!.context.close();
  }
}
