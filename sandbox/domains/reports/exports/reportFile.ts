/*
 * Turns a report into a PDF, Excel or CSV file with the same figures in all three. answerReport
 * works out the tables, sheetOf turns them into sheets of chosen columns and written values, and
 * one of three writers makes the bytes. The period and the filters go into the file's name, and in
 * a PDF also under its title.
 */
import { textOnPaper } from '#sandbox/documents/textOnPaper.ts';
import { writeExcel } from '#sandbox/documents/writeExcel.ts';
import { writeSheetPdf } from '#sandbox/documents/writeSheetPdf.ts';
import { answerReport, type ReportQuestion } from '#sandbox/domains/reports/figures/answerReport.ts';
import type { CustomisedSection } from '#sandbox/domains/reports/model.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { csvStyleOf } from '#src/core/files/csv.ts';
import { truncateText } from '#src/core/values/truncate.ts';
import { scopeOf } from './scopeOf.ts';
import {
  isNumberKind,
  type Sheet,
  type SheetKind,
  sheetsAsCsv,
  type SheetValue,
} from '#src/core/files/sheet.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import {
  type ReportColumn,
  type ReportColumnType,
  type ReportPeriod,
  REPORT_CUSTOMISATION_SECTION,
  type ReportTableData,
  type ReportValue,
} from '#src/reports/wire.ts';

export type ExportType = 'PDF' | 'XLSX' | 'CSV';

export interface ExportQuestion extends ReportQuestion {
  type: ExportType;
  /**
   * Column ids. When given, they replace the customisation.
   */
  dimensions?: readonly string[] | null;
  predefinedReportCustomisation?: { sections: readonly CustomisedSection[] } | null;
}

/**
 * Column types that aren't listed are written as text.
 */
const KINDS: Partial<Record<ReportColumnType, SheetKind>> = {
  DATE: 'moment',
  DATE_DAY: 'day',
  DATE_WEEK: 'day',
  INTEGER: 'number',
  MONEY: 'money',
  PERCENTAGE: 'percent',
  TIME_HOURS: 'hours',
};

const LONGEST_NAME = 120;

const MEDIA_TYPES = {
  PDF: 'application/pdf',
  XLSX: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  CSV: 'text/csv',
};

/**
 * The first column names the rows. The others follow in the chosen order, then those that the choice doesn't mention.
 */
function chosenColumns([first, ...others]: readonly ReportColumn[], sections: readonly CustomisedSection[]) {
  const choice = sections.find(({ section }) => section === REPORT_CUSTOMISATION_SECTION.COLUMNS);
  const { shownItems = [], hiddenItems = [] } = choice ?? {};
  const shown = others.filter(({ id }) => !hiddenItems.includes(id));
  // Ids that are hidden or unknown find no column and drop out. With total and items shown and
  // taxes hidden, the columns total, net, items and taxes become total, items and net, after the
  // first one.
  const named = shownItems.flatMap((id) => shown.find((column) => column.id === id) ?? []);
  return [first!, ...named, ...shown.filter((column) => !named.includes(column))];
}

/**
 * chosenColumns appends whatever a choice doesn't mention, so the rest must be hidden by name. The
 * first column may be among them without harm, as it is kept regardless.
 */
const onlyColumns = (columns: readonly ReportColumn[], shownItems: readonly string[]): CustomisedSection => ({
  section: REPORT_CUSTOMISATION_SECTION.COLUMNS,
  shownItems,
  hiddenItems: columns.map(({ id }) => id).filter((id) => !shownItems.includes(id)),
});

