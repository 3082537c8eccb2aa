import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';

/** The data connections whose sign-in somebody knows, because they have set it up. */
export const connectionsKnownTo = ({ dataConnectionsOf }: Tables, { id, businessId }: Employee) =>
  dataConnectionsOf(businessId).filter(
    ({ createdByEmployeeId, passwordById, password, publicKey }) =>
      [createdByEmployeeId, passwordById].includes(id) && (password ?? publicKey) !== null,
  );

/** For somebody who has left the team, in whatever way. */
export function endAccess(world: World, employee: Employee) {
  const { tables, sessions } = world;
  const { businessId, accountId } = employee;
  for (const [token, session] of sessions) {
    if (!accountId || session.accountId !== accountId || session.businessId !== businessId) continue;
    // A session that was opened with a PIN ends here; any other session continues in the person's next business.
    const next = session.device?.isPinSession ? { accountId: null } : session;
    sessions.set(token, { ...next, businessId: null });
  }
  const ids = connectionsKnownTo(tables, employee).map(({ id }) => id);
  for (const id of ids) tables.dataConnections.change(id, { password: null, publicKey: null });
  if (ids.length) world.publish({ table: 'dataConnections', businessId, ids });
}
