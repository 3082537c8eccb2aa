/*
 * Finds clients who may be the same person and merges them, either one group at once or many
 * groups in the background. In every group the first client is the one who is kept, and the rest
 * are merged into that one. Ids sent by a caller pass through `readGroups`, which loads and checks
 * them before anything changes. The merging itself is left to `mergeClients`, followed by
 * `followAddress` for the client who is kept. A background merge leaves its status in
 * `tables.smartMerges`, where `GET /customer-merge/auto` reads it.
 */
import { dependentsOfClients } from '#sandbox/domains/clients/saving/endClients.ts';
import { followAddress } from '#sandbox/engines/clients/followAddress.ts';
import { customerDocument } from '#sandbox/domains/clients/resources.ts';
import { personalData } from '#sandbox/engines/access/personalData.ts';
import { hasUnprovenEmail } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { combined } from '#sandbox/engines/clients/combined.ts';
import { duplicateGroups, lookalikesOf } from '#sandbox/engines/clients/duplicates.ts';
import { mergeClients } from '#sandbox/engines/clients/mergeClients.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, excerpt, jsonApi, link, links, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { evenIfRefused } from '#sandbox/world/footprint.ts';
import { MERGE_STATUS, type MergeOutcome } from '#src/clients/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import type { WireMeta } from '#src/core/wire.ts';

const GROUPS_A_PAGE = 500;

/**
 * Counts the lookalikes only. The client they resemble comes on top, so an answer holds up to 21
 * records.
 */
const MOST_PROPOSED = 20;

/**
 * Applies only if the world sets no `mergeSeconds`; a 0 set there is kept and means no delay.
 */
const USUAL_SECONDS = 2;

/** Nobody merges what they can't see. */
function mayMerge({ demand }: Visit) {
  // Separate calls, so that every one of these permissions is needed.
  demand('CUSTOMERS');
  demand('CAN_SEE_CUSTOMER_DETAILS');
  demand('CAN_SEE_CUSTOMER_FULL_NAME');
  demand('CAN_SEE_CUSTOMER_CONTACT_DETAILS');
}

/**
 * Ids come from request bodies as well as from the address, so they may arrive as numbers and are
 * turned into text first.
 */
function presentClient({ tables, own }: Visit, id: unknown) {
  const client = own(tables.clients, String(id));
  if (client.deletedAt) throw new Refusal(404, 'This client has been deleted.');
  return client;
}

/** All but one client of a group go, and with them what belonged to them alone: it takes what deleting them does. */
const mayEnd = (visit: Visit, [, ...others]: readonly Client[]) =>
  dependentsOfClients(visit, others).every(
    ({ type, isBlocking }) => !isBlocking || type === 'PAID_APPOINTMENTS',
  );

/** Each is a list of ids, the one to keep first. */
function readGroups(visit: Visit, sent: unknown): Client[][] {
  // Anything that isn't a list counts as no groups at all and gets the same refusal as a group of
  // one.
  const groups: unknown[] = Array.isArray(sent) ? sent : [];
  if (!groups.length || !groups.every((ids): ids is unknown[] => Array.isArray(ids) && ids.length > 1))
    throw new Refusal(422, 'Choose at least two clients to merge.');
  const clients = groups.map((ids) => ids.map((id) => presentClient(visit, id)));
  // Checked across all groups, not just within each: [[1, 2], [2, 3]] has four entries but three
  // clients, and is refused. The set compares row objects, so this relies on the table giving the
  // same object for the same id.
  if (new Set(clients.flat()).size < clients.flat().length)
    throw new Refusal(422, 'You’ve chosen the same client twice.');
  // One group that may not be merged refuses the whole request.
  if (!clients.every((group) => mayEnd(visit, group)))
    throw new Refusal(403, 'These clients have something that you may not change.');
  return clients;
}

/**
 * Puts the records that belong to each client into one shared `included` list.
 */
function recordsOf(visit: Visit, clients: readonly Client[], meta?: WireMeta['mergeOutcome']) {
  const documents = clients.map((client) => customerDocument(visit, client));
  return jsonApi(
    documents.map(({ data }) => data),
    { included: documents.flatMap(({ included }) => included), meta },
  );
}

/**
 * A preview: it works out the combined client and saves nothing.
 */
function outcomeOf({ tables }: Visit, group: readonly Client[]): MergeOutcome {
  const { client, dropped } = combined(group, { isMailOpen: (one) => hasUnprovenEmail(tables, one) });
  // Adds up the rows of the whole group, so 3 appointments of one client and 2 of another show as
  // 5. The lookups are passed as bare functions and must work without their table as `this`.
  const count = (rowsOf: (clientId: string) => unknown[]) => group.flatMap(({ id }) => rowsOf(id)).length;
  // A missing number becomes an empty list, which `flat` then drops, so `contactNumbers` holds no
  // nulls.
  return {
    name: fullNameOf(client),
    email: client.email,
    contactNumbers: [client.mobileNumber ?? [], client.additionalNumber ?? []].flat(),
    tags: client.tagIds.map((id) => tables.clientTags.need(id).name),
    blocked: client.blocked,
    dropped,
    counts: {
      appointments: count(tables.appointmentsOfClient),
      sales: count(tables.salesOfClient),
      reviews: count(tables.reviewsOfClient),
    },
  };
}

