// The labels of the fields about a legal entity. The server sends only their keys.
import { TAX_NUMBER_NAMES } from '#src/localisation/places/taxNumberNames.ts';
import { __ } from '#src/settings/texts.ts';
import { lastWordOf } from './legalEntityFieldOrder.ts';

/**
 * What a person sees of a field. Only the label is required, so whoever shows a field must cope
 * without the other parts.
 */
interface FieldLook {
  label: string;
  description?: string;
  placeholder?: string;
  /** Shown below the field if the answer has the wrong form. */
  example?: string;
  autoComplete?: string;
}

/**
 * An entry in `countries` names just the parts that differ there; the others stay as in the
 * general look.
 */
type Looks = FieldLook & { countries?: Record<string, Partial<FieldLook>> };

/** By a whole key or its last word. */
const LOOKS: Record<string, () => Looks> = {
  'organization.legalName': () => ({
    label: __('Legal name'),
    description: __('As it appears on your business registration.'),
    autoComplete: 'organization',
  }),
  'organization.name': () => ({ label: __('Business name') }),
  'trust.name': () => ({ label: __('Name of the trust') }),
  'unincorporatedPartnership.name': () => ({ label: __('Name of the partnership') }),
  // A key without a dot is compared with the last word of a field's key, so this look serves
  // `organization.doingBusinessAs` and `trust.doingBusinessAs` alike. Each look is a function, so
  // its texts are translated when it is asked for and not when the module loads.
  doingBusinessAs: () => ({
    label: __('Trading name'),
    description: __('Only if clients know the business by another name.'),
  }),
  registrationNumber: () => ({
    label: __('Registration number'),
    countries: {
      GB: {
        label: __('Company number'),
        description: __('The 8-character number from Companies House.'),
        example: '01234567',
      },
      US: { label: __('Employer identification number (EIN)'), example: '12-3456789' },
      CZ: { label: __('Identification number (IČO)'), example: '12345679' },
      FR: { label: __('SIREN or SIRET number'), example: '303265045' },
    },
  }),
  activityCode: () => ({ label: __('NAF/APE code'), example: '96.02A' }),
  // The names from `TAX_NUMBER_NAMES` are spread last and replace a country's whole entry, they
  // aren't merged into it. A country that stands in both places keeps only the label from there,
  // without the example above.
  vatNumber: () => ({
    label: __('VAT number'),
    countries: {
      GB: { example: 'GB123456789' },
      DE: { example: 'DE123456789' },
      CZ: { example: 'CZ12345679' },
      ...Object.fromEntries(
        Object.entries(TAX_NUMBER_NAMES).map(([countryCode, label]) => [countryCode, { label }]),
      ),
    },
  }),
  firstName: () => ({ label: __('First name'), autoComplete: 'off' }),
  lastName: () => ({ label: __('Last name'), autoComplete: 'off' }),
  dateOfBirth: () => ({ label: __('Date of birth') }),
  email: () => ({ label: __('Email'), autoComplete: 'off' }),
  'individual.phone.number': () => ({ label: __('Mobile number'), autoComplete: 'off' }),
  'individual.identificationData.number': () => ({
    label: __('National identification number'),
    countries: { US: { label: __('Social security number'), example: '123-45-6789' } },
  }),
  nationalIdExempt: () => ({ label: __('This person doesn’t have an identification number') }),
  roles: () => ({ label: __('Role in the business') }),
  jobTitle: () => ({ label: __('Job title') }),
  street: () => ({ label: __('Address') }),
  street2: () => ({ label: __('Apartment, floor or unit') }),
  city: () => ({ label: __('City') }),
  // A country without an entry here, such as FR, shows "Region".
  stateOrProvince: () => ({
    label: __('Region'),
    countries: {
      AU: { label: __('State') },
      BR: { label: __('State') },
      CA: { label: __('Province') },
      US: { label: __('State') },
    },
  }),
  postalCode: () => ({
    label: __('Postal code'),
    countries: {
      BR: { label: 'CEP', example: '01310-100' },
      GB: { label: __('Postcode'), example: 'SW1A 1AA' },
      US: { label: __('ZIP code'), example: '10001' },
    },
  }),
  country: () => ({ label: __('Country') }),
  sortCode: () => ({ label: __('Sort code'), placeholder: '00-00-00', example: '12-34-56' }),
  // One key carries a different national code in each of these countries, so label and example
  // change together. Elsewhere the general label stands without an example.
  bankCode: () => ({
    label: __('Bank code'),
    countries: {
      AU: { label: __('BSB number'), example: '062-000' },
      BR: { label: __('Bank number'), example: '001' },
      CA: { label: __('Transit and institution number'), example: '12345-001' },
      IN: { label: __('IFSC'), example: 'HDFC0001234' },
      NZ: { label: __('Bank and branch number'), example: '12-3456' },
      SG: { label: __('Bank and branch code'), example: '7171-001' },
    },
  }),
  branchNumber: () => ({ label: __('Branch (agência)'), example: '1234-5' }),
  // GB and NZ add only an example and keep the general label, while BR replaces the label, too.
  accountNumber: () => ({
    label: __('Account number'),
    countries: {
      BR: { label: __('Account with check digit (conta)'), example: '12345-6' },
      GB: { example: '12345678' },
      NZ: { example: '0123456-00' },
    },
  }),
  routingNumber: () => ({ label: __('Routing number'), example: '021000021' }),
  // A country that isn't listed gets the general example, which begins with DE. The listed ones
  // replace only the example.
  iban: () => ({
    label: __('IBAN'),
    example: 'DE89 3704 0044 0532 0130 00',
    countries: {
      AE: { example: 'AE07 0331 2345 6789 0123 456' },
      CZ: { example: 'CZ65 0800 0000 1920 0014 5399' },
      ES: { example: 'ES91 2100 0418 4502 0005 1332' },
      FR: { example: 'FR14 2004 1010 0505 0001 3M02 606' },
      IT: { example: 'IT60 X054 2811 1010 0000 0123 456' },
      SA: { example: 'SA03 8000 0000 6080 1016 7519' },
    },
  }),
  'document.type': () => ({ label: __('Identity document') }),
  'bankAccount.document.attachment.0.documentKey': () => ({ label: __('Bank statement') }),
  'bankAccount.document.attachment.0.description': () => ({ label: __('Document description') }),
  // The word "below" relies on `dateOfFinancialData` being shown after this field. Neither key is
  // in `LEGAL_ENTITY_FIELD_ORDER`, so that list doesn't ensure it.
  annualTurnover: () => ({
    label: __('Revenue in the last 12 months'),
    description: __('If your business is new, enter 0 here and today’s date below.'),
  }),
  employeeCount: () => ({ label: __('Number of employees') }),
  dateOfFinancialData: () => ({ label: __('Last day covered by these figures') }),
  legalProceedings: () => ({ label: __('There are open legal proceedings against the business') }),
};

/** Fields that other kinds of business have, too, get the same labels. */
const asOrganization = (key: string) =>
  key.replace(/^(soleProprietorship|trust|unincorporatedPartnership)\./, 'organization.');

export function getKycFieldUiConfig({ key, countryCode }: { key: string; countryCode: string }): FieldLook {
  // The most exact match wins. `trust.name` finds its own look before it could be read as
  // `organization.name`, `soleProprietorship.name` has none and becomes "Business name", and
  // `organization.registeredAddress.city` is found by `city`. Phone and identification numbers
  // need longer keys, because both end in `number` and the last word couldn't tell them apart.
  const find = LOOKS[key] ?? LOOKS[asOrganization(key)] ?? LOOKS[lastWordOf(key)];
  // A field that this version doesn't know gets a label from its key.
  const { countries, ...look } = find?.() ?? { label: lastWordOf(key), countries: undefined };
  // The country's parts come last in order to override the general ones: `postalCode` in US
  // becomes "ZIP code" with the example 10001. In FR there is no entry, and spreading undefined
  // adds nothing.
  return { ...look, ...countries?.[countryCode] };
}
