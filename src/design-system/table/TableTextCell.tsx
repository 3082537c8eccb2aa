import { type ReactNode, useRef, useState } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { CutText } from '#src/design-system/text/CutText.tsx';
import { TABLE_DEFAULTS } from './TableContext.ts';
import { useIsContentOverflowing } from './useIsContentOverflowing.ts';

export type CellKind = 'text' | 'link' | 'linkDotted';

// Callers name the sides as in left-to-right text.
const SIDES = { left: 'start', start: 'start', center: 'center', right: 'end', end: 'end' } as const;

interface TextCellOptions {
  value: ReactNode;
  /** By default, aligned like its column. */
  textAlign?: keyof typeof SIDES;
  variant?: 'default' | 'faded' | 'strong';
  kind?: CellKind;
}

type TableTextCellProps = Omit<HtmlProps<'div', TextCellOptions>, 'children' | 'ref'>;

/** One line in a cell. Only the cell under the pointer is measured; if cut off, a tooltip shows its whole text. */
export function TableTextCell({
  value,
  textAlign,
  variant = TABLE_DEFAULTS.cellVariant,
  kind,
  ...rest
}: TableTextCellProps) {
  const ref = useRef<HTMLElement>(null);
  const [hoveredText, setHoveredText] = useState('');
  const isCutOff = useIsContentOverflowing(hoveredText ? ref : undefined, 'width', kind);
  return (
    <div
      title={isCutOff ? hoveredText : undefined}
      onPointerEnter={(event) => setHoveredText(event.currentTarget.textContent)}
      onPointerLeave={() => setHoveredText('')}
      {...getHtmlProps(
        rest,
        'l-tab__text',
        `--variant-${variant}`,
        textAlign && `--align-${SIDES[textAlign]}`,
      )}
    >
      <CutText ref={ref}>{value}</CutText>
    </div>
  );
}
TableTextCell.displayName = 'Quorvel.DesignSystem.Table.TextCell';
