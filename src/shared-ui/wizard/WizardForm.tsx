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
   * Runs once the last step is answered, and leads on to the result. A rejection keeps the person there and shows; so
   * does `false`, for somebody who would rather not.
   */
  onSubmit: (values: Values, form: FormHelpers<Values>) => unknown;
  /** All steps are open from the start, as for a record that exists. */
  hasAnswers?: boolean;
  /** For a record that exists. */
  stored?: StoredValues<Values>;
  /** In place of the usual question before answers are lost. */
  leavePrompt?: ReactNode;
  children: ReactNode;
}

/**
 * One form for all steps of a `WizardModal`. Each checks its own fields; leaving with answers asks first. The address
 * keeps no answers, so a reload leads to the first step again.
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
  // Up to the first unanswered step. Once sent, only the result: nobody sends the same again by going back.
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
      // The next step's fields are not wrong before anybody has seen them.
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

/** Continue sends the nearest form, though the step's content is no field of it and may hold forms of its own. */
export function WizardSubmitStep(step: FormStepProps) {
  const { submitForm, isSubmitting } = FormBinding.useFormContext();
  return <WizardStepFrame {...step} onSubmit={submitForm} isPending={isSubmitting} />;
}

/** A step with fields: Continue sends the nearest form, and so does Enter. */
export function WizardFormStep({ children, ...step }: FormStepProps) {
  return (
    <WizardSubmitStep {...step}>
      <FormBinding.Form className={fields}>
        <FormBinding.FormError />
        {children}
        {/* A form of several fields heeds Enter only when it has a button of its own. */}
        <button type="submit" hidden>
          {__('Continue')}
        </button>
      </FormBinding.Form>
    </WizardSubmitStep>
  );
}
