import type { StaffNotification } from '#sandbox/model/staffNotifications.ts';
import type { World } from './World.ts';

export type Notice = Omit<StaffNotification, 'id' | 'at' | 'byEmployeeId'>;

/** Missing for salons that are still being created. */
export type TellTeam = (notice: Notice) => void;

/** For all but the first of many changes that the team is only told about once. */
export const quietly = <Author extends { tellTeam?: TellTeam }>(author: Author): Author => ({
  ...author,
  tellTeam: undefined,
});

/**
 * For the later visits of a series: whoever has one of them hears of it once, unless they are among those who are `told`
 * of the first.
 */
export function tellingOthers<Author extends { tellTeam?: TellTeam }>(
  author: Author,
  told: readonly (string | null)[],
): Author {
  const { tellTeam } = author;
  const known = new Set(told);
  const tell = (notice: Notice) => {
    const employeeIds = notice.employeeIds.filter((id) => !known.has(id));
    for (const id of employeeIds) known.add(id);
    if (employeeIds.length) tellTeam?.({ ...notice, employeeIds });
  };
  return { ...author, tellTeam: tellTeam && tell };
}

export const teller =
  (world: World, byEmployeeId: string | null): TellTeam =>
  (notice) => {
    const { businessId } = notice;
    const { staffNotifications } = world.tables;
    const id = staffNotifications.newId(businessId);
    staffNotifications.add({ ...notice, id, byEmployeeId, at: world.clock.now().toString() });
    world.publish({ table: 'staffNotifications', businessId, ids: [id] });
  };
