import type { ReactElement, ReactNode } from 'react';
import type { Node } from 'react-stately';
import { Item } from 'react-stately/Item';
import { Section } from 'react-stately/Section';
import type { LinkTarget } from '#src/design-system/navigation/buildAnchorHref.ts';
import type { MenuItemColor } from '#src/design-system/menu/menuItemStyle.ts';

export interface DropdownItemProps {
  /** The text that typing searches for; needed unless the content is plain text. */
  textValue?: string;
  color?: MenuItemColor;
  linkTo?: string | LinkTarget;
  isExternal?: boolean;
  isDisabled?: boolean;
  'aria-label'?: string;
  qaType?: string;
  children: ReactNode;
}

export interface DropdownListProps {
  title?: ReactNode;
  /** Shown at the end of the title's line. */
  headerSlot?: ReactNode;
  'aria-label'?: string;
  qaType?: string;
  children: ReactNode;
}

// These components render nothing themselves: the dropdown reads them as a description of its content.
/** One entry; its `key` is what the dropdown's `onAction` receives. */
export const DropdownItem = Item as (props: DropdownItemProps) => ReactElement;
/** A group of entries. */
export const DropdownList = Section as unknown as (props: DropdownListProps) => ReactElement;

export type DropdownNode = Node<object>;
type DropdownGroup = { section: DropdownNode } | { items: DropdownNode[] };

/** Groups the top level: each list is a group, and so are consecutive loose items. */
export function groupTopLevel(nodes: Iterable<DropdownNode>): DropdownGroup[] {
  const groups: DropdownGroup[] = [];
  for (const node of nodes) {
    const last = groups.at(-1);
    if (node.type === 'section') groups.push({ section: node });
    else if (last && 'items' in last) last.items.push(node);
    else groups.push({ items: [node] });
  }
  return groups;
}
