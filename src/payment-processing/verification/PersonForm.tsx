import { type ReactNode, type Ref, useState } from 'react';
import { getStartingAnswers, getStoredAnswers } from '#src/settings/shared/legalEntityFields.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormState } from '#src/shared-ui/forms/formState.tsx';
import { useVerification } from './VerificationContext.ts';

interface PersonFormProps {
  personId: string;
  formRef: Ref<FormState<Record<string, unknown>>>;
  onSubmit: () => unknown;
  children: ReactNode;
}

/** One person's answers, never mixed with anybody else's. */
export function PersonForm({ personId, formRef, onSubmit, children }: PersonFormProps) {
  const { legalEntity, fieldConfigurations, countryCode } = useVerification();
  const [initialValues] = useState(() => {
    const person = legalEntity.childEntities.find(({ id }) => id === personId);
    const asked = fieldConfigurations.filter(
      ({ key, fieldType }) => /^(individual|document)\./.test(key) && fieldType !== 'FILES',
    );
    const begun = getStartingAnswers(asked, { countryCode });
    if (!person) return begun;
    const { fields, roles } = person;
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
