/*
 * Provides the rows of an older card: a padded `div` with a dividing line, on which the footers
 * build. The section takes its options out of the props, looks them up as classes and lets
 * `getHtmlProps` combine these with the remaining attributes. The links footer renders the footer
 * and the footer renders the section, passing other props down, so the section's options work on
 * all three.
 */
import type { ComponentProps, ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx, recipe } from '#src/design-system/foundations/css.ts';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import {
  type ClassKey,
  classOf,
  classTable,
  entryFor,
  pixelTable,
} from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';

/**
 * The line hangs on `noBorder` being false, so the default variant is needed: without it, a
 * section that does not mention borders would have no line.
 */
const section = recipe({
  base: { paddingBlock: '200', paddingInline: '300' },
  variants: {
    noTopPadding: { true: { paddingBlockStart: '0' } },
    noPadding: { true: { padding: '0' } },
    noBorder: { false: { '&:not(:last-child)': { borderBlockEnd: DIVIDING_LINE } } },
  },
  defaultVariants: { noBorder: false },
});
/**
 * The background comes from the parent, so a pinned row has the colour of its card and covers what
 * scrolls beneath it.
 */
const STICKY = { position: 'sticky', zIndex: 1, background: 'inherit' } as const;
const stickyPositions = classTable({ top: { ...STICKY, top: '0' }, bottom: { ...STICKY, bottom: '0' } });
const minHeights = pixelTable([215], (minHeight) => ({ minHeight }));

interface SectionOptions {
  stickyPosition?: string;
  minHeight?: ClassKey;
  noPadding?: boolean;
  noTopPadding?: boolean;
  noBorder?: boolean;
}

export type DeprecatedCardSectionProps<Own = unknown> = HtmlProps<'div', SectionOptions & Own>;

export function DeprecatedCardSection({
  stickyPosition,
  minHeight,
  noPadding,
  noTopPadding,
  noBorder,
  ...rest
}: DeprecatedCardSectionProps) {
  return (
    <div
      {...getHtmlProps(
        rest,
        section({ noPadding, noTopPadding, noBorder }),
        entryFor(stickyPositions, stickyPosition),
        entryFor(minHeights, minHeight),
      )}
    />
  );
}
DeprecatedCardSection.displayName = 'Quorvel.Card.DeprecatedCardSection';

// Its line covers that of the section above, and stays when the footer sticks.
const footer = classOf({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'flex-end',
  gap: '100',
  marginBlockStart: '[-1px]',
  borderBlockStart: DIVIDING_LINE,
});

/**
 * No side is fixed here, unlike in the header: a footer that should stay in view needs
 * `stickyPosition` 'bottom' from its caller.
 */
export const DeprecatedCardFooter = ({ className, ...rest }: DeprecatedCardSectionProps) => (
  <DeprecatedCardSection {...rest} className={cx(footer, className)} />
);

/**
 * `grow` lets the links take the free width, which pushes the buttons to the end. Their box is
 * rendered even without links, so the buttons keep that place.
 */
export const DeprecatedCardLinksFooter = ({
  links,
  buttons,
  ...rest
}: DeprecatedCardSectionProps<{ links?: ReactNode; buttons?: ReactNode }>) => (
  <DeprecatedCardFooter {...rest}>
    <Core flex="row" grow space="16">
      {links}
    </Core>
    <Core flex="row" space="8">
      {buttons}
    </Core>
  </DeprecatedCardFooter>
);

export const PlainBlock = (props: ComponentProps<'div'>) => <div {...props} />;
