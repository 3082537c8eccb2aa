import type { LegalEntity } from '#src/settings/shared/legalEntities.ts';
import { getStoredAnswers } from '#src/settings/shared/legalEntityFields.ts';
import type { LegalEntityType } from '#src/settings/wire.ts';

export type BusinessAnswers = Record<string, unknown> & { businessType?: LegalEntityType };

interface Names {
  firstName: string;
  lastName: string;
  name: string;
}

/** What the business's form begins with: its probable names, and over them all that has been saved. */
export function getBusinessAnswers(
  savedEntity: LegalEntity,
  businessType: LegalEntityType | undefined,
  { firstName, lastName, name }: Names,
): BusinessAnswers {
  const legalEntity = {
    ...savedEntity,
    // A verified account is not changed. Another one begins empty.
    bankAccounts: savedEntity.bankAccounts.filter(
      ({ verificationStatus }) => verificationStatus.status !== 'VALID',
    ),
  };
  const businesses = savedEntity.childEntities.filter(({ type }) => type !== 'INDIVIDUAL');
  const begun: BusinessAnswers = {
    businessType,
    individual: { name: { firstName, lastName } },
    organization: { legalName: name },
    soleProprietorship: { name },
  };
  return [undefined, ...businesses].reduce(
    (values, business) => getStoredAnswers({ legalEntity, childLegalEntityId: business?.id }, values),
    begun,
  );
}
