/*
 * Lays avatars out in a row in which each one covers the edge of the one before it. `AvatarGroup`
 * puts its settings into a context, and `Item` and `MoreIndicator` read them there, so the size
 * can't differ within a group. `Item` adds a separating ring, a lift on hover and a tooltip with
 * the name to the ordinary avatar.
 */
import { use, useMemo } from 'react';
import { mergeProps } from 'react-aria/mergeProps';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { mergeStyles } from '#src/design-system/foundations/css.ts';
import { Tooltip } from '#src/design-system/popover/Tooltip.tsx';
import { Avatar, type AvatarProps } from './Avatar.tsx';
import { AvatarGroupContext, type AvatarGroupSettings, type AvatarGroupSize } from './AvatarGroupContext.ts';
import { MoreIndicator } from './MoreIndicator.tsx';
import { getFullName } from './personName.ts';

/**
 * How far neighbours overlap, in pixels. At "m" it is 16: each child has a margin of -8 on both
 * sides, which adds up to 16 between two of them, and the row's padding of 8 makes up for the
 * outer margins.
 */
const OVERLAPS = { xs: 12, s: 12, m: 16, l: 20, xl: 20, '2xl': 20 };

/**
 * `isolation` keeps the raised `zIndex` of a hovered avatar from competing with elements outside
 * the row.
 */
const row = lookFrom(({ size }: { size: AvatarGroupSize }) => ({
  display: 'flex',
  alignItems: 'center',
  isolation: 'isolate',
  paddingInline: `[${OVERLAPS[size] / 2}px]`,
  '& > *': { marginInline: `[-${OVERLAPS[size] / 2}px]` },
}));

/** A row of overlapping avatars. */
export function AvatarGroup({
  size = 'm',
  isTooltipDisabled = false,
  disableElevation = false,
  borderColor = 'page',
  ...rest
}: HtmlProps<'div', AvatarGroupSettings>) {
  // Keeps the same object between renders, so that the items are only notified when a setting
  // changes.
  const settings = useMemo(
    () => ({ size, isTooltipDisabled, disableElevation, borderColor }),
    [size, isTooltipDisabled, disableElevation, borderColor],
  );
  return (
    <AvatarGroupContext value={settings}>
      <div {...getHtmlProps(rest, row({ size }))} />
    </AvatarGroupContext>
  );
}
AvatarGroup.displayName = 'Quorvel.DesignSystem.AvatarGroup';

interface ItemProps extends Omit<AvatarProps, 'size'> {
  /** Replaces the first and last name in the tooltip. */
  name?: string;
  /** For a person without a name. */
  defaultTooltipLabel?: string;
  UNSAFE_OPEN_TOOLTIP?: boolean;
}

function Item({ name, defaultTooltipLabel, UNSAFE_OPEN_TOOLTIP, css, ...rest }: ItemProps) {
  // The context's default has no `borderColor`, so an item outside a group needs this one.
  const { size, isTooltipDisabled, disableElevation, borderColor = 'page' } = use(AvatarGroupContext);
  // With `||`, an empty `name` falls back to the first and last name, too.
  const label = name || getFullName(rest.firstName, rest.lastName, defaultTooltipLabel);
  const look = mergeStyles(
    // The selected avatar has its own ring.
    !rest.isSelected && { boxShadow: `[0 0 0 2px {colors.background.${borderColor}}]` },
    !disableElevation && { _hover: { zIndex: 1 }, _focusVisible: { zIndex: 1 } },
    css,
  );
  // The caller's `alt` may replace the label, but `size` and `css` come later: the group decides
  // the size, and the caller's styles are already merged into `look`.
  const avatar = { alt: label || undefined, ...rest, size, css: look };
  // Without a name there is nothing to put into a tooltip, so the avatar is shown alone.
  if (isTooltipDisabled || !label) return <Avatar {...avatar} />;

  return (
    <Tooltip
      placement="top"
      label={label}
      UNSAFE_isOpen={UNSAFE_OPEN_TOOLTIP}
      // The name is read out anyway, so an avatar without an action isn't a tab stop.
      triggerComponent={(ref, trigger) => (
        <Avatar {...mergeProps(avatar, trigger)} tabIndex={rest.tabIndex} ref={ref} />
      )}
    />
  );
}
Item.displayName = 'Quorvel.DesignSystem.AvatarGroup.Item';

AvatarGroup.Item = Item;
AvatarGroup.MoreIndicator = MoreIndicator;
