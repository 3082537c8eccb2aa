// What clients have bought ahead. Each keeps its own copy of what the template said on that day.
import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { Benefit } from './prepaidTemplates.ts';

export interface Sold {
  id: string;
  businessId: string;
  locationId: string;
  /** Who bought it. */
  clientId: string | null;
  saleId: string;
  saleItemId: string;
  /** Which of that item's pieces, counted from 0. */
  unit: number;
  /** What was paid for it. */
  price: string;
  soldAt: string;
}

/** Gift cards and vouchers, which can be used to pay. */
export interface Valuable extends Sold {
  code: string;
  /** What it was worth when it was sold. */
  value: string;
  /** Its last day. */
  expiresOn: string | null;
}

export interface GiftCard extends Valuable {
  /** Whose wallet it is in. A gift has no owner until it is claimed. */
  ownerId: string | null;
  senderName: string;
  recipientName: string;
  message: string;
  /** The name of the voucher that it replaced. */
  voucherName?: string;
}

/** It has one code, which goes by the voucher's id. */
export interface SoldVoucher extends Valuable {
  templateId: string | null;
  title: string;
  description: string;
  color: string;
  expirationPeriod: string;
  /** "spl12" and "p3"; null for the whole menu. */
  offerItemIds: string[] | null;
}

/** One line of a gift card's or voucher's ledger. The balance is the sum of its lines. */
export interface ValueMovement {
  id: string;
  businessId: string;
  valuableId: string;
  amount: string;
  reason: 'sold' | 'payment' | 'void';
  /** The id of the payment, which refers to the sale once there is one. */
  paymentId: string | null;
  employeeId: string | null;
  at: string;
}

/** What happened to a gift card and moved no money. */
export interface GiftCardEvent {
  id: string;
  businessId: string;
  giftCardId: string;
  type: 'claimed' | 'shared' | 'expiry_extended';
  employeeId: string | null;
  at: string;
  clientId?: string;
  senderName?: string;
  recipientEmail?: string;
  oldExpirationDate?: string | null;
  newExpirationDate?: string | null;
}

export interface PackageInstance extends Sold {
  templateId: string | null;
  name: string;
  description: string;
  theme: string;
  termsAndConditions: string;
  benefits: Benefit[];
  /** Empty for every location. */
  locationIds: string[];
  /** Nothing while a gift waits to be claimed. */
  activatedAt: string | null;
  pausedAt: string | null;
  expiresAt: string;
}

/** One line of a package's ledger: a use is negative, what comes back positive. */
export interface BenefitMovement {
  id: string;
  businessId: string;
  packageId: string;
  benefitId: string;
  quantity: number;
  reason: string;
  saleId: string;
  saleItemId: string;
  itemName: string;
  at: string;
}

const ofSale = ({ saleId }: Sold) => saleId;
const ofClient = ({ clientId }: Sold) => clientId ?? '';
const ofValuable = ({ valuableId }: ValueMovement) => valuableId;

export function createTables() {
  const giftCards = new Table<GiftCard>('giftCards');
  const giftCardMovements = new Table<ValueMovement>('giftCardMovements');
  const giftCardEvents = new Table<GiftCardEvent>('giftCardEvents');
  const soldVouchers = new Table<SoldVoucher>('soldVouchers');
  const voucherMovements = new Table<ValueMovement>('voucherMovements');
  const packageInstances = new Table<PackageInstance>('packageInstances');
  const benefitMovements = new Table<BenefitMovement>('benefitMovements');
  return {
    giftCards,
    giftCardsOf: giftCards.by(ofBusiness),
    giftCardsOfSale: giftCards.by(ofSale),
    /** Those that the client owns, no matter who bought them. */
    giftCardsOfClient: giftCards.by(({ ownerId }) => ownerId ?? ''),
    giftCardMovements,
    giftCardMovementsOf: giftCardMovements.by(ofValuable),
    giftCardEvents,
    giftCardEventsOf: giftCardEvents.by(({ giftCardId }) => giftCardId),
    soldVouchers,
    soldVouchersOf: soldVouchers.by(ofBusiness),
    vouchersOfSale: soldVouchers.by(ofSale),
    vouchersOfClient: soldVouchers.by(ofClient),
    voucherMovements,
    voucherMovementsOf: voucherMovements.by(ofValuable),
    packageInstances,
    packageInstancesOf: packageInstances.by(ofBusiness),
    packagesOfSale: packageInstances.by(ofSale),
    packagesOfClient: packageInstances.by(ofClient),
    benefitMovements,
    benefitMovementsOf: benefitMovements.by(({ packageId }) => packageId),
    benefitMovementsOfItem: benefitMovements.by(({ saleItemId }) => saleItemId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
