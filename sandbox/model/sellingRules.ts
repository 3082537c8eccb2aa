import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { TipSettingsAttributes } from '#src/checkout/wire.ts';
import type { FullyPaidAction, QuickPayKind, ReceiptDetailsValues } from '#src/settings/wire.ts';

/** A single rate, or a group of single rates that are all taken on the same base. */
export interface TaxRate {
  id: string;
  businessId: string;
  name: string;
  /** Per cent, as text; a group's is that of its members. */
  rate: string | null;
  memberIds: string[];
}

/** How one business sells. Its id is the business's. */
export interface SellingSettings {
  id: string;
  pricesIncludeTax: boolean;
  /** The receipt details that the business has changed. */
  receiptDetails?: Partial<ReceiptDetailsValues>;
  /** The ways to pay that "Pay now" tries first. */
  quickPayPriorities?: QuickPayKind[];
  /** The tip settings that the business has changed. */
  tipping?: Partial<TipSettingsAttributes>;
}

/** How one location sells. Its id is the location's. */
export interface LocationSelling {
  id: string;
  businessId: string;
  defaultServiceTaxRateId: string | null;
  defaultProductTaxRateId: string | null;
  /** Nobody has said yet which tax is charged, if any: the checkout asks before the first sale. */
  isTaxOpen?: boolean;
  receiptPrefix: string;
  nextReceiptNumber: number;
  /** Since when a French location sells in the certified fiscal mode. */
  fiscalActivatedAt?: string;
  /** What the checkout does by default once an order is fully paid. */
  fullyPaidAction?: FullyPaidAction;
  /** If missing, the location uses the business's settings. */
  tipping?: TipSettingsAttributes;
  invoiceNote: string;
}

export type ChargedKind =
  | 'services'
  | 'serviceAddOns'
  | 'products'
  | 'memberships'
  | 'packages'
  | 'vouchers'
  | 'giftCards';

export interface ServiceChargeTemplate {
  id: string;
  businessId: string;
  name: string;
  description: string;
  flatRate: string;
  percentageRate: string;
  /** Whether it is calculated from the subtotal before taxes, not from the total. */
  appliedToNetPrice: boolean;
  taxRateId: string | null;
  /** Null for the whole sale. */
  kinds: ChargedKind[] | null;
}

/** A way to pay that the checkout offers. Only the business's own ones can be renamed and deleted. */
export interface PaymentType {
  id: string;
  businessId: string;
  name: string;
  kind: 'cash' | 'own';
  sortingId: number;
  deletedAt: string | null;
}

export function createTables() {
  const taxRates = new Table<TaxRate>('taxRates');
  const serviceChargeTemplates = new Table<ServiceChargeTemplate>('serviceChargeTemplates');
  const paymentTypes = new Table<PaymentType>('paymentTypes');
  return {
    taxRates,
    taxRatesOf: taxRates.by(ofBusiness),
    sellingSettings: new Table<SellingSettings>('sellingSettings'),
    locationSelling: new Table<LocationSelling>('locationSelling'),
    serviceChargeTemplates,
    serviceChargeTemplatesOf: serviceChargeTemplates.by(ofBusiness),
    paymentTypes,
    paymentTypesOf: paymentTypes.by(ofBusiness),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
