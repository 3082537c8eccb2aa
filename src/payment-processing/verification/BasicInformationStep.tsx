/*
 * Asks for the type of business and then for the answers of the basic section. The type belongs to
 * the form, while the waiting state comes from the verification context. During a wait, an outline
 * takes the place of the section's fields, but the type stays on the screen and can still be
 * changed.
 */
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { BUSINESS_TYPE_LABELS } from '#src/settings/shared/legalEntityOptionLabels.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardWaiting } from '#src/shared-ui/wizard/WizardWaiting.tsx';
import type { BusinessAnswers } from './businessAnswers.ts';
import { useVerification } from './VerificationContext.ts';
import { KycSectionFields, VerificationFormStep } from './VerificationFormStep.tsx';

const Fields = FormBinding.of<BusinessAnswers>();

/** Which type of business it is, and what it is called. */
export function BasicInformationStep() {
  const { waiting } = useVerification();
  // The same value governs the button and the fields, so that nobody goes on past fields that
  // aren't shown yet.
  return (
    <VerificationFormStep
      nextButton={{ isDisabled: Boolean(waiting) }}
      title={__('Who runs your business?')}
      subtitle={__(
        'The payments provider needs to know who it’s paying. It only asks for what’s required for your type of business.',
      )}
    >
      <Fields.Select
        name="businessType"
        label={__('Type of business')}
        placeholder={__('Select an option')}
        validate={formValidators.requiredText(__('Select your type of business'))}
      >
        {Object.entries(BUSINESS_TYPE_LABELS).map(([type, label]) => (
          <Fields.Select.Option key={type} value={type}>
            {label()}
          </Fields.Select.Option>
        ))}
      </Fields.Select>
      {waiting ? (
        <WizardWaiting {...waiting} outline={<Skeleton height={48} />} />
      ) : (
        <KycSectionFields section="BASIC_INFORMATION" qaType="initial-screen" />
      )}
    </VerificationFormStep>
  );
}
