import type { SaveCommissionCampaignInput } from '#src/core/graphql/types.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import type { CommissionItem, CommissionTerms } from '#src/team/wire.ts';
import type { CommissionCampaign } from './campaignStatus.ts';
import { buildCancellationItems, readCancellationPercentages } from './cancellationFees.ts';
import { createCommissionDefaults } from './commissionTerms.ts';
import {
  EFFECTIVE_DATE_OPTIONS,
  type EndOption,
  getEarliestStartDate,
  getInitialStartOption,
  type StartOption,
} from './effectiveDates.ts';

const { START, END } = EFFECTIVE_DATE_OPTIONS;

export interface CommissionValues extends Omit<CommissionTerms, 'items'> {
  /** Items with their own rate, apart from fees. */
  items: readonly CommissionItem[];
  cancellationPercentage: string;
  noShowPercentage: string;
  start: StartOption;
  startDate: string;
  end: EndOption;
  endDate: string;
}

export interface StartLimits {
  earliest: string;
  /** The latest possible start: the day before the next planned commission. */
  latest?: string;
  /** The start date of a commission that hasn't begun yet, which it may keep. */
  planned?: string;
}

const FILTERLESS = ({ locationFilter, weekdayFilter }: CommissionCampaign) =>
  !locationFilter.length && !weekdayFilter.length;

const hasSameFilters = (one: CommissionCampaign, other: CommissionCampaign) =>
  String([one.locationFilter, one.weekdayFilter]) === String([other.locationFilter, other.weekdayFilter]);

/** The dates on which a commission can start: a new one after all others, a changed one before the next. */
export function startLimits(
  campaigns: readonly CommissionCampaign[],
  changed: CommissionCampaign | undefined,
  today: string,
): StartLimits {
  if (!changed) {
    const lastStart = campaigns.filter(FILTERLESS).at(-1)?.validFrom;
    return { earliest: getEarliestStartDate(lastStart, today, true) };
  }
  const next = campaigns.find(
    (other) => hasSameFilters(other, changed) && other.validFrom > changed.validFrom,
  )?.validFrom;
  return {
    earliest: today,
    latest: next && next > today ? Temporal.PlainDate.from(next).subtract({ days: 1 }).toString() : undefined,
    planned: changed.validFrom > today ? changed.validFrom : undefined,
  };
}

/**
 * A commission that has already earned something keeps its terms. Changing it creates a successor, which then applies.
 */
export function newestOf(
  campaigns: readonly CommissionCampaign[],
  opened: CommissionCampaign,
  today: string,
) {
  const newest =
    opened.validFrom > today
      ? campaigns.find(({ id }) => id === opened.id)
      : campaigns.filter((other) => hasSameFilters(other, opened) && other.validFrom <= today).at(-1);
  if (!newest) throw GONE;
  return newest;
}

/** If two people have changed the type and the rate, the chosen rate determines the type. */
export const withChosenKind = (values: CommissionValues, before: CommissionTerms): CommissionValues =>
  values.fixedCommission && values.tieredCommission
    ? { ...values, commissionType: before.commissionType }
    : values;

export function toCommissionValues(
  campaign: CommissionCampaign | undefined,
  { earliest, planned }: StartLimits,
  today: string,
): CommissionValues {
  const { cancellationPercentage, noShowPercentage } = readCancellationPercentages(campaign?.items ?? []);
  const { commissionType, fixedCommission, tieredCommission, salesPeriod, restartsOn } =
    campaign ?? createCommissionDefaults('FIXED');
  const startDate = planned ?? earliest;
  const endDate = campaign?.chosenEnd && campaign.chosenEnd >= startDate ? campaign.chosenEnd : '';
  return {
    commissionType,
    fixedCommission,
    tieredCommission,
    salesPeriod,
    restartsOn,
    items: (campaign?.items ?? []).filter(({ group }) => group !== 'CANCELLATION'),
    cancellationPercentage: String(cancellationPercentage),
    noShowPercentage: String(noShowPercentage),
    start: getInitialStartOption(startDate, today, planned !== undefined),
    startDate,
    end: endDate ? END.CHOOSE : END.NEVER,
    endDate,
  };
}

export function toCampaignInput(
  values: CommissionValues,
  { planned }: StartLimits,
): Omit<SaveCommissionCampaignInput, 'employeeIds'> {
  const { commissionType, fixedCommission, tieredCommission, salesPeriod, restartsOn, items } = values;
  const starts = {
    [START.LAST_START_DATE]: planned,
    // "Today" follows the business's time zone, even if midnight has passed since the form was opened.
    [START.TODAY]: undefined,
    [START.CHOOSE]: values.startDate,
  };
  return {
    commissionType,
    fixedCommission,
    salesPeriod,
    restartsOn,
    tieredCommission: tieredCommission && {
      ...tieredCommission,
      tieredCommissionRates: [...tieredCommission.tieredCommissionRates],
    },
    validFrom: starts[values.start],
    validTo: values.end === END.CHOOSE ? values.endDate : undefined,
    items: [...items, ...buildCancellationItems(values)],
  };
}

/** The day that the chosen option means. */
export const startDayOf = ({ start, startDate }: CommissionValues, { planned }: StartLimits, today: string) =>
  start === START.TODAY ? today : start === START.LAST_START_DATE ? (planned ?? today) : startDate;
