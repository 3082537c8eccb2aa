/*
 * Draws the circle with a number, such as "+5", that ends an avatar group. The size comes from the
 * group's context, while `useActionComponent` supplies the element and tells whether it can be
 * pressed. Together with `isSelected`, that picks the `state` variant of the styles.
 */
import { type Ref, use, useId } from 'react';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { AvatarGroupContext } from './AvatarGroupContext.ts';

/**
 * A counter of 150 shows as "+99". This keeps the text at two digits, as the circle doesn't grow
 * with it.
 */
const HIGHEST_COUNT = 99;

/**
 * Width and height read the same variable, so a size sets only `sizingVar` and its font. The ring
 * in the page's colour sits on `_after`, which leaves the circle's own `boxShadow` free for the
 * inner line of the selected state.
 */
const look = recipe({
  base: {
    position: 'relative',
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    flexShrink: 0,
    width: '[var(--sizing-var)]',
    height: '[var(--sizing-var)]',
    borderWidth: '100',
    borderColor: 'border.neutralFaded',
    borderRadius: 'rounded',
    background: 'background.base',
    color: 'foreground.neutralFaded',
    cursor: 'default',
    transitionProperty: 'color, background-color, border-color, box-shadow',
    transitionDuration: 'short.m',
    transitionTimingFunction: 'easeInOut',
    _after: {
      content: '""',
      position: 'absolute',
      inset: '[-1px]',
      borderRadius: 'inherit',
      boxShadow: '[0 0 0 2px {colors.background.page}]',
    },
  },
  variants: {
    size: {
      xs: { sizingVar: '350', font: '600 9px/12px var(--font-body)' },
      s: { sizingVar: '400', font: '600 11px/14px var(--font-body)' },
      m: { sizingVar: '500', font: '600 13px/19px var(--font-body)' },
      l: { sizingVar: '600', font: '600 16px/24px var(--font-body)' },
      xl: { sizingVar: '700', textStyle: 'header.xs.semibold' },
      '2xl': { sizingVar: '800', textStyle: 'header.s.semibold' },
    },
    state: {
      plain: {},
      action: {
        cursor: 'pointer',
        _hover: {
          ...tintedGround,
          background: 'background.baseHover',
          borderColor: 'border.neutralFadedHover',
        },
        _active: { background: 'background.baseActive', borderColor: 'border.neutralFadedActive' },
      },
      selected: {
        cursor: 'pointer',
        background: 'background.accentFaded',
        borderColor: 'border.accent',
        boxShadow: '[inset 0 0 0 {borderWidths.100} {colors.border.accent}]',
        color: 'foreground.accent',
      },
    },
  },
});

interface MoreIndicatorOptions extends ActionProps {
  /**
   * Zero is shown as "+0", so leave the indicator out if nobody is hidden.
   */
  counter: number;
  /**
   * Has no effect without an action.
   */
  isSelected?: boolean;
  ref?: Ref<HTMLElement>;
}

/** Ends a group with the number of people who aren't shown. */
export function MoreIndicator({
  counter,
  isSelected,
  id,
  ...rest
}: Omit<HtmlProps<'div', MoreIndicatorOptions>, 'children'>) {
  // Hooks must run on every render, so an id is created even if the caller brings one.
  const ownId = useId();
  // The fallback is for use outside a group, where the context has no size.
  const { size = 'm' } = use(AvatarGroupContext);
  const { Component, hasAction, actionProps, restProps } = useActionComponent(rest);
  // Selection counts only for something that can be pressed: `isSelected` without an action still
  // gives "plain".
  const state = hasAction ? (isSelected ? 'selected' : 'action') : 'plain';
  // The id comes last, so `actionProps` can't replace it. `dir="ltr"` keeps the plus sign in front
  // of the number on right-to-left pages.
  return (
    <Component {...getHtmlProps(restProps, look({ size, state }))} {...actionProps} id={id ?? ownId}>
      <span dir="ltr">+{Math.min(counter, HIGHEST_COUNT)}</span>
    </Component>
  );
}
MoreIndicator.displayName = 'Quorvel.DesignSystem.AvatarGroup.MoreIndicator';
