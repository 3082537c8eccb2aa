/*
 * Puts its children into a form for one person, with starting values from the verification
 * context. Someone who is already saved gets their stored answers and roles. A new person gets the
 * general starting answers, with those of the owner added if they are probably the owner.
 */
import { type ReactNode, type Ref, useState } from 'react';
import {
  getLegalEntityFormKind,
  getStartingAnswers,
  getStoredAnswers,
} from '#src/settings/shared/legalEntityFields.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormState } from '#src/shared-ui/forms/formState.tsx';
import { getOwnerAnswers } from './businessAnswers.ts';
import { useKycDefaultNames } from './kycDefaultNames.ts';
import { useVerification } from './VerificationContext.ts';

interface PersonFormProps {
  personId: string;
  formRef: Ref<FormState<Record<string, unknown>>>;
  onSubmit: () => unknown;
  children: ReactNode;
}

/** One person's answers, never mixed with anybody else's. */
export function PersonForm({ personId, formRef, onSubmit, children }: PersonFormProps) {
  const { legalEntity, businessType, fieldConfigurations, countryCode } = useVerification();
  const owner = useKycDefaultNames();
  // Worked out once per mount, so later changes of the context leave these values alone. So does
  // another `personId`: a caller has to mount a new form for another person.
  const [initialValues] = useState(() => {
    const person = legalEntity.childEntities.find(({ id }) => id === personId);
    const asked = fieldConfigurations.filter(
      ({ key, fieldType }) => /^(individual|document)\./.test(key) && fieldType !== 'FILES',
    );
    const begun = getStartingAnswers(asked, { countryCode });
    // The first person of a company is probably its owner. Elsewhere, the owner has answered before.
    const isOwner =
      getLegalEntityFormKind(businessType) === 'organization' &&
      !legalEntity.childEntities.some(({ type }) => type === 'INDIVIDUAL');
    if (!person)
      return isOwner
        ? { ...begun, individual: { ...(begun.individual as object), ...getOwnerAnswers(owner) } }
        : begun;
    const { fields, roles } = person;
    // Only this person's fields go in, and the lists are empty, so no other entity's answers can
    // slip in. Roles aren't among the fields, so they are added separately.
    return getStoredAnswers(
      { legalEntity: { fields, bankAccounts: [], childEntities: [] } },
      { ...begun, individual: { ...(begun.individual as object), roles } },
    );
  });
  return (
    <FormBinding initialValues={initialValues} innerRef={formRef} onSubmit={onSubmit}>
      {children}
    </FormBinding>
  );
}
