// What each kind of business goes through, between its first screen and the summary.
import { BankAccountMethodStep } from '#src/payment-processing/bank-account/BankAccountMethodStep.tsx';
import {
  AdditionalDetailsStep,
  BankAccountDetailsStep,
} from '#src/payment-processing/bank-account/BankAccountDetailsStep.tsx';
import { isConnected } from '#src/payment-processing/bank-account/isConnected.ts';
import {
  ChooseDocumentTypeStep,
  ProofOfIdentityStep,
  UnreadableDocumentStep,
} from '#src/payment-processing/documents/identitySteps.tsx';
import {
  ListOfRepresentativesStep,
  OtherPeopleStep,
} from '#src/payment-processing/representatives/ListOfRepresentativesStep.tsx';
import {
  ContactDetailsStep,
  HomeAddressStep,
  PersonalDetailsStep,
} from '#src/payment-processing/representatives/personSteps.tsx';
import { problemsOfEntity } from '#src/settings/shared/legalEntities.ts';
import { getLegalEntityFormKind } from '#src/settings/shared/legalEntityFields.ts';
import type { LegalEntitySection, LegalEntityType } from '#src/settings/wire.ts';
import * as business from './businessSteps.tsx';
import { FinancialReportStep, LegalProceedingsStep } from './financialSteps.tsx';
import { PERSON_URLS, type StepsInput, type VerificationStep } from './verificationSteps.ts';

type Steps = VerificationStep[];

const asksFor = (
  { fieldConfigurations }: Pick<StepsInput, 'fieldConfigurations'>,
  section: LegalEntitySection,
) => fieldConfigurations.some(({ sections }) => sections.some(({ sectionType }) => sectionType === section));

const ADDRESS: VerificationStep = {
  id: 'ADDRESS',
  url: 'address',
  component: business.AddressStep,
  sections: ['ADDRESS', 'PRINCIPAL_ADDRESS'],
};

const ORGANIZATION: Steps = [
  {
    id: 'BUSINESS_DETAILS',
    url: 'business_details',
    component: business.BusinessDetailsStep,
    sections: ['BUSINESS_DETAILS'],
  },
  ADDRESS,
];
const CONSTITUTIONAL_DOCUMENT: VerificationStep = {
  id: 'IRD_DOCUMENT_UPLOAD',
  url: 'ird_document_upload',
  component: business.ConstitutionalDocumentStep,
  sections: ['ORGANIZATION_CONSTITUTIONAL_DOCUMENT_UPLOAD'],
};
const PARTNERSHIP: Steps = [
  {
    id: 'PARTNERSHIP_DETAILS',
    url: 'partnership_details',
    component: business.PartnershipDetailsStep,
    sections: ['BUSINESS_DETAILS'],
  },
  ADDRESS,
  {
    id: 'PROOF_OF_PARTNERSHIP',
    url: 'proof_of_partnership',
    component: business.ProofOfPartnershipStep,
    sections: ['PROOF_OF_PARTNERSHIP'],
  },
];
const SOLE_PROPRIETORSHIP: Steps = [
  {
    id: 'SOLE_PROPRIETORSHIP',
    url: 'sole_proprietorship',
    component: business.SoleProprietorshipStep,
    sections: ['BUSINESS_DETAILS', 'ADDRESS'],
  },
];
const TRUST: Steps = [
  {
    id: 'TRUST_DETAILS',
    url: 'trust_details',
    component: business.TrustDetailsStep,
    sections: ['BUSINESS_DETAILS'],
  },
  ADDRESS,
  {
    id: 'PROOF_OF_TRUST',
    url: 'proof_of_trust',
    component: business.ProofOfTrustStep,
    sections: ['PROOF_OF_TRUST'],
  },
];

const BY_TYPE: Partial<Record<LegalEntityType, Steps>> = {
  PARTNERSHIP_INCORPORATED: PARTNERSHIP,
  UNINCORPORATED_PARTNERSHIP: PARTNERSHIP,
  INDIVIDUAL_TRUST: TRUST,
  ORGANIZATION_TRUST: TRUST,
  SOLE_PROPRIETORSHIP,
  INDIVIDUAL: [],
};

export function getEntitySteps({ businessType, ...asked }: StepsInput): Steps {
  const steps = BY_TYPE[businessType] ?? ORGANIZATION;
  return asksFor(asked, 'ORGANIZATION_CONSTITUTIONAL_DOCUMENT_UPLOAD')
    ? [...steps, CONSTITUTIONAL_DOCUMENT]
    : steps;
}

