/*
 * Draws the small framed elements and the chevron that accompany a list entry. The icon and date
 * versions both render the same frame and differ in their presets and content. The frame turns its
 * older names for size, ground, border and corners into classes through lookup tables, so a look
 * is chosen by name and not by a CSS value.
 */
import type { ReactNode } from 'react';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import type { IconProps } from '#src/design-system/icon/Icon.tsx';
import { type LegacyIconProps, LegacyIcons } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import {
  borderClassNames,
  groundClassNames,
  radiusClassNames,
} from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { classOf, classTable, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';

/**
 * The negative margin lets the chevron take up less room in the row than its icon measures.
 */
const pulledIn = classOf({ margin: '-50' });

export const ItemChevron = ({ color = 'neutral', size = 'l' }: Pick<IconProps, 'color' | 'size'>) => (
  <ChevronRightIcon color={color} size={size} className={pulledIn} />
);
ItemChevron.displayName = 'Quorvel.Item.Chevron';

interface AddonWrapperProps {
  background?: string;
  borderColor?: string;
  borderRadius?: string;
  size?: string;
  qaType?: string;
  children?: ReactNode;
}

/**
 * The frame doesn't shrink in a crowded row, and content larger than the frame is clipped, which
 * also keeps it inside the rounded corners.
 */
const addon = classOf({
  display: 'inline-flex',
  flexDirection: 'column',
  alignItems: 'center',
  justifyContent: 'center',
  flexShrink: 0,
  overflow: 'hidden',
});
/**
 * "64" is a fixed square; "auto" has no fixed size and follows the content plus its padding.
 */
const sizes = classTable({ 64: { width: '800', height: '800' }, auto: { padding: '100' } });

/** A framed square at the start of a row. */
export function AddonWrapper({
  background,
  borderColor = 'grey-dark-200',
  borderRadius = '16',
  size = '64',
  qaType,
  children,
}: AddonWrapperProps) {
  // `background` has no default, so without one the frame gets no ground of its own, whereas
  // border, corners and size fall back to their presets.
  const looks = [
    entryFor(sizes, size),
    entryFor(groundClassNames, background),
    entryFor(borderClassNames, borderColor),
    entryFor(radiusClassNames, borderRadius),
  ];
  return <div {...getHtmlProps({ qaType }, addon, ...looks)}>{children}</div>;
}
AddonWrapper.displayName = 'Quorvel.AddonWrapper';

type IconWrapperProps = Omit<LegacyIconProps, 'size'> &
  Pick<AddonWrapperProps, 'size' | 'borderColor'> & { iconSize?: string };

/**
 * There are two sizes: `size` is the frame's and `iconSize` the icon's. A `borderColor` left out
 * is passed on as undefined, which makes the frame use its own default, "grey-dark-200".
 */
export const IconWrapper = ({ size = 'auto', iconSize = '24', borderColor, ...icon }: IconWrapperProps) => (
  <AddonWrapper size={size} borderColor={borderColor} borderRadius="8">
    <LegacyIcons {...icon} size={iconSize} />
  </AddonWrapper>
);
IconWrapper.displayName = 'Quorvel.IconWrapper';

type DateWrapperProps = AddonWrapperProps & { day: ReactNode; month: ReactNode; year?: ReactNode };

/**
 * With a `year` the month changes from "typeface-caption-15" to the smaller "typeface-badge-13",
 * as the frame then has three lines to hold. The white ground comes before `rest` and can be
 * replaced.
 */
export const DateWrapper = ({ day, month, year, ...rest }: DateWrapperProps) => (
  <AddonWrapper background="white" {...rest}>
    <LegacyText type="typeface-title-20" color="grey-dark-600" css={{ lineHeight: 1 }}>
      {day}
    </LegacyText>
    <LegacyText type={year ? 'typeface-badge-13' : 'typeface-caption-15'} color="grey-dark-400" uppercase>
      {month}
    </LegacyText>
    {year && (
      <LegacyText type="typeface-caption-13" color="grey-dark-400">
        {year}
      </LegacyText>
    )}
  </AddonWrapper>
);
