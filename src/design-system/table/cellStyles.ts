import type { RowData } from '@tanstack/react-table';
import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { lookOfColumn, type ModelCell, type ModelColumn, type ModelHeader } from './tableModel.tsx';

type AnyCell<Data extends RowData> = ModelCell<Data> | ModelHeader<Data>;

const columnsUnder = <Data extends RowData>(cell: AnyCell<Data>): ModelColumn<Data>[] =>
  'subHeaders' in cell && cell.subHeaders.length ? cell.subHeaders.flatMap(columnsUnder) : [cell.column];

function widthStyle<Data extends RowData>(cell: AnyCell<Data>): InlineStyle {
  let [width, flexGrow] = [0, 0];
  for (const column of columnsUnder(cell)) {
    const size = column.getSize();
    width += size;
    // The offsets of pinned columns are correct only while these columns keep their widths.
    if (!column.getIsPinned() && column.columnDef.maxSize !== size) flexGrow += size;
  }
  return { width, flexGrow };
}

interface CellPlace<Data extends RowData> {
  dir?: 'ltr' | 'rtl';
  cell?: AnyCell<Data>;
  style?: InlineStyle;
}

/** A cell's width and, if its column is pinned, its distance from the edge. Only this code mirrors the sides. */
export function getPinnedCellStyle<Data extends RowData>({ dir, cell, style }: CellPlace<Data>) {
  if (!cell) return style;
  const [start, end] = dir === 'rtl' ? ['right', 'left'] : ['left', 'right'];
  const columns = columnsUnder(cell);
  const pin = columns[0]!.getIsPinned();
  return {
    ...widthStyle(cell),
    ...style,
    ...(pin === 'start' && { [start]: `${columns[0]!.getStart('start')}px` }),
    ...(pin === 'end' && { [end]: `${columns.at(-1)!.getAfter('end')}px` }),
  };
}

export function cellClasses<Data extends RowData>(cell: AnyCell<Data>): string {
  const columns = columnsUnder(cell);
  const pin = columns[0]!.getIsPinned();
  const { alignment, type } = lookOfColumn(cell.column);
  const isEdge =
    pin === 'start' ? columns.at(-1)!.getIsLastColumn(pin) : pin && columns[0]!.getIsFirstColumn(pin);
  return cx(
    'l-tab__cell',
    alignment && `--align-${alignment}`,
    type === 'selection' && '--selection',
    pin && '--pinned',
    isEdge && `--edge-${pin}`,
  );
}

/**
 * While a column is dragged, its header writes these variables on the table and the column's cells read them, so that
 * no cell has to render again.
 */
export const dragVariables = (index: number) => ({
  transform: `--column-${index}-transform`,
  transition: `--column-${index}-transition`,
});

export function dragStyle<Data extends RowData>(column: ModelColumn<Data>): InlineStyle | undefined {
  if (column.getIsPinned()) return undefined;
  const { transform, transition } = dragVariables(column.getIndex());
  return { transform: `var(${transform}, none)`, transition: `var(${transition}, none)` };
}
