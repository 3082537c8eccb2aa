// What the payments provider asks, by country and type of business.
import { hasIbans } from '#src/localisation/money/ibans.ts';
import { hasPostcodes } from '#src/localisation/places/cityLine.ts';
import { stateCodesOf } from '#src/localisation/places/states.ts';
import { hasOneNumber } from '#src/localisation/places/taxNumberNames.ts';
import {
  CHILD_BUSINESSES,
  IDENTITY_DOCUMENTS,
  type LegalEntityFieldType,
  type LegalEntitySection,
  type LegalEntityType,
} from '#src/settings/wire.ts';

/**
 * One field as the form gets it. It can be in several sections, and has the same `orderKey` in
 * each.
 */
export interface FieldConfiguration {
  key: string;
  fieldType: LegalEntityFieldType;
  isRequired: boolean;
  pattern: string | null;
  maxLength: number | null;
  options: { value: string }[] | null;
  sections: { sectionType: LegalEntitySection; orderKey: string }[];
}

/** A "?" after the key: it may stay empty. */
type Row = [
  key: string,
  sections: LegalEntitySection | LegalEntitySection[],
  fieldType?: LegalEntityFieldType,
  more?: { pattern?: string; maxLength?: number; options?: readonly string[] },
];

/**
 * A country without an entry gets no pattern, here and in the two tables below: the missing value
 * becomes null in `fieldConfigurationsFor`, and only the length is limited.
 */
const POSTAL_CODES: Partial<Record<string, string>> = {
  GB: '^[A-Za-z]{1,2}\\d[A-Za-z\\d]? ?\\d[A-Za-z]{2}$',
  US: '^\\d{5}(-\\d{4})?$',
  DE: '^\\d{5}$',
  CZ: '^\\d{3} ?\\d{2}$',
};
/**
 * The French pattern takes nine or fourteen digits with an optional space after each: "123 456
 * 789" and "123 456 789 00012" fit, ten digits don't.
 */
const REGISTRATION_NUMBERS: Partial<Record<string, string>> = {
  GB: '^[A-Za-z\\d]{8}$',
  US: '^\\d{2}-?\\d{7}$',
  CZ: '^\\d{8}$',
  FR: '^(\\d ?){9}((\\d ?){5})?$',
};
/**
 * The country's letters may be left out: "DE123456789" and "123456789" both fit.
 */
const VAT_NUMBERS: Partial<Record<string, string>> = {
  GB: '^(GB)?\\d{9}$',
  DE: '^(DE)?\\d{9}$',
  CZ: '^(CZ)?\\d{8,10}$',
};

/**
 * Decides whether the main fields start with `organization` or `individual`. A trust run by a
 * company is an organization here; an individual trust and an unincorporated partnership are not.
 */
export const isOrganization = (type: LegalEntityType) =>
  [
    'ORGANIZATION',
    'ORGANIZATION_TRUST',
    'PARTNERSHIP_INCORPORATED',
    'ASSOCIATION_INCORPORATED',
    'NON_PROFIT',
  ].includes(type);

/**
 * Where the states of a country are known, one must be chosen; elsewhere the field is free text
 * and may stay empty. A country without postcodes isn't asked for one.
 */
function address(path: string, section: LegalEntitySection, countryCode: string): Row[] {
  const states = stateCodesOf(countryCode);
  return [
    [`${path}.street`, section, 'TEXT', { maxLength: 100 }],
    [`${path}.street2?`, section, 'TEXT', { maxLength: 100 }],
    [`${path}.city`, section, 'TEXT', { maxLength: 60 }],
    states
      ? [`${path}.stateOrProvince`, section, 'CHOICE', { options: states }]
      : [`${path}.stateOrProvince?`, section, 'TEXT'],
    ...(hasPostcodes(countryCode)
      ? [
          [
            `${path}.postalCode`,
            section,
            'TEXT',
            { pattern: POSTAL_CODES[countryCode], maxLength: 12 },
          ] as Row,
        ]
      : []),
    [`${path}.country`, section, 'COUNTRY'],
  ];
}

/**
 * An entry here wins over the IBAN and over `bankNumbers`, which is how a British account is asked
 * for by sort code although the country has IBANs.
 */
