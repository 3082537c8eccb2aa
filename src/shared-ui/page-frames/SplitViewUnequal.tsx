/*
 * Lays out two panes in a flex row: the left one has a width from a table, and the right one takes
 * the space that remains. Both pass their other props on to a div and can scroll separately in a
 * full-screen modal.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { DIVIDING_LINE, groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import {
  type ClassKey,
  classOf,
  classTable,
  entryFor,
  pixelTable,
} from '#src/shared-ui/legacy-layout/classTable.ts';
import { styledBox } from '#src/shared-ui/legacy-layout/styledBox.tsx';

/**
 * Flex items don't shrink below their content's minimum width by default; this lets long content
 * give way instead of widening the row.
 */
const pane = classOf({ minWidth: '0' });
/**
 * A basis of 0 makes the pane's width depend on the free space and not on its content. The panes
 * collect their other props as `props`, because `rest` is this class.
 */
const rest = classOf({ flexGrow: 1, flexBasis: '0' });
/**
 * `dvh` follows the visible height as a mobile browser's bars come and go.
 */
const ownScrolling = classOf({ maxHeight: '[100dvh]', overflowY: 'auto' });
const lineAfter = classOf({ borderInlineEnd: DIVIDING_LINE });
const lineBefore = classOf({ borderInlineStart: DIVIDING_LINE });
/**
 * These are starting widths: nothing here forbids shrinking, so a left pane of 544 gets narrower
 * in a tight row.
 */
const widths = {
  ...pixelTable([544, 560, 500, 400, 360, 160, 100], (width) => ({ width })),
  ...classTable({ '30-percent': { width: '[30%]' } }),
};

type PaneProps<Own> = HtmlProps<'div', Own & { inModalFullScreen?: boolean }>;

const SplitViewContentLeft = ({
  width = 544,
  withBorder,
  withLeftBorder,
  inModalFullScreen,
  ...props
}: PaneProps<{ width?: ClassKey; withBorder?: boolean; withLeftBorder?: boolean }>) => (
  <div
    {...getHtmlProps(
      props,
      pane,
      entryFor(widths, width),
      inModalFullScreen && ownScrolling,
      withBorder && lineAfter,
      withLeftBorder && lineBefore,
    )}
  />
);
SplitViewContentLeft.displayName = 'Quorvel.SplitViewUnequal.SplitViewContentLeft';
SplitViewContentLeft.FormSection = styledBox('Quorvel.SplitViewUnequal.SplitViewContentLeft.FormSection', {
  padding: '300',
});

/**
 * A `transparent` background skips the lookup and adds no class.
 */
const SplitViewContentRight = ({
  background,
  inModalFullScreen,
  ...props
}: PaneProps<{ background?: string }>) => (
  <div
    {...getHtmlProps(
      props,
      pane,
      rest,
      inModalFullScreen && ownScrolling,
      background !== 'transparent' && entryFor(groundClassNames, background),
    )}
  />
);
SplitViewContentRight.displayName = 'Quorvel.SplitViewUnequal.SplitViewContentRight';

/** A form beside its summary. */
export const SplitViewUnequal = Object.assign(
  styledBox('Quorvel.SplitViewUnequal', { display: 'flex', flexGrow: 1, minHeight: '0' }),
  { SplitViewContentLeft, SplitViewContentRight },
);
