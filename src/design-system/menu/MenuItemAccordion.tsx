/*
 * Shows a row whose nested list opens and closes beneath it. The state is the caller's: nothing
 * here changes `isExpanded`, which goes to the Collapsible for the nested list and through context
 * to the MenuItem for its `aria-expanded` and chevron.
 */
import { type ReactNode, type Ref, useMemo } from 'react';
import { Collapsible } from '#src/design-system/collapsible/Collapsible.tsx';
import { MenuItemAccordionContext } from './MenuContexts.ts';
import { MenuItem, type MenuItemProps } from './MenuItem.tsx';
import { MenuStructureItemWrapper } from './MenuStructureItem.tsx';

interface AccordionOptions {
  isExpanded?: boolean;
  hasChildSelected?: boolean;
  /** The items under it. */
  children?: ReactNode;
  ref?: Ref<HTMLElement>;
}

/** A row that expands to show further rows. */
export function MenuItemAccordion({
  isExpanded = false,
  hasChildSelected = false,
  children,
  ref,
  ...item
}: Omit<MenuItemProps, keyof AccordionOptions> & AccordionOptions) {
  const context = useMemo(() => ({ isExpanded, hasChildSelected }), [isExpanded, hasChildSelected]);
  // The Collapsible is the `li`, so `isAccordion` makes the trigger a `div` inside it.
  // `hasChildSelected` turns that trigger accent, ahead of any colour of its own.
  return (
    <MenuItemAccordionContext value={context}>
      <Collapsible
        as="li"
        ref={ref}
        isExpanded={isExpanded}
        triggerComponent={<MenuItem {...item} hasChildSelected={hasChildSelected} isAccordion />}
      >
        <ul className="s-men__nested">{children}</ul>
      </Collapsible>
    </MenuItemAccordionContext>
  );
}
MenuItemAccordion.displayName = 'Quorvel.DesignSystem.Menu.MenuItemAccordion';
MenuItemAccordion.Wrapper = MenuStructureItemWrapper;
