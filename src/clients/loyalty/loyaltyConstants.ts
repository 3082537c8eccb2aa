/*
 * Holds the fixed values that the loyalty forms and the feed share: adjustment modes with their
 * labels and wire values, test ids, a field name and the feed's filter tabs. Apart from
 * loyaltyFeedFilterTabs, which derives the tabs from the program's statuses, it is plain data.
 */
import { __, p__ } from '#src/clients/texts.ts';
import type { ValueOf } from '#src/core/wire.ts';

/**
 * Its keys are also those of ADJUST_MODE_LABELS and ADJUSTMENT_TYPES, so a new mode needs an entry
 * in all three. The form draws its buttons in this order.
 */
export const LOYALTY_ADJUST_MODE = { ADD: 'ADD', DEDUCT: 'DEDUCT' } as const;
export type LoyaltyAdjustMode = ValueOf<typeof LOYALTY_ADJUST_MODE>;

export const ADJUST_MODE_LABELS = { ADD: () => __('Add'), DEDUCT: () => __('Deduct') };
/**
 * What the mutation is sent for a mode. The amount itself stays positive, and the direction lies
 * in this type.
 */
export const ADJUSTMENT_TYPES = { ADD: 'ADD_AMOUNT', DEDUCT: 'DEDUCT_AMOUNT' } as const;

const root = 'adjust-loyalty-points-modal';
export const ADJUST_POINTS_TEST_IDS = {
  root,
  skeleton: `${root}-skeleton`,
  content: `${root}-content`,
  submitButton: `${root}-submit-button`,
  amountField: `${root}-amount-field`,
  sendNotificationsField: `${root}-send-notifications-field`,
  notificationEmailField: `${root}-notification-email-field`,
  nextAmount: `${root}-next-amount`,
  adjustModeButton: (mode: LoyaltyAdjustMode) => `${root}-adjust-mode-button-${mode}`,
};

export const CHANGE_TIER_FIELDS = { NEW_TIER_DEFINITION_ID: 'newTierDefinitionId' } as const;

export type LoyaltyFeedFilter = 'all' | 'POINTS' | 'TIERS' | 'REFERRALS';

type Statuses = Partial<Record<'pointsStatus' | 'tiersStatus' | 'referralsStatus', string>>;

/** Empty if there is only one kind of entry. */
export function loyaltyFeedFilterTabs({
  pointsStatus,
  tiersStatus,
  referralsStatus,
}: Statuses): { key: LoyaltyFeedFilter; title: string }[] {
  // An inactive part leaves false in the list, which the filter then removes. The order here is
  // the order of the tabs.
  const parts = [
    pointsStatus === 'ACTIVE' && {
      key: 'POINTS' as const,
      title: p__('Loyalty activity filter tab', 'Points'),
    },
    tiersStatus === 'ACTIVE' && { key: 'TIERS' as const, title: p__('Loyalty activity filter tab', 'Tiers') },
    referralsStatus === 'ACTIVE' && {
      key: 'REFERRALS' as const,
      title: p__('Loyalty activity filter tab', 'Referrals'),
    },
  ].filter((part) => part !== false);
  // With points and tiers active the tabs are All, Points and Tiers. With points alone the result
  // is empty, as "All" and "Points" would show the same entries.
  return parts.length > 1 ? [{ key: 'all', title: p__('Loyalty activity filter tab', 'All') }, ...parts] : [];
}
