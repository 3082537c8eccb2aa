import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { writeCsv } from '#src/core/files/csv.ts';
import { writeBlobAndOpenFile } from '#src/core/phone/phoneFiles.ts';
import { store } from '#src/core/store/store.ts';
import { __ } from '#src/reports/texts.ts';
import type { ReportQuery } from '#src/reports/wire.ts';
import type { ReportColumn } from './reportColumns.tsx';
import { readAllRows } from './useLegacyReport.ts';

/** Saves every row that passes the filters, in the list's order, and the totals under them. */
export async function exportReport(
  type: string,
  query: ReportQuery,
  columns: readonly ReportColumn[],
  today: string,
) {
  const { rows, totals } = await readAllRows(type, query);
  const currencyCode = providerSelectors.getCurrencyCode(store.getState());
  const lines = [
    columns.map(({ label, isMoney }) => (isMoney ? `${label} (${currencyCode})` : label)),
    ...rows.map(({ cells }) =>
      columns.map(({ key, write = String }) => write(String(cells[key]?.value ?? ''), cells[key])),
    ),
    columns.map(({ key }, index) => (index ? (totals[key] ?? '') : __('Total'))),
  ];
  await writeBlobAndOpenFile(
    `${type}_${today}.csv`,
    new Blob([writeCsv(lines)], { type: 'text/csv' }),
    'text/csv',
  );
}
