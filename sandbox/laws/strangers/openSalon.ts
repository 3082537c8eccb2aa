// A salon in memory, with its public pages as browsers open them. It works in the process of a test.
import { findClockWork } from '#sandbox/followClock.ts';
import { type Answer, Refusal } from '#sandbox/http/answers.ts';
import { browserOf, SESSION_COOKIE, WORLD_COOKIE } from '#sandbox/http/cookies.ts';
import { onlyOnce } from '#sandbox/http/onlyOnce.ts';
import { parseBody } from '#sandbox/http/readBody.ts';
import { findRestDomains, Router } from '#sandbox/http/routes.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { tellUnheard } from '#sandbox/engines/visits/tellUnheard.ts';
import { noteMoney } from '#sandbox/engines/wallets/noteMoney.ts';
import { Footprint, withFootprint } from '#sandbox/world/footprint.ts';
import { World, worldNamed } from '#sandbox/world/World.ts';

/**
 * Loaded once for the process. All salons opened in it share the routes and the clock work, while
 * their data stays in their own worlds.
 */
const [domains, followClock] = await Promise.all([findRestDomains(), findClockWork()]);
const router = new Router(domains);
// Set on the class, so it holds for each world in this process, and before any salon can be
// opened.
World.noteMoney = noteMoney;
World.tellUnheard = tellUnheard;

export const HOST = 'salon.example';
const FORM = 'application/x-www-form-urlencoded';
/**
 * Each new browser starts with this session, which openSalon enters with neither an account nor a
 * business.
 */
const SIGNED_OUT = 'signed-out';

/**
 * One answer as a browser gets it. Redirects aren't followed: whoever opened the page decides
 * whether to go on.
 */
export interface Page {
  /**
   * Path and query without the host, also if a full link was opened.
   */
  address: string;
  status: number;
  /** Where it leads the browser. */
  to: string | undefined;
  text: string;
}
export type Salon = ReturnType<typeof openSalon>;

/**
 * The content of a file isn't shown, only that there is one. An answer without a body, such as a
 * 404, reads as two quotation marks.
 */
const textOf = ({ body }: Answer) =>
  typeof body === 'string' ? body : Buffer.isBuffer(body) ? 'a file' : JSON.stringify(body ?? '');

/**
 * A refusal is a page like any other. Other errors are thrown on, so that a broken handler stops
 * the test and doesn't pass for an answer.
 */
function refused(error: unknown): Answer {
  if (error instanceof Refusal) return { status: error.status, body: error.body ?? error.message };
  throw error;
}

export function openSalon(at: string) {
  // A new name for each salon, so that several can live in one process without sharing data. The
  // cookies carry it.
  const world = worldNamed(crypto.randomUUID());
  const { clock } = world;
  // Time moves when pass advances it, not while the test runs, so two worlds with the same moves
  // see the same hours.
  clock.standStill();
  clock.set(Temporal.Instant.from(at));
  world.host = HOST;
  world.sessions.set(browserOf(SIGNED_OUT), { accountId: null, businessId: null });
  const { tables } = world;

  // The way of every request, from a browser or the desk. Work that is due by the clock comes
  // first, so the request finds the salon as it should be at that hour. A POST goes through
  // onlyOnce, with its path and body; a GET runs directly.
  const handle = (visit: Visit, method: string, work: () => Answer | Promise<Answer>, body?: unknown) => {
    const isRead = method === 'GET';
    followClock(world);
    const write = () => onlyOnce(visit, `${method} ${visit.url.pathname}`, body, work);
    return withFootprint(new Footprint(isRead), () =>
      world.whole(async () => (isRead ? work() : write()), isRead),
    );
  };

  /** A browser in which nobody is signed in. */
  function openBrowser() {
    // Belongs to this one browser. What an answer sets is sent with its later requests, and other
    // browsers don't see it.
    const cookies = new Map([
      [WORLD_COOKIE, world.name],
      [SESSION_COOKIE, SIGNED_OUT],
    ]);
    return async (method: 'GET' | 'POST', address: string, content = '', type = FORM): Promise<Page> => {
      const { pathname, search } = new URL(address, `http://${HOST}`);
      const cookie = [...cookies].map((pair) => pair.join('=')).join('; ');
      const visit = new Visit(pathname + search, { host: HOST, cookie, 'content-type': type });
      const body = parseBody(Buffer.from(content), type);
      const route = router.find(method, pathname);
      // Adds to the visit itself and makes no copy, so the handler and handle work with the same
      // object.
      const asked = Object.assign(visit, { params: route?.params ?? {}, body });
      const answer: Answer = route
        ? await handle(visit, method, () => route.handler(asked), body).catch(refused)
        : { status: 404 };
      const { 'Set-Cookie': cookieLine = '', Location: to } = answer.headers ?? {};
      // Keeps the name and the value and drops what follows the first semicolon: "a=b; Path=/"
      // gives a and b.
      const [, name, value] = /^([^=]+)=([^;]*)/.exec(cookieLine) ?? [];
      if (name) cookies.set(name, value!);
      return { address: pathname + search, status: answer.status, to, text: textOf(answer) };
    };
  }

  return {
    world,
    tables,
    openBrowser,
    /** The owner does something, as one request. */
    async atDesk(work: (visit: Visit) => unknown) {
      // The query names the world here, as no cookies are sent.
      const visit = new Visit(`/?${WORLD_COOKIE}=${world.name}`, {});
      await handle(visit, 'POST', () => {
        // Isn't awaited, so the work must be done when it returns. What it throws reaches the
        // caller, also a refusal.
        work(visit);
        return { status: 204 };
      });
    },
    async pass(duration: Temporal.DurationLike) {
      clock.advance(Temporal.Duration.from(duration));
      // Gives callbacks that are already waiting a turn before the next move.
      await new Promise(setImmediate);
    },
  };
}
