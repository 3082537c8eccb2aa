import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { CommissionTerms } from '#src/team/wire.ts';

/**
 * What one team member earns from a day on. The next one with the same filters takes its place. An empty filter lets
 * everything pass.
 */
export interface CommissionCampaign extends CommissionTerms {
  id: string;
  businessId: string;
  employeeId: string;
  name: string;
  validFrom: string;
  /** Where somebody has ended it. */
  validTo: string | null;
  locationFilter: string[];
  weekdayFilter: string[];
  /** Not listed any more. Commission already earned stays. */
  isDeleted?: boolean;
}

export function createTables() {
  const commissionCampaigns = new Table<CommissionCampaign>('commissionCampaigns');
  return {
    commissionCampaigns,
    commissionCampaignsOf: commissionCampaigns.by(ofBusiness),
    commissionCampaignsOfEmployee: commissionCampaigns.by(({ employeeId }) => employeeId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
