import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Session, World } from '#sandbox/world/World.ts';
import type { PinSwitchingState } from '#src/accounts/wire.ts';

export const PIN_LENGTH = 5;
/** A page reports activity only every so often, so its own timer must come first. */
const HEARTBEAT_GRACE = 60_000;

export const hasActivePin = (tables: Tables, { id, businessId, deletedAt }: Employee) =>
  Boolean(!deletedAt && tables.pinConfigurations.get(businessId)?.enabled && tables.pins.get(id)?.enabled);

/**
 * The team member that the session belongs to; for a window that shows another of the person's businesses, that
 * one's. A PIN only opens its own business.
 */
export function placeOf(
  { tables, home }: World,
  { accountId, businessId, device }: Session,
  shownBusinessId?: string | null,
): Employee | undefined {
  const all = accountId ? tables.employeesOfAccount(accountId) : [];
  const present = all.filter(({ deletedAt }) => !deletedAt);
  // Somebody who has left may still hold the salon's locked tablet.
  const places = device?.isPinSession || !present.length ? all : present;
  const at = (id?: string | null) => places.find((place) => place.businessId === id);
  return (device?.isPinSession ? undefined : at(shownBusinessId)) ?? at(businessId ?? home) ?? places[0];
}

/** Since when a session is locked: by its page, or because no page has reported activity for too long. */
export function lockedSince(world: World, session: Session): number | undefined {
  const { lockedAt, seenAt } = session.device ?? {};
  if (lockedAt !== undefined || seenAt === undefined) return lockedAt;
  const place = placeOf(world, session);
  if (!place || !hasActivePin(world.tables, place)) return undefined;
  const { lockWhenInactive, lockWhenInactiveTimeout, changedAt } = world.tables.pinConfigurations.need(
    place.businessId,
  );
  if (!lockWhenInactive || !lockWhenInactiveTimeout) return undefined;
  const due = Math.max(seenAt, changedAt) + lockWhenInactiveTimeout * 1000 + HEARTBEAT_GRACE;
  return due <= world.clock.milliseconds ? due : undefined;
}

export const isLocked = (world: World, session: Session) =>
  session.accountId !== null && lockedSince(world, session) !== undefined;

const FORMS = '/services/consultation-forms';

/** What gets through the lock in client mode: reading, signing and sending that one form. */
export const isForClientForm = ({ device }: Session, path: string) =>
  device?.formId !== undefined &&
  [
    `${FORMS}/forms/${device.formId}/edit`,
    `${FORMS}/signature/presign`,
    `${FORMS}/v2/forms/${device.formId}/client-responses`,
  ].includes(path);

export function pinSwitchingStateOf(
  world: World,
  session: Session,
  shownBusinessId: string | null,
): PinSwitchingState | null {
  const { formId = null, lockedIn } = session.device ?? {};
  const place = placeOf(world, session, formId ? lockedIn : shownBusinessId);
  if (!place) return null;
  const { tables } = world;
  const configuration = tables.pinConfigurations.get(place.businessId);
  return {
    employeeId: place.id,
    isEnabled: hasActivePin(tables, place),
    isLocked: isLocked(world, session),
    formId,
    isPinSession: Boolean(session.device?.isPinSession),
    pinLength: PIN_LENGTH,
    theme: configuration?.lockScreenTheme ?? 'LIGHT',
    workspaceName: tables.businesses.need(place.businessId).name,
    configuredAt: configuration?.changedAt ?? null,
  };
}