const BANK: Partial<Record<string, Row[]>> = {
  BR: [
    ['bankAccount.accountIdentification.bankCode', 'BANK_ACCOUNT', 'TEXT', { pattern: '^\\d{3}$' }],
    [
      'bankAccount.accountIdentification.branchNumber',
      'BANK_ACCOUNT',
      'TEXT',
      { pattern: '^\\d{4}(-?[\\dXx])?$' },
    ],
    [
      'bankAccount.accountIdentification.accountNumber',
      'BANK_ACCOUNT',
      'TEXT',
      { pattern: '^[\\d.]{3,15}-?[\\dXx]$' },
    ],
  ],
  GB: [
    ['bankAccount.accountIdentification.sortCode', 'BANK_ACCOUNT', 'SORT_CODE', { pattern: '^\\d{6}$' }],
    ['bankAccount.accountIdentification.accountNumber', 'BANK_ACCOUNT', 'TEXT', { pattern: '^\\d{8}$' }],
  ],
  US: [
    ['bankAccount.accountIdentification.routingNumber', 'BANK_ACCOUNT', 'TEXT', { pattern: '^\\d{9}$' }],
    ['bankAccount.accountIdentification.accountNumber', 'BANK_ACCOUNT', 'TEXT', { pattern: '^\\d{4,17}$' }],
  ],
};
/**
 * Checks only the shape: two letters, two digits, then 11 to 36 letters, digits or spaces. The
 * upper end leaves room for an IBAN typed in groups of four; the check digits aren't verified by
 * this pattern.
 */
const IBAN: Row[] = [
  [
    'bankAccount.accountIdentification.iban',
    'BANK_ACCOUNT',
    'TEXT',
    { pattern: '^[A-Za-z]{2}\\d{2}[A-Za-z\\d ]{11,36}$' },
  ],
];

/** Where there are no IBANs: the bank's code and the number of the account. */
const BANK_NUMBERS: Partial<Record<string, [code: string, accountNumber: string]>> = {
  AU: ['^\\d{3}-?\\d{3}$', '^\\d{5,10}$'],
  CA: ['^\\d{5}-?\\d{3}$', '^\\d{7,12}$'],
  IN: ['^[A-Za-z]{4}0[A-Za-z\\d]{6}$', '^\\d{9,18}$'],
  NZ: ['^\\d{2}-?\\d{4}$', '^\\d{7}-?\\d{2,3}$'],
  SG: ['^\\d{4}-?\\d{3}$', '^\\d{6,14}$'],
};
/**
 * The last resort, for countries with neither an entry in `BANK` nor IBANs. Without an entry in
 * `BANK_NUMBERS` the wide patterns apply: Japan's "0005" and "1234567" pass by these.
 */
const bankNumbers = (countryCode: string): Row[] => {
  const [code, accountNumber] = BANK_NUMBERS[countryCode] ?? [
    '^[A-Za-z\\d -]{2,20}$',
    '^[A-Za-z\\d -]{4,34}$',
  ];
  return [
    ['bankAccount.accountIdentification.bankCode', 'BANK_ACCOUNT', 'TEXT', { pattern: code }],
    ['bankAccount.accountIdentification.accountNumber', 'BANK_ACCOUNT', 'TEXT', { pattern: accountNumber }],
  ];
};

/**
 * Types that are missing here get the three usual roles set in `person`.
 */
const ROLES: Partial<Record<LegalEntityType, string[]>> = {
  INDIVIDUAL_TRUST: ['SETTLOR', 'PROTECTOR', 'SECONDARY_TRUSTEE', 'DEFINED_BENEFICIARY'],
  ORGANIZATION_TRUST: [
    'DIRECTOR',
    'UBO_THROUGH_OWNERSHIP',
    'SETTLOR',
    'PROTECTOR',
    'SECONDARY_TRUSTEE',
    'DEFINED_BENEFICIARY',
  ],
};

/**
 * For an organization the person only represents it, and the basic information holds the legal
 * name instead.
 */
const nameSections = (type: LegalEntityType): LegalEntitySection[] =>
  isOrganization(type) ? ['PERSONAL_DETAILS'] : ['PERSONAL_DETAILS', 'BASIC_INFORMATION'];

/**
 * `countryCode` is where the business is, `home` is where the person lives. With "US" and "DE" the
 * person is asked for the American identification number, but for an address with a German
 * postcode. Somebody with a sole proprietorship isn't asked for a role or a job title.
 */
