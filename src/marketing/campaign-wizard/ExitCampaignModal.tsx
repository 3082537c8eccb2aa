import type { RefObject } from 'react';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { useNavigationPrompt } from '#src/core/routing/useNavigationPrompt.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { deleteCampaign } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { __ } from '#src/marketing/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useCampaignWizard } from './CampaignWizardContext.ts';

export const deleteDraft = (campaignId: string) =>
  withOutcome(deleteCampaign(campaignId), {
    done: __('Campaign deleted'),
    failed: __('The campaign couldn’t be deleted. Please try again.'),
  });

/** Returns whether the draft was saved, however much is missing. `isExitingRef` keeps the step from going on. */
export function useSaveAsDraft(isExitingRef: RefObject<boolean>) {
  const { submitUnfinished } = FormBinding.useFormContext();
  return async () => {
    isExitingRef.current = true;
    const isSaved = await submitUnfinished().catch(() => false);
    isExitingRef.current = false;
    return Boolean(isSaved);
  };
}

/**
 * Asks before a wizard is left. A new draft is saved or goes; of one that was there before only the changes go.
 */
export function ExitCampaignModal({
  isExitingRef,
  hasUnsaved,
}: {
  isExitingRef: RefObject<boolean>;
  /** Checked only before the tab is closed: anywhere else, what is being saved still arrives. */
  hasUnsaved?: () => boolean;
}) {
  const { dirty } = FormBinding.useFormContext();
  const save = useSaveAsDraft(isExitingRef);
  const { campaign, basePath, isNew, hasLeft } = useCampaignWizard();
  // Another wizard may take the campaign over.
  const ownPaths = basePath.replace(/[^/]*$/, '');
  const { show, onConfirm, onCancel } = useNavigationPrompt({
    when(path) {
      if (hasLeft() || path.startsWith(ownPaths)) return false;
      // "/" stands for closing the tab, which leaves an untouched draft where it is.
      return dirty || (path === '/' ? (hasUnsaved?.() ?? false) : isNew);
    },
  });

  const saveAsDraft = async () => ((await save()) ? onConfirm() : onCancel());
  async function discard() {
    if (isNew) await deleteDraft(campaign.id);
    onConfirm();
  }

  return (
    <ConfirmationModal
      isOpen={show}
      qaType="exit-campaign-modal"
      title={__('Exit blast campaign?')}
      description={__('All changes will be lost.')}
      confirmButtonText={__('Save as draft')}
      onConfirm={saveAsDraft}
      cancelButtonText={isNew ? __('Delete campaign') : __('Discard changes')}
      onCancel={discard}
      onClose={onCancel}
    />
  );
}
