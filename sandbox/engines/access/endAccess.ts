import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Session, World } from '#sandbox/world/World.ts';
import { isShared } from './pinBrowsers.ts';
import { lockedSince, placeOf } from './screenLock.ts';

/** The data connections whose sign-in somebody knows, because they have set it up. */
export const connectionsKnownTo = ({ dataConnectionsOf }: Tables, { id, businessId }: Employee) =>
  dataConnectionsOf(businessId).filter(
    ({ createdByEmployeeId, passwordById, publicKeyById, password, publicKey }) =>
      [createdByEmployeeId, passwordById, publicKeyById].includes(id) && (password ?? publicKey) !== null,
  );

/** Screens that have locked by themselves stay locked. Call it before a PIN or the time for it changes. */
export function keepLocks(world: World) {
  for (const [browser, session] of world.sessions) {
    const lockedAt = lockedSince(world, session);
    if (lockedAt === undefined || session.device?.lockedAt !== undefined) continue;
    const lockedIn = placeOf(world, session)!.businessId;
    world.sessions.set(browser, { ...session, device: { ...session.device, lockedAt, lockedIn } });
  }
}

/** Whether somebody's PIN has opened a screen that is still open. */
function isOpenedBy({ accountId, businessId }: Employee, session: Session): boolean {
  const { device } = session;
  const openedIn = device?.isPinSession ? session.businessId : device?.openedIn;
  const isTheirs = accountId !== null && session.accountId === accountId;
  return isTheirs && openedIn === businessId && device?.lockedAt === undefined;
}

/**
 * Call it once somebody has a new PIN: whoever has seen the former one may be at a screen that it has opened. The browser
 * in which the new one was asked for stays open.
 */
export function lockOthers(world: World, employee: Employee, exceptIn: string | undefined) {
  const { id, businessId } = employee;
  for (const [browser, session] of world.sessions) {
    if (browser === exceptIn || !isOpenedBy(employee, session)) continue;
    const device = { ...session.device, lockedAt: world.clock.milliseconds, lockedIn: businessId };
    world.sessions.set(browser, { ...session, device });
  }
  world.publish({ table: 'employees', businessId, ids: [id] });
}

/**
 * Call it once somebody's PIN no longer works. What it has opened on a tablet of the salon locks, and opens to the
 * colleagues. Everything else asks for a password, as does the tablet if nobody has a PIN any more.
 */
export function endPin(world: World, employee: Employee) {
  const { id, businessId } = employee;
  const { tables, sessions, clock } = world;
  const havePins = tables.pinConfigurations.get(businessId)?.enabled;
  for (const [browser, session] of sessions) {
    const { device } = session;
    if (!isOpenedBy(employee, session)) continue;
    sessions.set(
      browser,
      havePins && isShared(tables, browser, businessId)
        ? { ...session, device: { ...device, lockedAt: clock.milliseconds, lockedIn: businessId } }
        : { accountId: null, businessId: null, device: { isClosed: true } },
    );
  }
  world.publish({ table: 'employees', businessId, ids: [id] });
}

/** Whoever is taken back is invited anew. */
function endInvitation({ tables, clock }: World, employeeId: string) {
  for (const { id } of tables.invitations.where((one) => one.employeeId === employeeId && !one.acceptedBy)) {
    tables.invitations.change(id, { expiresAt: clock.milliseconds });
    tables.employees.change(employeeId, { invitationStatus: 'expired' });
  }
}

/** Call it once somebody has left the team, in whatever way. */
export function endAccess(world: World, employee: Employee) {
  const { tables, sessions } = world;
  const { businessId, accountId } = employee;
  endInvitation(world, employee.id);
  for (const [browser, session] of sessions) {
    if (!accountId || session.businessId !== businessId) continue;
    // A session that was opened with a PIN ends here, also a colleague's on a phone that leaves with this person. The
    // salon's tablet locks, and opens to the colleagues. Any other session continues in the person's next business.
    const { accountId: holderId, device } = session;
    if (device?.isPinSession && !isShared(tables, browser, businessId))
      sessions.set(browser, { accountId: null, businessId: null });
    else if (device?.isPinSession && holderId === accountId)
      sessions.set(browser, {
        ...session,
        device: { ...device, lockedAt: world.clock.milliseconds, lockedIn: businessId },
      });
    else if (holderId === accountId) sessions.set(browser, { ...session, businessId: null });
  }
  const ids = connectionsKnownTo(tables, employee).map(({ id }) => id);
  for (const id of ids) tables.dataConnections.change(id, { password: null, publicKey: null });
  if (ids.length) world.publish({ table: 'dataConnections', businessId, ids });
}
