import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { ProviderPurchaseFields, ShippingDetails } from '#src/payment-processing/wire.ts';

/** A terminal that a business has bought. */
export interface ProviderPurchase extends ProviderPurchaseFields {
  businessId: string;
  shipping: ShippingDetails;
}

/** Where a business wants its purchases. Its id is the business's. */
export interface ShippingAddress extends ShippingDetails {
  id: string;
}

export function createTables() {
  const providerPurchases = new Table<ProviderPurchase>('providerPurchases');
  return {
    providerPurchases,
    providerPurchasesOf: providerPurchases.by(ofBusiness),
    shippingAddresses: new Table<ShippingAddress>('shippingAddresses'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
