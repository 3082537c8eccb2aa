/*
 * Answers the queries and changes for a business's data connections, and lists their recent uses.
 * A request that names a connection passes connectionOf, which checks the right and the ownership
 * before anything is read or changed. A new connection starts with neither password nor key.
 * Whoever adds one later is noted beside it, and signIn then depends on that person's rights.
 */
import { randomBytes } from 'node:crypto';
import { publicKeyIn } from './keyPairs.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { type DataConnectionStatus, isPemBlock, isPrivateKey } from '#src/reports/data-connector/wire.ts';
import { DATABASE_PATH } from './database.ts';
import type { DataConnection } from './model.ts';

const LONGEST_NAME = 100;
const MOST_USES = 200;

interface ById {
  id: string;
}

/**
 * Callers learn whether there is a key, but the text of it is left out.
 */
const onWire = ({ publicKey, ...connection }: DataConnection) => ({
  ...connection,
  hasPublicKey: publicKey !== null,
});

function connectionOf({ demand, own, tables }: Visit, id: string) {
  demand('DATA_CONNECTOR');
  return own(tables.dataConnections, id);
}

function change(visit: Visit, id: string, changes: Partial<DataConnection>) {
  // Called for its checks alone; the connection that it returns isn't needed.
  connectionOf(visit, id);
  const changed = visit.tables.dataConnections.change(id, changes);
  return { connection: onWire(changed) };
}

const setStatus =
  (status: DataConnectionStatus) =>
  (_: unknown, { input: { id } }: { input: ById }, visit: Visit) =>
    change(visit, id, { status });

function usageOf(visit: Visit, id: string) {
  const { displayName: connectionName } = connectionOf(visit, id);
  const { tables, workspace } = visit;
  // Reversed before the cut, so the last uses stay: of 250, numbers 250 down to 51.
  const uses = tables.databaseUsesOf(id).toReversed().slice(0, MOST_USES);
  const rows = uses.map((use) => {
    // The day depends on the business's time zone: 23:30 UTC on 1 July is 00:30 on 2 July in
    // London.
    const at = Temporal.Instant.from(use.at).toZonedDateTimeISO(workspace.timeZone);
    const time = at.toPlainTime().toString({ smallestUnit: 'minute' });
    return { ...use, connectionName, day: at.toPlainDate().toString(), time };
  });
  // Both lists hold the same uses and differ in what they call the day and the time.
  return {
    userActivity: rows.map(({ day, time, ...use }) => ({ ...use, startDate: day, startTime: time })),
    queryActivity: rows.map(({ day, ...use }) => ({ ...use, date: day })),
  };
}

export default {
  Query: {
    dataConnectorAccount(_, _args, visit) {
      visit.demand('DATA_CONNECTOR');
      const { tables, workspace } = visit;
      if (!tables.dataConnectionsOf(workspace.id).length) return null;
      return { host: visit.addressOf(DATABASE_PATH), database: `business_${workspace.id}` };
    },

    dataConnectorConnections(_, _args, { tables, workspace, demand }) {
      demand('DATA_CONNECTOR');
      return tables.dataConnectionsOf(workspace.id).map(onWire).toReversed();
    },

    dataConnectorConnection: (_, { id }: ById, visit) => onWire(connectionOf(visit, id)),

    databaseUsage: (_, { connectionId }: { connectionId: string }, visit) => usageOf(visit, connectionId),
  },

  Mutation: {
    createConnection(_, { input }: { input: { tool: string; displayName: string } }, visit) {
      const { world, tables, workspace, employee, demand } = visit;
      demand('DATA_CONNECTOR');
      if (!input.tool) throw new Refusal(422, 'Choose which tool the connection is for.');
      // Taken before the row is added, because the user name is built from it.
      const id = tables.dataConnections.newId(workspace.id);
      tables.dataConnections.add({
        id,
        businessId: workspace.id,
        tool: input.tool,
        status: 'ENABLED',
        displayName: input.displayName.slice(0, LONGEST_NAME),
        createdAt: world.clock.now().toString(),
        createdByEmployeeId: employee.id,
        userName: `tool_${id}`,
        password: null,
        publicKey: null,
      });
      return { connectionId: id };
    },

    enableConnection: setStatus('ENABLED'),
    disableConnection: setStatus('DISABLED'),

    deleteConnection(_, { input: { id } }: { input: ById }, visit) {
      // Comes first for two reasons: it runs the checks before anything is removed, and it yields
      // the connection for the answer while the row still exists.
      const ended = change(visit, id, { status: 'DISABLED' });
      for (const use of visit.tables.databaseUsesOf(id)) visit.tables.databaseUses.remove(use.id);
      visit.tables.dataConnections.remove(id);
      return ended;
    },

    resetConnectionPassword(_, { input: { id } }: { input: ById }, visit) {
      visit.demandSignIn();
      // 18 bytes make exactly 24 characters in base64url, so there is no padding.
      const password = randomBytes(18).toString('base64url');
      // From here on the password works only as long as this team member has the right, whoever
      // had asked for the one before.
      change(visit, id, { password, passwordById: visit.employee.id });
      return { password };
    },

    updateConnectionDisplayName(_, { input }: { input: ById & { displayName: string } }, visit) {
      // Trimmed before the check, so a name of nothing but spaces is refused.
      const displayName = input.displayName.trim().slice(0, LONGEST_NAME);
      if (!displayName) throw new Refusal(422, 'Enter a name for the connection.');
      return change(visit, input.id, { displayName });
    },

    updateConnectionPublicKey(_, { input }: { input: ById & { publicKey?: string | null } }, visit) {
      // Checked before the key is looked at, so somebody without the right gets that refusal and
      // not one about the key.
      connectionOf(visit, input.id);
      const sent = input.publicKey ?? null;
      // Null and a field left out both take the key away. The noted team member stays, which has
      // no effect, as signIn stops at a null key.
      if (sent === null) return change(visit, input.id, { publicKey: null });
      visit.demandSignIn();
      // publicKeyIn would quietly derive the public half from a private key, so a private key is
      // turned away before it gets there. What is stored is the text as publicKeyIn writes it, not
      // as it was sent; signIn needs that form for its comparison.
      const publicKey = isPemBlock(sent) && !isPrivateKey(sent) && publicKeyIn(sent);
      if (!publicKey) throw new Refusal(422, 'This isn’t a valid public key.');
      return change(visit, input.id, { publicKey, publicKeyById: visit.employee.id });
    },
  },
} satisfies Resolvers;
