// An email address or a phone number is a claim until its holder proves it. Anybody can mistype one, and whoever has
// the other mailbox or phone then gets what is sent there. So this is what such a message may open.
import type { ClientWords } from './clientWords.ts';
import { digitsOf } from '#sandbox/model/clients.ts';
import type { Account, Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import type { CodeChannel } from '#src/accounts/wire.ts';

const plain = (address: string) => (address.includes('@') ? address.trim().toLowerCase() : digitsOf(address));
export const isSameAddress = (one: string, other: string) => plain(one) === plain(other);

// Accounts. Somebody who knows the password gets in as before; links and codes only go to what has been proven.

export const hasProvenEmail = ({ email, emailVerificationStatus: status = 'CONFIRMED' }: Account) =>
  email !== '' && status === 'CONFIRMED';
export const hasProvenNumber = ({ mobileNumber, mobileVerificationStatus: status = 'CONFIRMED' }: Account) =>
  mobileNumber !== '' && status === 'CONFIRMED';

/** Where codes may go that confirm who somebody is. */
export const codeChannelsOf = (account: Account): CodeChannel[] => [
  ...(hasProvenEmail(account) ? (['EMAIL'] as const) : []),
  ...(hasProvenNumber(account) ? (['SMS', 'WHATSAPP'] as const) : []),
];

/**
 * Several people may claim an address, but only one has proven it. That one comes first, and then those who work
 * somewhere: others may be left from a sign-up that was begun anew.
 */
export function accountsClaiming({ accounts, employeesOfAccount }: Tables, email: unknown): Account[] {
  const wanted = String(email ?? '')
    .trim()
    .toLowerCase();
  const rankOf = (account: Account) =>
    2 * Number(hasProvenEmail(account)) + Number(employeesOfAccount(account.id).length > 0);
  return accounts
    .where((account) => wanted !== '' && account.email === wanted)
    .toSorted((a, b) => rankOf(b) - rankOf(a));
}

export const provenAccountOf = (tables: Tables, email: unknown) =>
  accountsClaiming(tables, email).find(hasProvenEmail);

/** Enough for its owner to know which phone to look at. */
export const redactedNumber = (mobileNumber: string) => `•••• ${digitsOf(mobileNumber).slice(-4)}`;

/** Tells somebody about a change to their account, where nobody else can read it. */
export function tellHolder(
  world: World,
  account: Account,
  write: (words: ClientWords) => { subject: string; text: string },
) {
  const { email, mobileNumber } = account;
  if (hasProvenEmail(account))
    world.send(account, (words) => ({ kind: 'email', to: email, ...write(words) }));
  else if (hasProvenNumber(account))
    world.send(account, (words) => ({ kind: 'text', to: mobileNumber, ...write(words) }));
}

/**
 * Where a team member is sent what is theirs alone, such as their PIN. Colleagues can change the address that the
 * business has written down, but not the one of an account: a proven one stays until its holder has proven the next.
 */
export const ownEmailOf = ({ accounts }: Tables, { accountId, email }: Employee): string =>
  accounts.get(accountId)?.email || email;

// Clients and team members, whose addresses a business has written down. A link opens what it is for only as long as
// the person still has the address that it went to. Whoever changes an address, by hand or by an import, ends it.

type Person = { email?: string | null; mobileNumber?: string | null; typedEmail?: string } | undefined;

export const stillReaches = (person: Person, sentTo: string | null | undefined): boolean =>
  Boolean(sentTo) &&
  [person?.email, person?.mobileNumber, person?.typedEmail].some(
    (address) => address && isSameAddress(address, sentTo!),
  );

/** The secret for a link to this address: the one that it has already, or a new one. */
export const tokenFor = (address: string, known?: { token: string; sentTo?: string | null }) =>
  known?.sentTo && isSameAddress(known.sentTo, address) ? known.token : crypto.randomUUID();
