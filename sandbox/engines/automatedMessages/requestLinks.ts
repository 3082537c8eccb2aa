// The links that ask a client for a deposit or a card. Each address has one of its own, so that one ends without the others.
import { readerOf } from '#sandbox/engines/calendar/companions.ts';
import { isSameAddress, stillReaches } from '#sandbox/engines/messages/addresses.ts';
import type { AppliedProtection, RequestLink } from '#sandbox/model/protection.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';

type Asked = Pick<AppliedProtection, 'token' | 'sentTo'>;

export const linksOfRequest = (tables: Tables, { token, sentTo }: Asked): RequestLink[] => [
  ...tables.requestLinksOf(token),
  ...(sentTo ? [{ id: token, token, sentTo }] : []),
];

/** The request behind a link: one visit, or those of a series. */
export const protectionsWithLink = (tables: Tables, key: string): AppliedProtection[] =>
  tables.protectionsWithToken(tables.requestLinks.get(key)?.token ?? key);

/** Those that went to an address which the client still has. */
export function openRequestLinks(tables: Tables, protection: AppliedProtection): RequestLink[] {
  const reader = readerOf(tables, tables.appointments.need(protection.id), protection.clientId);
  return linksOfRequest(tables, protection).filter(({ sentTo }) => stillReaches(reader, sentTo));
}

/** For a message to this address. */
export function linkToRequest({ tables, addressOf }: World, token: string, address: string): string {
  const known = tables.requestLinksOf(token).find(({ sentTo }) => isSameAddress(sentTo, address));
  const link = known ?? tables.requestLinks.add({ id: crypto.randomUUID(), token, sentTo: address });
  return addressOf(`/confirm/${link.id}`);
}

const OWN_REQUEST = 'https://own-request.example/';

/** Stands for the link in a text that goes to several addresses. It looks like one, so that mails make a link of it. */
export const requestInText = ({ token }: Asked) => `${OWN_REQUEST}${token}`;

/** The text for one address. */
export const withRequestLink = (world: World, text: string, address: string): string =>
  text.replace(/https:\/\/own-request\.example\/([\w-]+)/g, (_, token: string) =>
    linkToRequest(world, token, address),
  );
