/*
 * Renders one footer row of the table, with one cell per header in the footer group. A cell takes
 * its content from `renderFooterCellContent` if that gives any, otherwise from the column's
 * `footer` definition. With column reordering, a wrapper compares each column with the dragged one
 * in the table context and adds the drag class and style.
 */
import { flexRender, type RowData } from '@tanstack/react-table';
import type { ReactNode } from 'react';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { cellClasses, dragStyle, getPinnedCellStyle } from './cellStyles.ts';
import { useTableContext } from './TableContext.ts';
import { lookOfColumn, type ModelHeader, type ModelHeaderGroup } from './tableModel.tsx';

export function TableFooterCellContent<Data extends RowData>({ header }: { header: ModelHeader<Data> }) {
  const { footer } = header.column.columnDef;
  const content = flexRender(footer, header.getContext());
  // Only a function footer in a "custom" column is returned bare, as it brings its own markup. A
  // plain string in such a column still gets the text style.
  if (lookOfColumn(header.column).type === 'custom' && typeof footer === 'function') return content;
  return (
    <Text font="body-s-semibold" overflow="ellipsis" tabularDigits>
      {content}
    </Text>
  );
}

export interface FooterOptions<Data extends RowData> {
  /**
   * Null or undefined falls back to the default content, whereas an empty string or false is kept
   * and leaves the cell blank. It isn't called for placeholders.
   */
  renderFooterCellContent?: (header: ModelHeader<Data>) => ReactNode;
}

interface FooterCellProps<Data extends RowData> extends FooterOptions<Data> {
  header: ModelHeader<Data>;
  className?: string;
  style?: InlineStyle;
}

function TableFooterCell<Data extends RowData>({
  header,
  renderFooterCellContent,
  className,
  style,
}: FooterCellProps<Data>) {
  const dir = useTableContext()?.dir;
  // Placeholder headers still produce a `<td>` with their `colSpan`, because leaving one out would
  // shift the cells after it to the wrong columns.
  return (
    <td
      colSpan={header.colSpan}
      className={cx(cellClasses(header), className)}
      style={getPinnedCellStyle({ dir, cell: header, style })}
    >
      {!header.isPlaceholder &&
        (renderFooterCellContent?.(header) ?? <TableFooterCellContent header={header} />)}
    </td>
  );
}

function DraggableFooterCell<Data extends RowData>({ className, ...rest }: FooterCellProps<Data>) {
  const { column } = rest.header;
  const isDragging = useTableContext()?.draggedColumnId === column.id;
  // `style` follows the spread, so a passed `style` is replaced by the drag style, while a passed
  // `className` is merged.
  return (
    <TableFooterCell
      {...rest}
      className={cx('l-drag-footer', isDragging && '--is-dragging', className)}
      style={dragStyle(column)}
    />
  );
}

interface FooterRowOptions<Data extends RowData> extends FooterOptions<Data> {
  footerGroup: ModelHeaderGroup<Data>;
  cellClassName?: string;
  enableColumnReordering?: boolean;
}

export function TableFooterRow<Data extends RowData>({
  footerGroup,
  cellClassName,
  renderFooterCellContent,
  enableColumnReordering,
  ...rest
}: HtmlProps<'tr', FooterRowOptions<Data>>) {
  // Chosen once for the whole row, unlike in the header, where each cell decides for itself.
  const Cell = enableColumnReordering ? DraggableFooterCell : TableFooterCell;
  return (
    <tr {...getHtmlProps(rest, 'l-tab__row l-tab__footer-row')}>
      {footerGroup.headers.map((header) => (
        <Cell
          key={header.id}
          header={header}
          className={cellClassName}
          renderFooterCellContent={renderFooterCellContent}
        />
      ))}
    </tr>
  );
}
