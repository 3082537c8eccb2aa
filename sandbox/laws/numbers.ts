// Sums and days, worked out apart from the salon: its own functions may be wrong.
export const cents = (amount: string | number | null | undefined) => Math.round(Number(amount) * 100);
export const pounds = (amount: number) => (amount / 100).toFixed(2);

export const total = <One>(list: Iterable<One>, sizeOf: (one: One) => number = Number) =>
  [...list].reduce((sum, one) => sum + sizeOf(one), 0);

/** The sum of what these have in a field, in cents. */
export const sumOf = <Name extends string = 'amount'>(
  list: Iterable<Record<NoInfer<Name>, string | number | null>>,
  field: Name = 'amount' as Name,
) => total(list, (one) => cents(one[field]));

export const add = <Key>(sums: Map<Key, number>, key: Key, amount: number) =>
  sums.set(key, (sums.get(key) ?? 0) + amount);

export const tally = <Key>(entries: Iterable<readonly [Key, number]>) => {
  const sums = new Map<Key, number>();
  for (const [key, amount] of entries) add(sums, key, amount);
  return sums;
};

/** What two tallies have different, and by how much the second has more. */
export const differences = <Key>(before: ReadonlyMap<Key, number>, after: ReadonlyMap<Key, number>) =>
  [...new Set([...before.keys(), ...after.keys()])]
    .map((key) => ({ key, by: (after.get(key) ?? 0) - (before.get(key) ?? 0) }))
    .filter(({ by }) => by);

const ZONE = 'Europe/London';

export const addDays = (date: string, days: number) => Temporal.PlainDate.from(date).add({ days }).toString();

const dates = new Map<string, string>();
/** The salon's date at a moment. Each is asked for often. */
export function dateOf(at: string) {
  const known = dates.get(at);
  if (known) return known;
  const date = Temporal.Instant.from(at).toZonedDateTimeISO(ZONE).toPlainDate().toString();
  dates.set(at, date);
  return date;
}

/** The moment of a local date and time, in milliseconds. */
export const momentOf = (at: string) =>
  Temporal.PlainDateTime.from(at).toZonedDateTime(ZONE).epochMilliseconds;

/** The time of day, from seconds since midnight. */
export const timeOf = (seconds: number) =>
  Temporal.PlainTime.from('00:00').add({ seconds }).toString().slice(0, 5);

/** The salon's clock, from the world's. */
export const onClock = (now: Temporal.Instant) => now.toZonedDateTimeISO(ZONE);
