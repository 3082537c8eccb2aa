import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import { importAll } from '#sandbox/world/findFiles.ts';
import type { World } from '#sandbox/world/World.ts';

/** What an area does when the business's clock shows another time: the default export of a `timeZoneChanged.ts`. */
export type TimeZoneChanged = (world: World, business: Business, before: string) => void;

const FILES = await importAll<{ default: TimeZoneChanged }>('domains/**/timeZoneChanged.ts');

/** What the clock last showed when somebody looked what is due. One that was put back may not be there again yet. */
function lastSeen({ clock, lookedAt }: World, { timeZone, clockCorrected }: Business): string {
  const seen = Temporal.Instant.fromEpochMilliseconds(Math.min(lookedAt ?? Infinity, clock.milliseconds))
    .toZonedDateTimeISO(timeZone)
    .toPlainDateTime()
    .toString();
  return [seen, clockCorrected?.from ?? ''].toSorted().at(-1)!;
}

/**
 * Plans keep their clock times: visits and shifts are stored by the clock, the areas move the rest. What has happened
 * keeps its moment, so that a sale may now belong to another day.
 */
export function changeTimeZone(
  { world, tables, workspace }: Pick<Visit, 'world' | 'tables' | 'workspace'>,
  timeZone: string,
) {
  const business = tables.businesses.change(workspace.id, {
    timeZone,
    clockCorrected: { at: world.clock.milliseconds, from: lastSeen(world, workspace) },
  });
  for (const { default: seeToIt } of FILES) seeToIt(world, business, workspace.timeZone);
}
