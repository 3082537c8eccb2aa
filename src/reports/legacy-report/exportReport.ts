/*
 * Turns a report into a CSV or Excel file. `exportReport` reads all rows of the query, lays them
 * out as one `Sheet` by the report's columns and gives it to the writer of the chosen format. The
 * blob is then saved under a name made of the title and the days.
 */
import writeExcelFile from 'write-excel-file/browser';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { csvStyleOf } from '#src/core/files/csv.ts';
import { excelSheets, type Sheet, sheetsAsCsv } from '#src/core/files/sheet.ts';
import { writeBlobAndOpenFile } from '#src/core/phone/phoneFiles.ts';
import { store } from '#src/core/store/store.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { formatDayRange } from '#src/reports/report/dateLabels.ts';
import { __ } from '#src/reports/texts.ts';
import type { ReportQuery } from '#src/reports/wire.ts';
import type { ReportDefinition } from './legacyReports.tsx';
import { readAllRows } from './useLegacyReport.ts';

/**
 * Each key is also the extension of the file.
 */
const WRITERS = {
  csv: {
    type: 'text/csv',
    write: async (sheet: Sheet) => new Blob([sheetsAsCsv([sheet], csvStyleOf(getCurrentLanguage()))]),
  },
  xlsx: {
    type: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
    write: (sheet: Sheet) => writeExcelFile(excelSheets([sheet])).toBlob(),
  },
};

export type ListFileFormat = keyof typeof WRITERS;

/** Saves every row that passes the filters, in the list's order, and the totals under them. */
export async function exportReport(
  type: string,
  { title, columns }: Pick<ReportDefinition, 'title' | 'columns'>,
  query: ReportQuery,
  format: ListFileFormat,
) {
  const { rows, totals } = await readAllRows(type, query);
  // Columns marked `isForFile` are included. A missing value reaches `write` as an empty text, and
  // an empty result becomes null. The first column holds the word for the total, so a total of its
  // own isn't written.
  const sheet: Sheet = {
    title,
    currencyCode: providerSelectors.getCurrencyCode(store.getState()) ?? '',
    columns: columns.map(({ label, kind = 'text' }) => ({ title: label, kind })),
    rows: rows.map(({ cells }) =>
      columns.map(({ key, write = String }) => write(String(cells[key]?.value ?? ''), cells[key]) || null),
    ),
    totals: columns.map(({ key }, index) => (index ? (totals[key] ?? null) : __('Total'))),
  };
  const { dateFrom, dateTo } = query;
  const days = dateFrom && dateTo ? formatDayRange(dateFrom, dateTo) : '';
  const { type: mediaType, write } = WRITERS[format];
  // Unless both dates are set, `days` is empty and drops out: "Sales.csv", with no space before
  // the dot.
  const name = `${[title, days].filter(Boolean).join(' ')}.${format}`;
  await writeBlobAndOpenFile(name, await write(sheet), mediaType);
}
