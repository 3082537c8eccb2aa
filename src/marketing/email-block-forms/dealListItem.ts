import type { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import type { Deal } from '#src/marketing/deals/dealModels.ts';
import { readDealsList } from '#src/marketing/deals/dealsApi.ts';
import { describeDiscount } from '#src/marketing/deals/dealWords.ts';
import { __ } from '#src/marketing/texts.ts';
import { DEAL_STATUS, DEAL_TYPE } from '#src/marketing/wire.ts';

type Formats = Pick<ReturnType<typeof useBusinessFormats>, 'day' | 'money'>;

/** A deal in the list that is offered to an email; undefined if it was never read whole. */
export function toDealListItem({ id, currentVersion }: Deal, { day, money }: Formats) {
  if (!currentVersion) return undefined;
  const { name, startDate, endDate } = currentVersion;
  return {
    id,
    name,
    summary: describeDiscount(currentVersion, money),
    timeBoundaries: `${day(startDate)} - ${endDate ? day(endDate) : __('Ongoing')}`,
  };
}

/** Promotions that run, and that a client can have by a code. */
export const fetchPromotionDeals = (question: Partial<Parameters<typeof readDealsList>[0]>) =>
  readDealsList({
    dealKinds: [DEAL_TYPE.MANUAL],
    dealStatuses: [DEAL_STATUS.ENABLED],
    pageSize: 10,
    ongoing: true,
    onlineOnly: true,
    ...question,
  });

/** The texts about a deal until somebody changes them. */
export function dealTexts({ currentVersion }: Deal, { day, money }: Formats) {
  if (!currentVersion) return {};
  const { name, code, endDate } = currentVersion;
  return {
    titleText: describeDiscount(currentVersion, money),
    // Its button knows the code, which the booking page doesn't ask for.
    bodyText: code ? __('%{deal}: book with the button below to get this offer.', { deal: name }) : name,
    buttonText: __('Book now'),
    footerText: endDate
      ? __('Valid until %{day}.', { day: day(endDate) })
      : __('Terms and conditions apply.'),
  };
}
