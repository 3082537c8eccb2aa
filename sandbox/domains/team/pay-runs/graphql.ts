/*
 * Answers the GraphQL queries and mutations about pay runs: periods and their settings, what
 * people are owed, adjustments, shared fees, pay methods and the final payment. Resolvers demand
 * the right to manage pay runs first, directly or through owedTo. Days and words from the client
 * are then checked, owedNow works out the amounts, and itemOnWire brings them into the shape of
 * the answer. Mutations check their input before they change a table, and report the change
 * afterwards.
 */
import { isOpen } from '#sandbox/engines/work/timesheets.ts';
import type { SendersProof } from '#sandbox/engines/wallets/authoriseSending.ts';
import { changed } from '#sandbox/http/changed.ts';
import { invalid, Refusal } from '#sandbox/http/answers.ts';
import { payableColleague, reaches, visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';

import type { Visit } from '#sandbox/http/Visit.ts';
import { readDay, todayAt } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import {
  canBePaid,
  COMPENSATION_TYPES,
  type CompensationType,
  PAY_RUN_ERRORS,
  PAY_RUN_FEE_SETTINGS,
  PAY_RUN_FREQUENCIES,
  PAY_RUN_WEEK_DAYS,
} from '#src/team/wire.ts';
import { activityOf, type ActivityQuestion, nameOf } from './activity.ts';
import { feesOn } from '#sandbox/engines/wages/feeLines.ts';
import { finalizePayRun, type SentPayment } from './finalize.ts';
import type { PayAdjustment, PayLine } from '#sandbox/model/payRuns.ts';
import { type Owed, owedNow } from '#sandbox/engines/wages/owed.ts';
import {
  payMethodsOnWire,
  payMethodsOffered,
  readPayMethod,
  requestBankDetails,
  setPayMethod,
} from '#sandbox/engines/wages/payMethods.ts';
import {
  lastPeriods,
  type PayPeriod,
  periodAfter,
  periodAt,
  type PayRhythm,
  scheduleOn,
  schedulesOf,
  startOfChange,
} from '#sandbox/engines/wages/payPeriods.ts';

interface Whose {
  /** The first day of a period; without it, today's is meant. */
  periodId?: string | null;
  employeeId: string;
  locationId: string;
}

interface SentSettings {
  periodFrequency: string;
  periodStartWeekDay?: string | null;
  periodStartMonthDay?: number | null;
  validFrom?: string | null;
}

/** About a quarter of a year of weeks, or a year of months. */
const SHOWN_PERIODS = 13;
const PREVIEWED_PERIODS = 3;

/**
 * Narrows a sent string to one of the allowed words and refuses anything else, null and undefined
 * included. The refusal repeats at most 40 characters of what was sent.
 */
function oneOf<Word extends string>(words: readonly Word[], sent: string | null | undefined): Word {
  const word = words.find((one) => one === sent);
  if (!word) throw invalid(`“${String(sent).slice(0, 40)}” has to be one of these: ${words.join(', ')}.`);
  return word;
}

/**
 * A sent id has to be the exact first day of a period: with weeks from Monday, '2026-03-16' is
 * found and '2026-03-18' is refused.
 */
function readPeriod(visit: Visit, periodId: string | null | undefined): PayPeriod {
  const today = todayAt(visit);
  const day = periodId ? readDay(periodId).toString() : today;
  const period = periodAt(schedulesOf(visit.tables, visit.workspace.id), day);
  // A period that begins after today is refused as well. The days are ISO dates, so comparing them
  // as strings follows the calendar.
  if ((periodId && period.startDate !== periodId) || day > today)
    throw new Refusal(404, 'This pay period doesn’t exist.');
  return period;
}

function readSettings(visit: Visit, sent: SentSettings): PayRhythm & { validFrom: string } {
  const frequency = oneOf(PAY_RUN_FREQUENCIES, sent.periodFrequency);
  const isWeekly = frequency === 'WEEKLY' || frequency === 'EVERY_TWO_WEEKS';
  const monthDay = sent.periodStartMonthDay ?? 1;
  if (monthDay < 1 || monthDay > 31) throw invalid('Choose a day that exists in every month.');
  const today = todayAt(visit);
  // The week day counts only for the weekly rhythms and the day of the month only for months. The
  // one that doesn’t apply becomes null, even if it was sent.
  const rhythm: PayRhythm = {
    periodFrequency: frequency,
    periodStartWeekDay: isWeekly ? oneOf(PAY_RUN_WEEK_DAYS, sent.periodStartWeekDay) : null,
    periodStartMonthDay: frequency === 'MONTHLY' ? monthDay : null,
    validFrom: sent.validFrom ? readDay(sent.validFrom).toString() : null,
  };
  if (rhythm.validFrom && rhythm.validFrom <= today) throw invalid('Changes can’t start before tomorrow.');
  // Leaves out later rhythms, because the new one replaces them.
  const schedules = schedulesOf(visit.tables, visit.workspace.id);
  // scheduleOn gives an index, so the + 1 keeps the schedule that is in force today as the last
  // one.
  const present = schedules.slice(0, scheduleOn(schedules, today) + 1);
  // Without a day from the client, startOfChange picks one from the present schedules, the new
  // rhythm and today. The result therefore has a validFrom in either case, which the preview needs
  // as its starting point.
  return { ...rhythm, validFrom: rhythm.validFrom ?? startOfChange(present, rhythm, today) };
}

function settingsOnWire(visit: Visit) {
  const schedules = schedulesOf(visit.tables, visit.workspace.id);
  const present = scheduleOn(schedules, todayAt(visit));
  return { currentSetting: schedules[present], nextSetting: schedules[present + 1] ?? null };
}

/**
 * The nulls come first, so that the fields a line does have replace them.
 */
const lineOnWire = ({ key, ...line }: PayLine) => ({
  seconds: null,
  overtimeSeconds: null,
  timesheetId: null,
  saleId: null,
  ...line,
  id: key,
});
const adjustmentOnWire = ({ type, ...one }: PayAdjustment) => ({
  carriedFrom: null,
  ...one,
  compensationType: type,
});

/**
 * Types that are already paid keep their total and are marked with isPaid, so a client that wants
 * the open amount has to leave them out. A payment without a method means that the amount was
 * carried over instead of paid. Open timesheets are listed only for days before today, since
 * today’s may still be running.
 */
const itemOnWire = (visit: Visit, period: PayPeriod, { employeeId, locationId, pay }: Owed) => ({
  id: `${employeeId}-${locationId}`,
  employeeId,
  locationId,
  period,
  employeeName: nameOf(visit, employeeId),
  amounts: pay.map(({ type, total, payRun, lines, adjustments }) => ({
    compensationType: type,
    total,
    isPaid: payRun !== undefined,
    isCarriedOver:
      payRun?.payments.some((one) => one.employeeId === employeeId && one.paymentMethod === null) ?? false,
    lines: lines.map(lineOnWire),
    adjustments: adjustments.map(adjustmentOnWire),
  })),
  paymentMethodAvailabilities: payMethodsOffered(visit, employeeId),
  openTimesheets: visit.tables
    .timesheetsOf(employeeId)
    .filter((one) => isOpen(one) && one.locationId === locationId)
    .filter(({ date }) => date <= period.endDate && date < todayAt(visit))
    .map(({ id: timesheetId, date }) => ({ timesheetId, date })),
});

/**
 * Gives a zero for each type, so that people without earnings get an entry of the same shape and
 * adjustments can be added for them.
 */
const nothingOwed = ({ employeeId, locationId }: Whose): Owed => ({
  employeeId,
  locationId,
  pay: COMPENSATION_TYPES.map((type) => ({
    type,
    lines: [],
    adjustments: [],
    total: '0.00',
    payRun: undefined,
  })),
});

/** One person's pay at a location, as it is now. */
function owedTo(visit: Visit, { periodId, employeeId, locationId }: Whose) {
  visit.demand('MANAGE_PAY_RUNS');
  // Person and location are looked up for this visit before any pay is worked out, so the empty
  // answer below isn’t given for ids that these lookups refuse.
  const person = { employeeId: visit.own(visit.tables.employees, employeeId).id, locationId };
  visibleLocation(visit, locationId);
  const period = readPeriod(visit, periodId);
  const owed =
    owedNow(visit, { period, employeeId }).find((one) => one.locationId === locationId) ??
    nothingOwed(person);
  return { period, owed };
}

export default {
  Provider: {
    feeSettings: (_, _args, visit) => {
      visit.demand('MANAGE_PAY_RUNS');
      // Shows the list in force today. Earlier earnings keep the one that was valid on their own
      // day.
      return feesOn(visit.tables, visit.workspace.id, todayAt(visit));
    },
  },

  Query: {
    payRunPeriodSettings: (_, _args, visit) => {
      visit.demand('MANAGE_PAY_RUNS');
      return settingsOnWire(visit);
    },
    payRunPeriodPreview: (_, { input }: { input: SentSettings }, visit) => {
      visit.demand('MANAGE_PAY_RUNS');
      // Goes through the same checks as saving does, but stores nothing.
      const rhythm = readSettings(visit, input);
      // Works with the new rhythm alone: the first period is the one that contains validFrom, and
      // each further one follows from the last.
      const periods = [periodAt([rhythm], rhythm.validFrom)];
      while (periods.length < PREVIEWED_PERIODS) periods.push(periodAfter([rhythm], periods.at(-1)!));
      return periods;
    },
    payPeriods: (_, _args, visit) => {
      visit.demand('MANAGE_PAY_RUNS');
      return lastPeriods(schedulesOf(visit.tables, visit.workspace.id), todayAt(visit), SHOWN_PERIODS);
    },
    payRunItems: (_, { input }: { input: Partial<Whose> }, visit) => {
      visit.demand('MANAGE_PAY_RUNS');
      const { world, tables, workspace: business } = visit;
      const { periodId, locationId } = input;
      if (locationId) visibleLocation(visit, locationId);
      const period = readPeriod(visit, periodId);
      const owed = owedNow(visit, { period });
      // People who have an entry in owed, at the chosen location if there is one. They are skipped
      // below, where the others get zeros.
      const known = new Set(
        owed.flatMap((one) => (locationId && one.locationId !== locationId ? [] : one.employeeId)),
      );
      const now = world.clock.now().toZonedDateTimeISO(business.timeZone);
      const rest = tables
        .employeesOf(business.id)
        .filter((member) => !known.has(member.id) && canBePaid(member, now))
        .flatMap(({ id: employeeId, locationIds: [first], locationIds }) => {
          // With a chosen location, only people who work there are added. Without one, a person is
          // listed at their first location, and someone who has none is left out.
          const place = locationId && locationIds.includes(locationId) ? locationId : !locationId && first;
          return place ? nothingOwed({ employeeId, locationId: place }) : [];
        });
      const places = new Map(tables.employeesOf(business.id).map(({ id, sortingId }) => [id, sortingId]));
      // Entries at locations out of the visitor’s reach are dropped only here, after known is
      // complete. Dropped earlier, someone who earned something there could be listed with zeros
      // at their first location.
      return [...owed, ...rest]
        .filter((one) => (!locationId || one.locationId === locationId) && reaches(visit, one.locationId))
        .toSorted((a, b) => places.get(a.employeeId)! - places.get(b.employeeId)!)
        .map((one) => itemOnWire(visit, period, one));
    },
    payRunItem: (_, { input }: { input: Whose }, visit) => {
      const { period, owed } = owedTo(visit, input);
      return itemOnWire(visit, period, owed);
    },
    payRunActivity: (_, { input }: { input: ActivityQuestion }, visit) => {
      visit.demand('MANAGE_PAY_RUNS');
      return activityOf(visit, input);
    },
    payMethods: (_, { employeeId }: { employeeId: string }, visit) => {
      visit.demand('MANAGE_PAY_RUNS');
      return payMethodsOnWire(visit, visit.own(visit.tables.employees, employeeId).id);
    },
  },

  Mutation: {
    updatePayRunSettings: (_, { input }: { input: SentSettings }, visit) => {
      visit.demand('MANAGE_PAY_RUNS');
      const { tables, workspace } = visit;
      // Comes before the removal below, so that planned changes stay when the new settings are
      // refused.
      const rhythm = readSettings(visit, input);
      const today = todayAt(visit);
      // Only schedules that haven’t begun make way for the new one. Those from today or earlier
      // stay, because past periods are worked out from them.
      for (const { id, validFrom } of tables.paySchedulesOf(workspace.id))
        if (validFrom && validFrom > today) tables.paySchedules.remove(id);
      const id = tables.paySchedules.newId(workspace.id);
      tables.paySchedules.add({ ...rhythm, id, businessId: workspace.id });
      changed(visit, 'paySchedules', id);
      return settingsOnWire(visit);
    },
    updatePayRunFeeSettings: (_, { input }: { input: { feeSettings: string[] } }, visit) => {
      visit.demand('MANAGE_PAY_RUNS');
      const { id: businessId } = visit.workspace;
      const from = todayAt(visit);
      const known = Object.values(PAY_RUN_FEE_SETTINGS);
      // One unknown word refuses the whole list before anything is stored.
      const fees = input.feeSettings.map((fee) => oneOf(known, fee));
      // Dated with today, so that feesOn leaves earlier days alone: with a new list from 26 March,
      // commission of the 25th keeps the old one.
      visit.tables.payRunFees.add({ id: `${businessId} ${from}`, businessId, from, fees });
      changed(visit, 'payRunFees', businessId);
      return visit.workspace;
    },
    updatePayRunAdjustments: (
      _,
      {
        input,
      }: {
        input: Whose & {
          adjustments: { compensationType: string; amount: string; note?: string | null }[];
          deletedAdjustmentIds: string[];
        };
      },
      visit,
    ) => {
      const { owed, period } = owedTo(visit, input);
      const { world, tables, workspace, employee } = visit;
      const payOf = (type: CompensationType) => owed.pay.find((pay) => pay.type === type)!;
      // Additions are checked and rounded here but stored only further down, so one bad entry
      // leaves the pay as it was.
      const added = input.adjustments.map((one) => {
        const type = oneOf(COMPENSATION_TYPES, one.compensationType);
        // Takes up to seven digits before the point, with an optional minus for deductions:
        // '-12.5' passes, '1e3' and '+5' don’t.
        if (!/^-?\d{1,7}(\.\d+)?$/.test(String(one.amount))) throw invalid('This isn’t a valid amount.');
        // A type that a pay run has covered is closed, as a later addition would change a total
        // that is already settled.
        if (payOf(type).payRun) throw new Refusal(409, PAY_RUN_ERRORS.CHANGED);
        const amount = roundAmount(one.amount, placesOf(workspace.currencyCode));
        return { type, amount, note: (one.note ?? '').slice(0, 500) };
      });
      // Only adjustments of types without a pay run can be deleted, and a single other id refuses
      // the whole request. Within this resolver the name hides the imported isOpen, which is about
      // timesheets.
      const isOpen = owed.pay.filter(({ payRun }) => !payRun).flatMap(({ adjustments }) => adjustments);
      if (!input.deletedAdjustmentIds.every((id) => isOpen.some((one) => one.id === id)))
        throw new Refusal(409, PAY_RUN_ERRORS.CHANGED);

      for (const id of input.deletedAdjustmentIds) tables.payAdjustments.remove(id);
      const { employeeId, locationId } = input;
      for (const one of added)
        tables.payAdjustments.add({
          ...one,
          id: tables.payAdjustments.newId(workspace.id),
          businessId: workspace.id,
          periodId: period.startDate,
          employeeId,
          locationId,
          createdAt: world.clock.now().toString(),
          createdById: employee.id,
        });
      changed(visit, 'payAdjustments', employeeId);
      // Worked out again, because owed was read before the changes and still holds the old totals.
      const after = owedTo(visit, input);
      return itemOnWire(visit, after.period, after.owed);
    },
    finalizePayRun: (
      _,
      {
        input,
      }: {
        input: Omit<Whose, 'employeeId'> &
          SendersProof & { compensationTypes: string[]; payments: SentPayment[] };
      },
      visit,
    ) => {
      visit.demand('MANAGE_PAY_RUNS');
      const { id: locationId } = visibleLocation(visit, input.locationId);
      const types = input.compensationTypes.map((type) => oneOf(COMPENSATION_TYPES, type));
      // This may be the period that is still running, in which case finalizePayRun holds debts
      // back as long as somebody is paid.
      const period = readPeriod(visit, input.periodId);
      const payRun = finalizePayRun(visit, {
        period,
        locationId,
        types,
        payments: input.payments,
        proof: input,
      });
      changed(visit, 'payRuns', payRun.id);
      return { payRunId: payRun.id };
    },
    updatePayMethod: (_, { input }: { input: Record<'employeeId' | 'paymentMethod', string> }, visit) => {
      visit.demand('MANAGE_PAY_RUNS');
      const { id } = payableColleague(visit, input.employeeId);
      // The method is read first, so if readPayMethod throws, the stored one stays as it is.
      setPayMethod(visit.tables, id, readPayMethod(visit.tables, id, input.paymentMethod));
      changed(visit, 'payProfiles', id);
      return payMethodsOnWire(visit, id);
    },
    requestBankAccountDetails: (_, { input }: { input: { employeeId: string } }, visit) => {
      visit.demand('MANAGE_PAY_RUNS');
      const { id } = payableColleague(visit, input.employeeId);
      requestBankDetails(visit, id);
      changed(visit, 'payProfiles', id);
      return payMethodsOnWire(visit, id);
    },
  },
} satisfies Resolvers;
