import type { Business } from '#sandbox/model/business.ts';
import type { World } from './World.ts';

const MINUTE = 60_000;
/** If the clock is moved further than this, the events in between are skipped. */
const MOST_DAYS = 62;

/** In milliseconds. What happens right at its beginning belongs to the span before. */
export interface Span {
  after: number;
  until: number;
}

/** The days of the business that a span touches. */
export function daysOf({ timeZone }: Pick<Business, 'timeZone'>, { after, until }: Span) {
  const [first, last] = [after, until].map((at) =>
    Temporal.Instant.fromEpochMilliseconds(at).toZonedDateTimeISO(timeZone).toPlainDate(),
  ) as [Temporal.PlainDate, Temporal.PlainDate];
  const count = Math.min(first.until(last).days, MOST_DAYS) + 1;
  return Array.from({ length: count }, (_, days) => first.add({ days }));
}

/**
 * The part of a span in which the business's clock shows new times. Once its time zone has been corrected, it goes on
 * from what it last showed, so that nothing that follows the clock is skipped or done twice.
 */
export function newTimesIn({ timeZone, clockCorrected }: Business, { after, until }: Span): Span {
  if (!clockCorrected) return { after, until };
  const from = Temporal.PlainDateTime.from(clockCorrected.from).toZonedDateTime(timeZone).epochMilliseconds;
  return { after: after < clockCorrected.at ? from : Math.max(after, from), until };
}

/**
 * Returns a function that every request calls. Once the salons are open, it takes care every minute of what has
 * become due, whether time has passed or the clock was moved.
 */
export function everyMinute(seeTo: (world: World, span: Span) => void) {
  const nextLooks = new WeakMap<World, number>();

  function lookLater(world: World) {
    const { clock, keeper } = world;
    // A stored salon starts with the time during which no process ran, including the last moments before.
    const after = (!nextLooks.has(world) && keeper?.lookedAt) || clock.milliseconds;
    world.lookedAt ??= after;
    const next = after + MINUTE;
    nextLooks.set(world, next);
    clock.after(next - clock.milliseconds, () => {
      if (nextLooks.get(world) !== next) return;
      const until = clock.milliseconds;
      lookLater(world);
      seeTo(world, { after, until });
      world.lookedAt = until;
    });
  }

  return (world: World) => {
    const next = nextLooks.get(world);
    // Somebody may have turned the clock back.
    const isUnderWay = next !== undefined && next <= world.clock.milliseconds + MINUTE;
    if (world.isOpen && !isUnderWay) lookLater(world);
  };
}
