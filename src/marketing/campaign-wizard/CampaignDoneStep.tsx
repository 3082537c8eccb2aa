/*
 * Closes the wizard by telling whether the campaign goes out right away or at a set time, with a
 * way to its details. Both the wording and the notice below depend on one comparison of two times
 * in the campaign.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { campaignOverviewPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { CampaignReviewNotice } from './CampaignReviewNotice.tsx';
import { useCampaignWizard } from './CampaignWizardContext.ts';

/** It is paid for and handed over. */
export function CampaignDoneStep() {
  const { dayAndTime } = useBusinessFormats();
  const { id, scheduledAt, approvedAt } = useCampaignWizard().campaign;
  // Equal times mean sending at once. The comparison is exact, so any difference between the two
  // values makes the campaign count as scheduled.
  const isSentAtOnce = scheduledAt === approvedAt;
  return (
    <WizardStepFrame
      isSuccess
      title={isSentAtOnce ? __('Your campaign is on its way') : __('Your campaign is scheduled')}
      subtitle={scheduledAt && !isSentAtOnce ? dayAndTime(scheduledAt) : undefined}
      options={
        <Button variant="secondary" size="l" onAction={() => redirectTo(campaignOverviewPath(id))}>
          {__('View details')}
        </Button>
      }
    >
      <CampaignReviewNotice isCampaignScheduled={!isSentAtOnce} />
    </WizardStepFrame>
  );
}
