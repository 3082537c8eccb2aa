// People work as they are planned, and everything tells the same hours.
import type { Timesheet } from '#sandbox/model/timesheets.ts';
import type { Laws } from '#sandbox/laws/Field.ts';
import { addDays, momentOf, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { minuteOf, workedIn } from './agreedPay.ts';
import type { Earnings } from './earnings.ts';
import { type Day, isWithin } from './roster.ts';

/**
 * An open sheet has no end yet, so callers test this before they read clockOut as a number.
 */
const isOpen = ({ clockOut }: Timesheet) => clockOut === null;

export type Sheets = ReturnType<typeof sheetsFrom>;
/** Timesheets since the first day, in their order. */
export function sheetsFrom({ tables, known }: Salon) {
  // Sheets that were never clocked in are dropped before sorting, so the subtraction never meets a
  // null clockIn. The table is read afresh on each call, so the result follows what has been
  // clocked since.
  const sheetsOf = (id: string) =>
    tables
      .timesheetsOf(id)
      .filter(({ clockIn, date }) => clockIn !== null && date >= known.firstDay)
      .toSorted((a, b) => a.clockIn! - b.clockIn!);
  return {
    sheetsOf,
    finishedSheetsOf: (id: string) => sheetsOf(id).filter((sheet) => !isOpen(sheet)),
    // Each sheet is compared with the one just before it in order of clockIn, which is why this
    // relies on the sorting in sheetsOf. An end equal to the next start is no overlap; only a
    // later one is. An open sheet overlaps just when the next one has the same date.
    isTwiceAtWork: (id: string) =>
      sheetsOf(id).some(({ clockIn, date }, at, all) => {
        // For the first sheet this is all[-1], which is undefined, so it can't overlap with
        // anything.
        const before = all[at - 1];
        // Whoever forgot to clock out isn't at work any more on the next day.
        return (
          before && (isOpen(before) ? before.date === date : minuteOf(before.clockOut!) > minuteOf(clockIn!))
        );
      }),
  };
}

export function hourLaws(
  salon: Salon,
  { hourLines }: Earnings,
  { sheetsOf }: Sheets,
): NonNullable<Laws<unknown, object, Day>['evenings']> {
  const { tables, known, nameOf, graphql } = salon;
  const settings = () => tables.timesheetSettings.get(SALON);
  // An entry is either for one person's day or, under "all", for everybody's on that date. The
  // laws below skip such days because plan and work may rightly differ there.
  const wasReplanned = (id: string, date: string) =>
    known.replanned.has(`${id} ${date}`) || known.replanned.has(`all ${date}`);
  const sheetsOn = (id: string, date: string) => sheetsOf(id).filter((sheet) => sheet.date === date);

  /** The unpaid breaks that are planned for somebody's shifts. Whoever helps out has none of those at home. */
  async function lunchesIn(sheets: readonly Timesheet[]) {
    // Each sheet is asked about at its own location, and a break counts only if it starts within
    // that sheet's shift: one that starts just when the shift ends is left out. A sheet without a
    // shift adds nothing. Should a break turn up twice, it does no harm, as the caller only asks
    // whether some break covers a minute.
    const lunches = [];
    for (const { employeeId, locationId, date, shift } of sheets) {
      const { breaks } = await graphql(`{ breaks: blockedTimeOccurrences(
          fromDate: "${date}", toDate: "${date}", locationId: "${locationId}", employeeIds: ["${employeeId}"]) {
        startTime endTime blockedTimeType { compensationType } } }`);
      lunches.push(
        ...breaks.filter(
          ({ startTime, blockedTimeType }: any) =>
            blockedTimeType?.compensationType === 'UNPAID' &&
            shift &&
            shift.start <= startTime &&
            startTime < shift.end,
        ),
      );
    }
    return lunches;
  }
  // Hours by day, then by employee id, as the report last told them. This lives outside the laws
  // so that it lasts from one evening to the next.
  const hoursTold = new Map<string, Map<string, number>>();
  // The third value of a row is taken as hours, which is why the calendar's minutes are divided by
  // 60 before they are compared with it.
  async function hoursInReport(date: string) {
    const [{ rows }] = await salon.report('working_hours', 'employee_name', date);
    return new Map<string, number>(rows.map(({ interlink, values }: any) => [interlink.id, values[2]]));
  }

  return {
    *'whoever is clocked in automatically is, on every day that they work'({ date, expected }) {
      if (!settings()?.autoClockIn) return;
      // The list holds one entry for each minute that somebody should work, so an empty one means
      // a day off and asks for no sheet.
      for (const [id, minutes] of expected)
        if (minutes.length && !wasReplanned(id, date) && !sheetsOn(id, date).length)
          yield ['not clocked in', `${nameOf(id)} ${date}`];
    },
    async *'whoever is clocked automatically is paid for their shifts'({ date, expected }) {
      const { autoClockIn, autoClockOut, autoManageBreaks } = settings() ?? {};
      // Both ends must be automatic: with one of them left to people, the sheet need not match the
      // plan. Missing settings count as switched off, and the loop then has nothing to go through.
      for (const [id, minutes] of autoClockIn && autoClockOut ? expected : []) {
        const sheets = sheetsOn(id, date);
        // An employeeId in the activity means that a person touched the sheet, so its hours may
        // differ from the plan.
        const isByHand = sheets.some(({ activity }) => activity.some(({ employeeId }) => employeeId));
        if (!sheets.length || wasReplanned(id, date) || sheets.some(isOpen) || isByHand) continue;
        const lunches = autoManageBreaks ? await lunchesIn(sheets) : [];
        // A planned day of 480 minutes with an unpaid break of 30 leaves 450. If the sheets add up
        // to 480, this tells "too much": planned 7.5 h, paid 8 h.
        const should = minutes.filter((minute) => !lunches.some(isWithin(minute))).length;
        const real = total(sheets, workedIn);
        if (should !== real)
          yield [
            `too ${real < should ? 'little' : 'much'}`,
            `${nameOf(id)} ${date}: planned ${should / 60} h, paid ${real / 60} h`,
          ];
      }
    },
    async *'timesheets and pay runs tell the same hours'({ date }) {
      const rounded = (name: string) => `rounded${name}Date rounded${name}Time`;
      // Where several lines share a timesheetId, the last one stays, so lines worked out now win
      // over paid ones, which hourLines puts first.
      const lines = new Map(hourLines().map((line) => [line.timesheetId, line]));
      const { timesheets } = await graphql(
        `{ timesheets(input: { from: "${addDays(date, -6)}", to: "${date}" }) {
          timesheetId employeeId ${rounded('ClockIn')} ${rounded('ClockOut')} breaks {
          ... on DurationBreak { duration breakType { compensationType } }
          ... on TimeRangeBreak { ${rounded('Start')} ${rounded('End')} breakType { compensationType } } } } }`,
      );
      const at = (one: any, name: string) =>
        momentOf(`${one[`rounded${name}Date`]}T${one[`rounded${name}Time`]}`) / 1000;
      for (const one of timesheets) {
        const line = lines.get(one.timesheetId);
        // A sheet that is still running has no rounded end to subtract from, and one without a
        // wage line has nothing to be compared with.
        if (!line || !one.roundedClockOutTime) continue;
        const unpaid = one.breaks.filter(({ breakType }: any) => breakType?.compensationType === 'UNPAID');
        // Only one of the two kinds of break carries a duration; for the other it is the end minus
        // the start, in seconds as well. From 9:00 to 17:00 with an unpaid 1800 gives 28800 - 1800
        // = 27000 seconds, or 7.5 h.
        const away = total(unpaid, (taken: any) => taken.duration ?? at(taken, 'End') - at(taken, 'Start'));
        const shown = at(one, 'ClockOut') - at(one, 'ClockIn') - away;
        if (shown !== line.seconds)
          yield [
            'a timesheet',
            `${nameOf(one.employeeId)} ${line.date}: ${shown / 3600} h, paid ${line.seconds! / 3600} h`,
          ];
      }
    },
    async *'the calendar and the reports tell the same hours'({ date, scheduled }) {
      const told = await hoursInReport(date);
      // Ids from both sides are joined, so that somebody whom only one of them knows is compared
      // with 0 instead of being passed over.
      for (const id of new Set([...scheduled.keys(), ...told.keys()])) {
        // Until they moved, left or saw their location close, they were at work there.
        if (wasReplanned(id, date)) continue;
        const [shown, report] = [(scheduled.get(id) ?? 0) / 60, told.get(id) ?? 0];
        // A report may round: 20 minutes are 0.3333 h here and perhaps 0.33 there, which is well
        // within the margin of 0.01 h, or 36 seconds.
        if (Math.abs(shown - report) > 0.01)
          yield [
            `working hours${scheduled.has(id) ? '' : ' of somebody who has left'}`,
            `${date} ${nameOf(id)}: calendar ${shown}, report ${report}`,
          ];
      }
    },
    async *'the hours of a day that is over stay'({ date }) {
      for (const day of [date, addDays(date, -3), addDays(date, -7)]) {
        if (day < known.firstDay) continue;
        // The old figures must be read before the next line replaces them. A day that is told for
        // the first time has none and is only remembered. With a run each evening, a day is
        // compared after three days with its own evening, and after seven with what was told on
        // the third.
        const [was, is] = [hoursTold.get(day), await hoursInReport(day)];
        hoursTold.set(day, is);
        for (const id of was ? new Set([...was.keys(), ...is.keys()]) : [])
          if (was!.get(id) !== is.get(id))
            yield ['working hours', `${day} ${nameOf(id)}: ${was!.get(id) ?? 0} -> ${is.get(id) ?? 0}`];
      }
    },
  };
}
