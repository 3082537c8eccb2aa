import { Table } from '#sandbox/world/Table.ts';
import { ofBusiness } from '#sandbox/world/keys.ts';
import type { TokenizablePaymentMethod } from '#src/payment-processing/wire.ts';

/** With what a business pays the platform. It has one card and one bank account at most. */
export interface PlatformPaymentMethod {
  id: string;
  businessId: string;
  type: TokenizablePaymentMethod;
  /** A card's brand, or the name of the bank. */
  brand: string;
  last4: string;
  /** A card's first day on which it pays no more. */
  expiresOn?: string;
}

/** What a person has chosen to pay with. A purchase names its id, which is the same for the same choice. */
export interface PaymentPreference {
  id: string;
  businessId: string;
  /** Empty where a wallet pays. */
  methodId: string;
  walletId?: string;
  chosenAt: number;
}

/** The process of adding a payment method. The id of its payment is a secret. */
export interface Tokenization {
  id: string;
  businessId: string;
  type: TokenizablePaymentMethod;
  paymentId: string;
  status: 'INITIATED' | 'PENDING' | 'COMPLETED' | 'FAILED';
  /** Where the person continues after the bank. */
  returnAddress?: string;
  /** What the bank said; it takes effect when the application brings it back. */
  redirectResult?: string;
  card?: Pick<PlatformPaymentMethod, 'brand' | 'last4' | 'expiresOn'>;
}

/** What the business has paid the platform. One thing is paid once. */
export interface PlatformCharge {
  id: string;
  businessId: string;
  purpose: 'campaign' | 'terminal' | 'top-up' | 'messages';
  /** The campaign, the order, the top-up of a wallet or of the balance for messages. */
  subjectId: string;
  subtotal: string;
  tax: string;
  /** Brand and last digits. */
  method: { variant: string; label: string };
  /** Whose balance has paid. */
  walletId?: string;
  paidAt: string;
  refundedAt: string | null;
}

/** What the platform has given a business to spend with it. Its id is the business's. */
export interface BusinessCredits {
  id: string;
  granted: string;
  /** Whether they can be spent on messages, too. */
  payForMessages: boolean;
}

/** What the provider's fields have made of a card. It is good for one payment, and nobody keeps the number. */
export interface CardToken {
  id: string;
  brand: string;
  last4: string;
  expiresOn: string;
  isUsed: boolean;
}

export function createTables() {
  const platformPaymentMethods = new Table<PlatformPaymentMethod>('platformPaymentMethods');
  const platformCharges = new Table<PlatformCharge>('platformCharges');
  return {
    platformPaymentMethods,
    platformPaymentMethodsOf: platformPaymentMethods.by(ofBusiness),
    paymentPreferences: new Table<PaymentPreference>('paymentPreferences'),
    tokenizations: new Table<Tokenization>('tokenizations'),
    platformCharges,
    platformChargesOf: platformCharges.by(ofBusiness),
    businessCredits: new Table<BusinessCredits>('businessCredits'),
    platformChargesFor: platformCharges.by(({ subjectId }) => subjectId),
    cardTokens: new Table<CardToken>('cardTokens'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
