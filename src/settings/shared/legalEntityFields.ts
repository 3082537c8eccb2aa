// The forms about a legal entity are the server's: for a country and a type of business it names the fields, each by a
// dotted key, which is also the field's place in the form's values.
import { isTruthy } from '#src/core/values/checks.ts';
import { numberIsPrefix } from '#src/localisation/phones/phoneNumberHelper.ts';
import { getPhonePrefix } from '#src/localisation/phones/phoneCountries.ts';
import { BANK_ACCOUNT_FIELD_KEYS, type LegalEntityType } from '#src/settings/wire.ts';
import type { LegalEntity, LegalEntityField } from './legalEntities.ts';
import { getFieldOrder, lastWordOf } from './legalEntityFieldOrder.ts';
import { formatSortCode, unformatSortCode } from './sortCode.ts';

export interface KycFieldConfiguration {
  key: string;
  /** The parts of the form that show the field, and its place in each. */
  sections: readonly { sectionType: string; orderKey: string }[];
  options?: readonly { value: string }[] | null;
}

export interface KycFieldValue extends LegalEntityField {
  metadata: { source: 'USER' };
}

const isIn =
  (...sectionTypes: string[]) =>
  ({ sections }: KycFieldConfiguration) =>
    sections.some(({ sectionType }) => sectionTypes.includes(sectionType));

const FORM_KINDS: Partial<Record<LegalEntityType, 'organization' | 'individual'>> = {
  ORGANIZATION: 'organization',
  ORGANIZATION_TRUST: 'organization',
  PARTNERSHIP_INCORPORATED: 'organization',
  ASSOCIATION_INCORPORATED: 'organization',
  NON_PROFIT: 'organization',
  INDIVIDUAL: 'individual',
  INDIVIDUAL_TRUST: 'individual',
};

/** Which of the three forms a type of business fills in. */
export const getLegalEntityFormKind = (type: LegalEntityType | undefined) =>
  (type && FORM_KINDS[type]) ?? 'sole_proprietorship';

/** The fields of a section, in the order in which they stand. */
export function sortSectionFields<Field extends KycFieldConfiguration>(
  fields: readonly Field[],
  sectionType: string,
): Field[] {
  const orderKeyOf = ({ sections }: Field) =>
    sections.find((section) => section.sectionType === sectionType)?.orderKey ?? '';
  return fields.filter(isIn(sectionType)).toSorted((a, b) => {
    const [first, second] = [getFieldOrder(a.key), getFieldOrder(b.key)];
    return first === second ? orderKeyOf(a).localeCompare(orderKeyOf(b)) : first - second;
  });
}

interface Place {
  countryCode: string;
  /** The country of the person's phone number, if it is another one. */
  phoneCountryCode?: string;
}

export function getKycFieldDefaultValue(
  { key, options }: Pick<KycFieldConfiguration, 'key' | 'options'>,
  { countryCode, phoneCountryCode = countryCode }: Place,
) {
  switch (lastWordOf(key)) {
    case 'roles':
      return (options ?? []).map(({ value }) => value.toUpperCase());
    case 'nationalIdExempt':
      return false;
    case 'country':
      return countryCode;
    case 'attachment':
      return key.startsWith('bankAccount.') ? [''] : ['', ''];
    default:
      return key.includes('phone.number') ? getPhonePrefix(phoneCountryCode) : '';
  }
}

/** A phone number that is still only a calling code, or a date of which a part is missing. */
export const isHalfTyped = (key: string, text: string) =>
  (key.includes('phone.number') && numberIsPrefix(text)) ||
  (/^\d{4}-\d\d-\d\d$/.test(text) && /^0000|-00/.test(text));

function toText(key: string, value: unknown): string {
  if (typeof value === 'boolean') return String(value);
  if (key === BANK_ACCOUNT_FIELD_KEYS.SORT_CODE)
    return typeof value === 'string' ? unformatSortCode(value) : '';
  const text = value ? String(value).trim() : '';
  return isHalfTyped(key, text) ? '' : text;
}

/** Every answer with its dotted key; those of a list are numbered. */
const flatten = (values: object, path = ''): [key: string, value: unknown][] =>
  Object.entries(values).flatMap(([name, value]: [string, unknown]) =>
    typeof value === 'object' && value !== null
      ? flatten(value, `${path}${name}.`)
      : [[`${path}${name}`, value]],
  );

interface Submission {
  values: object;
  /** Answers to any other fields aren't sent. Without this list, everything is. */
  fieldConfigurations?: readonly KycFieldConfiguration[];
  sections: readonly string[];
}

/** The form's values as the server takes them. */
export function toKycSubmissionFields({
  values,
  fieldConfigurations,
  sections,
}: Submission): KycFieldValue[] {
  const asked =
    fieldConfigurations && new Set(fieldConfigurations.filter(isIn(...sections)).map(({ key }) => key));
  return flatten(values)
    .filter(([key]) => !asked || asked.has(key))
    .map(([key, value]) => ({ key, value: toText(key, value), metadata: { source: 'USER' } }));
}

type SetFieldValue = (key: string, value: string) => unknown;

interface Filling {
  setFieldValue: SetFieldValue;
  legalEntity: Pick<LegalEntity, 'fields' | 'bankAccounts' | 'childEntities'> | undefined;
  /** The person, or the business behind one, to whom this part of the form belongs. */
  childLegalEntityId?: string;
  /** Only this bank account; by default the last. */
  bankAccountUUID?: string;
}

