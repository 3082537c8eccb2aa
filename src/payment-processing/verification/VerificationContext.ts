import { createContext, type RefObject, use } from 'react';
import type { LegalEntity } from '#src/settings/shared/legalEntities.ts';
import type { LegalEntityFieldConfiguration } from '#src/settings/shared/legalEntityFieldConfigurations.ts';
import type { LegalEntityType } from '#src/settings/wire.ts';
import type { StepWaiting } from '#src/shared-ui/wizard/WizardWaiting.tsx';
import type { Answers } from './session.ts';
import type { VerificationStep } from './verificationSteps.ts';

/** What a step sends besides its fields, and which step follows if it isn't the next one. */
interface StepExtra extends Partial<Pick<Answers, 'roles' | 'documents' | 'childEntityId'>> {
  nextStepId?: string;
}

/** Calculated from the values of the step's form. */
export type GetStepExtra = (values: never) => StepExtra;

export interface Verification {
  /** With all that has been saved. */
  legalEntity: LegalEntity;
  /** The chosen one, saved or not. */
  businessType: LegalEntityType | undefined;
  countryCode: string;
  fieldConfigurations: readonly LegalEntityFieldConfiguration[];
  steps: readonly VerificationStep[];
  /** The person that the open step is about. */
  personId: string | undefined;
  /** Opens a step; one about a person needs their id, and a new id adds somebody. */
  openStep: (stepId: string, personId?: string) => void;
  /** While the questions are loading: the state or the error. False after that. */
  waiting: StepWaiting | false;
  goBack: (() => unknown) | undefined;
  /** Call it with the answer to a write of one's own, such as removing a person. */
  setLegalEntity: (saved: LegalEntity) => void;
  /** Keeps what has been typed, and leaves. */
  saveAndExit: () => Promise<void>;
  /** The open step puts its `GetStepExtra` here. */
  stepExtra: RefObject<GetStepExtra | null>;
}

export const VerificationContext = createContext<Verification | null>(null);

export function useVerification(): Verification {
  const verification = use(VerificationContext);
  if (!verification) throw new Error('The steps of a verification stand inside its page');
  return verification;
}
