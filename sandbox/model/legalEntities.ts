import { Table } from '#sandbox/world/Table.ts';
import type { LegalEntityType, VERIFICATION_STATUS } from '#src/settings/wire.ts';

export type VerificationStatus = keyof typeof VERIFICATION_STATUS;

interface Field {
  key: string;
  value: string;
}

export interface VerificationProblem {
  code: string;
  message: string;
}

interface Verified {
  id: string;
  verificationStatus: { status: VerificationStatus };
  verificationProblems: VerificationProblem[];
}

export interface BankAccount extends Verified {
  fields: Field[];
}

export interface Document {
  id: string;
  type: string;
  /** Uploads. The demo's own documents have none. */
  fileIds?: string[];
}

interface Person {
  fields: Field[];
  documents: Document[];
  childLegalEntities: Pick<Verified, 'id' | 'verificationProblems'>[];
}

export interface ChildEntity extends Person {
  id: string;
  type: string;
  roles: string[];
}

/** Who runs a business and is paid, as the payments provider knows them. */
export interface LegalEntity extends Verified, Person {
  businessId: string;
  /** Of a merchant who works there, and not of the business. */
  merchantId?: string;
  type: 'ORGANIZATION' | 'INDIVIDUAL';
  /** Null until its owner has chosen. */
  businessType: LegalEntityType | null;
  /** Where the set-up goes on, and whose part of it that is. */
  step: string;
  stepChildEntityId: string | null;
  /** A verified business wants its money elsewhere. */
  isChangingAccount?: boolean;
  /** When somebody last said that its details still hold. */
  dataReviewedAt?: string;
  childEntities: ChildEntity[];
  bankAccounts: BankAccount[];
}

export function createTables() {
  const legalEntities = new Table<LegalEntity>('legalEntities');
  return {
    legalEntities,
    /** Of a business, or of a merchant. */
    legalEntitiesOf: legalEntities.by(({ businessId, merchantId }) => merchantId ?? businessId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
