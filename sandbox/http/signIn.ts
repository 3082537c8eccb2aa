import { noteSignIn } from '#sandbox/engines/pinBrowsers.ts';
import type { Session } from '#sandbox/world/World.ts';
import type { Answer } from './answers.ts';
import { browserOf, sessionCookie } from './cookies.ts';
import type { Visit } from './Visit.ts';

/** Signs this browser in as that person at that business, or signs it out. */
export function signIn(
  { world, sessionCookie: cookie = crypto.randomUUID() }: Visit,
  session: Session,
): Answer {
  world.sessions.set(browserOf(cookie), session);
  noteSignIn(world.tables, browserOf(cookie), session);
  return { status: 204, headers: { 'Set-Cookie': sessionCookie(cookie) } };
}
