import type { TimeZoneChanged } from '#sandbox/engines/locations/changeTimeZone.ts';
import { awaitSending } from './submit.ts';

/** Campaigns go out at the same time of day as before. */
export default ((world, { id: businessId, timeZone }, before) => {
  const { clock, tables } = world;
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
}) satisfies TimeZoneChanged;
