/*
 * Renders one body cell of a list table, as a td or as the row's th. The options are turned into
 * class names, which getHtmlProps receives together with the remaining HTML attributes, while the
 * spans and the scope are set on the element directly. With linkTo, the content is wrapped in a
 * RowLink; the cell element itself stays the same.
 */
import '#src/design-system/table/table.css';
import './listTable.css';
import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { classOf, classTable, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { paddingClassNames } from '#src/shared-ui/legacy-layout/paddingClassNames.ts';
import { RowLink } from './RowLink.tsx';
import { ALIGN_CLASSES, type ColumnAlign, DEFAULT_COLUMN_ALIGN } from './tableConstants.ts';

interface TableCellOptions {
  /** Makes it the row's header, which screen readers announce with the row's other cells. */
  namesRow?: boolean;
  align?: ColumnAlign;
  verticalAlign?: 'top' | 'middle' | 'center' | 'bottom';
  colspan?: number;
  rowspan?: number;
  /** Lets people select its text. */
  selectable?: boolean;
  sticky?: boolean;
  withBorder?: boolean;
  padding?: string;
  zIndexIncreased?: boolean;
  autoOverflow?: boolean;
  /** Makes its content a link. */
  linkTo?: string;
}

type TableCellProps = HtmlProps<'td', TableCellOptions>;

const DEFAULT_PADDING = '16-8-16-8';
/**
 * Maps the supported paddings to classes. A string that isn't a key here gets the unpadded class
 * in TableCell, so a new padding has to be added to this table to have an effect.
 */
const PADDINGS: Record<string, string | undefined> = {
  // The design system's cell has its own padding, and its row sets the height.
  [DEFAULT_PADDING]: '',
  '4-4-0-4': paddingClassNames['4-4-0-4'],
  '4-4-12-4': paddingClassNames['4-4-12-4'],
  '12-12-12-12': paddingClassNames['12-12-12-12'],
};
const unpadded = classOf({ padding: '[1px]' });
/**
 * Only top and bottom have a class. The values middle and center are accepted but have no entry
 * here.
 */
const verticalAligns = classTable({ top: { verticalAlign: 'top' }, bottom: { verticalAlign: 'bottom' } });

export function TableCell({
  namesRow,
  align = DEFAULT_COLUMN_ALIGN,
  verticalAlign,
  colspan = 1,
  rowspan = 1,
  selectable,
  sticky,
  withBorder,
  padding = DEFAULT_PADDING,
  zIndexIncreased,
  autoOverflow,
  linkTo,
  children,
  ...rest
}: TableCellProps) {
  // The ?? in the padding line matters: the default padding maps to an empty string, which must
  // count as found. With || instead, each cell with the default padding would get the unpadded
  // class.
  const attributes = getHtmlProps(
    rest,
    'l-tab__cell list-table__cell',
    ALIGN_CLASSES[align],
    entryFor(verticalAligns, verticalAlign),
    entryFor(PADDINGS, padding) ?? unpadded,
    selectable && '--is-selectable',
    sticky && '--pinned',
    withBorder && '--edge-start',
    zIndexIncreased && '--is-raised',
    autoOverflow && '--overflow-auto',
  );
  // The scope goes with the th only; a td gets undefined, which leaves the attribute out.
  const Element = namesRow ? 'th' : 'td';
  return (
    <Element scope={namesRow ? 'row' : undefined} colSpan={colspan} rowSpan={rowspan} {...attributes}>
      {linkTo ? <RowLink linkTo={linkTo}>{children}</RowLink> : children}
    </Element>
  );
}
TableCell.displayName = 'Quorvel.TableCell';

/**
 * A cell with the default options around spaced item content. It is attached to TableCell below,
 * so callers reach it without another import.
 */
const Skeleton = ({ children }: { children?: ReactNode }) => (
  <TableCell>
    <Item.Content space="8">{children}</Item.Content>
  </TableCell>
);
TableCell.Skeleton = Skeleton;
