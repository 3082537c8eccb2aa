// The kinds of column: how each draws a cell, and how it writes it into a file.
import type { ReactNode } from 'react';
import { type StatusLooks, StatusTag } from '#src/catalog/shared/soldStatuses.tsx';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { SheetKind } from '#src/core/files/sheet.ts';
import { store } from '#src/core/store/store.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import type { TableColumn } from '#src/reports/shared/LegacyReportTable.tsx';
import { __ } from '#src/reports/texts.ts';
import type { ReportCell } from '#src/reports/wire.ts';
import {
  DateTimeCell,
  DayCell,
  MoneyCell,
  NoTeamMemberCell,
  NothingCell,
  ReportValueCell,
  VoucherCodeCell,
  WalkInCell,
} from './reportCells.tsx';

type Place = TableColumn<never>['onPhone'];

export interface ReportColumn extends Pick<
  TableColumn<never>,
  'key' | 'label' | 'align' | 'onPhone' | 'size' | 'grows'
> {
  draw: (cell: ReportCell) => ReactNode;
  /** The text for a file; by default the value. A cell without a value is called with an empty text. */
  write?: (value: string, cell: ReportCell | undefined) => string;
  isForFile?: boolean;
  /** In a file; text by default. */
  kind?: SheetKind;
}

/** For a column that the screen has no room for. */
export const onlyInFile = (column: ReportColumn): ReportColumn => ({ ...column, isForFile: true });

const kind =
  (
    look: Omit<ReportColumn, 'key' | 'label' | 'draw'>,
    drawValue: (cell: ReportCell, value: string) => ReactNode,
    none = <NothingCell />,
  ) =>
  (key: string, label: string, onPhone?: Place): ReportColumn => ({
    key,
    label,
    onPhone,
    ...look,
    draw: (cell) => (cell.value === null ? none : drawValue(cell, String(cell.value))),
  });

/** "2026-03-19 14:05" in the business's time zone: spreadsheets can read it in every language. */
const writeMoment = (value: string) =>
  value &&
  providerSelectors.providerMoment(store.getState())(value).toString().slice(0, 16).replace('T', ' ');

export const textColumn = kind({ size: 150, grows: true }, (cell) => <ReportValueCell cell={cell} />);
export const referenceColumn = kind({ size: 125 }, (cell, value) => (
  <ReportValueCell cell={cell}>#{value}</ReportValueCell>
));
export const clientColumn = kind(
  { size: 135, grows: true, write: (name, cell) => name || (cell?.interlink ? __('Client') : __('Walk-In')) },
  (cell, name) => <ReportValueCell cell={cell}>{name || __('Client')}</ReportValueCell>,
  <WalkInCell />,
);
export const employeeColumn = kind(
  { size: 140, grows: true },
  (cell) => <ReportValueCell cell={cell} />,
  <NoTeamMemberCell />,
);
export const momentColumn = kind({ size: 200, kind: 'moment', write: writeMoment }, (_, value) => (
  <DateTimeCell value={value} />
));
export const dayColumn = kind(
  { size: 130, kind: 'day', write: (value) => writeMoment(value).slice(0, 10) },
  (_, value) => <DayCell value={value} />,
);
export const moneyColumn = kind({ size: 125, align: 'right', kind: 'money' }, ({ value, struck }) => (
  <MoneyCell value={value} struck={struck} />
));
export const countColumn = kind({ size: 130, align: 'right', kind: 'number' }, (_, value) =>
  formatNumber(Number(value)),
);
export const voucherCodeColumn = kind({ size: 140 }, ({ recordId }, value) => (
  <VoucherCodeCell value={value} voucherId={recordId} />
));

const describeLength = (seconds: string) =>
  formatDuration({ seconds: Number(seconds) }, { largestUnit: 'hour', smallestUnit: 'minute' });
const writeHours = (seconds: string) => seconds && String(Number(seconds) / 3600);
export const lengthColumn = kind({ size: 110, kind: 'hours', write: writeHours }, (_, seconds) =>
  describeLength(seconds),
);

export const wordColumn = (key: string, label: string, wordOf: (value: string) => string, onPhone?: Place) =>
  kind({ size: 120, write: wordOf }, (_, value) => wordOf(value))(key, label, onPhone);

/** Wide enough for every status of ours, by the letters of a tag and the space around them. */
const widthOfTags = (looks: Partial<StatusLooks>, most: number) =>
  Math.min(
    most,
    Math.max(130, ...Object.values(looks).map((look) => Math.ceil(40 + 6.75 * look![0].length))),
  );

/** A salon's own status can be as long as a sentence: it is cut, so that the names beside it aren't. */
export const MOST_FOR_OWN_STATUS = 140;

export const statusColumn = (looks: Partial<StatusLooks>, most = 170) =>
  kind({ size: widthOfTags(looks, most), write: (status) => looks[status]?.[0] ?? status }, (_, status) => (
    <StatusTag looks={looks} status={status} />
  ))('status', __('Status'), 'status');
