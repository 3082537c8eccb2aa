/*
 * Shows a full-screen page between the offer of a text message and the campaign wizard. It loads
 * the campaign named in the route, shows its card with a sentence on how many clients a text
 * message can reach, and passes the campaign's id to `beginTextFollowUp` on Continue.
 * `openTextFollowUp` leads here when the reach is large enough; smaller reaches skip the page.
 * Cancelling or closing goes by way of the campaign's overview path.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { readBlastMarketingCampaign } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { BlastMarketingCampaign, campaignSelectors } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { SelectedCampaignCard } from '#src/marketing/blast-campaigns/SelectedCampaignCard.tsx';
import { campaignOverviewPath } from '#src/marketing/paths.ts';
import { __, n__, p__ } from '#src/marketing/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { WizardStepLayout } from '#src/shared-ui/wizard/WizardStepLayout.tsx';
import { beginTextFollowUp } from './followUps.ts';

interface FrameProps {
  onClose: () => unknown;
  /**
   * Left undefined while there is nothing to continue with; the frame then disables the Continue
   * button.
   */
  onNext?: () => unknown;
  children: ReactNode;
}

/**
 * The same `onClose` serves the modal, the wizard layout and the Cancel button, so the three ways
 * out behave alike.
 */
const ImproveCampaignPerformanceFrame = ({ onClose, onNext, children }: FrameProps) => (
  <Modal.FullScreen
    isOpen
    disableAnimations
    title={__('Improve campaign performance')}
    width="fluid"
    onClose={onClose}
  >
    <WizardStepLayout
      flowName={__('Create blast text message')}
      title={__('Improve campaign performance')}
      showProgressBar={false}
      onClose={onClose}
      actionButtons={[
        {
          variant: 'secondary',
          children: p__('Cancel and close wizard', 'Cancel'),
          onAction: onClose,
        },
        { children: __('Continue'), onAction: onNext, isDisabled: !onNext },
      ]}
    >
      {children}
    </WizardStepLayout>
  </Modal.FullScreen>
);

/** Says what a text message after a mail is for, before one is begun. */
export default function ImproveCampaignPerformancePage() {
  const { campaignId = '' } = useRouteParams();
  // `data` gates both the explanation and Continue: without a loaded campaign, `onNext` is
  // undefined. An `error` replaces the card and the text with a failure notice that offers
  // `retry`.
  const { data, error, retry } = useRecord(BlastMarketingCampaign, campaignId, readBlastMarketingCampaign);
  // The stats are selected apart from the record and may be undefined; the sentence below then
  // counts 0 clients.
  const stats = useSelector((state: StoreState) =>
    campaignSelectors.getBlastMarketingCampaignStatsOrUndefined(state, campaignId),
  );
  const close = () => navigateBack(campaignOverviewPath(campaignId), { strict: true });

  return (
    <ImproveCampaignPerformanceFrame onClose={close} onNext={data && (() => beginTextFollowUp(campaignId))}>
      {error ? (
        <LoadFailure error={error} headers={{ gone: __('This campaign no longer exists') }} onRetry={retry} />
      ) : (
        <>
          <SelectedCampaignCard campaignId={campaignId} />
          {data && (
            <Text>
              {n__(
                'Most text messages are read within minutes. Remind the %{count} client who got this email and also accepts text messages.',
                'Most text messages are read within minutes. Remind the %{count} clients who got this email and also accept text messages.',
                stats?.potentialReach ?? 0,
              )}
            </Text>
          )}
        </>
      )}
    </ImproveCampaignPerformanceFrame>
  );
}
