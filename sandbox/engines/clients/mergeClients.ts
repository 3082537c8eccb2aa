import { METRICS } from '#sandbox/engines/clientSegments/metrics.ts';
import { watchTier } from '#sandbox/engines/loyalty/loyalty.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import type { TableName } from '#src/core/wire.ts';
import { hasUnprovenEmail } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { hasRefused } from '#sandbox/engines/messages/marketingConsent.ts';
import { combined } from './combined.ts';
import { leaveUnproven } from './leaveUnproven.ts';
import { writerOf } from '#sandbox/world/author.ts';

/**
 * Fields with these names are updated in every table, at any depth: `clientId`, `buyerClientId`, `clientIds`, and what is
 * kept as it was sent, such as `excludedCustomerIds`.
 */
export const namesClient = (field: string) => /(client|customer)Ids?$/i.test(field);

/** Fields that name a client without saying so. In another table the same word may mean somebody else. */
export const OTHER_CLIENT_FIELDS: Partial<Record<keyof Tables, string>> = {
  appointmentGroups: 'organiserId',
  clients: 'referrerId',
  giftCards: 'ownerId',
};

/** A rule such as "Referred by" lists the clients that it looks for as its values. */
const listsClients = ({ metricId }: Record<string, unknown>) =>
  typeof metricId === 'string' && METRICS.get(metricId)?.entityType === 'customer';

/** The client that replaces each one that is deleted. */
type Heirs = ReadonlyMap<unknown, string>;

const isPlain = (value: unknown): value is Record<string, unknown> => value?.constructor === Object;

/** Returns the same object if it names none of the removed clients. */
function handedOn(value: unknown, heirs: Heirs, isClient: boolean, otherField?: string): unknown {
  if (Array.isArray(value)) {
    const entries = value.map((entry) => handedOn(entry, heirs, isClient));
    if (entries.every((entry, index) => entry === value[index])) return value;
    return isClient ? [...new Set(entries)] : entries;
  }
  if (!isPlain(value)) return isClient ? (heirs.get(value) ?? value) : value;
  let result = value;
  for (const [field, old] of Object.entries(value)) {
    const isOfClient =
      namesClient(field) || field === otherField || (field === 'values' && listsClients(value));
    const now = handedOn(old, heirs, isOfClient);
    if (!Object.is(now, old)) result = { ...result, [field]: now };
  }
  return result;
}

function everyTable(tables: Tables) {
  const all = (Object.values(tables) as unknown[]).filter(
    (one): one is Table<{ id: string }> => one instanceof Table,
  );
  // Reads every table first, because rows that are only created on reading may also refer to clients.
  for (const table of all) table.all();
  return all;
}

/**
 * Merges each group into its first client. The others are deleted, and everything that referred to them refers to
 * that one.
 */
export function mergeClients(world: World, businessId: string, groups: readonly (readonly Client[])[]) {
  const { tables } = world;
  const all = everyTable(tables);
  const heirs: Heirs = new Map(groups.flatMap(([kept, ...others]) => others.map(({ id }) => [id, kept!.id])));
  const updatedAt = world.clock.now().toString();
  // Together, their points may reach a tier.
  const congratulations = groups.map(([kept, ...others]) => watchTier(writerOf(world), kept!, others));

  for (const group of groups) {
    const { client } = combined(
      group.map(({ id }) => tables.clients.need(id)),
      {
        hasRefused: (id, way) => hasRefused(tables, id, way),
        isMailOpen: (one) => hasUnprovenEmail(tables, one),
      },
    );
    tables.clients.change(client.id, { ...client, updatedAt });
    leaveUnproven(world, client, group, true);
    for (const { id } of group.slice(1)) tables.clients.remove(id);
  }

  const moves = all.map((table) => ({
    table: table.name as TableName,
    ids: table.all().flatMap((row) => {
      const moved = handedOn(
        row,
        heirs,
        false,
        OTHER_CLIENT_FIELDS[table.name as keyof Tables],
      ) as typeof row;
      return moved === row ? [] : table.change(row.id, moved).id;
    }),
  }));
  const idsOf = (clients: readonly Client[]) => clients.map(({ id }) => id);
  const kept = { table: 'clients' as const, ids: groups.flatMap((group) => idsOf(group.slice(0, 1))) };
  const gone = {
    table: 'clients' as const,
    ids: groups.flatMap((group) => idsOf(group.slice(1))),
    areGone: true,
  };
  for (const change of [kept, gone, ...moves])
    if (change.ids.length) world.publish({ ...change, businessId });
  for (const congratulate of congratulations) congratulate();
}
