/*
 * Draws a column with a main block and an optional footer block, which `space-between` keeps at
 * opposite ends. The entries inside are meant to be `Item`s: each hands its remaining props to
 * `useActionComponent` and gets back the element to render, the props for acting and the rest,
 * which goes to the badge around the icon.
 */
import type { ReactNode } from 'react';
import { useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';
import { Badged } from '#src/shared-ui/navigation/Badged.tsx';
import type { EntryProps } from './entryProps.ts';

const rail = css({
  display: 'flex',
  flexDirection: 'column',
  justifyContent: 'space-between',
  gap: '50',
  height: 'fullHeight',
  paddingInline: '25',
  paddingBlock: '[4px 12px]',
  overflowY: 'auto',
  scrollbarWidth: 'none',
});
/**
 * The zero minimum lets the column become narrower than its longest word, which the item's
 * `overflowWrap` can then break.
 */
const block = css({ display: 'grid', gap: '50', gridTemplateColumns: '[minmax(0, 1fr)]' });
const item = css(tintedGround, {
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  justifyContent: 'center',
  gap: '50',
  minHeight: '700',
  paddingBlock: '50',
  borderRadius: 'l',
  textStyle: 'body.2xs.medium',
  textAlign: 'center',
  // Words in other languages may be wider than the rail.
  hyphens: 'auto',
  // Firefox would hyphenate "book-ing" although the word fits on a line of its own.
  hyphenateLimitChars: '10',
  overflowWrap: 'anywhere',
  color: 'foreground.neutralFaded',
  transitionProperty: 'background-color, color',
  transitionDuration: 'short.s',
  _hover: { background: 'background.transparentHover', color: 'foreground.neutral' },
  '&[aria-current]': { background: 'background.accentFaded', color: 'foreground.accent' },
});

interface NavigationRailProps {
  children: ReactNode;
  footer?: ReactNode;
  qaType?: string;
}

export const NavigationRail = ({ children, footer, qaType }: NavigationRailProps) => (
  <div className={rail} data-qa={qaType}>
    <div className={block}>{children}</div>
    {footer && <div className={block}>{footer}</div>}
  </div>
);

/**
 * An item that isn't selected must have no `aria-current` at all: React would write `false` out as
 * text, and the `[aria-current]` selector matches any value. `actionProps` is spread last, so on a
 * clash it wins over the attributes before it.
 */
function Item({ label, icon: ItsIcon, isSelected, qaType, ref, ...rest }: EntryProps) {
  const { Component, actionProps, restProps: badge } = useActionComponent(rest);
  return (
    <Component
      ref={ref}
      className={item}
      data-qa={qaType}
      aria-current={isSelected ? 'page' : undefined}
      {...actionProps}
    >
      <Badged {...badge}>
        <ItsIcon size="l" />
      </Badged>
      {label}
    </Component>
  );
}
NavigationRail.Item = Item;
