// Who runs the business and is paid: its legal entities, each with its bank accounts, as the payments provider knows them.
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { dataOf, orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type {
  LegalEntities_CreateLegalEntityInput,
  LegalEntities_UpdateLegalEntityInput,
  LegalEntityFragment,
} from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { __ } from '#src/settings/texts.ts';
import { BUSINESS_NAME_KEYS } from '#src/settings/wire.ts';
import {
  settings_createLegalEntity,
  settings_legalEntities,
  settings_linkedLocations,
  settings_updateLegalEntity,
} from './legalEntities.graphql.ts';

export type LegalEntity = LegalEntityFragment;
export type LegalEntityBankAccount = LegalEntity['bankAccounts'][number];
export type LegalEntityField = LegalEntity['fields'][number];

interface Whose {
  /** Another workspace than the present one. */
  pid?: string;
  financeAccountId?: string;
}

const readLegalEntities = async ({ pid, financeAccountId }: Whose = {}) =>
  dataOf(await queryAnew(settings_legalEntities, {}, { __pid: pid, financeAccountId })).legalEntities;

/** The current record, including changes that a colleague has made since the page was opened. */
export async function readLegalEntity(id: string) {
  const entity = (await readLegalEntities()).find((one) => one.id === id);
  if (!entity) throw GONE;
  return entity;
}

export const useLegalEntities = ({ pause = false, ...whose }: Whose & { pause?: boolean } = {}) =>
  useNewestRead(pause ? undefined : whose, readLegalEntities);

/** Creates an entity with its details for the platform's invoices. Refused answers return errors and save nothing. */
export const createLegalEntity = async (input: LegalEntities_CreateLegalEntityInput) =>
  (await orFail(mainGraphqlClient.mutation(settings_createLegalEntity, { input }))).saved;
export const updateLegalEntity = async (input: LegalEntities_UpdateLegalEntityInput) =>
  (await orFail(mainGraphqlClient.mutation(settings_updateLegalEntity, { input }))).saved;

/** The locations and who runs each; without an id, those of all legal entities. */
export const useLegalEntityLocations = (legalEntityId?: string) =>
  useNewestRead(
    { legalEntityId },
    async (asked) => dataOf(await queryAnew(settings_linkedLocations, asked)).locations,
  );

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

const nameOfPerson = (values: readonly LegalEntityField[]) =>
  ['individual.name.firstName', 'individual.name.lastName']
    .map((key) => getFieldValue({ values, key }))
    .filter(Boolean)
    .join(' ');

export const getPersonName = ({ fields }: Pick<LegalEntity, 'fields'>) =>
  nameOfPerson(fields) || __('Unnamed person');

/** The name of the business, or else of the person. */
export const getLegalEntityDisplayName = (values: readonly LegalEntityField[]) =>
  BUSINESS_NAME_KEYS.map((key) => getFieldValue({ values, key })).find(Boolean) ||
  nameOfPerson(values) ||
  '-';

/** What the platform's invoices know of it: its own fields and those of the business behind it. */
export const billedFieldsOf = ({ fields, childEntities }: Pick<LegalEntity, 'fields' | 'childEntities'>) => [
  ...fields,
  ...childEntities.flatMap((child) => (child.type === 'INDIVIDUAL' ? [] : child.fields)),
];

/** Its name on the platform's invoices. */
export const getBilledEntityName = (entity: LegalEntity) => getLegalEntityDisplayName(billedFieldsOf(entity));

/** The first child entity in which the provider has found a problem. */
export const findChildWithVerificationProblem = ({
  childLegalEntities,
}: Pick<LegalEntity, 'childLegalEntities'>) =>
  childLegalEntities.find(({ verificationProblems }) => verificationProblems.length);

/** The problems that the provider has found with an entity or its people. A bank account has its own. */
export const problemsOfEntity = (entity: LegalEntity) =>
  [
    entity,
    ...[entity, ...entity.childEntities].flatMap(({ childLegalEntities }) => childLegalEntities),
  ].flatMap(({ verificationProblems }) => verificationProblems);

const VAT_NUMBERS = ['organization', 'soleProprietorship', 'unincorporatedPartnership', 'trust'].map(
  (business) => `${business}.vatNumber`,
);

export const getLegalEntityVatNumber = (fields: readonly LegalEntityField[]) =>
  fields.find(({ key, value }) => value && VAT_NUMBERS.includes(key))?.value;

/** Street, postal code and city of one address: a registered one before those where people live or work. */
export function getLegalEntityAddressLine(fields: readonly LegalEntityField[]) {
  const partsAt = (place: string) => {
    const street = fields.find(({ key, value }) => value && key.endsWith(`.${place}.street`));
    if (!street) return [];
    const address = street.key.slice(0, street.key.lastIndexOf('.'));
    return ['street', 'postalCode', 'city']
      .map((part) => getFieldValue({ values: fields, key: `${address}.${part}` }))
      .filter(Boolean);
  };
  return ['registeredAddress', 'principalPlaceOfBusiness', 'residentialAddress']
    .map((place) => partsAt(place).join(comma()))
    .find(Boolean);
}
