// Clients forward what the salon writes, with its links. What only the client may do behind one takes a code that goes to
// the address where the link went.
import type { World } from '#sandbox/world/World.ts';
import { checkCode, secondsUntilResend, sendCode, spendCode } from './oneTimeCodes.ts';

interface Link {
  token: string;
  clientId: string;
  sentTo: string | null;
}

/** Tells whether a code is on its way: nobody gets more than a few in an hour. */
export function sendLinkCode(world: World, { token, clientId, sentTo }: Link): boolean {
  const address = sentTo!;
  // One that went out moments ago is still on its way.
  if (secondsUntilResend(world, token) > 0) return true;
  const client = world.tables.clients.need(clientId);
  const receiver = { ...client, id: token, email: address, mobileNumber: address };
  return sendCode(world, receiver, token, address.includes('@') ? 'EMAIL' : 'SMS') === 'SENT';
}

/** A right code is used up by this. */
export function takeLinkCode(world: World, { token }: Pick<Link, 'token'>, typed: string) {
  const outcome = checkCode(world, token, typed.trim());
  if (outcome === 'ACCEPTED') spendCode(world, token);
  return outcome;
}
