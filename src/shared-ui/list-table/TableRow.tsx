import '#src/design-system/table/table.css';
import './listTable.css';
import type { KeyboardEvent, MouseEvent } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { ROW_CONTROLS } from '#src/design-system/table/CellEventShield.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface TableRowOptions {
  rowIndex?: number;
  /** Also called when Enter is pressed on the row. */
  onClick?: (rowIndex: number) => unknown;
  /** Together with `removeHiglight`, for a second table that highlights the same row. */
  onHighlightSync?: (rowIndex: number) => void;
  removeHiglight?: () => void;
  highlightable?: boolean;
  /** The look of a selected row. */
  highlighted?: boolean;
  /** Flashes once when it appears. */
  animatedEntry?: boolean;
  height?: number | string;
  gray?: boolean;
  transparent?: boolean;
  removeRightElementPadding?: boolean;
  removeLeftElementPadding?: boolean;
  /** The four properties below are for the component around the row, such as `MobileBulkActionWrapper`. */
  selectionId?: string;
  onSelectChange?: unknown;
  rowsConfig?: unknown;
  userSelectable?: boolean;
}

export function TableRow({
  rowIndex = 0,
  onClick,
  onMouseOver,
  onHighlightSync,
  removeHiglight,
  highlightable = true,
  highlighted,
  animatedEntry,
  height,
  style,
  gray,
  transparent,
  removeRightElementPadding,
  removeLeftElementPadding,
  selectionId: _selectionId,
  onSelectChange: _onSelectChange,
  rowsConfig: _rowsConfig,
  userSelectable: _userSelectable,
  ...rest
}: HtmlProps<'tr', TableRowOptions>) {
  // A control in a cell only runs its own action; the same applies to menus that it has opened elsewhere.
  function click({ target, currentTarget, ctrlKey, metaKey }: MouseEvent) {
    const isOwn = (target as Element).closest(`${ROW_CONTROLS}, tr`) === currentTarget;
    if (!isOwn || window.getSelection()?.type === 'Range') return;
    // The row opens what its first cell links to.
    const link =
      (ctrlKey || metaKey) && currentTarget.querySelector<HTMLAnchorElement>(':scope > :first-child a[href]');
    if (link) window.open(link.href, '_blank', 'noopener');
    else onClick?.(rowIndex);
  }
  function pressKey(event: KeyboardEvent) {
    if (event.key !== 'Enter' || event.target !== event.currentTarget) return;
    event.preventDefault();
    onClick?.(rowIndex);
  }
  function point(event: MouseEvent<HTMLTableRowElement>) {
    if (highlightable) onHighlightSync?.(rowIndex);
    onMouseOver?.(event);
  }

  const attributes = getHtmlProps(
    { ...rest, style: { height, ...style } },
    'l-tab__row list-table__row',
    highlightable && '--is-highlightable',
    highlightable && onClick && '--has-action',
    highlighted && '--is-selected',
    animatedEntry && '--is-entering',
    gray && '--is-gray',
    transparent && '--is-transparent',
    removeLeftElementPadding && '--flush-start',
    removeRightElementPadding && '--flush-end',
  );
  const behaviour = {
    onMouseOver: point,
    onMouseLeave: highlightable ? removeHiglight : undefined,
    ...(onClick && {
      tabIndex: 0,
      'aria-description': __('Press Enter to open'),
      onClick: click,
      onKeyDown: pressKey,
    }),
  };
  return <tr {...behaviour} {...attributes} />;
}
