import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { DealConfiguration, DealType, PeakPricingConfiguration } from '#src/marketing/wire.ts';

/** Which services and products something is good for; null is all of them. */
export interface Scope {
  pricingLevelIds: string[] | null;
  productIds: string[] | null;
}

/** A named discount. The team applies the manual ones; the others apply automatically at their time. */
export interface Deal extends DealConfiguration {
  id: string;
  businessId: string;
  dealType: DealType;
  active: boolean;
}

/** How a location's prices follow the hour. Its id is the location's. */
export interface PeakPricing extends PeakPricingConfiguration {
  id: string;
  businessId: string;
  active: boolean;
  /** Empty for everybody. */
  employeeIds: readonly string[];
}

export function createTables() {
  const deals = new Table<Deal>('deals');
  const peakPricings = new Table<PeakPricing>('peakPricings');
  return {
    deals,
    dealsOf: deals.by(ofBusiness),
    peakPricings,
    peakPricingsOf: peakPricings.by(ofBusiness),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
