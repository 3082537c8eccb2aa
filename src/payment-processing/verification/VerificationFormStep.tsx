import { type ComponentProps, useImperativeHandle } from 'react';
import type { LegalEntitySection } from '#src/settings/wire.ts';
import {
  LegalEntityFormSectionContainer,
  type LegalEntityFormSectionContainerProps,
} from '#src/settings/shared/LegalEntityFormSection.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { type GetStepExtra, useVerification } from './VerificationContext.ts';
import { WizardOptionsMenu } from './WizardOptionsMenu.tsx';

interface VerificationFormStepProps extends Omit<
  ComponentProps<typeof WizardFormStep>,
  'onBack' | 'options'
> {
  /** What is sent besides the fields, and which step follows if it isn't the next one. */
  getExtra?: GetStepExtra;
}

/** A step's screen. Continue saves the fields of the step's `sections`, shows what the server refuses, and goes on. */
export function VerificationFormStep({ getExtra, ...step }: VerificationFormStepProps) {
  const { stepExtra, goBack, saveAndExit } = useVerification();
  useImperativeHandle<GetStepExtra | null, GetStepExtra | null>(stepExtra, () => getExtra ?? null);
  return (
    <WizardFormStep {...step} onBack={goBack} options={<WizardOptionsMenu handleSave={saveAndExit} />} />
  );
}

type SectionProps = Omit<
  LegalEntityFormSectionContainerProps,
  'fieldConfigurations' | 'countryCode' | 'section'
> & { section: LegalEntitySection };

/** The fields of one section of the open verification. */
export function KycSectionFields(props: SectionProps) {
  const { fieldConfigurations, countryCode } = useVerification();
  return (
    <LegalEntityFormSectionContainer
      fieldConfigurations={fieldConfigurations}
      countryCode={countryCode}
      {...props}
    />
  );
}
