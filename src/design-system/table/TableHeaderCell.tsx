/*
 * Renders a column header and, if the column can be sorted, makes its title a button that changes
 * the order. The current order comes from the caller's `sorting` or else from the model, and it
 * determines the ARIA state, the indicator and the direction of the next press. A press goes to
 * the caller's `onSort` if there is one, otherwise to the model. Drag behaviour comes in from
 * outside as props and children.
 */
import { flexRender, type RowData, type SortingState } from '@tanstack/react-table';
import { type ReactNode, useState } from 'react';
import { ButtonBehaviour, type ButtonBehaviourProps } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { ButtonLoader } from '#src/design-system/actions/ButtonLoader.tsx';
import type { HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { cellClasses, getPinnedCellStyle } from './cellStyles.ts';
import { useTableContext } from './TableContext.ts';
import { lookOfColumn, type ModelHeader } from './tableModel.tsx';
import {
  getSortIcon,
  type SortDirection,
  type SortIndicatorProps,
  TableSortIndicator,
  toAriaSort,
} from './TableSortIndicator.tsx';

/** The part of a header that sorts when pressed. When disabled, it only isn't a tab stop. */
export function TableBaseHeader({
  isDisabled,
  alignment,
  isDragging,
  className,
  ...rest
}: ButtonBehaviourProps & { alignment?: string; isDragging?: boolean }) {
  // `rest` is spread last, so a `tabIndex` or `loader` from the caller replaces the one set here.
  return (
    <div className="l-tab__base-header-wrapper">
      <ButtonBehaviour
        loader={<ButtonLoader />}
        tabIndex={isDisabled ? -1 : undefined}
        className={cx(
          'l-tab__base-header',
          alignment && `--align-${alignment}`,
          isDragging && '--is-dragging',
          className,
        )}
        disableStopPropagation
        {...rest}
      />
    </div>
  );
}

export interface HeaderOptions<Data extends RowData> {
  /** With `onSort`, for a caller that stores the order outside the model. */
  sorting?: SortingState;
  /**
   * Takes the place of the model's own sorting, so the caller must store the new order and pass it
   * back as `sorting` for the header to show it.
   */
  onSort?: (columnId: string, direction: SortDirection) => unknown;
  /** The order after the first press on any column. By default, texts start ascending and numbers descending. */
  defaultSortDirection?: SortDirection;
  /**
   * Null or undefined falls back to the column's own `header`.
   */
  renderHeaderCellContent?: (header: ModelHeader<Data>) => ReactNode;
  /** A small button beside the title, visible on hover and focus. */
  renderHeaderAction?: (header: ModelHeader<Data>) => ReactNode;
  /**
   * Replaces the default indicator; it is called for sortable columns only.
   */
  renderSortIndicator?: (props: SortIndicatorProps) => ReactNode;
}

export type HeaderCellProps<Data extends RowData> = HtmlProps<
  'th',
  HeaderOptions<Data> & { header: ModelHeader<Data>; isDragging?: boolean }
>;

export function TableHeaderCell<Data extends RowData>({
  header,
  sorting,
  onSort,
  defaultSortDirection,
  renderHeaderCellContent,
  renderHeaderAction,
  renderSortIndicator,
  isDragging,
  className,
  style,
  children,
  ...rest
}: HeaderCellProps<Data>) {
  const dir = useTableContext()?.dir;
  const [isHovered, setIsHovered] = useState(false);
  const { column } = header;
  const place = {
    className: cx(cellClasses(header), className),
    style: getPinnedCellStyle({ dir, cell: header, style }),
  };
  // A header without a title becomes a `<td>`, so that screen readers don't announce an empty
  // column header. This return has to stay below the hooks, which must run on each render.
  if (header.isPlaceholder || !column.columnDef.header) return <td {...place} />;

  const canSort = column.getCanSort();
  // An empty `sorting` array still counts as the caller's order and means unsorted; the model is
  // asked only if the prop is missing.
  const entry = (sorting ?? column.table.atoms.sorting.get()).find(({ id }) => id === column.id);
  const sortDirection = entry && (entry.desc ? 'desc' : 'asc');
  const firstDirection = defaultSortDirection ?? (canSort ? column.getFirstSortDir() : 'asc');
  // Presses alternate between two directions and don't return to unsorted. A column that starts
  // descending goes from none to "desc", then "asc", then "desc" again.
  const nextSortDirection = entry ? (entry.desc ? 'asc' : 'desc') : firstDirection;
  // The model gets an explicit boolean, so it applies the same direction that the indicator
  // announced instead of working out its own.
  const sort = () =>
    onSort ? onSort(column.id, nextSortDirection) : column.toggleSorting(nextSortDirection === 'desc');

  const content =
    renderHeaderCellContent?.(header) ?? flexRender(column.columnDef.header, header.getContext());
  const { alignment, type } = lookOfColumn(column);
  // The selection column's content is a control rather than a text, so it goes without the label
  // wrapper.
  const label = type === 'selection' ? content : <span className="l-tab__header-label">{content}</span>;
  const indicator: SortIndicatorProps = {
    sortDirection,
    nextSortDirection,
    isHovered,
    getIcon: getSortIcon,
    header,
  };

  // `place` comes last because it already holds the merged class and style. The header action and
  // `children` stay outside `TableBaseHeader`, so that pressing them isn't a press on the sort
  // button.
  return (
    <th scope="col" colSpan={header.colSpan} aria-sort={toAriaSort(sortDirection)} {...rest} {...place}>
      {canSort ? (
        <TableBaseHeader
          alignment={alignment}
          isDragging={isDragging}
          onAction={sort}
          onPointerEnter={() => setIsHovered(true)}
          onPointerLeave={() => setIsHovered(false)}
        >
          {label}
          {renderSortIndicator ? renderSortIndicator(indicator) : <TableSortIndicator {...indicator} />}
        </TableBaseHeader>
      ) : (
        label
      )}
      {renderHeaderAction && <span className="l-tab__header-action">{renderHeaderAction(header)}</span>}
      {children}
    </th>
  );
}
