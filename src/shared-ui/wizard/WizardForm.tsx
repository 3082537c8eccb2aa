import { type ReactNode, use, useEffect, useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { useWizardContext } from './WizardContext.ts';
import { WizardFlowContext } from './WizardFlowContext.ts';
import { WizardStepFrame, type WizardStepFrameProps } from './WizardStepFrame.tsx';

interface WizardFormProps<Values> {
  initialValues: Values;
  /**
   * Called after the last step with questions, before the result is shown. If it rejects, the error is shown and the
   * person stays there; they also stay if it returns `false`, for example because they changed their mind.
   */
  onSubmit: (values: Values, form: FormHelpers<Values>) => unknown;
  /** Makes all steps available from the start, as for an existing record. */
  hasAnswers?: boolean;
  /** For editing an existing record. */
  stored?: StoredValues<Values>;
  /** Replaces the usual question before answers are lost. */
  leavePrompt?: ReactNode;
  children: ReactNode;
}

/**
 * One form for all steps of a `WizardModal`. Each step validates its own fields; leaving with answers asks first. The
 * answers aren't in the address, so a reload returns to the first step.
 */
export function WizardForm<Values extends object>({
  initialValues,
  onSubmit,
  hasAnswers = false,
  stored,
  leavePrompt,
  children,
}: WizardFormProps<Values>) {
  const { currentStepIndex, hasNext, goToNext } = useWizardContext();
  const { isLast, isResult, basePath, showStep } = use(WizardFlowContext)!;
  const index = currentStepIndex ?? 0;
  // Up to the first unanswered step. After submitting, only the result, so that nobody submits twice by going back.
  const [open, setOpen] = useState({ first: 0, last: hasAnswers ? Infinity : 0 });
  const dueIndex = Math.min(Math.max(index, open.first), open.last);
  useEffect(() => {
    if (dueIndex !== index) showStep(dueIndex);
  }, [dueIndex, index, showStep]);

  async function submit(values: Values, form: FormHelpers<Values>) {
    const next = index + 1;
    if (isLast) {
      const isDone = (await onSubmit(values, form)) !== false;
      if (!isDone || !hasNext) return;
      setOpen({ first: next, last: next });
    } else {
      // The next step's fields must not show errors before anybody has seen them.
      await form.setTouched({}, false);
      setOpen(({ first, last }) => ({ first, last: Math.max(last, next) }));
    }
    goToNext();
  }

  return (
    <FormBinding
      initialValues={initialValues}
      onSubmit={submit}
      stored={stored && { ...stored, isLater: !isLast }}
    >
      {dueIndex === index && children}
      {!isResult && (leavePrompt ?? <UnsavedFormPrompt basePath={basePath} />)}
    </FormBinding>
  );
}

const fields = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });

type FormStepProps = Omit<WizardStepFrameProps, 'onSubmit' | 'isPending'>;

/** "Continue" submits the nearest form. The step's content is outside its element and may contain other forms. */
export function WizardSubmitStep(step: FormStepProps) {
  const { submitForm, isSubmitting } = FormBinding.useFormContext();
  return <WizardStepFrame {...step} onSubmit={submitForm} isPending={isSubmitting} />;
}

/** A step with fields: "Continue" and Enter submit the nearest form. */
export function WizardFormStep({ children, ...step }: FormStepProps) {
  return (
    <WizardSubmitStep {...step}>
      <FormBinding.Form className={fields}>
        <FormBinding.FormError />
        {children}
        {/* In a form with several fields, Enter works only if the form has its own submit button. */}
        <button type="submit" hidden>
          {__('Continue')}
        </button>
      </FormBinding.Form>
    </WizardSubmitStep>
  );
}
