// What a form of billing details makes of a legal entity: the entity itself, and the business or trust behind it.
import { CHILD_BUSINESSES, type LegalEntitySection, type LegalEntityType } from '#src/settings/wire.ts';
import type { LegalEntity, LegalEntityField } from './legalEntities.ts';
import {
  addMissingAddressCountries,
  getStartingAnswers,
  getStoredAnswers,
  type KycFieldConfiguration,
  type KycFieldValue,
  toKycSubmissionFields,
} from './legalEntityFields.ts';

export const BILLING_SECTION = 'BILLING_DETAILS' satisfies LegalEntitySection;

const isBilled = ({ sections }: KycFieldConfiguration) =>
  sections.some(({ sectionType }) => sectionType === BILLING_SECTION);

type ChildEntity = LegalEntity['childEntities'][number];
type ChildKind = (typeof CHILD_BUSINESSES)[keyof typeof CHILD_BUSINESSES]['kind'];

/** The business behind a person, or the trust behind a company, of this type. */
export const childBusinessOf = (businessType: LegalEntityType) =>
  (CHILD_BUSINESSES as Partial<Record<LegalEntityType, { kind: ChildKind; prefix: string }>>)[businessType];

/** The people who run it stay as they are. */
export const findChildBusiness = ({ childEntities }: Pick<LegalEntity, 'childEntities'>) =>
  childEntities.find(({ type }) => type !== 'INDIVIDUAL');

/** What is no field of this type of business stays behind. */
export function splitRootAndChildFields<Field extends LegalEntityField>(
  businessType: LegalEntityType,
  configurations: readonly Pick<KycFieldConfiguration, 'key'>[],
  fields: readonly Field[],
) {
  const prefix = childBusinessOf(businessType)?.prefix;
  const isOfChild = ({ key }: LegalEntityField) => prefix !== undefined && key.startsWith(`${prefix}.`);
  const known = fields.filter((field) => configurations.some(({ key }) => key === field.key));
  return {
    rootFields: known.filter((field) => !isOfChild(field)),
    childFields: known.filter(isOfChild),
  };
}

interface ChildChange<Field> {
  targetChildType: ChildKind | undefined;
  existingChild: Pick<ChildEntity, 'id'> | undefined;
  childFields: readonly Field[];
}

/** Nothing where there is no child and none is wanted. */
export function buildChildEntityOperations<Field>({
  targetChildType: type,
  existingChild,
  childFields,
}: ChildChange<Field>) {
  const fields = [...childFields];
  if (type && existingChild) return [{ update: { id: existingChild.id, type, fields } }];
  if (type) return [{ create: { type, fields } }];
  return existingChild && [{ delete: [existingChild.id] }];
}

interface Answers {
  businessType: LegalEntityType;
  /** Of the form: the business type and, by their dotted keys, the fields. */
  values: object;
  fieldConfigurations: readonly KycFieldConfiguration[];
  countryCode: string;
  legalEntity: Pick<LegalEntity, 'childEntities'> | undefined;
}

/** The input of a create or an update. */
export function toBilledEntityInput({
  businessType,
  values,
  fieldConfigurations,
  countryCode,
  legalEntity,
}: Answers) {
  const answers = toKycSubmissionFields({ values, fieldConfigurations, sections: [BILLING_SECTION] });
  // The form asks for no country, and sends the one of the business.
  const typed = answers.filter(({ key }) => !/(Address|placeOfBusiness)\.country$/i.test(key));
  const fields = addMissingAddressCountries(typed, countryCode) as KycFieldValue[];
  const { rootFields, childFields } = splitRootAndChildFields(businessType, fieldConfigurations, fields);
  return {
    businessType,
    fields: rootFields,
    childEntities: buildChildEntityOperations({
      targetChildType: childBusinessOf(businessType)?.kind,
      existingChild: legalEntity && findChildBusiness(legalEntity),
      childFields,
    }),
  };
}

const OF_BUSINESS = /^(organization|soleProprietorship|trust|unincorporatedPartnership)\./;

/** The same detail of any kind of business. */
const plainNameOf = (key: string) =>
  OF_BUSINESS.test(key) ? key.replace(OF_BUSINESS, '').replace('legalName', 'name') : undefined;

/** What a link has brought for the form, also where it meant another kind of business. */
export function getBroughtAnswers(
  prefill: URLSearchParams | undefined,
  fieldConfigurations: readonly KycFieldConfiguration[],
) {
  const asked = fieldConfigurations.filter(isBilled).map(({ key }) => key);
  const others = [...(prefill ?? [])].filter(([key]) => !asked.includes(key));
  return asked.flatMap((key) => {
    const name = plainNameOf(key);
    const value = prefill?.get(key) || (name && others.find(([other]) => plainNameOf(other) === name)?.[1]);
    return value ? [{ key, value }] : [];
  });
}

interface Known {
  fieldConfigurations: readonly KycFieldConfiguration[];
  countryCode: string;
  legalEntity: LegalEntity | undefined;
  /** From the address's query. Only fields of the form are taken over. */
  prefill?: URLSearchParams;
}

/** What the form begins with: what is saved, and over it what a link has brought. */
export function buildLegalEntityInitialValues({
  fieldConfigurations,
  countryCode,
  legalEntity,
  prefill,
}: Known) {
  const known = fieldConfigurations.filter(isBilled);
  const brought = getBroughtAnswers(prefill, fieldConfigurations);
  const child = legalEntity && findChildBusiness(legalEntity);
  const stored = {
    fields: [...(legalEntity?.fields ?? []), ...(child?.fields ?? []), ...brought],
    bankAccounts: [],
    childEntities: [],
  };
  return getStoredAnswers({ legalEntity: stored }, getStartingAnswers(known, { countryCode }));
}