function startSmartMerge({ world, tables, employee, workspace: { id } }: Visit, groups: readonly Client[][]) {
  // The row has the id of the workspace, so each workspace has one merge at a time. A merge that
  // is done or has failed doesn't stand in the way of a new one.
  if (tables.smartMerges.get(id)?.status === MERGE_STATUS.RUNNING)
    throw new Refusal(409, 'Clients are already being merged.');
  tables.smartMerges.add({ id, status: MERGE_STATUS.RUNNING });
  // Runs later on the world's clock, when the request has long been answered. Everything it needs
  // from the request is captured here, and whatever may have changed since has to be checked again
  // inside.
  world.clock.after(Number(world.outside.mergeSeconds ?? USUAL_SECONDS) * 1000, () => {
    // The status stays "error" unless the merge succeeds.
    evenIfRefused(() => tables.smartMerges.change(id, { status: MERGE_STATUS.ERROR }));
    // If the world has got other tables since the start, the captured ones are no longer in use
    // and nothing is merged.
    if (world.outside.mergesFail || world.tables !== tables) return;
    // Clients may have been deleted while the merge was waiting. A row that is gone gives
    // undefined, which isn't null, so it counts as absent too. One absent client takes the whole
    // group out.
    const isThere = (client: Client) => tables.clients.get(client.id)?.deletedAt === null;
    mergeClients(
      world,
      id,
      groups.filter((group) => group.every(isThere)),
    );
    // Goes through all groups, also those just filtered out, as long as the row of the client to
    // keep still exists.
    for (const [kept] of groups) if (tables.clients.get(kept!.id)) followAddress(world, kept!.id, employee);
    // Must stay the last step, because a status of done says that everything above went through.
    tables.smartMerges.change(id, { status: MERGE_STATUS.DONE });
  });
}

export default restDomain(
  {
    'GET /customer-merge/groups-exist': ({ tables, workspace, demand }) => {
      demand('CUSTOMERS');
      // Counts every duplicate group, without the `mayEnd` check that the list of groups applies.
      const existenceCheck = duplicateGroups(tables, workspace.id).length > 0;
      return jsonApi(null, { meta: { existenceCheck } satisfies WireMeta['mergeable'] });
    },

    /** A group has the id of the client who is kept. The highest ids come first, starting below `lastId`. */
    'GET /customer-merge/groups': (visit) => {
      mayMerge(visit);
      // Without `lastId` this is 0, which becomes Infinity, so the first page starts at the very
      // top.
      const below = Number(visit.query.get('lastId')) || Infinity;
      // Ids are compared as numbers, since as text "9" would come above "10". Groups that this
      // visitor may not merge go before the page is cut, so they neither shorten a page nor count
      // towards `hasMore`.
      const rest = duplicateGroups(visit.tables, visit.workspace.id)
        .filter((group) => Number(group[0]!.id) < below && mayEnd(visit, group))
        .toSorted(([a], [b]) => Number(b!.id) - Number(a!.id));
      // With 1200 groups the pages hold 500, 500 and 200. To go on, a caller sends the last id of
      // a page as `lastId`, which is itself left out.
      const page = rest.slice(0, GROUPS_A_PAGE);
      return jsonApi(
        page.map(([kept, ...others]) =>
          resource(
            'customer-merge-groups',
            { id: kept!.id },
            {
              parentCustomer: link('customers', kept!.id),
              customers: links(
                'customers',
                others.map(({ id }) => id),
              ),
            },
          ),
        ),
        {
          included: page.flat().map((client) => excerpt('customers', personalData(visit, client))),
          meta: { hasMore: rest.length > page.length } satisfies WireMeta['mergeGroups'],
        },
      );
    },

    /** The client, then those who may be the same person. */
    'GET /customer-merge/candidates/:id': (visit) => {
      mayMerge(visit);
      const client = presentClient(visit, visit.params.id);
      return recordsOf(visit, [client, ...lookalikesOf(visit.tables, client).slice(0, MOST_PROPOSED)]);
    },

    'GET /customer-merge/outcome': (visit) => {
      mayMerge(visit);
      // `readGroups` takes a list of groups, so the single one is wrapped. The preview thus
      // refuses just what the merge itself would refuse.
      const [group] = readGroups(visit, [visit.query.getAll('customerIds[]')]);
      return recordsOf(visit, group!, { outcome: outcomeOf(visit, group!) });
    },

    'POST /customer-merge/manual': (request) => {
      mayMerge(request);
      const groups = readGroups(request, [attributesOf<{ customerIds: unknown }>(request.body).customerIds]);
      mergeClients(request.world, request.workspace.id, groups);
      // Comes after the merge, because it works on the client who is left, as the background merge
      // does for each group.
      followAddress(request.world, groups[0]![0]!.id, request.employee);
      // Read again from the table, as the rows in `groups` were loaded before the merge.
      return recordsOf(request, [request.tables.clients.need(groups[0]![0]!.id)]);
    },

    'POST /customer-merge/auto': (request) => {
      mayMerge(request);
      // The groups are checked during the request, so a wrong choice is refused at once and only
      // the merging waits.
      startSmartMerge(request, readGroups(request, attributesOf<{ groups: unknown }>(request.body).groups));
      return jsonApi(null, { meta: { status: MERGE_STATUS.RUNNING } satisfies WireMeta['smartMerge'] }, 202);
    },

    'GET /customer-merge/auto': ({ tables, workspace, demand }) => {
      demand('CUSTOMERS');
      // Null means that no merge has been started in this workspace.
      const status = tables.smartMerges.get(workspace.id)?.status ?? null;
      return jsonApi(null, { meta: { status } satisfies WireMeta['smartMerge'] });
    },
  },
  '/services/customers',
);
