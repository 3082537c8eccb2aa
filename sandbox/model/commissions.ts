import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

export interface CommissionRate {
  type: 'FIXED' | 'PERCENTAGE';
  value: string;
}

export interface CommissionOverride {
  servicePricingLevelId: string;
  commissionType: 'FIXED' | 'NONE';
  rate?: CommissionRate | null;
}

/** What one team member earns on services during a period. An empty filter lets everything pass. */
export interface CommissionCampaign {
  id: string;
  businessId: string;
  employeeId: string;
  name: string;
  validFrom: string;
  validTo: string | null;
  locationFilter: string[];
  weekdayFilter: string[];
  commissionType: 'FIXED' | 'TIERED' | 'NONE';
  rate: CommissionRate | null;
  overrides: CommissionOverride[];
}

export function createTables() {
  const commissionCampaigns = new Table<CommissionCampaign>('commissionCampaigns');
  return { commissionCampaigns, commissionCampaignsOf: commissionCampaigns.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
