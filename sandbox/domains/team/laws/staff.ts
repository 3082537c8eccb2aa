// What was agreed with each of the team, as they remember it themselves.
import type { CommissionTerms, WageSettings } from '#src/team/wire.ts';
import { pounds } from '#sandbox/laws/numbers.ts';
import type { Random } from '#sandbox/world/Random.ts';

/** What an hour is worth, and from when on more. Minutes and pounds. */
export interface Wage {
  from: string;
  rate: number;
  overtime?: { isDaily: boolean; after: number; rate: number };
}

export interface AgreedCommission {
  from: string;
  /** Nothing once it has ended. */
  terms?: CommissionTerms;
  isForSomeDays?: boolean;
}

export interface Shift {
  startTime: string;
  endTime: string;
}

export interface Plan {
  place: string;
  from: string;
  to: string | null;
  /** By weekday, 0 is Sunday. */
  weeks?: Shift[][][];
  /** For a single day. */
  day?: Shift[];
}

export interface Colleague {
  /** The first and the last day. */
  from?: string;
  until?: string;
  wages: Wage[];
  /** A first wage also pays for earlier hours, and can be corrected on its day. */
  firstWageOn?: string;
  commissions: AgreedCommission[];
  /** When they work, as was last said. Only known of those who were hired since the first day. */
  plans?: Plan[];
  /** They had left, and came back. */
  hasGap?: boolean;
  hasMoved?: boolean;
}

declare module '#sandbox/laws/Step.ts' {
  interface Known {
    firstDay: string;
    staff: Map<string, Colleague>;
    /** What was added to anybody's pay by hand. */
    adjusted: Map<string, number>;
    /** Whose hours were changed on the day itself: "id date", or "all date". */
    replanned: Set<string>;
    /** The discount on each sale, in per cent. */
    discounts: Map<string, number>;
  }
  interface Step {
    /** Whose pay of which earlier day this step may change. */
    mayChangePay?(employeeId: string, date: string): boolean;
    /** Why the salon wouldn't plan somebody's shifts. */
    refusal?: string;
  }
}

export function wageFrom(from: string, wages: WageSettings | null | undefined): Wage {
  if (wages?.calculationType !== 'HOURLY') return { from, rate: 0 };
  const rate = Number(wages.hourlyRate);
  if (!wages.overtimeEnabled) return { from, rate };
  const isDaily = wages.overtimeCalculationType === 'DAILY';
  return {
    from,
    rate,
    overtime: {
      isDaily,
      after: (isDaily ? wages.standardDayInSeconds : wages.standardWeekInSeconds) / 60,
      rate:
        wages.overtimeRateType === 'MULTIPLIER'
          ? rate * wages.overtimeMultiplier
          : Number(wages.overtimeHourlyRate),
    },
  };
}

export const drawWages = ({ below, chance, pick }: Random) => ({
  enabled: true,
  timesheets: {
    autoClockIn: 'DEFAULT',
    autoClockOut: 'DEFAULT',
    autoManageBreaks: 'DEFAULT',
  } as const,
  wages: {
    calculationType: 'HOURLY',
    hourlyRate: pounds(900 + below(20) * 50),
    overtimeEnabled: chance(0.3),
    overtimeCalculationType: pick(['DAILY', 'WEEKLY'] as const),
    overtimeRateType: 'MULTIPLIER',
    overtimeHourlyRate: '0.00',
    overtimeMultiplier: 1.5,
    standardDayInSeconds: 8 * 3600,
    standardWeekInSeconds: 40 * 3600,
  } satisfies WageSettings,
});
