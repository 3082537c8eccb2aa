/*
 * Adapts the older avatar props to the design system's `Avatar`. The single name is split into
 * first and last, the size goes through a lookup table, and the picture gives way to a spinner
 * while loading. Outline, corner and largest-size differences are added as styles on top.
 */
import type { ReactNode } from 'react';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import type { AvatarSize } from '#src/design-system/avatar/avatarLook.ts';
import type { CommonProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { mergeStyles } from '#src/design-system/foundations/css.ts';
import { type ClassKey, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { LEGACY_ICON_COLOR_TO_DS } from './legacyTokens.ts';

const SIZES: Record<string, AvatarSize> = {
  24: '2xs',
  32: 's',
  40: 'm',
  48: 'l',
  56: 'xl',
  64: '2xl',
  88: '3xl',
};

export interface LegacyAvatarProps extends Pick<CommonProps, 'className' | 'qaType'> {
  url?: string | null;
  name?: string;
  alt?: string;
  shape?: 'round' | 'round-square';
  size?: ClassKey;
  /** Shown if there is no picture. */
  icon?: ReactNode;
  isLoading?: boolean;
  withOutline?: boolean;
  outlineColor?: string;
}

export function LegacyAvatar({
  url,
  name = '',
  shape,
  size = '40',
  icon,
  isLoading,
  withOutline,
  outlineColor,
  ...rest
}: LegacyAvatarProps) {
  // Words between the first and the last are dropped: "One Two Three" gives "One" and "Three". A
  // blank name gives an empty first name and no last one.
  const [firstName, ...otherNames] = name.trim().split(/\s+/);
  // White is looked up as "none", whose entry is undefined, so no shadow is added and `hasRing`
  // alone applies.
  const ring =
    withOutline && entryFor(LEGACY_ICON_COLOR_TO_DS, outlineColor === 'white' ? 'none' : outlineColor);
  return (
    <Avatar
      {...rest}
      firstName={firstName}
      lastName={otherNames.at(-1)}
      src={isLoading ? undefined : (url ?? undefined)}
      size={entryFor(SIZES, size)}
      variant={icon ? 'accentBackground' : undefined}
      illustration={isLoading ? <Spinner /> : icon}
      hasRing={withOutline}
      css={mergeStyles(
        shape === 'round-square' && { borderRadius: 'l' },
        String(size) === '88' && { width: '1100', height: '1100' },
        ring && { boxShadow: `[0 0 0 2px {colors.foreground.${ring}}]` },
      )}
    />
  );
}
