import type { Client, ConsentChange } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import type { Channels } from '#src/clients/wire.ts';

const differing = (changes: Partial<Channels>, earlier: Channels) =>
  Object.fromEntries(
    Object.entries(changes).filter(([way, isWanted]) => earlier[way as keyof Channels] !== isWanted),
  ) as Partial<Channels>;

/**
 * Writes down to which marketing messages a client agrees from now on, and who has entered it: nobody for the client, who
 * has then chosen each of them, even if it stands so already. A form of the team also sends the boxes that it left alone.
 */
export function changeMarketingConsent(
  { clock, tables }: World,
  clientId: string,
  changes: Partial<Channels>,
  employeeId: string | null,
) {
  const { businessId, marketingConsent: earlier } = tables.clients.need(clientId);
  const isNoted = ([way, isWanted]: [string, boolean]) =>
    isWanted || hasRefused(tables, clientId, way as keyof Channels);
  const isRefusal = employeeId === null && !Object.entries(changes).every(isNoted);
  const chosen = employeeId === null ? changes : differing(changes, earlier);
  if (!isRefusal && !Object.keys(differing(changes, earlier)).length) return;
  const at = clock.now().toString();
  const id = tables.consentChanges.newId(businessId);
  const consent = { ...earlier, ...changes };
  tables.consentChanges.add({ id, businessId, clientId, employeeId, at, consent, chosen });
  tables.clients.change(clientId, { marketingConsent: consent });
}

/** What was chosen before it was written down is what had changed. */
const choicesIn = (changes: readonly ConsentChange[]) =>
  changes.map(({ chosen, consent }, at) => chosen ?? differing(consent, changes[at - 1]?.consent ?? NOTHING));
const NOTHING: Channels = { email: false, sms: false, whatsapp: false };

/** Whether a "no" was chosen: a box that was left empty says nothing. */
export function hasRefused(tables: Tables, clientId: string, way: keyof Channels): boolean {
  const choices = choicesIn(tables.consentChangesOf(clientId));
  return choices.findLast((chosen) => chosen[way] !== undefined)?.[way] === false;
}

/** Whether the client, or anybody else whom the same address reaches, has said “no” to such messages. */
export function isRefusedAt(tables: Tables, client: Client, way: keyof Channels): boolean {
  const { businessId, email, mobileNumber } = client;
  const sharing =
    way === 'email'
      ? tables.clientsWithEmail(businessId, email)
      : tables.clientsWithNumber(businessId, mobileNumber);
  return [client, ...sharing].some(({ id }) => hasRefused(tables, id, way));
}

/**
 * Writes down what a list from before says, unless the salon has heard a "no" since: from the client, or from anybody else
 * with the same address. Tells whether that was new.
 */
export function addEarlierConsent(world: World, clientId: string, agreed: Channels, employeeId: string) {
  const { tables } = world;
  const client = tables.clients.need(clientId);
  const added = (['email', 'sms', 'whatsapp'] as const).filter(
    (way) => agreed[way] && !client.marketingConsent[way] && !isRefusedAt(tables, client, way),
  );
  if (!added.length) return false;
  changeMarketingConsent(world, clientId, Object.fromEntries(added.map((way) => [way, true])), employeeId);
  return true;
}

/** Ends the marketing that reaches an address, for everybody who has it. Reminders go on. */
export function endMarketingAt(world: World, businessId: string, address: string): Client[] {
  const { tables } = world;
  const isEmail = address.includes('@');
  const reached = isEmail
    ? tables.clientsWithEmail(businessId, address)
    : tables.clientsWithNumber(businessId, address);
  const changes = isEmail ? { email: false } : { sms: false, whatsapp: false };
  for (const { id } of reached) changeMarketingConsent(world, id, changes, null);
  world.publish({ table: 'clients', businessId, ids: reached.map(({ id }) => id) });
  return reached;
}
