import { noteSignIn } from '#sandbox/engines/access/pinBrowsers.ts';
import type { Session } from '#sandbox/world/World.ts';
import type { Answer } from './answers.ts';
import { browserOf, sessionCookie } from './cookies.ts';
import type { Visit } from './Visit.ts';

/** Signs this browser in as that person at that business, or signs it out. */
export function signIn(
  { world, sessionCookie: cookie = crypto.randomUUID() }: Visit,
  session: Session,
): Answer {
  const browser = browserOf(cookie);
  const { teamChatTokens } = world.tables;
  // A token of the chat ends with the session for which it was given, also if the same person signs in again.
  if (world.sessionIn(browser).accountId !== session.accountId)
    for (const { id } of teamChatTokens.where((token) => token.browser === browser))
      teamChatTokens.remove(id);
  world.sessions.set(browser, session);
  noteSignIn(world.tables, browser, session);
  return { status: 204, headers: { 'Set-Cookie': sessionCookie(cookie) } };
}
