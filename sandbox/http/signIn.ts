import { noteSignIn } from '#sandbox/engines/access/pinBrowsers.ts';
import type { Session, World } from '#sandbox/world/World.ts';
import type { Answer } from './answers.ts';
import { browserOf, sessionCookie } from './cookies.ts';
import type { Visit } from './Visit.ts';

/** What the salon knows of a browser stays known when its cookie changes. */
function followCookie({ tables, sessions }: World, before: string, browser: string) {
  const known = tables.pinBrowsers.get(before);
  if (known) {
    tables.pinBrowsers.remove(before);
    tables.pinBrowsers.add({ ...known, id: browser });
  }
  for (const { id } of tables.trustedDevices.where((device) => device.browser === before))
    tables.trustedDevices.change(id, { browser });
  for (const { id } of tables.teamChatTokens.where((token) => token.browser === before))
    tables.teamChatTokens.remove(id);
  sessions.set(before, { accountId: null, businessId: null });
}

/** For somebody who has proven who they are. Whoever had put the former cookie there, or seen it, gets nothing of it. */
export function signInAnew({ world, browser }: Visit, session: Session): Answer {
  const sessionCookie = crypto.randomUUID();
  if (browser) followCookie(world, browser, browserOf(sessionCookie));
  return signIn({ world, sessionCookie }, session);
}

/** Signs this browser in as that person at that business, or signs it out. */
export function signIn(
  { world, sessionCookie: cookie = crypto.randomUUID() }: Pick<Visit, 'world' | 'sessionCookie'>,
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
