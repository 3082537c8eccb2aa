import { clockOutLeaving } from '#sandbox/engines/work/changeTimesheet.ts';
import { endAccess } from '#sandbox/engines/access/endAccess.ts';
import { hasJoined } from '#sandbox/engines/access/invitations.ts';
import { notingWhoSells } from '#sandbox/engines/wallets/merchants.ts';
import { rememberTeam } from '#sandbox/engines/platform/platformBilling.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { DeletionRequest } from '#sandbox/model/ownWorkspaces.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { World } from '#sandbox/world/World.ts';

/** Somebody who only has a PIN could never sign in as the owner. */
export const ownerCandidates = ({ tables, employee: owner }: Visit) =>
  tables
    .employeesOf(owner.businessId)
    .filter((one) => one.id !== owner.id && !one.deletedAt && hasJoined(tables, one));

/** Takes somebody off the team. Their past bookings and sales stay. */
export function dismiss(world: World, employee: Employee) {
  const { id, businessId } = employee;
  rememberTeam(world, businessId);
  clockOutLeaving(world, employee);
  const deletedAt = world.clock.now().toString();
  notingWhoSells(world, businessId, () => world.tables.employees.change(id, { deletedAt }));
  endAccess(world, employee);
  world.publish({ table: 'employees', businessId, ids: [id] });
}

/** A business that has had clients isn't deleted without a word. */
export const hasClients = ({ tables }: World, businessId: string) =>
  tables.clients.find((client) => client.businessId === businessId) !== undefined;

/**
 * On the deletion date everybody leaves the business, unless the request has been withdrawn. If clients have come in the
 * meantime, support gets in touch instead.
 */
export function awaitDeletion(world: World, request: DeletionRequest) {
  const { tables, clock } = world;
  if (!request.deleteCompletion) return;
  clock.after(Date.parse(request.deleteCompletion) - clock.milliseconds, () => {
    if (tables.deletionRequests.get(request.id) !== request) return;
    if (hasClients(world, request.id)) {
      tables.deletionRequests.change(request.id, { deleteCompletion: null });
      return;
    }
    for (const member of tables.employeesOf(request.id)) if (!member.deletedAt) dismiss(world, member);
  });
}
