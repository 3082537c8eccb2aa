/*
 * Lets people manage their place in a workspace: which locations they get notifications for,
 * leaving, their own requests to join, and, for the owner, transfer options and deletion. Deletion
 * has two halves: the mutation stores a request under the workspace's id, and awaitDeletion acts
 * on it when its date comes. Cancelling only removes that record, which the waiting callback then
 * misses.
 */
import { tellOwner } from '#sandbox/domains/accounts/requests-to-join/requestsToJoin.ts';
import { dependentsOfOwnPlace } from '#sandbox/engines/team/settleWallets.ts';
import { handOver, replacementsFor } from '#sandbox/engines/team/departures.ts';
import { demandConfirmed } from '#sandbox/http/dependents.ts';
import { MINUTE } from '#sandbox/engines/access/oneTimeCodes.ts';
import { rolesOf } from '#sandbox/engines/access/roles.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { notificationLocationsOf } from '#sandbox/engines/access/seenNotifications.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { awaitDeletion, dismiss, hasClients, ownerCandidates } from './ownership.ts';
import { demandOwner } from '#sandbox/engines/access/demandOwner.ts';

const DONE = { success: true };

const DAYS_UNTIL_DELETION = 14;

/**
 * A request that doesn't exist, belongs to somebody else or is already closed gets the same 404.
 * INVITED still counts as open, so callers that need PENDING have to check for it themselves.
 */
function openRequest({ tables, accountHolder }: Visit, id: string) {
  const request = tables.joinRequests.get(id);
  if (request?.accountId !== accountHolder.id || !['PENDING', 'INVITED'].includes(request.status))
    throw new Refusal(404, 'This request is no longer open.');
  return request;
}

/** A business without clients is deleted automatically after two weeks. For any other, support gets in touch. */
function requestDeletion(
  { world, tables, workspace, person, employee }: Visit,
  reason: string,
  description: string,
) {
  // That is 14 × 24 × 60 = 20,160 minutes.
  const wait = DAYS_UNTIL_DELETION * 24 * 60 * MINUTE;
  // With null, awaitDeletion returns at once and nothing is scheduled.
  const deleteCompletion = hasClients(world, workspace.id)
    ? null
    : new Date(world.clock.milliseconds + wait).toISOString();
  const request = tables.deletionRequests.add({ id: workspace.id, reason, description, deleteCompletion });
  world.send(employee, ({ say }) => ({
    kind: 'email',
    to: person.email,
    subject: say('Deleting your workspace'),
    text: say('We’ve received your request to delete $1.', workspace.name),
  }));
  // Pass on the record that the table returned, not a copy: when the time comes, awaitDeletion
  // compares it by identity with the stored one. A request that was cancelled and made again is a
  // different record, so the earlier callback does nothing.
  awaitDeletion(world, request);
}

export default {
  Query: {
    Partners_notificationLocations: (_, _args, visit) => notificationLocationsOf(visit),

    Partners_ownershipTransferOptions: (_, _args, visit) => {
      demandOwner(visit);
      // The assertion on accountId relies on ownerCandidates, which keeps only people who have
      // joined.
      const candidates = ownerCandidates(visit).map(({ id, firstName, lastName, accountId }) => ({
        id,
        name: fullNameOf({ firstName, lastName }),
        email: visit.tables.accounts.need(accountId!).email,
      }));
      return { candidates, roles: rolesOf(visit.tables, visit.workspace.id) };
    },

    Partners_workspaceDeletionRequest: (_, _args, visit) => {
      demandOwner(visit);
      return visit.tables.deletionRequests.get(visit.workspace.id);
    },
  },

  Mutation: {
    Partners_updateNotificationLocations: (_, { locationIds }: { locationIds: string[] }, visit) => {
      const { available } = notificationLocationsOf(visit);
      // The length needs its own check, because every() is true for an empty list.
      if (locationIds.length === 0 || !locationIds.every((id) => available.some((one) => one.id === id)))
        throw new Refusal(422, 'Choose at least one of your locations.');
      const { notificationLocations } = visit.tables;
      const { id } = visit.employee;
      // Having no record stands for all locations, so the old one is removed first and a new one
      // added only for a real selection. With three available, ["a", "a", "b"] counts as two and
      // is stored; naming all three stores nothing.
      if (notificationLocations.get(id)) notificationLocations.remove(id);
      // Selecting all locations includes those that open later.
      if (new Set(locationIds).size < available.length) notificationLocations.add({ id, locationIds });
      return notificationLocationsOf(visit);
    },

    Partners_leaveWorkspace: (_, { isConfirmed }: { isConfirmed?: boolean | null }, visit) => {
      const { world, employee, demandSignIn } = visit;
      demandSignIn();
      if (employee.roleId === 'owner')
        throw new Refusal(403, 'The owner needs to transfer the business first.');
      // Comes before any change, so an unconfirmed request that is refused here leaves the team as
      // it was.
      demandConfirmed(dependentsOfOwnPlace(visit), isConfirmed);
      // The handover is prepared while the employee is still on the team, and the function it
      // returns is called only after dismiss has taken them off.
      const passOn = handOver(visit, [employee], replacementsFor(world, employee));
      dismiss(world, employee);
      passOn();
      return DONE;
    },

    Partners_cancelOwnRequestToJoin: (_, { id }: { id: string }, visit) => {
      visit.tables.joinRequests.change(openRequest(visit, id).id, {
        status: 'CANCELLED',
      });
      return DONE;
    },

    Partners_resendOwnRequestToJoin: (_, { id }: { id: string }, visit) => {
      const { world, tables, person } = visit;
      // An invited person gets past openRequest but is refused here with 422, whereas a closed
      // request has already ended in a 404.
      if (openRequest(visit, id).status !== 'PENDING')
        throw new Refusal(422, 'This request has already been answered.');
      const sentAt = world.clock.now().toString();
      // The owner is told about the record that change returns, which carries the new sentAt.
      tellOwner(visit, tables.joinRequests.change(id, { sentAt }), person);
      return DONE;
    },

    Partners_deleteCurrentWorkspace: (
      _,
      { input }: { input: { reason: string; description?: string } },
      visit,
    ) => {
      demandOwner(visit);
      // A repeated request changes nothing: the first reason and date stay, and no second email
      // goes out. The answer is still a success.
      if (!visit.tables.deletionRequests.get(visit.workspace.id))
        requestDeletion(visit, input.reason, input.description ?? '');
      return DONE;
    },

    Partners_cancelWorkspaceDeletion: (_, _args, visit) => {
      demandOwner(visit);
      const { deletionRequests } = visit.tables;
      // Removing the record is enough to call off the deletion. The scheduled callback still runs,
      // but finds no matching request and stops.
      if (deletionRequests.get(visit.workspace.id)) deletionRequests.remove(visit.workspace.id);
      return DONE;
    },
  },
} satisfies Resolvers;
