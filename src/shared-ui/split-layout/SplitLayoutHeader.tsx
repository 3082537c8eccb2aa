/*
 * The top parts of the split layout: a header bar, its aligned actions, the round logo and the
 * headline. The logo and the headline both read isMobile from SplitLayoutContext and complement
 * each other, as the round logo appears on mobile and the headline's avatar elsewhere. They need
 * SplitLayoutContextProvider above them; without it they behave as on a wide screen.
 */
import { Children, isValidElement, type ReactNode, use } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import {
  type ClassKey,
  classOf,
  classTable,
  entryFor,
  pixelTable,
} from '#src/shared-ui/legacy-layout/classTable.ts';
import { styledBox } from '#src/shared-ui/legacy-layout/styledBox.tsx';
import { SplitLayoutContext } from './SplitLayoutContexts.tsx';

export const SplitLayoutHeaderContent = styledBox('Quorvel.SplitLayoutHeaderContent', {
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  padding: '250',
  tablet: { padding: '400' },
});

/**
 * The auto margin takes up the free space on the opposite side: "right" puts it before the action,
 * which pushes the action to the end of the row. The sides are logical, so they swap in
 * right-to-left languages.
 */
const actionSides = classTable({ left: { marginInlineEnd: 'auto' }, right: { marginInlineStart: 'auto' } });

export const SplitLayoutHeaderAction = ({
  align = 'left',
  ...rest
}: HtmlProps<'div', { align?: string }>) => <div {...getHtmlProps(rest, entryFor(actionSides, align))} />;
SplitLayoutHeaderAction.displayName = 'Quorvel.SplitLayoutHeaderAction';

const badgePlace = classOf({ display: 'flex', justifyContent: 'center', paddingBlockEnd: '300' });
const badge = classOf({
  display: 'grid',
  placeItems: 'center',
  padding: '200',
  border: DIVIDING_LINE,
  borderRadius: 'rounded',
  background: 'background.base',
});
/**
 * The aspect ratio derives the height from the width, which is why iconSizes sets only widths.
 */
const logoBox = classOf({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  minWidth: '400',
  aspectRatio: '1x1',
});
const iconSizes = pixelTable([32, 40, 48, 56, 64], (width) => ({ width }));

/** The round logo at the top of the page on a phone. */
export function SplitLayoutHeaderCircular({
  iconSize,
  children,
}: {
  iconSize?: ClassKey;
  children?: ReactNode;
}) {
  const { isMobile } = use(SplitLayoutContext).layoutData;
  // toArray drops null, undefined and booleans, and isValidElement turns down plain text, so the
  // badge needs at least one element among its children. An element that itself renders nothing
  // still counts, and leaves an empty badge.
  if (!isMobile || !Children.toArray(children).some(isValidElement)) return null;
  return (
    <div className={badgePlace}>
      <div className={badge}>
        <div className={cx(logoBox, entryFor(iconSizes, iconSize))}>{children}</div>
      </div>
    </div>
  );
}
SplitLayoutHeaderCircular.displayName = 'Quorvel.SplitLayoutHeaderCircular';

const headline = classOf({ display: 'grid', gap: '50', marginBlockEnd: '300' });
const avatarPlace = classOf({ marginBlockEnd: '200' });
/**
 * Centering needs both properties: textAlign centers the lines of text, while justifyItems centers
 * the grid items themselves, such as the avatar's box.
 */
const alignments = classTable({
  left: { textAlign: 'start' },
  center: { textAlign: 'center', justifyItems: 'center' },
});

/**
 * Each part is left out when its prop is empty, so no blank heading or paragraph remains.
 */
export function SplitLayoutHeadline({
  title,
  caption,
  avatar,
  align,
}: {
  title?: ReactNode;
  caption?: ReactNode;
  avatar?: ReactNode;
  align?: string;
}) {
  const { isMobile } = use(SplitLayoutContext).layoutData;
  return (
    <div className={cx(headline, entryFor(alignments, align))}>
      {!isMobile && avatar && <div className={avatarPlace}>{avatar}</div>}
      {title && (
        <Text as="h1" font="header-m-semibold" qaType="headline-title">
          {title}
        </Text>
      )}
      {caption && (
        <Text as="p" font="body-s-regular" color="neutralFaded" qaType="headline-caption">
          {caption}
        </Text>
      )}
    </div>
  );
}
