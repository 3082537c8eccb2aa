/*
 * Defines the parts of a list entry as thin presets over `Core` and gathers them with the papers,
 * rows and addons under one `Item` object. A part sets its defaults first and spreads the caller's
 * props after them, so most presets can be replaced. Classes are the exception: they are merged,
 * so a caller's `className` adds to the part's own.
 */
import { cx } from '#src/design-system/foundations/css.ts';
import { DIVIDING_LINE, groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import {
  type ClassKey,
  classOf,
  classTable,
  entryFor,
  pixelTable,
} from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core, type CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';
import { AddonWrapper, DateWrapper, IconWrapper, ItemChevron } from './ItemAddons.tsx';
import { ItemActionPaper, ItemPaper } from './ItemPaper.tsx';
import { ItemActionRow, ItemRow } from './ItemRow.tsx';

// Long names are cut off; the elements before and after them keep their width.
const narrowable = classOf({ minWidth: '0' });
/**
 * The one fixed width on offer is 400, and `maxWidth` keeps it from overflowing a narrower parent.
 */
const fixedWidths = pixelTable([400], (width) => ({ width, maxWidth: 'fullWidth' }));
const rowWidths = classTable({ full: { width: 'fullWidth' } });
const minWidths = pixelTable([0, 100, 200], (minWidth) => ({ minWidth }));

/**
 * `width` is taken out of the props and looked up as a class, so it doesn't reach `Core`.
 */
const Prefix = ({ width, className, ...rest }: CoreProps) => (
  <Core
    flex="column"
    padding="0-16-0-0"
    shrink={false}
    {...rest}
    className={cx(entryFor(fixedWidths, width), className)}
  />
);
Prefix.displayName = 'Quorvel.Item.Prefix';

/**
 * As a column it moves its content to the far edge. For another `flex` no alignment is set,
 * because `flex-end` would then push the content to the bottom instead.
 */
const Suffix = ({ flex = 'column', ...rest }: CoreProps) => (
  <Core
    flex={flex}
    padding="0-0-0-16"
    shrink={false}
    alignItems={flex === 'column' ? 'flex-end' : undefined}
    {...rest}
  />
);
Suffix.displayName = 'Quorvel.Item.Suffix';

/**
 * A flex item is by default no narrower than its longest word or unbroken line; `narrowable` lifts
 * that limit, so that long text can be cut off instead of pushing the suffix out.
 */
const Content = ({ className, ...rest }: CoreProps) => (
  <Core flex="column" grow {...rest} className={cx(narrowable, className)} />
);

/**
 * `minWidth` starts at 0 for the same reason as in `Content`; 100 and 200 are the other steps.
 */
const ContentRow = ({ width, minWidth = 0, className, ...rest }: CoreProps<{ minWidth?: ClassKey }>) => (
  <Core
    flex="row"
    {...rest}
    className={cx(entryFor(rowWidths, width), entryFor(minWidths, minWidth), className)}
  />
);

const ButtonWrapper = (props: CoreProps) => <Core flex="row" padding="16-0-0-0" space="8" {...props} />;
ButtonWrapper.displayName = 'Quorvel.Item.ButtonWrapper';

const lineBelow = classOf({ borderBlockEnd: DIVIDING_LINE });
const lineAfter = classOf({ borderInlineEnd: DIVIDING_LINE });

/**
 * Draws one line: at the inline end with `borderVertical`, otherwise below.
 */
const Section = ({ borderVertical, className, ...rest }: CoreProps<{ borderVertical?: boolean }>) => (
  <Core
    flex="row"
    padding="16-16-16-16"
    {...rest}
    className={cx(borderVertical ? lineAfter : lineBelow, className)}
  />
);
Section.displayName = 'Quorvel.Item.Section';

/**
 * Offsets from 0 to 80 in steps of 8. The `zIndex` keeps the stuck row above the plain content
 * that scrolls beneath it.
 */
const tops = pixelTable([0, 8, 16, 24, 32, 40, 48, 56, 64, 72, 80], (top) => ({ top, zIndex: 1 }));

interface StickyRowProps extends Pick<CoreProps, 'padding' | 'unsafeStyle' | 'id' | 'children'> {
  top?: ClassKey;
  border?: boolean;
  background?: string;
}

/**
 * It needs a background, white by default, because the rows scrolling under it would otherwise
 * show through.
 */
const StickyRow = ({
  padding,
  top = '0',
  border = true,
  background = 'white',
  unsafeStyle,
  id,
  children,
}: StickyRowProps) => (
  <Core
    padding={padding}
    unsafeStyle={unsafeStyle}
    id={id}
    position="sticky"
    className={cx(entryFor(tops, top), entryFor(groundClassNames, background), border && lineBelow)}
  >
    {children}
  </Core>
);
StickyRow.displayName = 'Quorvel.StickyRow';

/** The parts of a list entry: a `Row` contains a `Prefix`, the `Content` and a `Suffix`. */
export const Item = {
  Paper: ItemPaper,
  ActionPaper: ItemActionPaper,
  ActionRow: ItemActionRow,
  ButtonWrapper,
  Chevron: ItemChevron,
  Content,
  ContentRow,
  Prefix,
  Row: ItemRow,
  Section,
  Suffix,
  IconWrapper,
  AddonWrapper,
  DateWrapper,
  StickyRow,
};
