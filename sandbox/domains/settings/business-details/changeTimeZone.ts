import { awaitSending } from '#sandbox/domains/marketing/submitting/submit.ts';
import { catchUp, postDue } from '#sandbox/domains/settings/accounting/keepBooks.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { World } from '#sandbox/world/World.ts';

/** What the clock last showed when somebody looked what is due. One that was put back may not be there again yet. */
function lastSeen({ clock, lookedAt }: World, { timeZone, clockCorrected }: Business): string {
  const seen = Temporal.Instant.fromEpochMilliseconds(Math.min(lookedAt ?? Infinity, clock.milliseconds))
    .toZonedDateTimeISO(timeZone)
    .toPlainDateTime()
    .toString();
  return [seen, clockCorrected?.from ?? ''].toSorted().at(-1)!;
}

/**
 * Plans keep their clock times: visits and shifts are stored by the clock, campaigns are moved here. What has happened
 * keeps its moment, so that a sale may now belong to another day, in the books as well.
 */
export function changeTimeZone(
  { world, tables, workspace }: Pick<Visit, 'world' | 'tables' | 'workspace'>,
  timeZone: string,
) {
  const before = workspace.timeZone;
  const { clock } = world;
  const { id: businessId } = tables.businesses.change(workspace.id, {
    timeZone,
    clockCorrected: { at: clock.milliseconds, from: lastSeen(world, workspace) },
  });

  const isPlanned = (scheduledAt: string | null): scheduledAt is string =>
    scheduledAt !== null && Date.parse(scheduledAt) > clock.milliseconds;
  const moved = tables.campaignsOf(businessId).flatMap((campaign) => {
    const { id, state, scheduledAt, approvedAt } = campaign;
    // Without a time of its own, a campaign goes out as soon as it is approved.
    if (!isPlanned(scheduledAt) || scheduledAt === approvedAt) return [];
    const planned = Temporal.Instant.from(scheduledAt).toZonedDateTimeISO(before).toPlainDateTime();
    const at = new Date(planned.toZonedDateTime(timeZone).epochMilliseconds).toISOString();
    const next = tables.campaigns.change(id, {
      scheduledAt: approvedAt && at < approvedAt ? approvedAt : at,
    });
    if (state === 'submitted') awaitSending(world, next);
    return [id];
  });
  if (moved.length) world.publish({ table: 'campaigns', businessId, ids: moved });

  for (const integration of tables.accountingIntegrationsOf(businessId)) {
    if (integration.status !== 'ACTIVE') continue;
    catchUp(world, integration);
    postDue(world, integration);
  }
}
