import type { TimeZoneChanged } from '#sandbox/engines/locations/changeTimeZone.ts';
import { changeDeadline } from '#sandbox/engines/protection/protect.ts';

/** Clients have until the time of day that they were given. Where that is over by now, they keep what is left. */
export default ((world, { id: businessId, timeZone }, before) => {
  const { clock, tables } = world;
  for (const protection of tables.appliedProtections.where((one) => one.businessId === businessId)) {
    const { id, autoCancelAt } = protection;
    if (!autoCancelAt || Date.parse(autoCancelAt) <= clock.milliseconds) continue;
    const told = Temporal.Instant.from(autoCancelAt).toZonedDateTimeISO(before).toPlainDateTime();
    const at = told.toZonedDateTime(timeZone).epochMilliseconds;
    if (at > clock.milliseconds) changeDeadline(world, id, new Date(at).toISOString());
  }
}) satisfies TimeZoneChanged;
