/*
 * Shows a success screen once the form is submitted, and before that the fields, stacked above a
 * submit button unless the button is hidden.
 */
import type { ReactNode } from 'react';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { formRows } from './authLook.ts';
import { SuccessScreen, type SuccessScreenProps } from './SuccessScreen.tsx';

interface SuccessfulFlowFormProps {
  isSubmitted: boolean;
  success: SuccessScreenProps;
  buttonText: string;
  isButtonHidden?: boolean;
  children?: ReactNode;
}

/** A form's body, which a success screen replaces at the end. */
export function SuccessfulFlowForm({
  isSubmitted,
  success,
  buttonText,
  isButtonHidden,
  children,
}: SuccessfulFlowFormProps) {
  // Checked first, so isButtonHidden makes no difference after submission.
  if (isSubmitted) return <SuccessScreen {...success} />;
  // The formRows wrapper goes together with the button, so the children get no row gap from here.
  if (isButtonHidden) return children;
  return (
    <div className={formRows}>
      {children}
      <FormSubmitButton size="l" isFull qaType="successful-flow-btn">
        {buttonText}
      </FormSubmitButton>
    </div>
  );
}
