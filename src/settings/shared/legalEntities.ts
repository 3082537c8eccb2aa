// Who runs the business and is paid: its legal entities, each with its bank accounts, as the payments provider knows them.
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import type { LegalEntityFragment } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { settings_legalEntities } from './legalEntities.graphql.ts';

export type LegalEntity = LegalEntityFragment;
export type LegalEntityBankAccount = LegalEntity['bankAccounts'][number];
export type LegalEntityField = LegalEntity['fields'][number];

interface Whose {
  /** Another workspace than the present one. */
  pid?: string;
  financeAccountId?: string;
}

const readLegalEntities = async ({ pid, financeAccountId }: Whose) =>
  dataOf(await queryAnew(settings_legalEntities, {}, { __pid: pid, financeAccountId })).legalEntities;

export const useLegalEntities = ({ pause = false, ...whose }: Whose & { pause?: boolean } = {}) =>
  useNewestRead(pause ? undefined : whose, readLegalEntities);

/** "" where there is none. */
export const getFieldValue = ({ values, key }: { values: readonly LegalEntityField[]; key: string }) =>
  values.find((field) => field.key === key)?.value ?? '';

/** What a verified entity is called: the company, the trust or the person. */
export function getVerifiedEntityName({ type, fields, childEntities }: LegalEntity): string {
  const trust = childEntities.find(({ roles }) => roles.includes('TRUST'));
  const named = (values: readonly LegalEntityField[], key: string) => getFieldValue({ values, key }) || '-';
  if (type === 'ORGANIZATION') return named(fields, 'organization.legalName');
  if (trust) return named(trust.fields, 'trust.name');
  return `${named(fields, 'individual.name.firstName')} ${named(fields, 'individual.name.lastName')}`;
}

/** What the provider finds wrong with an entity or its people. A bank account has its own problems. */
export const problemsOfEntity = (entity: LegalEntity) =>
  [
    entity,
    ...[entity, ...entity.childEntities].flatMap(({ childLegalEntities }) => childLegalEntities),
  ].flatMap(({ verificationProblems }) => verificationProblems);
