/*
 * Renders a row whose action is a separate element beside the content rather than around it, so
 * that buttons in the content are not nested in another button. useActionComponent tells from the
 * props whether there is an action. With one, the ARIA attributes go to the pressable element and
 * the other attributes to the row; without one, they all stay on the row.
 */
import { type ReactNode, use, useId } from 'react';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { labelId } from '#src/design-system/foundations/elementIds.ts';
import { MenuListItemsContext } from './MenuContexts.ts';
import { MenuStructureItem, type MenuStructureItemProps } from './MenuStructureItem.tsx';

interface SlotOptions extends ActionProps {
  children?: ReactNode;
  /** Adds a line below it. */
  hasDivider?: boolean;
  hasChildSelected?: boolean;
}

export type MenuItemSlotProps = MenuStructureItemProps & SlotOptions;

/** Attributes that name or describe a row go to the pressable element. */
function splitAria(props: Record<string, unknown>) {
  const entries = Object.entries(props);
  const isAria = ([name]: [string, unknown]) => name.startsWith('aria-');
  return {
    aria: Object.fromEntries(entries.filter(isAria)),
    others: Object.fromEntries(entries.filter((entry) => !isAria(entry))),
  };
}

/** A menu row with any kind of content. Its action is below the content, which may contain buttons, too. */
export function MenuItemSlot({
  id: ownId,
  size,
  color,
  hasDivider = false,
  hasChildSelected = false,
  children,
  ...rest
}: MenuItemSlotProps) {
  const generatedId = useId();
  // The pressable element gets this id itself and the row the one that labelId derives from it,
  // which is how the row's text can name the button.
  const id = ownId ?? generatedId;
  const { hasItemDivider, itemSize } = use(MenuListItemsContext);
  const { Component, hasAction, actionProps, restProps } = useActionComponent(rest);
  const { aria, others } = splitAria(restProps);
  // Spread before `aria`, so an `aria-labelledby` from the caller, such as MenuItem's, replaces
  // this reference to the whole row.
  const name = aria['aria-label'] ? {} : { 'aria-labelledby': labelId(id) };

  return (
    <MenuStructureItem
      size={size ?? itemSize}
      color={hasChildSelected ? 'accent' : color}
      isDisabled={rest.isDisabled}
      id={labelId(id)}
      {...(hasAction ? others : restProps)}
    >
      {hasAction && (
        <Component
          {...name}
          {...aria}
          {...actionProps}
          id={id}
          className={MenuStructureItem.getInteractionStyles()}
        />
      )}
      {children}
      {(hasItemDivider || hasDivider) && <MenuStructureItem.Divider />}
    </MenuStructureItem>
  );
}
MenuItemSlot.displayName = 'Quorvel.DesignSystem.Menu.MenuItemSlot';
