/*
 * Answers the GraphQL queries and mutations about sending a workspace's turnover to malls. Every
 * resolver passes demandMalls first, either directly or through connectionOf. Enabling and editing
 * both end in save, which tries the mall's server and stores the connection with the outcome. The
 * workspace has one integration row under its own id, and connections for its locations beside it.
 * Disabling removes both kinds, disconnecting just one connection.
 */
import { publicKeyIn } from '#sandbox/domains/reports/data-connector/keyPairs.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { reachableRow, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { isPrivateKey } from '#src/reports/data-connector/wire.ts';
import { GTO_COUNTRY } from '#src/reports/mall-gto/wire.ts';
import { letsIn, mallOf, MALLS } from './mallServer.ts';
import type { GtoConnection, GtoExport, GtoIntegration } from './model.ts';

/**
 * Both secrets may be left out, because an edit can keep the ones already known.
 */
interface SentSftp extends Pick<
  GtoConnection,
  'tenantId' | 'host' | 'port' | 'root' | 'authenticationType' | 'username'
> {
  password?: string | null;
  privateKey?: string | null;
}

interface Sent {
  mallId: string;
  sftp: SentSftp;
}

/** Only malls in this country ask for the turnover. */
function demandMalls({ demand, workspace }: Visit) {
  // The right comes before the country, so somebody without it is refused for that reason,
  // wherever the business is.
  demand('BUSINESS_SETTINGS');
  if (workspace.countryCode !== GTO_COUNTRY)
    throw new Refusal(404, 'Malls in this country don’t need your sales figures.');
}

/**
 * The way to a connection by its id. It checks the right and the country before it looks for the
 * row.
 */
function connectionOf(visit: Visit, id: string) {
  demandMalls(visit);
  return reachableRow(visit, visit.tables.gtoConnections, id);
}

/**
 * The mall is looked up without a check, since save refuses one that mallOf doesn't know. Dropping
 * a mall from the list while connections still name it would break this.
 */
const onWire = ({ id, locationId, mallId, status, ...sftp }: GtoConnection) => ({
  id,
  locationId,
  mallId,
  status,
  sftp,
  gtoPosInterfaceName: mallOf(mallId)!.posInterfaceName,
});

const integrationOnWire = ({ id, ...activation }: GtoIntegration) => ({ id, activation });

/**
 * The file name goes into the address and isn't returned by itself.
 */
const exportOnWire = (visit: Visit, { id, fileName, ...sent }: GtoExport) => ({
  id,
  ...sent,
  url: visit.addressOf(`/mall/files/${id}/${fileName}`),
});

/**
 * Works out which public key to keep. Without a new private key the known one stays, or null if
 * there was no connection before. A new key that can't be read is refused, and nothing is saved.
 */
function publicKeyOf({ privateKey }: SentSftp, known: GtoConnection | undefined) {
  if (!privateKey) return known?.publicKey ?? null;
  const publicKey = isPrivateKey(privateKey) && publicKeyIn(privateKey);
  if (!publicKey) throw new Refusal(422, 'This isn’t a valid private key.');
  return publicKey;
}

/** The mall says at once whether it lets the location in. */
function save(visit: Visit, locationId: string, { mallId, sftp }: Sent, known: GtoConnection | undefined) {
  const { tables, workspace } = visit;
  if (!mallOf(mallId)) throw new Refusal(422, 'This mall isn’t supported.');
  // The private key is taken out here so that it isn't stored with the rest. What remains of it is
  // the public key.
  const { password, privateKey: _, ...server } = sftp;
  // Known values survive an edit: the id, the password if none or an empty one was sent, and
  // nextDay. Keeping nextDay means that an edit doesn't move the day the sending has reached,
  // while a new connection starts with today.
  const connection = {
    id: known?.id ?? tables.gtoConnections.newId(workspace.id),
    businessId: workspace.id,
    locationId,
    mallId,
    ...server,
    password: password || (known?.password ?? null),
    publicKey: publicKeyOf(sftp, known),
    nextDay: known?.nextDay ?? todayAt(visit),
  };
  // A refusal doesn't stop the saving. The connection is stored as FAILED, so it can be shown and
  // tried again.
  const status = letsIn(tables, connection) ? 'ENABLED' : 'FAILED';
  const saved = tables.gtoConnections.add({ ...connection, status });
  return onWire(saved);
}

export default {
  Query: {
    gtoIntegration(_, _args, visit) {
      demandMalls(visit);
      const integration = visit.tables.gtoIntegrations.get(visit.workspace.id);
      return integration && integrationOnWire(integration);
    },

    gtoConnections(_, _args, visit) {
      demandMalls(visit);
      const { gtoConnectionsOf, locations } = visit.tables;
      // Connections of deleted locations are hidden but not removed, so they are still there for
      // the mutations.
      return gtoConnectionsOf(visit.workspace.id)
        .filter(({ locationId }) => !locations.need(locationId).deletedAt)
        .map(onWire);
    },

    gtoMalls(_, _args, visit) {
      demandMalls(visit);
      return MALLS;
    },

    gtoExports(_, _args, visit) {
      demandMalls(visit);
      // The newest day comes first, hence b before a.
      return visit.tables
        .gtoExportsOf(visit.workspace.id)
        .toSorted((a, b) => b.day.localeCompare(a.day))
        .map((one) => exportOnWire(visit, one));
    },

    gtoExport(_, { exportId }: { exportId: string }, visit) {
      demandMalls(visit);
      return exportOnWire(visit, visit.own(visit.tables.gtoExports, exportId));
    },
  },

  Mutation: {
    gtoEnableIntegration(_, { input }: { input: Sent & { locationId: string } }, visit) {
      demandMalls(visit);
      const { world, tables, workspace, employee } = visit;
      const { id: locationId } = visibleLocation(visit, input.locationId);
      // A location that was refused is connected again.
      const known = tables.gtoConnectionsOf(workspace.id).find((one) => one.locationId === locationId);
      const connection = save(visit, locationId, input, known);
      // Only the first connection adds the integration. Later ones leave its employee and its
      // moment of activation as they were.
      if (!tables.gtoIntegrations.get(workspace.id))
        tables.gtoIntegrations.add({
          id: workspace.id,
          employeeId: employee.id,
          activatedAt: world.clock.now().toString(),
        });
      return connection;
    },

    gtoEditConnection(_, { input }: { input: Sent & { connectionId: string } }, visit) {
      const known = connectionOf(visit, input.connectionId);
      // The location is that of the known row, so an edit can change the mall and the server but
      // not the location.
      return save(visit, known.locationId, input, known);
    },

    gtoDisconnectConnection(_, { connectionId }: { connectionId: string }, visit) {
      const connection = connectionOf(visit, connectionId);
      const { id } = connection;
      // The integration stays, even when this was its last connection.
      visit.tables.gtoConnections.remove(id);
      return onWire(connection);
    },

    gtoDisableIntegration(_, _args, visit) {
      demandMalls(visit);
      const { tables, workspace } = visit;
      // The row is fetched before the removals, because it is also the answer.
      const integration = tables.gtoIntegrations.need(workspace.id);
      for (const { id } of tables.gtoConnectionsOf(workspace.id)) tables.gtoConnections.remove(id);
      tables.gtoIntegrations.remove(workspace.id);
      return integrationOnWire(integration);
    },
  },
} satisfies Resolvers;
