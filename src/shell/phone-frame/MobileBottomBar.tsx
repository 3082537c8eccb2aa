/*
 * Lays out a phone's bottom bar and provides its two kinds of button, attached as
 * MobileBottomBar.Item and MobileBottomBar.ItemAdd. Both hand their link or action to
 * useActionComponent, which picks the element to render and its props. The bar doesn't know which
 * pages it shows; PhoneBar decides that.
 */
import type { ReactNode } from 'react';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Badged } from '#src/shared-ui/navigation/Badged.tsx';
import type { EntryProps } from '#src/shell/frame/entryProps.ts';
import { labelWithCount } from '#src/shell/frame/labelWithCount.ts';

const bar = css({
  display: 'flex',
  justifyContent: 'center',
  paddingInline: '100',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  background: 'background.page',
});
/**
 * Added only on request. It keeps the buttons clear of the inset at the bottom of the screen,
 * while the bar's background still reaches the edge.
 */
const safeArea = css({ paddingBlockEnd: '[var(--env-safe-area-inset-bottom)]' });
/**
 * The row shrinks on narrow screens but never grows beyond 560px; the bar centres it.
 */
const items = css({
  flex: '0 1 560px',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-around',
  height: '[63px]',
});
/**
 * The accent colour depends on aria-current, so what is seen and what is announced can't differ.
 */
const place = css({
  display: 'grid',
  placeItems: 'center',
  width: '700',
  height: '600',
  borderRadius: 'm',
  '&[aria-current]': { color: 'foreground.accent' },
});
const marker = css({
  display: 'grid',
  placeItems: 'center',
  width: '600',
  height: '600',
  borderRadius: 'rounded',
  background: 'background.accent',
  _active: { background: 'background.accentActive' },
});

interface MobileBottomBarProps {
  children: ReactNode;
  qaType?: string;
  hasSafeAreaInsetPadding?: boolean;
}

export const MobileBottomBar = ({
  children,
  qaType,
  hasSafeAreaInsetPadding = false,
}: MobileBottomBarProps) => (
  <div className={cx(bar, hasSafeAreaInsetPadding && safeArea)} data-qa={qaType}>
    <div className={items}>{children}</div>
  </div>
);

function Item({ label, icon: ItsIcon, isSelected, qaType, ref, ...rest }: EntryProps) {
  // What the action doesn't use is left over in restProps and goes to Badged, for example
  // badgeValue or hasBadge.
  const { Component, actionProps, restProps: badge } = useActionComponent(rest);
  return (
    <Component
      ref={ref}
      className={place}
      data-qa={qaType}
      aria-label={labelWithCount(label, badge.badgeValue)}
      aria-current={isSelected ? 'page' : undefined}
      {...actionProps}
    >
      <Badged {...badge}>
        <ItsIcon size="xl" />
      </Badged>
    </Component>
  );
}

function ItemAdd({ label, qaType, ...action }: Pick<EntryProps, 'label' | 'qaType' | 'linkTo' | 'onAction'>) {
  const { Component, actionProps } = useActionComponent(action);
  return (
    <Component className={marker} data-qa={qaType} aria-label={label} {...actionProps}>
      <PlusIcon size="xl" color="onAccent" />
    </Component>
  );
}

MobileBottomBar.Item = Item;
MobileBottomBar.ItemAdd = ItemAdd;
