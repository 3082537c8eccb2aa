/*
 * Builds a complete row from a label and optional extras, and leaves the element, the action and
 * the size to MenuItemSlot. The row's size and colour reach the icon, label and description
 * through context, as these are rendered inside the slot. An accordion row also reads from context
 * whether it is expanded, so it relies on a surrounding MenuItemAccordion for that state.
 */
import { type ReactNode, use, useId } from 'react';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { MenuItemAccordionContext } from './MenuContexts.ts';
import {
  MenuItemAffix,
  MenuItemContent,
  MenuItemDescription,
  MenuItemIcon,
  MenuItemLabel,
} from './MenuItemParts.tsx';
import { MenuItemSlot, type MenuItemSlotProps } from './MenuItemSlot.tsx';

interface MenuItemOptions {
  label: ReactNode;
  description?: ReactNode;
  prefixIcon?: DesignIconComponent;
  /** Replaces the icon. */
  prefix?: ReactNode;
  suffix?: ReactNode;
  /** Shows a check mark, for the active one among several. */
  isSelected?: boolean;
  /** Highlighted as the page or section that is open. */
  isHighlighted?: boolean;
  /** Marks an item that leads to another page. */
  isNavigable?: boolean;
  /** Expands the items below it. */
  isAccordion?: boolean;
}

export type MenuItemProps = Omit<MenuItemSlotProps, keyof MenuItemOptions | 'children'> & MenuItemOptions;

/** A row to press, with a label and an action. */
export function MenuItem({
  label,
  description,
  prefixIcon,
  prefix,
  suffix,
  isSelected = false,
  isHighlighted = false,
  isNavigable = false,
  isAccordion = false,
  ...rest
}: MenuItemProps) {
  const contentId = useId();
  const { isExpanded } = use(MenuItemAccordionContext);
  // Either flag makes the row the current one, but only `isSelected` adds the bold label and the
  // check mark, and only `isHighlighted` the accent colour.
  const isCurrent = isSelected || isHighlighted;
  // Names the row by its label and description, where MenuItemSlot alone would use the whole row,
  // including the text of any affix. With an `aria-label` from the caller this is left out,
  // because `aria-labelledby` would take precedence over it.
  const name = rest['aria-label'] ? {} : { 'aria-labelledby': contentId };

  return (
    <MenuItemSlot
      as={isAccordion ? 'div' : undefined}
      aria-current={isCurrent || undefined}
      aria-expanded={isAccordion ? isExpanded : undefined}
      isHighlighted={isHighlighted}
      color={isHighlighted ? 'accent' : undefined}
      {...name}
      {...rest}
    >
      {prefix ? <MenuItemAffix>{prefix}</MenuItemAffix> : prefixIcon && <MenuItemIcon icon={prefixIcon} />}
      <MenuItemContent id={contentId}>
        <MenuItemLabel isBold={isSelected}>{label}</MenuItemLabel>
        {description && <MenuItemDescription>{description}</MenuItemDescription>}
      </MenuItemContent>
      {suffix && <MenuItemAffix>{suffix}</MenuItemAffix>}
      {isSelected && <CheckIcon color="accent" />}
      {isNavigable && <ChevronRightIcon size="s" color="neutralFaded" />}
      {isAccordion && (isExpanded ? <ChevronUpIcon size="s" /> : <ChevronDownIcon size="s" />)}
    </MenuItemSlot>
  );
}
MenuItem.displayName = 'Quorvel.DesignSystem.Menu.Item';
