/*
 * Renders one group as an `li` of the menu, with heading, nested `ul` and divider as separate
 * parts for the caller to arrange. The size is passed to the rows through context, whereas the
 * divider asks the menu's context whether lines are wanted.
 */
import { type ReactNode, use, useMemo } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { MenuStructureContext, MenuStructureListContext } from './MenuContexts.ts';
import type { MenuItemSize } from './menuItemStyle.ts';

type ListProps = HtmlProps<'li', { size?: MenuItemSize }>;

/** One group of a menu's rows. */
export function MenuStructureList({ size, ...rest }: ListProps) {
  const menu = use(MenuStructureContext);
  // Resolved here, so a row in a list finds a size without asking the menu: l, for example, if the
  // menu has l and the list has none.
  const listSize = size ?? menu.size;
  const context = useMemo(() => ({ size: listSize }), [listSize]);
  return (
    <MenuStructureListContext value={context}>
      <li {...getHtmlProps(rest, 'list-group')} />
    </MenuStructureListContext>
  );
}
MenuStructureList.displayName = 'Quorvel.DesignSystem.MenuStructureList';

/** `slot` is shown at the end of the heading's line. */
function Header({ slot, children, ...rest }: Omit<HtmlProps<'div'>, 'slot'> & { slot?: ReactNode }) {
  return (
    <div {...getHtmlProps(rest, 's-men__header')}>
      {children}
      {slot}
    </div>
  );
}
Header.displayName = 'Quorvel.DesignSystem.MenuStructureList.Header';

const Content = (props: HtmlProps<'ul'>) => <ul {...getHtmlProps(props)} />;
Content.displayName = 'Quorvel.DesignSystem.MenuStructureList.Content';

function Divider({ withoutLine, ...rest }: HtmlProps<'div', { withoutLine?: boolean }>) {
  // A line needs both the list and the menu to want it. `use` may be skipped like this, which
  // other hooks do not allow.
  const isBlank = withoutLine || !use(MenuStructureContext).hasDivider;
  return <div aria-hidden {...getHtmlProps(rest, 's-men__divider', isBlank && '--without-line')} />;
}
Divider.displayName = 'Quorvel.DesignSystem.MenuStructureList.Divider';

MenuStructureList.Header = Header;
MenuStructureList.Content = Content;
MenuStructureList.Divider = Divider;
