// Clients forward what the salon writes, with its links. A link opens the visit or the form that it is for. What else the
// salon keeps about the client opens only in their own browsers: those in which they have entered a code that went to an
// address of theirs. One code opens it on all pages.
import { randomUUID } from 'node:crypto';
import type { SentLink } from '#sandbox/engines/access/linkCodes.ts';
import { isSameAddress, stillReaches } from '#sandbox/engines/messages/addresses.ts';
import { browserOf, CLIENT_COOKIE, clientCookie, readCookie } from '#sandbox/http/cookies.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import { ownAddressesOf } from './unprovenEmail.ts';

type Link = Omit<SentLink, 'token'>;

export function browserOfClient({ headers }: Pick<RestRequest, 'headers'>): string | undefined {
  const cookie = readCookie(headers, CLIENT_COOKIE);
  return cookie && browserOf(cookie);
}

/**
 * Ends with the address that the code went to. One that may be a stranger’s opens nothing but what was sent there. Ask it for
 * a link that still works.
 */
export function isProven(request: Pick<RestRequest, 'tables' | 'headers'>, { clientId, sentTo }: Link) {
  const { tables } = request;
  const own = ownAddressesOf(tables, tables.clients.get(clientId));
  const here = browserOfClient(request);
  return tables
    .provenBrowsersOf(clientId)
    .filter(({ browser }) => browser === here)
    .some(({ address }) => stillReaches(own, address) || isSameAddress(address, sentTo ?? ''));
}

/** The browser’s name from now on, and the headers that tell it so. */
export function recognise({ headers }: Pick<RestRequest, 'headers'>) {
  const cookie = readCookie(headers, CLIENT_COOKIE) ?? randomUUID();
  return { browser: browserOf(cookie), headers: { 'Set-Cookie': clientCookie(cookie) } };
}

/** Call it once the code that went with this link was right. The answer takes the headers along. */
export function noteProof(request: Pick<RestRequest, 'tables' | 'headers'>, { clientId, sentTo }: Link) {
  const { browser, headers } = recognise(request);
  const id = `${clientId} ${browser} ${sentTo}`;
  request.tables.provenBrowsers.add({ id, clientId, browser, address: sentTo! });
  return headers;
}
