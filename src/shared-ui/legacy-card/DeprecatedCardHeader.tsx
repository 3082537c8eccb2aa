/*
 * Renders the heading of an older card as a `DeprecatedCardSection` with a row inside: prefix, a
 * column with the title between two optional captions, then suffix. Children go below that row.
 * The header's own flags become props and classes of the section, which does the work of lines,
 * padding and stickiness. `Links` and `Addon` are attached to the function for callers to render
 * themselves.
 */
import type { ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { classOf, classTable, entryFor, pixelTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { styledBox } from '#src/shared-ui/legacy-layout/styledBox.tsx';
import { DeprecatedCardSection, type DeprecatedCardSectionProps } from './DeprecatedCardSection.tsx';

interface HeaderOptions {
  title?: ReactNode;
  aboveCaption?: ReactNode;
  caption?: ReactNode;
  prefix?: ReactNode;
  suffix?: ReactNode;
  titleSmall?: boolean;
  textCenter?: boolean;
  noSeparator?: boolean;
  noRadius?: boolean;
}

const centred = classOf({ textAlign: 'center' });
/**
 * Repeats the card's rounding at the upper corners, so that a header with a background does not
 * stick out of them. `inherit` reads from the parent element, so the header has to be a direct
 * child of the rounded box.
 */
const cardCorners = classOf({ borderStartStartRadius: 'inherit', borderStartEndRadius: 'inherit' });

/**
 * Missing text yields no element, so the column keeps no space for it.
 */
const captionText = (text: ReactNode, qaType: string) =>
  text && (
    <LegacyText type="typeface-caption-15" color="grey-dark-600" qaType={qaType}>
      {text}
    </LegacyText>
  );

/**
 * Any non-empty `stickyPosition` pins the header to the top, even 'bottom'. If `noSeparator` is
 * left out, the section's default applies and draws the line.
 */
export function DeprecatedCardHeader({
  title,
  aboveCaption,
  caption,
  prefix,
  suffix,
  titleSmall,
  textCenter,
  noSeparator,
  noRadius,
  stickyPosition,
  className,
  children,
  ...rest
}: DeprecatedCardSectionProps<HeaderOptions>) {
  return (
    <DeprecatedCardSection
      {...rest}
      noBorder={noSeparator}
      stickyPosition={stickyPosition && 'top'}
      className={cx(textCenter && centred, !noRadius && cardCorners, className)}
    >
      <Core flex="row" alignItems="center" space="12">
        {prefix}
        <Item.Content space="2">
          {captionText(aboveCaption, 'above-caption')}
          <LegacyText
            type={titleSmall ? 'typeface-title-20' : 'typeface-title-24'}
            color="grey-dark-600"
            qaType="title"
          >
            {title}
          </LegacyText>
          {captionText(caption, 'caption')}
        </Item.Content>
        {suffix}
      </Core>
      {children && <div>{children}</div>}
    </DeprecatedCardSection>
  );
}
DeprecatedCardHeader.displayName = 'Quorvel.DeprecatedCard.DeprecatedCardHeader';

/**
 * Side and size are separate classes that meet in a CSS variable: one reads `--addon-gap`, the
 * other sets it. Side 'top' with padding '16' gives 16 above and adds nothing below. Custom
 * properties inherit, so a side without a size takes the gap of an enclosing addon, or none if
 * there is no such ancestor.
 */
const sides = classTable({
  top: { paddingBlockStart: '[var(--addon-gap)]' },
  bottom: { paddingBlockEnd: '[var(--addon-gap)]' },
});
const gaps = pixelTable([16, 24], (gap) => ({ '--addon-gap': gap }));
const centredRow = classOf({ display: 'flex', justifyContent: 'center' });

const Addon = ({
  side,
  padding,
  center,
  children,
}: {
  side?: string;
  padding?: string;
  center?: boolean;
  children?: ReactNode;
}) => (
  <div className={cx(entryFor(sides, side), entryFor(gaps, padding), center && centredRow)}>{children}</div>
);

DeprecatedCardHeader.Links = styledBox('DeprecatedCardHeader.Links', {
  display: 'flex',
  flexWrap: 'wrap',
  gap: '200',
});
DeprecatedCardHeader.Addon = Addon;