const person = (type: LegalEntityType, countryCode: string, home: string): Row[] => [
  ['individual.name.firstName', nameSections(type), 'TEXT', { maxLength: 80 }],
  ['individual.name.lastName', nameSections(type), 'TEXT', { maxLength: 80 }],
  ['individual.birthData.dateOfBirth', 'PERSONAL_DETAILS', 'DATE_OF_BIRTH'],
  ...(countryCode === 'US'
    ? ([
        [
          'individual.identificationData.number?',
          'PERSONAL_DETAILS',
          'TEXT',
          { pattern: '^\\d{3}-?\\d{2}-?\\d{4}$' },
        ],
        ['individual.identificationData.nationalIdExempt?', 'PERSONAL_DETAILS', 'BOOLEAN'],
      ] satisfies Row[])
    : []),
  ['individual.email', 'CONTACT', 'EMAIL'],
  ['individual.phone.number', 'CONTACT', 'PHONE'],
  ...address('individual.residentialAddress', 'RESIDENTIAL_ADDRESS', home),
  ...(type === 'SOLE_PROPRIETORSHIP'
    ? []
    : ([
        [
          'individual.roles',
          'JOB_DETAILS',
          'CHOICES',
          { options: ROLES[type] ?? ['DIRECTOR', 'UBO_THROUGH_OWNERSHIP', 'UBO_THROUGH_CONTROL'] },
        ],
        ['individual.jobTitle?', 'JOB_DETAILS', 'TEXT', { maxLength: 60 }],
      ] satisfies Row[])),
  ['document.type', 'IDENTITY_DOCUMENT', 'CHOICE', { options: IDENTITY_DOCUMENTS }],
  ['document.attachment', 'IDENTITY_DOCUMENT', 'FILES'],
];

/** Nobody is asked for the same number twice. */
function numbers(prefix: string, countryCode: string): Row[] {
  // The first number is required only of an organization; under any other prefix it may stay
  // empty.
  const optional = prefix === 'organization' ? '' : '?';
  const row = (name: string, patterns: Partial<Record<string, string>>): Row => [
    `${prefix}.${name}`,
    'BUSINESS_DETAILS',
    'TEXT',
    { pattern: patterns[countryCode], maxLength: 20 },
  ];
  const registration = row(`registrationNumber${optional}`, REGISTRATION_NUMBERS);
  // American businesses are asked for the registration number alone, with no field for a VAT
  // number.
  if (countryCode === 'US') return [registration];
  // Where a country has one number for both purposes, only the VAT field is shown. Elsewhere the
  // registration number comes first and the VAT number is optional.
  return hasOneNumber(countryCode)
    ? [row(`vatNumber${optional}`, VAT_NUMBERS)]
    : [registration, row('vatNumber?', VAT_NUMBERS)];
}

/**
 * Every field of the second address is made optional. The mark is removed before it is added,
 * because `street2?` has one already and `fieldConfigurationsFor` strips only one; a second would
 * stay in the key.
 */
const business = (prefix: string, countryCode: string): Row[] => [
  [`${prefix}.doingBusinessAs?`, 'BUSINESS_DETAILS', 'TEXT', { maxLength: 100 }],
  ...numbers(prefix, countryCode),
  ...(countryCode === 'FR'
    ? [
        [
          `${prefix}.activityCode?`,
          'BUSINESS_DETAILS',
          'TEXT',
          { pattern: '^\\d{2}\\.?\\d{2}[A-Za-z]$' },
        ] satisfies Row,
      ]
    : []),
  ...address(`${prefix}.registeredAddress`, 'ADDRESS', countryCode),
  // Only needed if the business works at another address.
  ...address(`${prefix}.principalPlaceOfBusiness`, 'PRINCIPAL_ADDRESS', countryCode).map(
    ([key, ...rest]): Row => [`${key.replace('?', '')}?`, ...rest],
  ),
];

/**
 * The document that proves what kind of business it is. Types without an entry have no such field.
 */
const PROOFS: Partial<Record<LegalEntityType, Row>> = {
  NON_PROFIT: ['organization.document.attachment', 'ORGANIZATION_CONSTITUTIONAL_DOCUMENT_UPLOAD', 'FILES'],
  ASSOCIATION_INCORPORATED: [
    'organization.document.attachment',
    'ORGANIZATION_CONSTITUTIONAL_DOCUMENT_UPLOAD',
    'FILES',
  ],
  PARTNERSHIP_INCORPORATED: ['organization.document.attachment', 'PROOF_OF_PARTNERSHIP', 'FILES'],
  UNINCORPORATED_PARTNERSHIP: [
    'unincorporatedPartnership.document.attachment',
    'PROOF_OF_PARTNERSHIP',
    'FILES',
  ],
  INDIVIDUAL_TRUST: ['trust.document.attachment', 'PROOF_OF_TRUST', 'FILES'],
  ORGANIZATION_TRUST: ['trust.document.attachment', 'PROOF_OF_TRUST', 'FILES'],
};

/**
 * The order of the rows matters: the position of a row becomes its `orderKey`, so moving one here
 * moves it in the form.
 */
