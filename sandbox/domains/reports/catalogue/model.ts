import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

export interface ReportFolder {
  /** Unique among reports and folders, because shares only name the id. */
  id: string;
  businessId: string;
  name: string;
  description: string;
  reportIds: readonly string[];
}

/** A star that somebody has given a report. */
export interface ReportFavourite {
  id: string;
  businessId: string;
  employeeId: string;
  reportId: string;
}

export function createTables() {
  const reportFolders = new Table<ReportFolder>('reportFolders');
  const reportFavourites = new Table<ReportFavourite>('reportFavourites');
  return {
    reportFolders,
    reportFoldersOf: reportFolders.by(ofBusiness),
    reportFavourites,
    reportFavouritesOf: reportFavourites.by(({ employeeId }) => employeeId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
