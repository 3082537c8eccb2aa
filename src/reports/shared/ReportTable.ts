import { ApiModel } from '#src/core/store/ApiModel.ts';

/** The rows of a report as they were read. Its id names the report: "sales_list". */
export interface ReportTable {
  id: string;
  rows: readonly { cells: Readonly<Record<string, { value: unknown }>> }[];
}

export const ReportTable = new ApiModel<ReportTable>({
  modelName: 'ReportTable',
  jsonApiType: 'report-tables',
});
