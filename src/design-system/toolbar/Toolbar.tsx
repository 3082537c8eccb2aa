/*
 * Lays out controls in a row of three equal columns, with a second row below when there is bottom
 * content. `Toolbar` takes the slots out of its props, hands those of the main row to
 * `MainContent` and passes what is left to its outer div. `MainContent` is also attached to
 * `Toolbar`, so the row can be used without the padding and background.
 */
import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';

const look = recipe({
  base: { display: 'flex', flexDirection: 'column', gap: '200', padding: '200', borderRadius: 'l' },
  variants: {
    variant: {
      default: { background: 'background.base' },
      pageFaded: { background: 'background.pageFaded' },
      none: { padding: '0' },
    },
  },
});
/**
 * Equal columns keep the middle slot centred even when the side slots differ in width, as long as
 * each slot fits its column.
 */
const mainRow = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(3, 1fr)',
  gap: '150',
  flexGrow: 1,
  maxWidth: 'fullWidth',
});
/**
 * `place` works along the row and `alignment` across it, so the two combine freely.
 */
const column = recipe({
  base: { display: 'flex', gap: '150', whiteSpace: 'nowrap' },
  variants: {
    place: { start: {}, center: { justifyContent: 'center' }, end: { justifyContent: 'flex-end' } },
    alignment: {
      start: { alignItems: 'flex-start' },
      center: { alignItems: 'center' },
      end: { alignItems: 'flex-end' },
    },
  },
});
const bottomRow = css({ display: 'flex', alignItems: 'center', gap: '150' });

interface MainContentProps {
  prefixSlot?: ReactNode;
  infixSlot?: ReactNode;
  suffixSlot?: ReactNode;
  mainContentAlignment?: 'start' | 'center' | 'end';
}

/**
 * The three columns are rendered even when their slots are empty: without the first, the others
 * would move towards the start. The default alignment also applies when `Toolbar` passes
 * undefined.
 */
const MainContent = ({
  prefixSlot,
  infixSlot,
  suffixSlot,
  mainContentAlignment: alignment = 'center',
}: MainContentProps) => (
  <div className={mainRow}>
    <div className={column({ place: 'start', alignment })}>{prefixSlot}</div>
    <div className={column({ place: 'center', alignment })}>{infixSlot}</div>
    <div className={column({ place: 'end', alignment })}>{suffixSlot}</div>
  </div>
);
MainContent.displayName = 'Quorvel.DesignSystem.Toolbar.MainContent';

interface ToolbarOptions extends MainContentProps {
  variant?: 'default' | 'pageFaded' | 'none';
  bottomSlot?: ReactNode;
}

/**
 * Content comes in through the slots, so `children` is not accepted.
 */
export type ToolbarProps = Omit<HtmlProps<'div', ToolbarOptions>, 'children'>;

/** Controls at the start, middle and end of a row, with an optional second row. */
export function Toolbar({
  variant = 'default',
  prefixSlot,
  infixSlot,
  suffixSlot,
  bottomSlot,
  mainContentAlignment,
  ...rest
}: ToolbarProps) {
  return (
    <div {...getHtmlProps(rest, look({ variant }))}>
      <MainContent
        prefixSlot={prefixSlot}
        infixSlot={infixSlot}
        suffixSlot={suffixSlot}
        mainContentAlignment={mainContentAlignment}
      />
      {bottomSlot && <div className={bottomRow}>{bottomSlot}</div>}
    </div>
  );
}
Toolbar.displayName = 'Quorvel.DesignSystem.Toolbar';
Toolbar.MainContent = MainContent;
