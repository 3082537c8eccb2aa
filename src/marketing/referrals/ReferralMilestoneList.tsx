/*
 * Turns the steps of the program into a numbered list of sentences, worded by
 * `getReferralMilestoneLabel`.
 */
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import type { ReferralMilestoneStep } from '#src/marketing/wire.ts';
import { FeatureAnnouncementLayout } from '#src/shared-ui/announcements/FeatureAnnouncementLayout.tsx';
import { getReferralMilestoneLabel } from './referralMilestones.ts';

/** What an invited business has to do, step by step. */
export function ReferralMilestoneList({ steps }: { steps: readonly ReferralMilestoneStep[] }) {
  const formatter = usePriceFormatter();
  // A step without a label becomes an empty array, which `flatMap` drops, so the numbers run on
  // without a gap.
  const labels = steps.flatMap((step) => getReferralMilestoneLabel(step, formatter) ?? []);
  return <FeatureAnnouncementLayout.TickList numbered items={labels} />;
}
