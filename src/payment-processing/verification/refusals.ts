import { goToFirstKycErrorStep, type KycFieldConfiguration } from '#src/settings/shared/legalEntityFields.ts';
import type { FieldError } from './session.ts';
import type { VerificationStep } from './verificationSteps.ts';

interface Place {
  steps: readonly VerificationStep[];
  fieldConfigurations: readonly KycFieldConfiguration[];
}

const personOf = ({ childEntityId }: FieldError) => childEntityId ?? undefined;

/** The steps for the business or for one person, once for each of their sections. */
const wizardStepsOf = ({ steps }: Place, person: string | undefined) =>
  steps
    .filter(({ isAboutPerson = false }) => isAboutPerson === Boolean(person))
    .flatMap(({ id, sections = [] }) => sections.map((section) => ({ id, section })));

/** Refusals that belong to no step are shown above the business's form, since no field can correct them. */
export const placeRefusals = (errors: readonly FieldError[], place: Place): FieldError[] =>
  errors.map((error) => {
    const shown = new Set<string>(wizardStepsOf(place, personOf(error)).map(({ section }) => section));
    const field = place.fieldConfigurations.find(({ key }) => key === error.key);
    const hasField = field?.sections.some(({ sectionType }) => shown.has(sectionType));
    return hasField ? error : { ...error, key: '_error', childEntityId: null };
  });

/** Opens the first step where something can be corrected, one person at a time. */
export async function openRefusedStep(
  errors: readonly FieldError[],
  place: Place,
  openStep: (id: string, person?: string) => void,
) {
  const person = errors.map(personOf)[0];
  await goToFirstKycErrorStep({
    errorFields: errors.filter((error) => personOf(error) === person).map(({ key }) => key),
    wizardStore: { ...place, wizardSteps: wizardStepsOf(place, person) },
    navigateToSection: (id) => openStep(id, person),
  }).catch(() => {});
}
