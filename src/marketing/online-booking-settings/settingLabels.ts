/*
 * Turns stored setting values into short texts for people. The span labels take minutes and leave
 * the wording of the duration to formatDuration.
 */
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { __, n__, p__ } from '#src/marketing/texts.ts';

interface MembershipUpselling {
  isUpsellingEnabled: boolean;
  upsellingType: string;
  paidPlanName?: string | null;
}

/**
 * Being off wins over the type. Any type other than the two named ones reads as the plan's name,
 * or as an empty string without one.
 */
export function getMembershipUpsellingLabel({
  isUpsellingEnabled,
  upsellingType,
  paidPlanName,
}: MembershipUpselling) {
  if (!isUpsellingEnabled) return p__('setting', 'Off');
  if (upsellingType === 'cheapest') return __('Cheapest membership');
  return upsellingType === 'most_expensive' ? __('Most expensive membership') : (paidPlanName ?? '');
}

/**
 * Stops at days, a limit that getLeadTimeLabel doesn't set.
 */
const long = (minutes: number) => formatDuration({ minutes }, { style: 'long', largestUnit: 'day' });

export const getLeadTimeLabel = (minutes: number) =>
  __('Up to %{duration} before start time', { duration: formatDuration({ minutes }, { style: 'long' }) });

/** For spans that a client has to keep to. */
export const spanBeforeStart = (minutes: number) =>
  minutes
    ? __('%{duration} before the appointment', { duration: long(minutes) })
    : __('The appointment’s start time');

/**
 * `count` both picks the singular or plural and fills the text.
 */
export const monthsAhead = (count: number) => n__('%{count} month ahead', '%{count} months ahead', count);
