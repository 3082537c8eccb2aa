/*
 * Renders a column's header cell, with a sort icon where sorting applies. The same content is
 * placed in a button if onAction is given, and in a plain div otherwise. The cell doesn't sort or
 * remember an order: it shows the sortOrder it receives and leaves the reaction to a press to the
 * caller.
 */
import '#src/design-system/table/table.css';
import './listTable.css';
import type { ReactNode } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronExpandIcon } from '#src/design-icons/ChevronExpandIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { toAriaSort } from '#src/design-system/table/TableSortIndicator.tsx';
import { ALIGN_CLASSES, type ColumnAlign, DEFAULT_COLUMN_ALIGN, type SortOrder } from './tableConstants.ts';

interface TableHeaderCellOptions {
  label?: ReactNode;
  align?: ColumnAlign;
  /** Set only for the column by which the list is sorted. */
  sortOrder?: SortOrder | null;
  /** Without this, the column can't be sorted. */
  onAction?: () => unknown;
  width?: number | string;
  sticky?: boolean;
}

/**
 * The none entry is for a column that can be sorted but isn't the sorted one. Both null and
 * undefined lead to it.
 */
const SORT_ICONS = { asc: ChevronUpIcon, desc: ChevronDownIcon, none: ChevronExpandIcon };

/** It remains a column header for assistive technology; the pressed element is a button inside. */
export function TableHeaderCell({
  label,
  align = DEFAULT_COLUMN_ALIGN,
  sortOrder,
  onAction,
  width,
  sticky,
  style,
  children,
  ...rest
}: HtmlProps<'th', TableHeaderCellOptions>) {
  const SortIcon = SORT_ICONS[sortOrder ?? 'none'];
  // The alignment is on the inner element rather than on the th, so the button and the div line up
  // their label and icon in the same way.
  const line = cx('l-tab__base-header', ALIGN_CLASSES[align]);
  // The icon also appears without onAction if sortOrder is set, so a fixed order is still visible.
  // A column with neither has no icon.
  const content = (
    <>
      {label && <span className="l-tab__header-label">{label}</span>}
      {children}
      {(onAction || sortOrder) && <SortIcon size="s" className="l-tab__sort-icon" />}
    </>
  );
  // The caller's style is spread last, so a width or minWidth in it wins over the width property.
  const attributes = getHtmlProps(
    { ...rest, style: { width, minWidth: width, ...style } },
    'l-tab__cell list-table__cell',
    sticky && '--pinned',
  );

  return (
    <th scope="col" aria-sort={toAriaSort(sortOrder ?? undefined)} data-width={width} {...attributes}>
      {onAction ? (
        <ButtonBehaviour className={line} onAction={onAction}>
          {content}
        </ButtonBehaviour>
      ) : (
        <div className={line}>{content}</div>
      )}
    </th>
  );
}
