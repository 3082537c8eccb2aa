import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type {
  CompensationType,
  PayRunFeeSetting,
  PayRunFrequency,
  PayRunWeekDay,
  TeamMemberPayMethod,
  WageSettings,
} from '#src/team/wire.ts';

/** How long periods are from a day on. The first version has always been there. */
export interface PaySchedule {
  id: string;
  businessId: string;
  validFrom: string | null;
  periodFrequency: PayRunFrequency;
  periodStartWeekDay: PayRunWeekDay | null;
  periodStartMonthDay: number | null;
}

/** Something that somebody is owed money for. Its unique key shows whether it has been paid. */
export interface PayLine {
  key: string;
  type: CompensationType;
  employeeId: string;
  locationId: string;
  /** The business's day on which it counts. */
  date: string;
  /** Below zero it is taken off. */
  amount: string;
  kind: 'HOURS' | 'SALE' | 'REFUND' | 'FEE' | 'TIP' | 'PLATFORM_FEE';
  name: string;
  /** For hours, in seconds: all of them, and how many of these are overtime. */
  seconds?: number;
  overtimeSeconds?: number;
  timesheetId?: string;
  saleId?: string;
}

/** A correction by hand, or what an earlier pay run has left over. */
export interface PayAdjustment {
  id: string;
  businessId: string;
  employeeId: string;
  locationId: string;
  /** The first day of its period. */
  periodId: string;
  type: CompensationType;
  amount: string;
  note: string;
  createdAt: string;
  createdById: string | null;
  /** The period that ended with a negative amount for this person. */
  carriedFrom?: string;
  /** The lines that it stands for, which no pay run pays again. */
  lineKeys?: string[];
}

/** What one person got. It never changes, whatever happens to sales, hours and rules. */
export interface PayRunPayment {
  id: string;
  employeeId: string;
  amount: string;
  /** Nothing if there was nothing to pay, and the rest is carried over to the next period. */
  paymentMethod: TeamMemberPayMethod | null;
  /** The kinds of pay that this pay run has covered. */
  types: CompensationType[];
  lines: PayLine[];
  adjustments: PayAdjustment[];
}

/** Ends a period at one location, for some people and kinds of pay. */
export interface PayRun {
  id: string;
  businessId: string;
  locationId: string;
  periodId: string;
  endDate: string;
  createdAt: string;
  createdById: string | null;
  payments: PayRunPayment[];
  /** Who could have been paid and wasn't: what they are owed stays in the period. Older pay runs don't say it. */
  leftOut?: Pick<PayRunPayment, 'employeeId' | 'types'>[];
}

/** How somebody is paid. */
export interface PayProfile {
  /** The employee's id. */
  id: string;
  paymentMethod: TeamMemberPayMethod;
  bankAccount?: { holder: string; accountNumber: string };
  /** The secret in the link by which they are asked for it. */
  bankRequestId?: string;
  bankRequestSentTo?: string;
  bankRequestedAt?: string;
}

/** What somebody was paid by before a day: hours worked until then keep their rate. */
export interface FormerWages {
  id: string;
  employeeId: string;
  until: string;
  wages: WageSettings | null;
}

/** Which fees the team shares, from a day on. */
export interface PayRunFees {
  id: string;
  businessId: string;
  from: string;
  fees: PayRunFeeSetting[];
}

export function createTables() {
  const payRunFees = new Table<PayRunFees>('payRunFees');
  const paySchedules = new Table<PaySchedule>('paySchedules');
  const payAdjustments = new Table<PayAdjustment>('payAdjustments');
  const payRuns = new Table<PayRun>('payRuns');
  const payProfiles = new Table<PayProfile>('payProfiles');
  const formerWages = new Table<FormerWages>('formerWages');
  return {
    paySchedules,
    paySchedulesOf: paySchedules.by(ofBusiness),
    payAdjustments,
    payAdjustmentsOf: payAdjustments.by(ofBusiness),
    payRuns,
    payRunsOf: payRuns.by(ofBusiness),
    payProfiles,
    payProfilesByRequest: payProfiles.by(({ bankRequestId }) => bankRequestId ?? ''),
    formerWages,
    formerWagesOf: formerWages.by(({ employeeId }) => employeeId),
    payRunFees,
    payRunFeesOf: payRunFees.by(ofBusiness),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
