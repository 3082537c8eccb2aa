import { createContext, type ReactNode, type RefObject, use, useRef } from 'react';
import { toastService } from '#src/core/notices/toastService.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { __ } from '#src/marketing/texts.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import type { StepWaiting } from '#src/shared-ui/wizard/WizardWaiting.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep, type WizardSubmitStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import type { WizardStepFrameProps } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { useCampaignWizard } from './CampaignWizardContext.ts';
import { deleteDraft, ExitCampaignModal, useSaveAsDraft } from './ExitCampaignModal.tsx';

interface Saving extends Pick<FormHelpers<object>, 'setErrors' | 'setFieldError'> {
  /** The person saves the draft and leaves, instead of going on. */
  isExiting: boolean;
}

interface CampaignStepFormProps<Values> {
  title?: string;
  subtitle?: string;
  initialValues: Values;
  /** For joining the changes when two people edit one draft. */
  stored?: StoredValues<Values>;
  width?: WizardStepFrameProps['width'];
  /** Stays in view inside the form. */
  summary?: ReactNode;
  /** Saves this step's answers in the draft. Returns false to keep the person there, with the reason at the field. */
  save: (values: Values, saving: Saving) => Promise<unknown>;
  goToNextButtonLabel?: ReactNode;
  waiting?: StepWaiting | false;
  /** Draws the step; by default as a form. */
  frame?: typeof WizardSubmitStep;
  /** Whether something that this step saves automatically is still being saved. */
  hasUnsaved?: () => boolean;
  children: ReactNode;
}

/** What else can be done with a draft. */
function StepMenu({ isExitingRef }: { isExitingRef: RefObject<boolean> }) {
  const { campaign, leave } = useCampaignWizard();
  const saveAsDraft = useSaveAsDraft(isExitingRef);
  const askToDelete = () =>
    void confirm({
      title: __('Delete this campaign?'),
      content: __('The draft will be permanently deleted.'),
      ctaLabel: __('Delete'),
      variant: 'destructive',
      onConfirm: () => deleteDraft(campaign.id),
    }).then(leave, () => {});

  return (
    <ActionsMenu
      actions={[
        {
          label: __('Save as draft'),
          icon: CheckIcon,
          qaType: 'save-as-draft-button',
          isAwaited: true,
          onAction: async () => (await saveAsDraft()) && leave(),
        },
        {
          label: __('Delete'),
          icon: TrashIcon,
          isDestructive: true,
          qaType: 'delete-campaign-button',
          onAction: askToDelete,
        },
      ]}
    />
  );
}

const StayingContext = createContext<RefObject<boolean> | null>(null);

/** Saves what the step contains so far, without going on. Returns whether that worked: fields show their errors. */
export function useSaveAndStay() {
  const isStayingRef = use(StayingContext);
  if (!isStayingRef) throw new Error('useSaveAndStay must be used within a CampaignStepForm');
  const { submitForm } = FormBinding.useFormContext();
  return async () => {
    isStayingRef.current = true;
    try {
      return Boolean(await submitForm());
    } finally {
      isStayingRef.current = false;
    }
  };
}

const draftSaved = () => toastService.addSuccessToast(__('Saved as draft'));

/** A step of a campaign. It saves its own part, so that nothing is lost when somebody leaves later. */
export function CampaignStepForm<Values extends object>({
  title,
  subtitle,
  width,
  summary,
  goToNextButtonLabel,
  initialValues,
  stored,
  save,
  waiting,
  frame: Frame = WizardFormStep,
  hasUnsaved,
  children,
}: CampaignStepFormProps<Values>) {
  const { keep } = useCampaignWizard();
  const { goToNext } = useWizardContext();
  const isExitingRef = useRef(false);
  const isStayingRef = useRef(false);

  async function submit(values: Values, form: FormHelpers<Values>) {
    const isSaved = await save(values, {
      ...form,
      isExiting: isExitingRef.current || isStayingRef.current,
    });
    if (isSaved === false) return false;
    if (isStayingRef.current) return true;
    keep();
    if (isExitingRef.current) draftSaved();
    else goToNext();
    return true;
  }

  return (
    <FormBinding initialValues={initialValues} stored={stored} onSubmit={submit}>
      <Frame
        subtitle={subtitle}
        title={title}
        width={width}
        summary={summary}
        waiting={waiting}
        goToNextButtonLabel={goToNextButtonLabel}
        options={<StepMenu isExitingRef={isExitingRef} />}
      >
        <StayingContext value={isStayingRef}>{children}</StayingContext>
      </Frame>
      <ExitCampaignModal isExitingRef={isExitingRef} hasUnsaved={hasUnsaved} />
    </FormBinding>
  );
}
