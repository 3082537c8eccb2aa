import type { ReactElement, ReactNode } from 'react';
import type { Node } from 'react-stately';
import { Item } from 'react-stately/Item';
import { Section } from 'react-stately/Section';
import type { LinkTarget } from '#src/design-system/navigation/buildAnchorHref.ts';
import type { MenuItemColor } from '#src/design-system/menu/menuItemStyle.ts';

export interface DropdownItemProps {
  /** What typing finds it by; needed unless the content is a plain text. */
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
  /** Stands at the end of the title's line. */
  headerSlot?: ReactNode;
  'aria-label'?: string;
  qaType?: string;
  children: ReactNode;
}

// They draw nothing themselves: the dropdown reads them as a description of its content.
/** One entry; its `key` is what the dropdown's `onAction` receives. */
export const DropdownItem = Item as (props: DropdownItemProps) => ReactElement;
/** Entries that belong together. */
export const DropdownList = Section as unknown as (props: DropdownListProps) => ReactElement;

export type DropdownNode = Node<object>;
export type DropdownGroup = { section: DropdownNode } | { items: DropdownNode[] };

/** The top level in groups: every list is one, and so are loose items that follow one another. */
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
