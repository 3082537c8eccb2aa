import type { TierValidityPeriod } from '#src/clients/wire.ts';

type Day = Temporal.PlainDate;

/** The later of two dates. With lifetime validity it is always the first. */
export const laterTierDate = (date: Day, other: Day, validityPeriod: TierValidityPeriod) =>
  validityPeriod === 'LIFETIME' || Temporal.PlainDate.compare(date, other) > 0 ? date : other;

/** From which day on a client's progress counts. */
export const tierWindowStart = ({
  startDate,
  now,
  validityPeriod,
}: {
  startDate: Day;
  now: Day;
  validityPeriod: TierValidityPeriod;
}) => laterTierDate(startDate, now.subtract({ months: 12 }), validityPeriod);
