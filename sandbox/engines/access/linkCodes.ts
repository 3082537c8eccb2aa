// Clients forward what the salon writes, with its links. What only the client may do behind one takes a code that goes to
// the address where the link went.
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import type { World } from '#sandbox/world/World.ts';
import { checkCode, secondsUntilResend, sendCode, spendCode } from './oneTimeCodes.ts';

/** A link that went to this address of the client’s. */
export interface SentLink {
  token: string;
  clientId: string;
  sentTo: string | null;
}

/** Tells whether a code is on its way: nobody gets more than a few in an hour. */
export function sendLinkCode(world: World, { token, clientId, sentTo }: SentLink): boolean {
  const address = sentTo!;
  // One that went out moments ago is still on its way.
  if (secondsUntilResend(world, token) > 0) return true;
  const client = world.tables.clients.need(clientId);
  const receiver = { ...client, id: token, email: address, mobileNumber: address };
  return sendCode(world, receiver, token, address.includes('@') ? 'EMAIL' : 'SMS') === 'SENT';
}

/** A right code is used up by this. */
export function takeLinkCode(world: World, { token }: Pick<SentLink, 'token'>, typed: string) {
  const outcome = checkCode(world, token, typed.trim());
  if (outcome === 'ACCEPTED') spendCode(world, token);
  return outcome;
}

/** For a page with a field for the code: what it says beside it. Nothing once the right one was typed. */
export function askForLinkCode(
  world: World,
  link: SentLink,
  typed: string | undefined,
  { say }: Pick<ClientWords, 'say'>,
): string | undefined {
  const outcome = typed && takeLinkCode(world, link, typed);
  if (outcome === 'ACCEPTED') return undefined;
  if (outcome === 'WRONG_CODE') return say('This isn’t the code that we’ve sent. Please check it.');
  if (!sendLinkCode(world, link))
    return say('We’ve sent you several codes already. Please try again in an hour.');
  if (outcome) return say('This code no longer works. We’ve sent you a new one.');
  return link.sentTo?.includes('@')
    ? say('To confirm that it’s you, enter the code that we’ve sent you by email.')
    : say('To confirm that it’s you, enter the code that we’ve sent you by text message.');
}
