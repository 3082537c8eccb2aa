import { isClosed } from '#sandbox/engines/work/closedDates.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { isBlockedOn, isAway, shiftsOn } from '#sandbox/engines/work/workingDays.ts';
import type { PricingLevel } from '#sandbox/model/catalog.ts';
import { toSeconds, toTimeText } from '#sandbox/world/wallClock.ts';
import { book, takenBy, type Visit } from './book.ts';
import type { Site } from './Site.ts';

const QUARTER = 900;

/** Who works where, and what they are booked for. */
export interface Column {
  employeeId: string;
  locationId: string;
  levels: PricingLevel[];
  resourceId?: string | undefined;
  takesWalkIns?: boolean | undefined;
}

const NOTES: Record<string, string[]> = {
  cut: [
    'Prefers scissors to clippers.',
    'Cowlick at the crown, leave some weight.',
    'Growing it out since summer.',
  ],
  colour: [
    'Toner 9.1 with 6 vol for 12 minutes. Wants to stay cool, never golden.',
    'Patch test passed in January.',
  ],
  any: [
    'Running from work, may be five minutes late.',
    'Oat milk flat white.',
    'Please use the step-free entrance.',
  ],
};

/** The share of each day that stays free. Until tomorrow the calendar is full; later days have more free time. */
const openShare = (daysAhead: number) => (daysAhead < 2 ? 0 : 0.15 + 0.025 * daysAhead);

/** Fills this many weeks before and after today. */
export function fillWeeks(site: Site, columns: readonly Column[], nextClient: () => string, weeks: number) {
  for (let offset = -7 * weeks; offset <= 7 * weeks; offset++)
    fillColumns(site, columns, site.day(offset), { nextClient, open: openShare(offset) });
}

interface Visitors {
  nextClient: () => string;
  /** The share of the day that stays free. */
  open?: number;
  /** What is said about each visit. The rest follows from the clock. */
  details?: () => Partial<Visit>;
}

/** Fills a day of everybody whose location is open. */
export function fillColumns(site: Site, columns: readonly Column[], date: string, visitors: Visitors) {
  for (const column of columns)
    if (!isClosed(site.tables, column.locationId, date)) fillDay(site, column, date, visitors);
}

/** Fills what is free of a person's day with visits, as a good front desk does: back to back, few gaps. */
function fillDay(site: Site, column: Column, date: string, visitors: Visitors) {
  const { open } = visitors;
  for (const { start, end } of freeStretches(site, column, date)) {
    let time = start;
    while (time < end) {
      const levels = column.levels.filter((level) => time + lengthOf(level.segments) <= end);
      if (!levels.length) break;
      // The longer of two: short ones fill what is left.
      const [one, other] = [site.random.pick(levels), site.random.pick(levels)];
      const level = lengthOf(one.segments) < lengthOf(other.segments) ? other : one;
      if (!open || !site.random.chance(open)) visit(site, column, date, time, level, visitors);
      time += lengthOf(level.segments) + (site.random.chance(0.2) ? QUARTER : 0);
    }
  }
}

function visit(
  site: Site,
  column: Column,
  date: string,
  time: number,
  level: PricingLevel,
  { nextClient, details }: Visitors,
) {
  const { random } = site;
  const isWalkIn = column.takesWalkIns && random.chance(0.08);
  book(site, {
    locationId: column.locationId,
    clientId: isWalkIn ? null : nextClient(),
    date,
    items: [
      {
        employeeId: column.employeeId,
        level,
        start: toTimeText(time),
        resourceIds: column.resourceId ? [column.resourceId] : [],
        requested: random.chance(0.08),
      },
    ],
    note: !isWalkIn && random.chance(0.06) ? random.pick(notesFor(level)) : '',
    ...details?.(),
    ...(isWalkIn && { channel: undefined }),
  });
}

function notesFor({ name }: PricingLevel) {
  if (/balayage|highlights|Roots|Toner/.test(name)) return NOTES.colour!;
  return /[Cc]ut|fade|Restyle/.test(name) ? NOTES.cut! : NOTES.any!;
}

function freeStretches({ tables }: Site, { employeeId, locationId }: Column, date: string) {
  if (tables.timesOffOf(employeeId).some((time) => isAway(time, date))) return [];
  const blocked = tables
    .blockedTimesAt(locationId)
    .filter((time) => time.employeeIds.includes(employeeId) && isBlockedOn(time, date))
    .map((time) => ({ start: toSeconds(time.start), end: toSeconds(time.end) }));
  const busy = [...blocked, ...takenBy(tables, employeeId, date)].toSorted((a, b) => a.start - b.start);
  return shiftsOn(tables, employeeId, locationId, date).flatMap((shift) => {
    const free: { start: number; end: number }[] = [];
    let start = toSeconds(shift.start);
    const last = toSeconds(shift.end);
    for (const taken of busy) {
      if (taken.end <= start || taken.start >= last) continue;
      if (taken.start > start) free.push({ start, end: taken.start });
      start = Math.max(start, Math.ceil(taken.end / QUARTER) * QUARTER);
    }
    return start < last ? [...free, { start, end: last }] : free;
  });
}