/** For a person who is the business. */
const OWNER: Steps = [
  {
    id: 'CONTACT_DETAILS',
    url: 'contact_details',
    component: ContactDetailsStep,
    sections: ['PERSONAL_DETAILS', 'CONTACT'],
  },
  { id: 'HOME_ADDRESS', url: 'home_address', component: HomeAddressStep, sections: ['RESIDENTIAL_ADDRESS'] },
  {
    id: 'CHOOSE_DOCUMENT_TYPE',
    url: 'choose_document_type',
    component: ChooseDocumentTypeStep,
    sections: ['IDENTITY_DOCUMENT'],
    leadsOn: true,
  },
  { id: 'PROOF_OF_ID', url: 'proof_of_id', component: ProofOfIdentityStep, sections: ['IDENTITY_DOCUMENT'] },
];

const PERSON: Steps = [
  {
    id: 'ADD_PERSONAL_DETAILS',
    url: `${PERSON_URLS}personal_details`,
    component: PersonalDetailsStep,
    sections: ['PERSONAL_DETAILS', 'CONTACT', 'JOB_DETAILS'],
    isAboutPerson: true,
  },
  ...OWNER.slice(1).map((step) => ({
    ...step,
    id: `REPRESENTATIVE_${step.id}`,
    url: PERSON_URLS + step.url,
    isAboutPerson: true,
  })),
];
const people = (component: VerificationStep['component']): Steps => [
  { id: 'LIST_OF_REPRESENTATIVES', url: 'list_of_representatives', component },
  ...PERSON,
];
const REPRESENTATIVES = people(ListOfRepresentativesStep);
const OTHER_PEOPLE = people(OtherPeopleStep);

export function getRepresentativeSteps({ businessType }: StepsInput): Steps {
  if (getLegalEntityFormKind(businessType) === 'organization') return REPRESENTATIVES;
  const isAlone = businessType === 'SOLE_PROPRIETORSHIP' || businessType === 'INDIVIDUAL';
  return isAlone ? OWNER : [...OWNER, ...OTHER_PEOPLE];
}

export function getBankAccountSteps({ legalEntity }: StepsInput): Steps {
  const steps: Steps = [
    {
      id: 'BANK_ACCOUNT_METHOD',
      url: 'bank_account_method',
      component: BankAccountMethodStep,
      leadsOn: true,
    },
    {
      id: 'BANK_ACCOUNT_DETAILS',
      url: 'bank_account_details',
      component: BankAccountDetailsStep,
      sections: ['BANK_ACCOUNT', 'BANK_ACCOUNT_DOCUMENT'],
    },
  ];
  return legalEntity.bankAccounts.some(isConnected) ? steps.slice(0, 1) : steps;
}

export function getFinancialSteps(input: StepsInput): Steps {
  const report: VerificationStep = {
    id: 'BUSINESS_DETAILS',
    url: 'business_details',
    component: FinancialReportStep,
    sections: ['FINANCIAL_REPORT'],
  };
  const proceedings: VerificationStep = {
    id: 'LEGAL_PROCEEDINGS',
    url: 'legal_proceedings',
    component: LegalProceedingsStep,
    sections: ['LEGAL_PROCEEDINGS'],
  };
  return asksFor(input, 'FINANCIAL_REPORT') ? [report, proceedings] : [proceedings];
}

/** The step for each problem code. For any other code, everything is asked again. */
const ADDITIONAL_ERROR_STEPS: Partial<Record<string, VerificationStep>> = {
  'account-holder-mismatch': {
    id: 'ADDITIONAL_DETAILS',
    url: 'additional_details',
    component: AdditionalDetailsStep,
    sections: ['BANK_ACCOUNT', 'BANK_ACCOUNT_DOCUMENT'],
  },
  'identity-document-unreadable': {
    id: 'UNREADABLE_DOCUMENT',
    url: 'unreadable_document',
    component: UnreadableDocumentStep,
    sections: ['IDENTITY_DOCUMENT'],
  },
};

/** Steps for what the provider wants to know in addition. If there are any, they replace all others. */
export function getAdditionalErrorSteps({ legalEntity }: StepsInput): Steps {
  const problems = [
    ...problemsOfEntity(legalEntity),
    ...legalEntity.bankAccounts.flatMap(({ verificationProblems }) => verificationProblems),
  ];
  const codes = [...new Set(problems.map(({ code }) => code))];
  const steps = codes.flatMap((code) => ADDITIONAL_ERROR_STEPS[code] ?? []);
  return steps.length === codes.length ? steps : [];
}
