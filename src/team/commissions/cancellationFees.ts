// How much of a client's fee for a missed visit goes to the team member who was booked.
import { __ } from '#src/team/texts.ts';
import { CANCELLATION_ITEMS, type CommissionItem } from '#src/team/wire.ts';

/** Percentages, as typed. */
export interface CancellationPercentages {
  cancellationPercentage?: string | number | null;
  noShowPercentage?: string | number | null;
}

const WHOLE = 100;
const { LATE_CANCELLATION, NO_SHOW } = CANCELLATION_ITEMS;

/**
 * Zero is not missing: it is a valid choice that passes nothing on.
 */
const isMissing = (value: unknown): value is '' | null | undefined =>
  value === undefined || value === null || value === '';
/**
 * A missing percentage counts as the whole fee. So null and '' give 100, while 0 stays 0 and
 * '12.5' becomes 12.5.
 */
const orWhole = (value: string | number | null | undefined) => (isMissing(value) ? WHOLE : Number(value));

/**
 * An item that isn't in the list, or that has no fixed rate, reads as 100, so an empty list gives
 * 100 for both fees. The group is compared as well as the id, because the list also holds items of
 * other groups.
 */
export function readCancellationPercentages(items: readonly CommissionItem[]) {
  const percentageOf = (id: string) =>
    orWhole(
      items.find(({ group, itemId }) => group === 'CANCELLATION' && itemId === id)?.fixedCommission?.value,
    );
  return {
    cancellationPercentage: percentageOf(LATE_CANCELLATION),
    noShowPercentage: percentageOf(NO_SHOW),
  };
}

/**
 * Both items are written even if nothing was entered, with the value '100' in that case. Reading
 * them back with readCancellationPercentages gives the same numbers.
 */
export const buildCancellationItems = ({
  cancellationPercentage,
  noShowPercentage,
}: CancellationPercentages): CommissionItem[] =>
  [
    { itemId: LATE_CANCELLATION, percentage: cancellationPercentage },
    { itemId: NO_SHOW, percentage: noShowPercentage },
  ].map(({ itemId, percentage }) => ({
    group: 'CANCELLATION',
    itemId,
    fixedCommission: { rateType: 'percentage', value: String(orWhole(percentage)) },
  }));

/**
 * Here a missing percentage is an error, although the other functions take it for 100. The limit
 * itself is allowed: 100 passes and 100.5 doesn't. The list of errors keeps the order of the
 * fields, late cancellation first.
 */
export function validateCancellationPercentages({
  cancellationPercentage,
  noShowPercentage,
}: CancellationPercentages) {
  const cancellationError = isMissing(cancellationPercentage)
    ? __('Please enter a late cancellation commission percentage')
    : Number(cancellationPercentage) > WHOLE
      ? __('Late cancellation percentage value cannot be higher than 100')
      : undefined;
  const noShowError = isMissing(noShowPercentage)
    ? __('Please enter a no-show commission percentage')
    : Number(noShowPercentage) > WHOLE
      ? __('No-show percentage value cannot be higher than 100')
      : undefined;
  return {
    cancellationError,
    noShowError,
    errors: [cancellationError, noShowError].filter((error) => error !== undefined),
  };
}

/**
 * The two short texts need both fees to agree: 0 and 0, or 100 and 100. Any other pair, such as 0
 * and 100, is spelled out with both numbers.
 */
export function describeCancellationPassOn(percentages: CancellationPercentages): string {
  const cancellation = orWhole(percentages.cancellationPercentage);
  const noShow = orWhole(percentages.noShowPercentage);
  if (!cancellation && !noShow) return __('Late cancellation and no-show fees not passed on');
  if (cancellation === WHOLE && noShow === WHOLE) return __('Late cancellation and no-show fees passed on');
  return __('%{cancellation}% of late cancellation fees and %{noShow}% of no-show fees passed on', {
    cancellation,
    noShow,
  });
}
