import { hasOnlyTypedNumber } from '#sandbox/engines/automatedMessages/fewMessages.ts';
import { ownAddressesOf } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import { digitsOf, type Client } from '#sandbox/model/clients.ts';
import { fold } from '#sandbox/world/List.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

/** The one with an online account is kept, otherwise the oldest. */
const keptFirst = (a: Client, b: Client) =>
  Number(Boolean(b.onlineProfile)) - Number(Boolean(a.onlineProfile)) ||
  a.createdAt.localeCompare(b.createdAt) ||
  a.id.localeCompare(b.id);

/** A family shares its number and its mailbox, so these may be several people. */
export const clientsReachedBy = (
  tables: Tables,
  { businessId, email, mobileNumber }: Pick<Client, 'businessId' | 'email' | 'mobileNumber'>,
): Client[] => [
  ...tables.clientsWithEmail(businessId, email),
  ...tables.clientsWithNumber(businessId, mobileNumber),
];

/**
 * Whose call or text comes from this number, the oldest record first. Anybody can type it online, so until somebody answers
 * there, such a record only counts if the salon knows nobody else with this number.
 */
export function clientsCallingFrom(tables: Tables, businessId: string, number: string | null): Client[] {
  const clients = tables
    .clientsWithNumber(businessId, number)
    .toSorted((a, b) => a.createdAt.localeCompare(b.createdAt) || a.id.localeCompare(b.id));
  const sure = clients.filter(({ typedNumber }) => !typedNumber || !isSameAddress(typedNumber, number!));
  return sure.length ? sure : clients;
}

type Named = Pick<Client, 'firstName' | 'lastName'>;

const hasSameFirstName = (a: Named, b: Named) => fold(a.firstName.trim()) === fold(b.firstName.trim());

const wordsOf = (person: Named) => fold(fullNameOf(person)).split(/\s+/);

/** “João Santos” is also who signs as “João Paulo dos Santos”. */
const isShortFor = (short: string[], full: string[]) =>
  short[0] === full[0] && short.every((word) => full.includes(word));

/** Which of those who share an address or a number goes by this name, unless it could be several. */
export function whoIsNamed(people: readonly Client[], name: Named): Client | undefined {
  const typed = wordsOf(name);
  const alike = new Set(
    people.filter((person) => isShortFor(typed, wordsOf(person)) || isShortFor(wordsOf(person), typed)),
  );
  return (
    people.find((person) => hasSameFirstName(person, name)) ?? (alike.size === 1 ? [...alike][0] : undefined)
  );
}

/** Worth a look by somebody who knows the person: the same e-mail, number or whole name. */
export function lookalikesOf(tables: Tables, client: Client): Client[] {
  const nameOf = (one: Client) => fold(fullNameOf(one));
  const name = nameOf(client);
  const namesakes = client.lastName
    ? tables.clientList(client.businessId, { search: name, where: (other) => nameOf(other) === name }).rows
    : [];
  return [...new Set([...clientsReachedBy(tables, client), ...namesakes])].filter(
    ({ id }) => id !== client.id,
  );
}

/**
 * Records that are surely one person, the one to keep first: the first name must be the same, too. What somebody has only
 * typed online may be another’s.
 */
export function duplicateGroups(tables: Tables, businessId: string): Client[][] {
  const groups = new Set<Client[]>();
  const groupOf = new Map<string, Client[]>();
  const firstWith = new Map<string, Client>();

  function join(a: Client, b: Client) {
    const [ours, theirs] = [groupOf.get(a.id) ?? [a], groupOf.get(b.id) ?? [b]];
    if (ours === theirs) return;
    groups.delete(theirs);
    groups.add(ours);
    groupOf.set(a.id, ours);
    for (const client of theirs) groupOf.set(client.id, ours);
    ours.push(...theirs);
  }

  for (const client of tables.clientsOf(businessId)) {
    const name = fold(client.firstName);
    const number = hasOnlyTypedNumber(tables, client) ? '' : digitsOf(client.mobileNumber);
    const { email } = ownAddressesOf(tables, client);
    for (const contact of [email?.toLowerCase(), number].filter(Boolean)) {
      const earlier = firstWith.get(`${contact} ${name}`);
      if (earlier) join(earlier, client);
      else firstWith.set(`${contact} ${name}`, client);
    }
  }
  return [...groups].map((group) => group.toSorted(keptFirst));
}