/** Fills the form with the saved answers. */
export function fillKycFormFromLegalEntity({
  setFieldValue,
  legalEntity,
  childLegalEntityId,
  bankAccountUUID,
}: Filling) {
  if (!legalEntity) return;
  const { bankAccounts, childEntities } = legalEntity;
  const withId = (id: string | undefined) => (part: { id: string }) => part.id === id;
  const parts = bankAccountUUID
    ? [bankAccounts.find(withId(bankAccountUUID))]
    : [bankAccounts.at(-1), childEntities.find(withId(childLegalEntityId))];
  for (const { fields } of [legalEntity, ...parts].filter(isTruthy))
    for (const { key, value } of fields) if (key) setFieldValue(key, value);
}

function putAt(values: object, key: string, value: unknown) {
  const names = key.split('.');
  const last = names.pop()!;
  const place = names.reduce<Record<string, unknown>>(
    (part, name) => (part[name] ??= {}) as Record<string, unknown>,
    values as Record<string, unknown>,
  );
  place[last] = value;
}

function toAnswer(key: string, text: string) {
  if (key === BANK_ACCOUNT_FIELD_KEYS.SORT_CODE) return formatSortCode(text);
  return text === 'true' || text === 'false' ? text === 'true' : text;
}

/** The saved answers as first values for a form, on top of those that it already has. */
export function getStoredAnswers<Values extends object>(
  stored: Omit<Filling, 'setFieldValue'>,
  values: Values,
): Values {
  const setFieldValue: SetFieldValue = (key, text) => putAt(values, key, toAnswer(key, text));
  fillKycFormFromLegalEntity({ ...stored, setFieldValue });
  return values;
}

/** The answers before anybody has answered. */
export function getStartingAnswers(fields: readonly KycFieldConfiguration[], place: Place) {
  const values: Record<string, unknown> = {};
  for (const field of fields) putAt(values, field.key, getKycFieldDefaultValue(field, place));
  return values;
}

/** The form doesn't ask for an address's country, so this adds it. */
export function addMissingAddressCountries<Field extends LegalEntityField>(
  fields: readonly Field[],
  countryCode: string,
): (Field | KycFieldValue)[] {
  const groups = fields.map(({ key }) => key.slice(0, key.lastIndexOf('.')));
  const isMissing = (group: string) =>
    fields.some(({ key }) =>
      ['street', 'city', 'postalCode', 'stateOrProvince'].some((part) => key === `${group}.${part}`),
    ) && !fields.some(({ key }) => key === `${group}.country`);
  return [
    ...fields,
    ...[...new Set(groups)]
      .filter((group) => group && isMissing(group))
      .map((group) => ({
        key: `${group}.country`,
        value: countryCode,
        metadata: { source: 'USER' } as const,
      })),
  ];
}

const ADDRESS_PARTS = ['street', 'street2', 'city', 'stateOrProvince', 'postalCode', 'country'];

/** For reading: an address as one line, everything else in its order. What is empty is left out. */
export function splitLegalEntityFieldsForDisplay(fields: readonly LegalEntityField[]) {
  const given = fields.filter(({ value }) => value);
  const partOf = ({ key }: LegalEntityField) => ADDRESS_PARTS.indexOf(lastWordOf(key));
  const parts = new Map(given.map((field) => [partOf(field), field.value]));
  parts.delete(-1);
  return {
    nonAddressFields: given
      .filter((field) => partOf(field) < 0)
      .toSorted((a, b) => getFieldOrder(a.key) - getFieldOrder(b.key)),
    addressString: [...parts]
      .toSorted(([a], [b]) => a - b)
      .map(([, value]) => value)
      .join(', '),
  };
}

/** Only those that the form has. */
export function setKycFieldValues(
  values: readonly LegalEntityField[],
  setFieldValue: SetFieldValue,
  keys: readonly string[],
) {
  for (const { key, value } of values) if (keys.includes(key)) setFieldValue(key, value);
}

interface Refusal {
  errorFields: readonly string[];
  wizardStore: {
    fieldConfigurations: readonly KycFieldConfiguration[];
    wizardSteps: readonly { id: string; section?: string }[];
  };
  navigateToSection: (stepId: string) => unknown;
}

/** Opens the first step that shows a refused field, if one does. Rejects, so that the submission counts as failed. */
export async function goToFirstKycErrorStep({
  errorFields,
  wizardStore: { fieldConfigurations, wizardSteps },
  navigateToSection,
}: Refusal): Promise<never> {
  const refused = fieldConfigurations.filter(({ key }) => errorFields.includes(key));
  // The step of the personal details asks how to reach the person, too.
  const shownIn = (section: string) => (section === 'PERSONAL_DETAILS' ? [section, 'CONTACT'] : [section]);
  const step = wizardSteps.find(({ section }) => section && refused.some(isIn(...shownIn(section))));
  if (step) navigateToSection(step.id);
  throw new Error(`Refused: ${errorFields.join(', ')}`);
}

interface DateParts {
  year?: number;
  month?: number;
  day?: number;
}

/** "1990-05-17"; what is missing reads 0. */
export function toDateText({ year = 0, month = 0, day = 0 }: DateParts): string {
  if (!year && !month && !day) return '';
  const pad = (part: number, length: number) => String(part).padStart(length, '0');
  return `${pad(year, 4)}-${pad(month, 2)}-${pad(day, 2)}`;
}
