import type { LegalEntity } from '#src/settings/shared/legalEntities.ts';
import { getStoredAnswers } from '#src/settings/shared/legalEntityFields.ts';
import type { LegalEntityType } from '#src/settings/wire.ts';
import type { KnownDetails } from './knownDetails.ts';

export type BusinessAnswers = Record<string, unknown> & { businessType?: LegalEntityType };

interface Owner {
  firstName: string;
  lastName: string;
  email?: string;
  mobileNumber?: string | null;
}

/** The first answers about whoever runs the business. */
export const getOwnerAnswers = ({ firstName, lastName, email, mobileNumber }: Owner) => ({
  name: { firstName, lastName },
  ...(email && { email }),
  ...(mobileNumber && { phone: { number: mobileNumber } }),
});

/** The first values of the business's form: everything that has been saved, and what is known elsewhere for the rest. */
export function getBusinessAnswers(
  savedEntity: LegalEntity,
  businessType: LegalEntityType | undefined,
  { name, ...owner }: Owner & { name: string },
  known?: KnownDetails,
): BusinessAnswers {
  const legalEntity = {
    ...savedEntity,
    // A verified account can't be changed. Another one starts empty.
    bankAccounts: savedEntity.bankAccounts.filter(
      ({ verificationStatus }) => verificationStatus.status !== 'VALID',
    ),
  };
  const businesses = savedEntity.childEntities.filter(({ type }) => type !== 'INDIVIDUAL');
  const begun: BusinessAnswers = {
    businessType,
    individual: getOwnerAnswers(owner),
    // The saved answers are written into these, so each type of business needs its own.
    organization: { ...structuredClone(known), legalName: name },
    soleProprietorship: { ...structuredClone(known), name },
    unincorporatedPartnership: structuredClone(known),
    trust: structuredClone(known),
  };
  return [undefined, ...businesses].reduce(
    (values, business) => getStoredAnswers({ legalEntity, childLegalEntityId: business?.id }, values),
    begun,
  );
}