function sheetOf(
  visit: Visit,
  table: ReportTableData,
  period: ReportPeriod | null,
  sections: readonly CustomisedSection[],
): Sheet {
  const { workspace, words } = visit;
  const places = placesOf(workspace.currencyCode);
  const onClock = (moment: string) =>
    Temporal.Instant.from(moment)
      .toZonedDateTimeISO(workspace.timeZone)
      .toPlainDateTime()
      .toString({ smallestUnit: 'minute' })
      .replace('T', ' ');
  function written(value: ReportValue | undefined, kind: SheetKind): SheetValue {
    // Only a missing value leaves the cell empty; a zero is written as a figure.
    if (value === null || value === undefined) return null;
    if (kind === 'moment') return onClock(String(value));
    // The places follow the currency: 12.5 becomes 12.50 where there are two.
    if (kind === 'money') return Number(value).toFixed(places);
    return kind === 'percent' ? Number(value).toFixed(1) : value;
  }

  // One row with earlier figures is enough to give the number columns a second column. Rows
  // without them get an empty cell there, so all lines stay equally long.
  const hasBefore = table.rows.some(({ compared }) => compared);
  const columns = chosenColumns(table.columns, sections).flatMap((column) => {
    // The place in the original table, because the values of a row keep that order while the
    // columns here are rearranged.
    const index = table.columns.indexOf(column);
    const kind = KINDS[column.type] ?? 'text';
    const isCounted = isNumberKind(kind);
    const valueOf = ({ values }: ReportTableData['totals']) => {
      // In a period from Wednesday 2026-03-11, the week of Monday 2026-03-09 is written as
      // 2026-03-11. Days in this form compare correctly as strings.
      const value = values[index];
      // A week that the period cuts begins with it.
      return column.type === 'DATE_WEEK' && value && period && value < period.dateFrom
        ? period.dateFrom
        : value;
    };
    const own = { title: column.title, kind, valueOf };
    return hasBefore && isCounted
      ? [
          own,
          {
            title: `${column.title} (${words.say('previous period')})`,
            kind,
            valueOf: (row: ReportTableData['totals']) => row.compared?.[index],
          },
        ]
      : [own];
  });
  const lineOf = (row: ReportTableData['totals']) =>
    columns.map(({ kind, valueOf }) => written(valueOf(row), kind));
  // The first cell of the totals gives way to the word for total, since that column names the
  // rows.
  const [, ...totals] = lineOf(table.totals);
  return {
    title: table.title,
    currencyCode: workspace.currencyCode,
    columns,
    rows: table.rows.map(lineOf),
    totals: [words.say('Total'), ...totals],
  };
}

/** All that a report shows, in the same figures. */
export async function reportFile(visit: Visit, question: ExportQuestion) {
  const { workspace, words } = visit;
  const { type, dimensions, predefinedReportCustomisation: sent } = question;
  const { name, config, workOut } = answerReport(visit, question);
  const { period, tables } = workOut();
  const sections = sent?.sections ?? config.customisation;
  // An empty list of dimensions still counts as a choice and leaves just the first column. The ids
  // are matched against each table separately.
  const sheets = tables.map((table) =>
    sheetOf(visit, table, period, dimensions ? [onlyColumns(table.columns, dimensions)] : sections),
  );
  const writtenDay = (day: string) => words.day(day, { day: 'numeric', month: 'short', year: 'numeric' });
  const scope = scopeOf(visit, question, config);
  // The Set merges equal days, so a period of one day shows it once. Without a period this is
  // empty and is filtered out of name and description.
  const days = period ? [...new Set([period.dateFrom, period.dateTo].map(writtenDay))].join(' – ') : '';

  // Kept as functions so that only the format asked for is written.
  const write = {
    CSV: () => Buffer.from(sheetsAsCsv(sheets, csvStyleOf(words.language))),
    XLSX: () => writeExcel(sheets),
    PDF: () =>
      writeSheetPdf({
        title: name,
        language: words.language,
        description: [days, ...scope].filter(Boolean),
        sheets,
        textOf: textOnPaper(words, workspace),
      }),
  };
  // The name is cut before the extension is added, so a long list of filters can't push the
  // extension out. Slashes, backslashes and colons become hyphens, since file systems give them a
  // meaning.
  return {
    title: name,
    days,
    scope,
    // A table has no room for what it leaves out, so the file's name says it.
    name: `${truncateText([name, days, scope.join(', ')].filter(Boolean).join(' '), LONGEST_NAME).replaceAll(/[/\\:]/g, '-')}.${type.toLowerCase()}`,
    type: MEDIA_TYPES[type],
    bytes: await write[type](),
  };
}
