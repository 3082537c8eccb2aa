import { randomUUID } from 'node:crypto';
import { expect, test as base, type BrowserContext, type Page } from '@playwright/test';
import type { Rule } from '#sandbox/http/rules.ts';
import type { LogEntry, SentMessage } from '#sandbox/world/World.ts';
import { classesWithoutRule } from './classesWithoutRule.ts';

export interface Options {
  /** Who sits in front of the screen: a key of the sandbox's people, or null for nobody. */
  person: string | null;
  /** The moment at which the journey starts, for the page and for the sandbox. */
  at: string;
  /** The feature flags that differ from their usual state. */
  flags: Record<string, boolean>;
  /** The console errors that this journey provokes on purpose. */
  expectedError: RegExp | null;
  /** Nothing is fetched ahead then, which would cost every journey a second. */
  savesData: boolean;
}

/** The salon behind a journey: what arrived there, and what it shall do next. */
export class World {
  readonly name = `journey-${randomUUID()}`;
  readonly origin: string;
  constructor(origin: string) {
    this.origin = origin;
  }

  async #send(path: string, body?: unknown, method = body === undefined ? 'GET' : 'POST') {
    const response = await fetch(`${this.origin}/__sandbox/${path}`, {
      method,
      headers: { Cookie: `sandbox-world=${this.name}`, 'Content-Type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    if (!response.ok)
      throw new Error(`The sandbox refused ${path}: ${response.status} ${await response.text()}`);
    return response;
  }

  /** Any control of the sandbox; the ones used most have a name below. */
  async control(path: string, body?: unknown, method?: string): Promise<unknown> {
    const response = await this.#send(path, body, method);
    return response.status === 204 ? null : response.json();
  }

  /** The requests so far, oldest first; with a text only those whose address or operation holds it. */
  async log(part = ''): Promise<LogEntry[]> {
    const requests = (await this.control('log')) as LogEntry[];
    return requests.filter(({ address, operation }) => address.includes(part) || operation === part);
  }

  /** The cookie that makes a browser that person's. */
  async signIn(person: string | null, business?: string): Promise<{ name: string; value: string }> {
    const response = await this.#send('session', { person, business });
    const [name = '', value = ''] = response.headers.get('set-cookie')!.split(';')[0]!.split('=');
    return { name, value };
  }

  /** Keeps the answer back until the returned function is called: what shows meanwhile can't be missed. */
  async hold(rule: Rule) {
    const gate = randomUUID();
    await this.rule({ ...rule, gate });
    return () => this.control('open-gate', { gate });
  }

  /** The mails, texts, codes and links that the salon has sent, oldest first. */
  outbox = () => this.control('outbox') as Promise<SentMessage[]>;
  rule = (rule: Rule) => this.control('rules', rule);
  /** A length of time such as "PT2H". */
  advance = (duration: string) => this.control('clock', { advance: duration });
  push = (message: unknown) => this.control('push', message);
  flags = (flags: Record<string, boolean>) => this.control('flags', flags);
  seed = (seed: { salon?: string; counts?: Record<string, number>; reset?: boolean }) =>
    this.control('seed', seed);
}

interface Tools {
  world: World;
  /** Another window on the same salon, as another person if you like. */
  openAs: (person: string | null) => Promise<Page>;
}

const appOrigin = process.env.APP_ORIGIN ?? 'http://127.0.0.1:4300';
export const SANDBOX = process.env.SANDBOX_ORIGIN ?? 'http://127.0.0.1:4301';

/** The browser's driver looks into the frame that prints, where no script may run. Nothing of the page is at fault. */
const BLOCKED_DRIVER = /^Blocked script execution in 'about:(srcdoc|blank)'/;

async function watch(context: BrowserContext, problems: string[], expectedError: RegExp | null) {
  const note = (text: string) => {
    if (!expectedError?.test(text)) problems.push(text);
  };
  context.on('weberror', (error) => note(`Unhandled error: ${error.error().stack ?? error.error().message}`));
  context.on('console', (message) => {
    if (message.type() === 'error' && !BLOCKED_DRIVER.test(message.text()))
      note(`Console error: ${message.text()} (${message.location().url})`);
  });
}

const REFUSED = /status of 401/;

/** What a window was still reading when somebody signed out is refused, which is nobody's fault. */
async function withoutCutOff(problems: string[], world: World) {
  if (!problems.some((text) => REFUSED.test(text))) return problems;
  const hasSignedOut = (await world.log('/session')).some(({ method }) => method === 'DELETE');
  return hasSignedOut ? problems.filter((text) => !REFUSED.test(text)) : problems;
}

/**
 * Every journey runs in a fresh window over a fresh salon, and also fails on an unhandled error, a console error,
 * a class without a style rule or a request that the sandbox does not know.
 */
export const test = base.extend<Options & Tools>({
  person: ['owner', { option: true }],
  at: ['2026-03-19T11:38:00Z', { option: true }],
  flags: [{}, { option: true }],
  expectedError: [null, { option: true }],
  savesData: [true, { option: true }],
  baseURL: appOrigin,

  world: async ({ at, flags }, provide) => {
    const world = new World(SANDBOX);
    await world.control('clock', { at });
    if (Object.keys(flags).length) await world.flags(flags);
    await provide(world);
    const unknown = (await world.log()).filter((request) => request.unknown);
    const names = unknown.map(({ method, address, operation = '' }) => `${method} ${address} ${operation}`);
    expect(names, 'requests that the sandbox does not know').toEqual([]);
  },

  openAs: async (
    { browser, contextOptions, viewport, baseURL, world, at, expectedError, savesData },
    provide,
  ) => {
    const problems: string[] = [];
    const contexts: BrowserContext[] = [];

    await provide(async (person) => {
      const context = await browser.newContext({ ...contextOptions, viewport, baseURL });
      contexts.push(context);
      await context.addInitScript((saveData) => {
        Object.defineProperty(navigator, 'connection', { value: { saveData }, configurable: true });
      }, savesData);
      await context.addCookies([{ name: 'sandbox-world', value: world.name, url: SANDBOX }]);
      if (person !== 'owner') await context.addCookies([{ ...(await world.signIn(person)), url: SANDBOX }]);
      await watch(context, problems, expectedError);
      const page = await context.newPage();
      await page.clock.install({ time: new Date(at) });
      return page;
    });

    const pages = contexts.flatMap((context) => context.pages());
    const unstyled = await Promise.all(
      pages.map((page) => page.evaluate(classesWithoutRule).catch(() => [])),
    );
    await Promise.all(contexts.map((context) => context.close()));
    expect(await withoutCutOff(problems, world), 'errors in the page').toEqual([]);
    expect([...new Set(unstyled.flat())], 'classes without a style rule').toEqual([]);
  },

  page: async ({ openAs, person }, provide) => provide(await openAs(person)),
});

export { expect };
