import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { ReportAccessLevel, ReportCustomisationSection } from '#src/reports/wire.ts';

export interface CustomisedSection {
  section: ReportCustomisationSection;
  shownItems: readonly string[];
  hiddenItems: readonly string[];
}

/** A standard report that somebody has made their own. */
export interface CustomReport {
  id: string;
  businessId: string;
  name: string;
  description: string;
  /** The standard report whose figures it shows. */
  basedOn: string;
  /** The employee who made it. */
  createdBy: string;
  createdAt: string;
  updatedAt: string;
  groupBy: string | null;
  sections: readonly CustomisedSection[];
}

/** What one person, everybody with a role, or without either everybody else may do with a report or a folder. */
export interface ReportShare {
  id: string;
  businessId: string;
  resourceId: string;
  employeeId: string | null;
  roleId: string | null;
  level: ReportAccessLevel;
}

export function createTables() {
  const customReports = new Table<CustomReport>('customReports');
  const reportShares = new Table<ReportShare>('reportShares');
  return {
    customReports,
    customReportsOf: customReports.by(ofBusiness),
    reportShares,
    reportSharesOf: reportShares.by(({ businessId, resourceId }) => `${businessId} ${resourceId}`),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
