/*
 * Renders one day as a button: a disc with the number, the name below it and, if there is a deal,
 * a mark in the corner. The tile's size variant sets a CSS variable from which the tile, the disc
 * and the loading skeleton take their dimensions. The flags are reduced to one state for the
 * disc's look, while hidden text tells screen readers about deals and unavailability. The caller
 * keeps the selection, since the tile has no state.
 */
import type { ReactNode } from 'react';
import { SealPercentIcon } from '#src/design-icons/SealPercentIcon.tsx';
import { ButtonBehaviour, type ButtonBehaviourProps } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { keyframes, recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { __ } from '#src/design-system/texts.ts';

/**
 * Only the midpoint is given, so the ring grows out of the disc's own look and shrinks back into
 * it. A shadow takes up no room, so neighbours don't move.
 */
const wait = keyframes({ '50%': { boxShadow: '[0 0 0 4px {colors.background.shade-200}]' } });

const tile = recipe({
  base: {
    position: 'relative',
    display: 'inline-flex',
    flexDirection: 'column',
    alignItems: 'center',
    flexShrink: 0,
    gap: '75',
    width: '[var(--sizing-var)]',
    borderRadius: 'l',
    _disabled: { opacity: 'disabled' },
  },
  variants: { size: { small: { sizingVar: '500' }, medium: { sizingVar: '700' } } },
});

/**
 * Inherits `--sizing-var` from `tile`, so it must stay inside one. The states change the border's
 * colour but not its width, which keeps the disc's content from shifting. The hover look needs the
 * `group` class on the button.
 */
const disc = recipe({
  base: {
    display: 'grid',
    placeItems: 'center',
    width: '[var(--sizing-var)]',
    height: '[var(--sizing-var)]',
    borderWidth: '100',
    borderColor: 'border.neutralFaded',
    borderRadius: 'rounded',
    transition: 'background-color 100ms, border-color 100ms',
  },
  variants: {
    size: { small: { textStyle: 'body.s.semibold' }, medium: { textStyle: 'header.s.semibold' } },
    state: {
      free: { background: 'background.base', _groupHover: { background: 'background.baseHover' } },
      unavailable: {
        color: 'foreground.neutralFaded',
        borderColor: 'transparent',
        textDecoration: 'line-through',
      },
      selected: {
        background: 'background.accent',
        borderColor: 'background.accent',
        color: 'foreground.onAccent',
      },
    },
    isPending: { true: { animation: `${wait} 1.2s ease-in-out infinite` } },
  },
});

/**
 * Placed against the tile, which is why that has a relative position. `insetInlineEnd` moves the
 * mark to the left corner in a right-to-left page.
 */
const dealMark = recipe({
  base: {
    position: 'absolute',
    top: '0',
    insetInlineEnd: '-25',
    borderRadius: 'rounded',
    background: 'background.base',
  },
});

/**
 * `children` and `loader` are left out because the tile composes its own content and has its own
 * loading look.
 */
interface DateTileProps extends Omit<ButtonBehaviourProps, 'children' | 'loader'> {
  dayName: string;
  /** Replaces the name visually; the name is still read out. */
  shortDayName?: string;
  dayNumber: ReactNode;
  size?: 'small' | 'medium';
  isSelected?: boolean;
  /** Nothing is available on that day, but it can still be chosen. */
  isUnavailable?: boolean;
  /** The date itself isn't known yet. */
  isLoading?: boolean;
  /** The availability of that day is still loading. */
  isPending?: boolean;
  hasDeal?: boolean;
}

/** A day to choose from a row of days. */
export function DateTile({
  dayName,
  shortDayName,
  dayNumber,
  size = 'medium',
  isSelected = false,
  isUnavailable = false,
  isLoading = false,
  isPending = false,
  hasDeal = false,
  ...rest
}: DateTileProps) {
  // Without a date there is nothing to press, so a plain span takes the button's place. Only the
  // styling properties and `qaType` are passed on; button properties such as `onAction` would mean
  // nothing on a span.
  if (isLoading) {
    const { qaType, css, className, unsafeClassName, style, unsafeStyle } = rest;
    return (
      <span
        {...getHtmlProps({ qaType, css, className, unsafeClassName, style, unsafeStyle }, tile({ size }))}
      >
        <Skeleton shape="rounded" height="var(--sizing-var)" />
        <Skeleton width="60%" />
      </span>
    );
  }

  // Selection wins over unavailability: a chosen day with nothing available looks selected, but
  // the hidden "Unavailable" is still rendered, as it depends on the flag alone.
  const state = isSelected ? 'selected' : isUnavailable ? 'unavailable' : 'free';
  return (
    <ButtonBehaviour aria-pressed={isSelected} {...getHtmlProps(rest, 'group', tile({ size }))}>
      <span className={disc({ size, state, isPending })}>{dayNumber}</span>
      <Text
        as="span"
        aria-hidden
        font="body-xs-medium"
        color={isSelected ? 'accent' : 'neutralFaded'}
        overflow="ellipsis"
        css={{ maxWidth: 'fullWidth' }}
      >
        {shortDayName ?? dayName}
      </Text>
      <VisuallyHidden>{dayName}</VisuallyHidden>
      {isUnavailable && <VisuallyHidden>{__('Unavailable')}</VisuallyHidden>}
      {hasDeal && (
        <>
          <SealPercentIcon size={size === 'small' ? 's' : 'm'} color="positive" className={dealMark()} />
          <VisuallyHidden>{__('Deal available')}</VisuallyHidden>
        </>
      )}
    </ButtonBehaviour>
  );
}
DateTile.displayName = 'Quorvel.DesignSystem.DateTile';
