import { randomUUID } from 'node:crypto';
import { expect, test as base, type Page } from '@playwright/test';
import type { Rule } from '#sandbox/http/rules.ts';
import type { LogEntry, SentMessage } from '#sandbox/world/World.ts';
import { classesWithoutRule } from './classesWithoutRule.ts';
import { Windows, type Window } from './windows.ts';

export interface Options {
  /** Who sits in front of the screen: a key of the sandbox's people, or null for nobody. */
  person: string | null;
  /** The moment at which the journey starts, for the page and for the sandbox. */
  at: string;
  /** The feature flags that differ from their usual state. */
  flags: Record<string, boolean>;
  /** Switches off fetching code ahead, which would cost every journey a second. */
  savesData: boolean;
  /** Starts with an empty cache, as on a first visit. Journeys in which the connection fails need that. */
  isFirstVisit: boolean;
}

type Failure = `${number} ${string}` | `${'Console' | 'Unhandled'} error: ${string}` | `net::ERR_${string}`;

/** An error is named by how it begins, a request in full. */
const isNamedBy = (problem: string) => (failure: string) =>
  problem === failure || (/^\w+ error: /.test(failure) && problem.startsWith(failure));

/** The salon behind a journey: what arrived there, and what it shall do next. */
export class World {
  readonly name = `journey-${randomUUID()}`;
  readonly origin: string;
  constructor(origin: string) {
    this.origin = origin;
  }

  /** The failures that this journey provokes on purpose. */
  readonly expected: string[] = [];

  /**
   * Names a failure that the journey is about to provoke, as the report on it does: "422 PATCH /api/locations/:id".
   * Failures that come from a rule, a lost answer or a missing connection are known without a name.
   */
  expectFailure = (failure: Failure) => void this.expected.push(failure);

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

  /** The requests so far, oldest first; with a text, only those whose address or operation contains it. */
  async log(part = ''): Promise<LogEntry[]> {
    const requests = (await this.control('log')) as LogEntry[];
    return requests.filter(({ address, operation }) => address.includes(part) || operation === part);
  }

  /** The cookie that signs a browser in as that person. */
  async signIn(person: string | null, business?: string): Promise<{ name: string; value: string }> {
    const response = await this.#send('session', { person, business });
    const [name = '', value = ''] = response.headers.get('set-cookie')!.split(';')[0]!.split('=');
    return { name, value };
  }

  /**
   * Holds the answer back until the returned function is called, so that a test can't miss what is shown while
   * waiting.
   */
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
  /** What this journey's windows are opened with, as text; null where each has to be new. */
  kind: string | null;
}

const appOrigin = process.env.APP_ORIGIN ?? 'http://127.0.0.1:4300';
export const SANDBOX = process.env.SANDBOX_ORIGIN ?? 'http://127.0.0.1:4301';

/** What ends a person's turn at the screen, and how the requests that are still running are refused. */
const ENDS = [
  { refused: /^401 /, address: '/session', method: 'DELETE' },
  { refused: /^423 /, address: '/pin-switching-session/lock', method: 'POST' },
  { refused: /^403 /, address: '/employee-archive-requests', method: 'POST' },
  { refused: /^403 /, address: 'LeaveWorkspace', method: 'POST' },
  { refused: /^403 /, address: '/ownership-transfer-requests', method: 'POST' },
];

/** Drops the errors of requests that were still open when somebody signed out, locked the screen, was archived or gave up a right. */
async function withoutCutOff(problems: string[], world: World) {
  for (const { refused, address, method } of ENDS) {
    if (!problems.some((text) => refused.test(text))) continue;
    const hasEnded = (await world.log(address)).some((request) => request.method === method);
    if (hasEnded) problems = problems.filter((text) => !refused.test(text));
  }
  return problems;
}

/**
 * Every journey runs in a window like new over a fresh salon, and also fails on an unhandled error, a console error,
 * a class without a style rule or a request that the sandbox does not know.
 */
export const test = base.extend<Options & Tools, { windows: Windows }>({
  person: ['owner', { option: true }],
  at: ['2026-03-19T11:38:00Z', { option: true }],
  flags: [{}, { option: true }],
  savesData: [true, { option: true }],
  isFirstVisit: [false, { option: true }],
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

  windows: [
    async ({ browser }, provide) => provide(new Windows(browser, [appOrigin, SANDBOX])),
    { scope: 'worker' },
  ],

  kind: async (
    {
      colorScheme,
      contextOptions,
      deviceScaleFactor,
      hasTouch,
      isFirstVisit,
      isMobile,
      locale,
      permissions,
      reducedMotion,
      savesData,
      timezoneId,
      userAgent,
      viewport,
    },
    provide,
  ) =>
    provide(
      isFirstVisit
        ? null
        : JSON.stringify([
            colorScheme,
            contextOptions,
            deviceScaleFactor,
            hasTouch,
            isMobile,
            locale,
            permissions,
            reducedMotion,
            savesData,
            timezoneId,
            userAgent,
            viewport,
          ]),
    ),

  openAs: async (
    { windows, kind, contextOptions, viewport, baseURL, world, at, savesData },
    provide,
    testInfo,
  ) => {
    const used: Window[] = [];

    await provide(async (person) => {
      const { window, page } = await windows.take(kind, savesData, { ...contextOptions, viewport, baseURL });
      used.push(window);
      const { context } = window;
      await context.addCookies([{ name: 'sandbox-world', value: world.name, url: SANDBOX }]);
      if (person !== 'owner') await context.addCookies([{ ...(await world.signIn(person)), url: SANDBOX }]);
      await page.clock.install({ time: new Date(at) });
      return page;
    });

    const pages = used.flatMap(({ context }) => context.pages());
    const unstyled = await Promise.all(
      pages.map((page) => page.evaluate(classesWithoutRule).catch(() => [])),
    );
    const problems = used.flatMap((window) => window.problems);
    const { expected } = world;
    const hasFailed = testInfo.errors.length > 0;
    await Promise.all(used.map((window) => (hasFailed ? windows.close(window) : windows.giveBack(window))));
    const unnamed = problems.filter((problem) => !expected.some(isNamedBy(problem)));
    expect(await withoutCutOff(unnamed, world), 'failures that the journey doesn’t name').toEqual([]);
    const missing = expected.filter((failure) => !problems.some((problem) => isNamedBy(problem)(failure)));
    if (!hasFailed) expect(missing, 'failures that the journey names and that didn’t happen').toEqual([]);
    expect([...new Set(unstyled.flat())], 'classes without a style rule').toEqual([]);
  },

  page: async ({ openAs, person }, provide) => provide(await openAs(person)),
});

export { expect };
