import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { ReportAnswer, ReportRow } from '#src/reports/wire.ts';

/** The parts of a report's answer besides its rows. The id is the report's name. */
export interface ReportPayload extends Omit<ReportAnswer, 'rows'> {
  id: string;
  tables: readonly { id: string; renderAs: string }[];
}
export const ReportPayload = new ApiModel<ReportPayload>({
  modelName: 'ReportPayload',
  jsonApiType: 'report-payloads',
});

/** The rows of a report as they were read. The id is the report's name: "sales_list". */
export interface ReportTable {
  id: string;
  rows: readonly ReportRow[];
  report?: string;
}

export const ReportTable = new ApiModel<ReportTable>({
  modelName: 'ReportTable',
  jsonApiType: 'report-tables',
  fields: { report: relation('report-payloads') },
});
