/*
 * Splits activities at the current time into one group for what is to come and one for each past
 * calendar month. Only the months are sorted; entries inside a group keep their input order.
 */
import { __ } from '#src/checkout/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { Temporal } from '#src/core/dates/temporal.ts';

/** Future entries first, then by month in the given time zone, newest first. */
export function groupPackageActivities<Activity extends { createdAt: string }>(
  activities: readonly Activity[],
  timeZone: string,
): { label: string; activities: Activity[] }[] {
  // Read once, so both filters below judge an entry against the same instant and it lands in
  // exactly one group.
  const now = Date.now();
  const isComing = ({ createdAt }: Activity) => Date.parse(createdAt) > now;
  const momentOf = ({ createdAt }: Activity) => Temporal.Instant.from(createdAt).toZonedDateTimeISO(timeZone);
  const upcoming = activities.filter(isComing);
  // The key is year and month, such as 2025-02, which keeps the Januaries of two years apart and
  // makes text order equal date order.
  const months = Map.groupBy(
    activities.filter((activity) => !isComing(activity)),
    (activity) => momentOf(activity).toString().slice(0, 7),
  );
  // Each month has at least one entry, because groupBy creates a key only when an entry produces
  // it; own[0] relies on that.
  return [
    ...(upcoming.length ? [{ label: __('Upcoming'), activities: upcoming }] : []),
    ...[...months]
      .toSorted(([a], [b]) => b.localeCompare(a))
      .map(([, own]) => ({
        label: formatDate(momentOf(own[0]!), { format: 'month-long' }),
        activities: own,
      })),
  ];
}
