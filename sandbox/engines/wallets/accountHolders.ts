import type { LegalEntity } from '#sandbox/model/legalEntities.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** The id of a verified entity at the payments provider, to which wallets and loans belong. */
export const accountHolderOf = ({ id, verificationStatus }: LegalEntity) =>
  verificationStatus.status === 'VALID' ? `${id}-holder` : null;

export const entityOfHolder = (tables: Tables, businessId: string, accountHolderId: string | undefined) =>
  tables.legalEntitiesOf(businessId).find((entity) => accountHolderOf(entity) === accountHolderId);

/** The company's, the trust's or the person's. */
export function legalNameOf({ fields, childEntities }: LegalEntity): string | null {
  const trust = childEntities.find(({ type }) => type === 'TRUST');
  const known = [...(trust?.fields ?? []), ...fields];
  const valueOf = (key: string) => known.find((field) => field.key === key)?.value;
  const person = ['individual.name.firstName', 'individual.name.lastName'].map(valueOf).filter(Boolean);
  return valueOf('trust.name') ?? valueOf('organization.legalName') ?? (person.join(' ') || null);
}
