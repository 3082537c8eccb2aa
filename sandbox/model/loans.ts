import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { LoanPurpose, LoanStatus, TermsOfServiceDocument } from '#src/payment-processing/wallet/wire.ts';

/** What an offer says, and the loan that comes of it. Amounts are in the business's currency. */
interface LoanTerms {
  amount: string;
  /** Due in addition to the amount, however quickly it is paid back. */
  fee: string;
  /** The share of card payments that goes towards it, in percent. */
  repaymentRate: string;
  repaymentMaxDays: number;
}

export interface LoanOffer extends LoanTerms {
  id: string;
  businessId: string;
  accountHolderId: string;
}

export interface Loan extends LoanTerms {
  id: string;
  businessId: string;
  accountHolderId: string;
  walletId: string;
  status: LoanStatus;
  purposes: LoanPurpose[];
  createdAt: string;
  activatedAt: string | null;
  repaidAt: string | null;
  /** The terms that were signed. */
  documentId: string | null;
  /** The last day whose takings have gone towards it. */
  collectedUntil: string;
}

/** The terms of an offer, as somebody signs them. */
export interface LoanDocument {
  id: string;
  businessId: string;
  offerId: string;
  signatoryId: string;
  terms: TermsOfServiceDocument;
  signature?: { presignId: string; hash: string; signatoryName: string };
}

/** A legal entity that may borrow. Its id is the entity's. */
export interface CapitalFeature {
  id: string;
  businessId: string;
  signatoryId: string;
}

export function createTables() {
  const loanOffers = new Table<LoanOffer>('loanOffers');
  const loans = new Table<Loan>('loans');
  return {
    loanOffers,
    loanOffersOf: loanOffers.by(ofBusiness),
    loans,
    loansOf: loans.by(ofBusiness),
    loanDocuments: new Table<LoanDocument>('loanDocuments'),
    capitalFeatures: new Table<CapitalFeature>('capitalFeatures'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