function rowsFor(countryCode: string, type: LegalEntityType, home: string): Row[] {
  const isCompany = isOrganization(type);
  const child = (CHILD_BUSINESSES as Partial<Record<LegalEntityType, { prefix: string }>>)[type]?.prefix;
  // The prefix of a child business wins over `organization`. A company of such a type gives its
  // own legal name, but the numbers and addresses are asked for the child.
  const main = child ?? (isCompany ? 'organization' : 'individual');
  const proof = PROOFS[type];
  return [
    ...(isCompany
      ? [['organization.legalName', 'BASIC_INFORMATION', 'TEXT', { maxLength: 100 }] satisfies Row]
      : []),
    ...(child ? [[`${child}.name`, 'BASIC_INFORMATION', 'TEXT', { maxLength: 100 }] satisfies Row] : []),
    ...(main === 'individual' ? [] : business(main, countryCode)),
    ...person(type, countryCode, home),
    ...(proof ? [proof] : []),
    // The lender wants to see these.
    ...(isCompany && countryCode !== 'GB'
      ? ([
          ['organization.financialReport.annualTurnover', 'FINANCIAL_REPORT', 'AMOUNT'],
          ['organization.financialReport.employeeCount', 'FINANCIAL_REPORT', 'NUMBER'],
          ['organization.financialReport.dateOfFinancialData', 'FINANCIAL_REPORT', 'DATE'],
        ] satisfies Row[])
      : []),
    [`${isCompany ? 'organization' : 'individual'}.legalProceedings?`, 'LEGAL_PROCEEDINGS', 'BOOLEAN'],
    ...(BANK[countryCode] ?? (hasIbans(countryCode) ? IBAN : bankNumbers(countryCode))),
    ['bankAccount.document.attachment.0.documentKey', 'BANK_ACCOUNT_DOCUMENT', 'FILES'],
    ['bankAccount.document.attachment.0.description?', 'BANK_ACCOUNT_DOCUMENT', 'TEXT', { maxLength: 200 }],
  ];
}

/** What is on an invoice: who it is, and where. A trust is billed at the address of the company that runs it. */
function billedRows(countryCode: string, type: LegalEntityType, known: Row[]): Row[] {
  // The other way round than in `rowsFor`: here the company wins over its child business, because
  // the company is the one that is billed.
  const main = isOrganization(type)
    ? 'organization'
    : ((CHILD_BUSINESSES as Partial<Record<LegalEntityType, { prefix: string }>>)[type]?.prefix ??
      'individual');
  const place = main === 'individual' ? 'individual.residentialAddress' : `${main}.registeredAddress`;
  // The first pattern finds names and tax numbers by the end of the key, whether or not it has the
  // "?". The second takes the whole address of the place that is billed, and no other address.
  const keys = [
    /(legalName|\.name|firstName|lastName|vatNumber|activityCode)\??$/,
    new RegExp(`^${place}\\.`),
  ];
  // They are on the receipts of French locations.
  if (countryCode === 'FR') keys.push(/registrationNumber\??$/);
  // The first and last name match the patterns above, but the person behind an organization isn't
  // the one on the invoice.
  const isBilled = ([key]: Row) =>
    keys.some((pattern) => pattern.test(key)) && !(isOrganization(type) && key.startsWith('individual.'));
  // When a company runs a child business, `rowsFor` has asked for the child's address and not the
  // company's. That address is added here, in the billing section only.
  const missing = known.some(([key]) => key.startsWith(`${place}.`))
    ? []
    : address(place, 'BILLING_DETAILS', countryCode);
  return [
    ...known.map((row): Row => {
      const [key, sections, ...rest] = row;
      // A billed row keeps its sections and gains one: 'ADDRESS' becomes ['ADDRESS',
      // 'BILLING_DETAILS']. `flat` lets a single section and a list be treated alike.
      return isBilled(row) ? [key, [sections, 'BILLING_DETAILS' as const].flat(), ...rest] : row;
    }),
    ...missing,
  ];
}

/**
 * Turns the short rows into full configurations. The row `organization.vatNumber?` becomes the key
 * `organization.vatNumber` with `isRequired` false. The position is padded to three digits, so row
 * 7 is "007" and sorts before "010" as text; this holds for up to 1000 rows. Without `home`, the
 * person is taken to live where the business is.
 */
export const fieldConfigurationsFor = (
  countryCode: string,
  type: LegalEntityType,
  home = countryCode,
): FieldConfiguration[] =>
  billedRows(countryCode, type, rowsFor(countryCode, type, home)).map(
    ([key, sections, fieldType = 'TEXT', { options, pattern = null, maxLength = null } = {}], index) => ({
      pattern,
      maxLength,
      key: key.replace('?', ''),
      fieldType,
      isRequired: !key.endsWith('?'),
      options: options?.map((value) => ({ value })) ?? null,
      sections: [sections]
        .flat()
        .map((sectionType) => ({ sectionType, orderKey: String(index).padStart(3, '0') })),
    }),
  );
