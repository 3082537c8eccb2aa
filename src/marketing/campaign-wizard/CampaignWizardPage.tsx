/*
 * Loads the campaign named in the route and opens the wizard with the steps of its kind, or
 * explains why it can't be opened. The campaign and the means to keep, leave or finish it reach
 * the steps through CampaignWizardContext. Whether the wizard is open is worked out anew on each
 * render from the campaign, the route and the finishing flag.
 */
import { useMemo, useRef, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { readBlastMarketingCampaign } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { isWizardKind, wizardPathOf } from '#src/marketing/blast-campaigns/wizardKinds.ts';
import { BLAST_CAMPAIGN_PATHS, campaignOverviewPath, campaignWizardPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { type CampaignEntryState, returnFromCampaign, stateOfEntry } from './campaignEntryState.ts';
import { CampaignWizardContext } from './CampaignWizardContext.ts';
import { CONTENT_STEP, DONE_STEP, WIZARD_STEPS } from './wizardSteps.ts';

const toList = () => navigateBack(BLAST_CAMPAIGN_PATHS.LIST, { strict: true });

/** Writes a draft, in the wizard of its kind. */
export default function CampaignWizardPage() {
  const { campaignId = '', kind = '', step } = useRouteParams();
  const [isFinishing, setFinishing] = useState(false);
  const basePath = campaignWizardPath(kind, campaignId);
  const {
    data: campaign,
    error,
    retry,
  } = useRecord(BlastMarketingCampaign, campaignId, readBlastMarketingCampaign);
  // Read once, on the first render. keep() rewrites the history entry but not this copy, so isNew
  // stays as it was until the page is mounted again.
  const [entry] = useState<CampaignEntryState>(stateOfEntry);
  // A ref and not state, because the exit prompt asks hasLeft() during the very navigation that
  // leave() starts, before another render could pass a new value on.
  const hasLeftRef = useRef(false);
  const hasLeft = useStableCallback(() => hasLeftRef.current);
  const leave = useStableCallback(() => {
    // Must be set before navigating, or the prompt would still ask.
    hasLeftRef.current = true;
    toList();
  });
  const isNew = entry.isNewlyCreatedCampaign ?? false;
  const keep = useStableCallback(() => {
    const { location, replace } = currentHistory();
    // Replaces the entry at the same location, so no extra step back is added and the other entry
    // state is carried over.
    replace(location, { ...entry, isNewlyCreatedCampaign: false } satisfies CampaignEntryState);
  });
  const shared = useMemo(
    () => campaign && { campaign, basePath, isNew, keep, hasLeft, leave, setFinishing },
    [campaign, basePath, isNew, keep, hasLeft, leave],
  );

  const isDraft = campaign && wizardPathOf(campaign) === basePath;
  // A campaign being paid stops being a draft before the wizard has moved on, so isFinishing
  // bridges that gap and the done step stays open afterwards. The kind is checked first because it
  // indexes WIZARD_STEPS below.
  const isOpen = isWizardKind(kind) && (isDraft || (campaign && (isFinishing || step === DONE_STEP)));
  const steps = isOpen
    ? WIZARD_STEPS[kind].map(({ id, url, view: View, isReady, isResult }) => ({
        id,
        url,
        isResult,
        content: <View />,
        isReady: isReady?.(campaign),
      }))
    : [];
  // With a campaign loaded, the only reason to end up here is that the wizard may not open;
  // without one, the read itself failed.
  const failure = campaign ? (
    <EmptyState
      isWhole
      about="notFound"
      header={__('This campaign is no longer a draft')}
      description={__('It has already been paid for and can’t be changed.')}
      action={{ text: __('View details'), onAction: () => redirectTo(campaignOverviewPath(campaignId)) }}
    />
  ) : (
    <LoadFailure
      isWhole
      error={error}
      headers={{ gone: __('This campaign no longer exists') }}
      onRetry={retry}
    />
  );

  return (
    <CampaignWizardContext value={shared ?? null}>
      <WizardModal
        title={__('Campaign')}
        basePath={basePath}
        steps={steps}
        // A mail that has been begun, or suggested, goes on where it is written.
        initialStepId={campaign?.emailPresetId ? CONTENT_STEP : undefined}
        waiting={{ error: campaign ? !isOpen : error, retry, failure }}
        onClose={() => returnFromCampaign(entry)}
      />
    </CampaignWizardContext>
  );
}
