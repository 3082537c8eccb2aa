import { FlexRender, type RowData } from '@tanstack/react-table';
import { memo, type ReactNode, type Ref, useId } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/design-system/texts.ts';
import { safeHref } from '#src/design-system/links/useLink.ts';
import { cellClasses, dragStyle, getPinnedCellStyle } from './cellStyles.ts';
import { useTableContext } from './TableContext.ts';
import { lookOfColumn, type ModelCell, type ModelRow } from './tableModel.tsx';
import { TableTextCell } from './TableTextCell.tsx';

/** The row itself is the tab stop and opens the same address. */
export const ROW_LINK = 'l-tab__row-link';

interface BodyCellProps<Data extends RowData> {
  cell: ModelCell<Data>;
  /** Makes it the row's header, which screen readers announce with the row's other cells. */
  namesRow: boolean;
  isLastRow?: boolean;
  className?: string;
  style?: InlineStyle;
  /** Makes the content a link. */
  linkTo?: string;
  /** Shown before the content. */
  children?: ReactNode;
}

function TableBodyCell<Data extends RowData>({
  cell,
  namesRow,
  className,
  style,
  linkTo,
  children,
}: BodyCellProps<Data>) {
  const dir = useTableContext()?.dir;
  const { type } = lookOfColumn(cell.column);
  const drawn = <FlexRender cell={cell} />;
  const content = linkTo ? (
    <a className={ROW_LINK} href={safeHref(linkTo)} tabIndex={-1} draggable={false}>
      {drawn}
    </a>
  ) : (
    drawn
  );
  const Element = namesRow ? 'th' : 'td';
  return (
    <Element
      scope={namesRow ? 'row' : undefined}
      className={cx(cellClasses(cell), className)}
      style={getPinnedCellStyle({ dir, cell, style })}
    >
      {children}
      {type === 'link' || type === 'linkDotted' ? <TableTextCell kind={type} value={content} /> : content}
    </Element>
  );
}

function DraggableBodyCell<Data extends RowData>({ isLastRow = false, ...rest }: BodyCellProps<Data>) {
  const { column } = rest.cell;
  const isDragging = useTableContext()?.draggedColumnId === column.id;
  return (
    <TableBodyCell
      {...rest}
      className={cx('l-drag-cell', isDragging && '--is-dragging', isDragging && isLastRow && '--is-last-row')}
      style={dragStyle(column)}
    />
  );
}

interface BodyRowProps<Data extends RowData> {
  row: ModelRow<Data>;
  cells: ModelCell<Data>[];
  index: number;
  /** Its position for assistive technology, which counts header rows and hidden rows. */
  position: number;
  selection: 'all' | 'some' | 'none';
  isExpanded: boolean;
  isLastRow: boolean;
  hasAction: boolean;
  hasGroups: boolean;
  linkTo: string | undefined;
  enableColumnReordering?: boolean;
  /** Not read here, but the cells get the widths from the model, so a change must re-render the row. */
  widths: string;
  meta: unknown;
  canSelect: boolean;
  ref?: Ref<HTMLTableRowElement>;
}

function BodyRow<Data extends RowData>(props: BodyRowProps<Data>) {
  const { row, cells, index, position, selection, isExpanded, isLastRow, hasAction, hasGroups, linkTo, ref } =
    props;
  const Cell = props.enableColumnReordering ? DraggableBodyCell : TableBodyCell;
  const leadingCell = cells.find(({ column }) => lookOfColumn(column).type !== 'selection');
  const depth: InlineStyle = { '--depth': row.depth };
  const id = useId();

  return (
    <tr
      ref={ref}
      id={id}
      // Browsers don't name a row by its cells, and one that gets the focus would be read out without them.
      aria-labelledby={hasAction ? id : undefined}
      data-index={index}
      aria-rowindex={position}
      tabIndex={hasAction ? 0 : -1}
      aria-description={hasAction ? __('Press Enter to open') : undefined}
      className={cx('l-tab__row', selection === 'all' && '--is-selected', hasAction && '--has-action')}
    >
      {cells.map((cell) => (
        <Cell
          key={cell.id}
          cell={cell}
          namesRow={cell === leadingCell}
          linkTo={cell === leadingCell ? linkTo : undefined}
          isLastRow={isLastRow}
        >
          {hasGroups && cell === leadingCell && (
            <span className="l-tab__expander" style={depth}>
              {row.getCanExpand() && (
                <Button
                  variant="tertiary"
                  isCompact
                  isLabelHidden
                  icon={isExpanded ? ChevronDownIcon : ChevronRightIcon}
                  aria-expanded={isExpanded}
                  onAction={() => row.toggleExpanded()}
                >
                  {__('Rows in this group')}
                </Button>
              )}
            </span>
          )}
        </Cell>
      ))}
    </tr>
  );
}

/** Renders again only when this row changes: selecting one row leaves the others alone. */
export const TableBodyRow = memo(BodyRow) as typeof BodyRow;
