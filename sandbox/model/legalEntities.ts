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

/** The people who run a business and are paid, as the payments provider knows them. */
export interface LegalEntity extends Verified, Person {
  businessId: string;
  /** Set if it belongs to a merchant who works there, not to the business. */
  merchantId?: string;
  type: 'ORGANIZATION' | 'INDIVIDUAL';
  /** Null until its owner has chosen. */
  businessType: LegalEntityType | null;
  /** The step at which the set-up continues, and whose details it is about. */
  step: string;
  stepChildEntityId: string | null;
  /** A verified business that is changing its bank account. */
  isChangingAccount?: boolean;
  /** When somebody last confirmed its details. */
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
