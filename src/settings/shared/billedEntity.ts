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
const findChildBusiness = ({ childEntities }: Pick<LegalEntity, 'childEntities'>) =>
  childEntities.find(({ type }) => type !== 'INDIVIDUAL');

/** Drops answers that are no fields of this type of business. */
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

/** Returns nothing if there is no child entity and none is needed. */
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
  /** The form's values: the business type, and the fields by their dotted keys. */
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

/** The name that a detail has in every kind of business. */
const plainNameOf = (key: string) =>
  OF_BUSINESS.test(key) ? key.replace(OF_BUSINESS, '').replace('legalName', 'name') : undefined;

/** Answers from a link, even if the link was for another kind of business. */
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

/** What another type of business can take over: the address in the form, then what a link has brought. */
export function getKnownAnswers(values: object, prefill: URLSearchParams | undefined) {
  const typed = toKycSubmissionFields({ values, sections: [] });
  const address = typed.filter(({ key, value }) => value && key.includes('Address.'));
  return new URLSearchParams([...address.map(({ key, value }) => [key, value]), ...(prefill ?? [])]);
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
