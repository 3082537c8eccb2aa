import type { RetentionReason } from '#src/marketing/wire.ts';

/** The steps that the wizard knows, with their words in the address. */
export const RETENTION_WIZARD_STEPS = {
  REASON: '/reason',
  MARKETPLACE_FEES_EXPLAINED: '/marketplace-fees-explained',
  STATISTICS: '/statistics',
  ANIMATION: '/animation',
  DISCOUNT_OFFER: '/discount-offer',
  SCHEDULE_CALL: '/schedule-call',
  CONTACT_FORM: '/contact-form',
  SUCCESS: '/success',
} as const;
export type RetentionStep = keyof typeof RETENTION_WIZARD_STEPS;

/** What is left of a plan up to a step, with other steps after it. A step that isn't in the plan changes nothing. */
export function replaceFuture(
  plan: readonly RetentionStep[],
  step: RetentionStep,
  future: readonly RetentionStep[],
): readonly RetentionStep[] {
  const place = plan.indexOf(step);
  return place < 0 ? plan : [...plan.slice(0, place + 1), ...future];
}

/** Counted from 1; 0 for a step that isn't in the plan. */
export const segmentsCompletedFor = (plan: readonly RetentionStep[], step: RetentionStep) =>
  plan.indexOf(step) + 1;

/** The steps that follow the reason. A lower fee is only offered to a business that hasn't had one. */
export function stepsAfterReason(reason: RetentionReason, hasOffer: boolean): readonly RetentionStep[] {
  const offer: RetentionStep[] = hasOffer ? ['ANIMATION', 'DISCOUNT_OFFER'] : ['SCHEDULE_CALL'];
  switch (reason) {
    case 'fees':
      return ['MARKETPLACE_FEES_EXPLAINED', 'STATISTICS', ...offer, 'SUCCESS'];
    case 'few_clients':
    case 'wrong_clients':
      return ['STATISTICS', 'SCHEDULE_CALL', 'SUCCESS'];
    case 'other':
      return ['STATISTICS', 'CONTACT_FORM', 'SUCCESS'];
    default:
      return ['STATISTICS', 'SUCCESS'];
  }
}
