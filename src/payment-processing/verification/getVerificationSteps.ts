import { BasicInformationStep } from './BasicInformationStep.tsx';
import {
  getAdditionalErrorSteps,
  getBankAccountSteps,
  getEntitySteps,
  getFinancialSteps,
  getRepresentativeSteps,
} from './stepLists.ts';
import { SummaryStep } from './SummaryStep.tsx';
import { joinSteps, type StepsInput, SUMMARY, type VerificationStep } from './verificationSteps.ts';

export const FIRST_STEP: VerificationStep = {
  id: 'INITIAL_SCREEN',
  url: 'initial_screen',
  component: BasicInformationStep,
  sections: ['BASIC_INFORMATION'],
};
const LAST_STEP: VerificationStep = { id: SUMMARY, url: 'summary', component: SummaryStep };

/** All steps in their order. When the provider asks for more, only those for that. */
export function getVerificationSteps(input: StepsInput): VerificationStep[] {
  const additional = getAdditionalErrorSteps(input);
  if (additional.length) return [...additional, LAST_STEP];
  // A verified business only comes back to change its bank account.
  if (input.legalEntity.verificationStatus.status === 'VALID')
    return [...getBankAccountSteps(input), LAST_STEP];
  return joinSteps([
    { name: 'entity', steps: [FIRST_STEP, ...getEntitySteps(input)] },
    { name: 'representative', steps: getRepresentativeSteps(input) },
    { name: 'bank_account', steps: getBankAccountSteps(input) },
    { name: 'financial', steps: getFinancialSteps(input) },
    { name: 'end', steps: [LAST_STEP] },
  ]);
}
