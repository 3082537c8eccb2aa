// The rules by which clients earn points.
import { formatLoyaltyPoints } from '#src/clients/shared/formatLoyaltyPoints.ts';
import { __ } from '#src/clients/texts.ts';
import { POINTS_CAMPAIGN_TYPENAME, type PointsCampaignKind } from '#src/clients/wire.ts';
import type { PointsCampaignFieldsFragment } from '#src/core/graphql/types.ts';
import { BagIcon } from '#src/design-icons/BagIcon.tsx';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

export type Campaign = PointsCampaignFieldsFragment;

/**
 * Describes one way of earning points: its texts, its icon and which fields apply to it. The texts
 * are functions, so they are translated when shown and can include the currency unit.
 */
interface CampaignWords {
  /**
   * campaignOf finds the stored campaign for this kind through POINTS_CAMPAIGN_TYPENAME.
   */
  kind: PointsCampaignKind;
  /** The word for it in the address. */
  slug: string;
  qaPrefix: string;
  icon: DesignIconComponent;
  title: () => string;
  /** The text for one unit of the business's currency, such as "£1.00". */
  describe: (campaign: Campaign, unit: string) => string;
  /**
   * The label for the field with the points. Only MAKE_PURCHASE uses the unit; the other kinds
   * ignore it.
   */
  rateLabel: (unit: string) => string;
  /**
   * False only for MAKE_PURCHASE, where points depend on the amount spent.
   */
  hasLimit: boolean;
  /** The field for the minimum value from which appointments earn points. */
  hasLeastValue: boolean;
}

/**
 * Used by the kinds that give a fixed number of points. It leaves out the `unit` parameter of
 * `describe`, which TypeScript allows.
 */
const eachTime = ({ rateValue }: Campaign) =>
  __('%{points} each time', { points: formatLoyaltyPoints(rateValue) });

export const CAMPAIGNS: readonly CampaignWords[] = [
  {
    kind: 'MAKE_PURCHASE',
    slug: 'make-purchase',
    qaPrefix: 'make-purchase-campaign-modal',
    icon: BagIcon,
    title: () => __('Make a purchase'),
    // With a rateValue of 5 and the unit “£1.00”, the text has the formatted 5 points followed by
    // “for each £1.00 spent”.
    describe: ({ rateValue }, unit) =>
      __('%{points} for each %{amount} spent', { points: formatLoyaltyPoints(rateValue), amount: unit }),
    rateLabel: (unit) => __('Points for each %{amount} spent', { amount: unit }),
    hasLimit: false,
    hasLeastValue: false,
  },
  {
    kind: 'BOOK_ONLINE',
    slug: 'book-online',
    qaPrefix: 'book-online-campaign-modal',
    icon: GlobeIcon,
    title: () => __('Book online'),
    describe: eachTime,
    rateLabel: () => __('Points'),
    hasLimit: true,
    hasLeastValue: true,
  },
  {
    kind: 'APPOINTMENT_MILESTONE',
    slug: 'complete-appointments',
    qaPrefix: 'complete-appointments-campaign-modal',
    icon: CalendarCheckIcon,
    title: () => __('Complete an appointment'),
    describe: eachTime,
    rateLabel: () => __('Points'),
    hasLimit: true,
    hasLeastValue: true,
  },
  {
    kind: 'LEAVE_REVIEW',
    slug: 'leave-review',
    qaPrefix: 'leave-review-campaign-modal',
    icon: StarIcon,
    title: () => __('Leave a review'),
    describe: eachTime,
    rateLabel: () => __('Points'),
    hasLimit: true,
    hasLeastValue: false,
  },
];

/**
 * Compares type names, so the kind is first translated to its __typename. The result is undefined
 * if the business has no campaign of this kind, and the first one if there are several.
 */
export const campaignOf = (campaigns: readonly Campaign[], kind: PointsCampaignKind) =>
  campaigns.find((campaign) => campaign.__typename === POINTS_CAMPAIGN_TYPENAME[kind]);
