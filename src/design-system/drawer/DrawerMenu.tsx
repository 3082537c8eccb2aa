/*
 * Lays out the navigation column of a drawer: an outer column whose width follows the drawer's
 * layout, a list, and rows that act as buttons. The column asks the surrounding drawer for its
 * layout, so rendering it outside of one throws. The list and its rows keep no state: the caller
 * holds the selection, passes it down as `isSelected` and changes it in `onAction`.
 */
import type { ReactNode } from 'react';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { innerFocusRing } from '#src/design-system/foundations/innerFocusRing.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { CountBadge } from '#src/design-system/badges/CountBadge.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useDrawer } from './DrawerLayoutContext.tsx';
import { DRAWER_WIDTHS } from './drawerWidths.ts';

/**
 * The width depends on the layout at render time, so it comes in as a variable. It is read from
 * the tablet breakpoint up; on a phone the column has no minimum width.
 */
const menuLook = recipe({
  base: {
    flex: '1 0 auto',
    background: 'background.page',
    tablet: { minWidth: '[var(--drawer-menu-width)]' },
  },
  variants: { isPadded: { true: { padding: '[8px 12px]', tablet: { padding: '[16px 12px]' } } } },
});

/** The column for choosing between the parts of a record. */
export function DrawerMenu({ isPadded = false, ...rest }: HtmlProps<'div', { isPadded?: boolean }>) {
  const { layout } = useDrawer();
  const width = layout === 'wide' ? DRAWER_WIDTHS.wideMenu : DRAWER_WIDTHS.default;
  const { style, ...attributes } = getHtmlProps(rest, menuLook({ isPadded }));
  // The caller's `style` is spread last, so it can also replace the variable.
  const widthStyle: InlineStyle = { '--drawer-menu-width': `${width}px`, ...style };
  return <div {...attributes} style={widthStyle} />;
}
DrawerMenu.displayName = 'Quorvel.DesignSystem.Drawer.DrawerMenu';

const listLook = recipe({
  base: {
    display: 'flex',
    gap: '50',
    overflowX: 'auto',
    scrollbarWidth: 'none',
    tablet: { flexDirection: 'column', overflow: 'visible' },
  },
});

/** One column; on a phone, one line that scrolls. */
export function CompactMenu(props: HtmlProps<'ul'>) {
  return <ul {...getHtmlProps(props, listLook())} />;
}
CompactMenu.displayName = 'Quorvel.DesignSystem.Drawer.CompactMenu';

/**
 * Without `nowrap`, rows on a phone would shrink and break their text instead of making the list
 * scroll sideways. A selected row has no hover background, so its accent stays visible under the
 * pointer.
 */
const itemLook = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    gap: '150',
    width: 'fullWidth',
    minHeight: '500',
    padding: '[8px 12px]',
    borderRadius: 'm',
    textStyle: 'body.s.medium',
    whiteSpace: 'nowrap',
    ...innerFocusRing,
    tablet: { whiteSpace: 'normal' },
  },
  variants: {
    isSelected: {
      true: { color: 'foreground.accent', background: 'background.accentFaded' },
      false: { _hover: { background: 'background.pageHover' } },
    },
  },
});

interface ItemOptions {
  text: ReactNode;
  /** Shown at the end of the row. */
  suffix?: ReactNode;
  icon?: DesignIconComponent;
  /**
   * Compared with `undefined` rather than tested for truth, so a count of 0 still gets its badge.
   */
  badgeValue?: ReactNode;
  /**
   * Sets `aria-current` as well as the colours; when false, the attribute is left out instead of
   * being written as "false".
   */
  isSelected?: boolean;
  onAction?: () => unknown;
}

function Item({
  text,
  icon: ItsIcon,
  badgeValue,
  suffix,
  isSelected = false,
  onAction,
  ...rest
}: HtmlProps<'button', ItemOptions>) {
  return (
    <li>
      <ButtonBehaviour
        {...rest}
        className={itemLook({ isSelected })}
        aria-current={isSelected || undefined}
        onAction={onAction}
      >
        {ItsIcon && <ItsIcon />}
        <Text as="span" font="inherit">
          {text}
        </Text>
        {badgeValue !== undefined && <CountBadge value={badgeValue} />}
        {suffix && (
          <Text as="span" font="inherit" css={{ marginInlineStart: 'auto' }}>
            {suffix}
          </Text>
        )}
      </ButtonBehaviour>
    </li>
  );
}
Item.displayName = 'Quorvel.DesignSystem.Drawer.CompactMenu.Item';
CompactMenu.Item = Item;
