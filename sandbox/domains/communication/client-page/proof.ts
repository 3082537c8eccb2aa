// Clients forward what the salon writes, with the link to their conversation. Whoever has only the link can write to the
// team. Reading on, and agreeing something with the assistant, is for the phone that opens a text message first, and for
// browsers with the code that goes to the client’s address.
import { createHash, randomUUID } from 'node:crypto';
import { sendLinkCode, takeLinkCode } from '#sandbox/engines/access/linkCodes.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { readCookie } from '#sandbox/http/cookies.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Conversation } from '#sandbox/model/conversations.ts';
import type { World } from '#sandbox/world/World.ts';

export const COOKIE = 'chat-browser';
/** As long as browsers keep one. */
const KEPT_SECONDS = 400 * 86_400;

/** The cookie can’t be derived from it. A new link takes a new code. */
const markOf = ({ token }: Conversation, cookie: string) =>
  createHash('sha256').update(`${token} ${cookie}`).digest('base64url');

export function isProven({ headers }: Pick<RestRequest, 'headers'>, conversation: Conversation): boolean {
  const cookie = readCookie(headers, COOKIE);
  return cookie !== undefined && conversation.provenBrowsers.includes(markOf(conversation, cookie));
}

/** From now on, the browser with this cookie reads the conversation. */
export function letRead({ tables }: World, conversation: Conversation, cookie: string) {
  const { id, provenBrowsers } = conversation;
  const marks = new Set([...provenBrowsers, markOf(conversation, cookie)]);
  tables.conversations.change(id, { provenBrowsers: [...marks] });
}

/** A mail may have been forwarded without having been opened. */
export const isFirstPhone = ({ provenBrowsers, sentTo }: Conversation) =>
  !provenBrowsers.length && !sentTo?.includes('@');

/** Lets the browser read from now on that asks for it. */
export function admit(
  { world, headers }: Pick<RestRequest, 'world' | 'headers'>,
  conversation: Conversation,
) {
  const cookie = readCookie(headers, COOKIE) ?? randomUUID();
  letRead(world, conversation, cookie);
  return {
    ...noContent(),
    headers: {
      'Set-Cookie': `${COOKIE}=${cookie}; Path=/client-messages; Max-Age=${KEPT_SECONDS}; HttpOnly; SameSite=Lax`,
    },
  };
}

export function sendProof(world: World, conversation: Conversation) {
  if (!sendLinkCode(world, conversation))
    throw new Refusal(429, 'We’ve sent you several codes already. Please try again in an hour.');
}

export function prove(request: RestRequest, conversation: Conversation, typed: string) {
  const outcome = takeLinkCode(request.world, conversation, typed);
  if (outcome === 'WRONG_CODE') throw new Refusal(422, 'This isn’t the code that we’ve sent.');
  if (outcome !== 'ACCEPTED') throw new Refusal(422, 'This code no longer works. Please ask for a new one.');
  return admit(request, conversation);
}
