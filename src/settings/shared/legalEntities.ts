// Who runs the business and is paid: its legal entities, each with its bank accounts, as the payments provider knows them.
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import type { LegalEntityFragment } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { __ } from '#src/settings/texts.ts';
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

export const findRepresentativeByRole = <Person extends { roles: readonly string[] }>(
  role: string,
  representatives: readonly Person[] = [],
) => representatives.find(({ roles }) => roles.includes(role));

/** What a verified entity is called: the company, the trust or the person. */
export function getVerifiedEntityName({ type, fields, childEntities }: LegalEntity): string {
  const trust = findRepresentativeByRole('TRUST', childEntities);
  const named = (values: readonly LegalEntityField[], key: string) => getFieldValue({ values, key }) || '-';
  if (type === 'ORGANIZATION') return named(fields, 'organization.legalName');
  if (trust) return named(trust.fields, 'trust.name');
  return `${named(fields, 'individual.name.firstName')} ${named(fields, 'individual.name.lastName')}`;
}

export const getPersonName = ({ fields }: Pick<LegalEntity, 'fields'>) =>
  ['individual.name.firstName', 'individual.name.lastName']
    .map((key) => getFieldValue({ values: fields, key }))
    .join(' ')
    .trim() || __('Unnamed person');

/** The first of those whom the provider checks for an entity and finds something wrong with. */
export const findChildWithVerificationProblem = ({
  childLegalEntities,
}: Pick<LegalEntity, 'childLegalEntities'>) =>
  childLegalEntities.find(({ verificationProblems }) => verificationProblems.length);

/** What the provider finds wrong with an entity or its people. A bank account has its own problems. */
export const problemsOfEntity = (entity: LegalEntity) =>
  [
    entity,
    ...[entity, ...entity.childEntities].flatMap(({ childLegalEntities }) => childLegalEntities),
  ].flatMap(({ verificationProblems }) => verificationProblems);
