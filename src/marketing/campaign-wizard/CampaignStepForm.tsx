import { type ReactNode, useRef } from 'react';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { deleteCampaign } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { __ } from '#src/marketing/texts.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { StepWaiting } from '#src/shared-ui/wizard/WizardWaiting.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { useCampaignWizard } from './CampaignWizardContext.ts';
import { ExitCampaignModal } from './ExitCampaignModal.tsx';

interface CampaignStepFormProps<Values> {
  title: string;
  initialValues: Values;
  /** Puts this step's answers into the draft. */
  save: (values: Values) => Promise<unknown>;
  waiting?: StepWaiting | false;
  children: ReactNode;
}

const draftSaved = () => toastService.addSuccessToast(__('Saved as draft'));

/** A step of a campaign. It saves its own part, so that whoever leaves later finds it again. */
export function CampaignStepForm<Values extends object>({
  title,
  initialValues,
  save,
  waiting,
  children,
}: CampaignStepFormProps<Values>) {
  const { campaign, keep, leave } = useCampaignWizard();
  const { hasNext, goToNext } = useWizardContext();
  const isExitingRef = useRef(false);

  async function submit(values: Values) {
    await save(values);
    keep();
    if (isExitingRef.current) draftSaved();
    else if (hasNext) goToNext();
    else {
      draftSaved();
      leave();
    }
    return true;
  }
  const askToDelete = () =>
    void confirm({
      title: __('Delete this campaign?'),
      content: __('The draft will be gone for good.'),
      ctaLabel: __('Delete'),
      variant: 'destructive',
      onConfirm: () =>
        withOutcome(deleteCampaign(campaign.id), {
          done: __('Campaign deleted'),
          failed: __('The campaign couldn’t be deleted. Please try again.'),
        }),
    }).then(leave, () => {});

  return (
    <FormBinding initialValues={initialValues} onSubmit={submit}>
      <WizardFormStep
        title={title}
        waiting={waiting}
        goToNextButtonLabel={hasNext ? undefined : __('Save as draft')}
        options={
          <ActionsMenu
            actions={[
              {
                label: __('Delete'),
                icon: TrashIcon,
                isDestructive: true,
                qaType: 'delete-campaign-button',
                onAction: askToDelete,
              },
            ]}
          />
        }
      >
        {children}
      </WizardFormStep>
      <ExitCampaignModal isExitingRef={isExitingRef} />
    </FormBinding>
  );
}
