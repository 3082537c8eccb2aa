import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Session, World } from '#sandbox/world/World.ts';
import type { PinSwitchingState } from '#src/accounts/wire.ts';

export const PIN_LENGTH = 5;
/** A page tells of activity only every so often, so its own timer must come first. */
const HEARTBEAT_GRACE = 60_000;

export const hasActivePin = (tables: Tables, { id, businessId, deletedAt }: Employee) =>
  Boolean(!deletedAt && tables.pinConfigurations.get(businessId)?.enabled && tables.pins.get(id)?.enabled);

/** The session's own place, whatever business a request is aimed at. */
export function placeOf({ tables, home }: World, { accountId, businessId }: Session): Employee | undefined {
  const places = accountId ? tables.employeesOfAccount(accountId) : [];
  return places.find((place) => place.businessId === (businessId ?? home)) ?? places[0];
}

/** Since when a session is locked: by its page, or because no page has told of activity for too long. */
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

export function pinSwitchingStateOf(world: World, session: Session): PinSwitchingState | null {
  const place = placeOf(world, session);
  if (!place) return null;
  const { tables } = world;
  const configuration = tables.pinConfigurations.get(place.businessId);
  return {
    employeeId: place.id,
    isEnabled: hasActivePin(tables, place),
    isLocked: isLocked(world, session),
    isPinSession: Boolean(session.device?.isPinSession),
    pinLength: PIN_LENGTH,
    theme: configuration?.lockScreenTheme ?? 'LIGHT',
    workspaceName: tables.businesses.need(place.businessId).name,
    configuredAt: configuration?.changedAt ?? null,
  };
}
