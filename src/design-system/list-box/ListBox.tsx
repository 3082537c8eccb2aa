/*
 * Draws a React Aria list box from the state of a React Stately list, which the caller creates.
 * The root turns its options and that state into attributes, and the rows come in as children. A
 * section draws its heading and passes its child nodes to a function from the caller, which draws
 * the options. The root and its options must get the same state object, because React Aria finds
 * an option's list through it.
 */
import { type ReactNode, type Ref, useRef } from 'react';
import { type AriaListBoxOptions, useListBox, useListBoxSection, useOption } from 'react-aria/useListBox';
import { useObjectRef } from 'react-aria/useObjectRef';
import type { ListState, Node } from 'react-stately';
import { kitAttributes } from '#src/design-system/menu/kitAttributes.ts';
import type { MenuItemColor, MenuItemSize } from '#src/design-system/menu/menuItemStyle.ts';
import { MenuStructure } from '#src/design-system/menu/MenuStructure.tsx';
import { MenuStructureItem } from '#src/design-system/menu/MenuStructureItem.tsx';
import { MenuStructureList } from '#src/design-system/menu/MenuStructureList.tsx';

export type ListNode = Node<object>;

export interface ListBoxProps extends AriaListBoxOptions<object> {
  state: ListState<object>;
  ref?: Ref<HTMLUListElement>;
  qaType?: string;
  /** Its sections and options. */
  children: ReactNode;
}

/** Rows to choose from. Selects, suggestions and the list of countries all use it. */
export function ListBox({ state, ref, qaType, children, ...options }: ListBoxProps) {
  // Gives the hook a ref object even if the caller passes a callback ref or none, and still fills
  // the caller's ref.
  const listRef = useObjectRef(ref);
  const { listBoxProps } = useListBox(options, state, listRef);
  return (
    <MenuStructure {...kitAttributes(listBoxProps)} ref={listRef} qaType={qaType}>
      {children}
    </MenuStructure>
  );
}
ListBox.displayName = 'Quorvel.DesignSystem.ListBox';

/** The properties of a section. */
export interface ListSectionProps {
  title?: ReactNode;
  'aria-label'?: string;
  size?: MenuItemSize;
  qaType?: string;
  children: ReactNode;
}

interface SectionProps {
  section: ListNode;
  withoutLine?: boolean;
  /**
   * Called through `map`, so the element it returns needs a key.
   */
  children: (item: ListNode) => ReactNode;
}

function Section({ section, withoutLine, children: drawOption }: SectionProps) {
  // These are the properties written on the section's element in the collection; the cast isn't
  // checked at run time.
  const { size, qaType } = section.props as ListSectionProps;
  // The heading names the group. A section without a title needs an `aria-label` instead.
  const { itemProps, headingProps, groupProps } = useListBoxSection({
    heading: section.rendered,
    'aria-label': section['aria-label'],
  });
  return (
    <MenuStructureList {...kitAttributes(itemProps)} qaType={qaType} size={size}>
      {section.rendered && (
        <MenuStructureList.Header {...kitAttributes(headingProps)}>
          {section.rendered}
        </MenuStructureList.Header>
      )}
      <MenuStructureList.Content {...kitAttributes(groupProps)}>
        {[...section.childNodes].map(drawOption)}
      </MenuStructureList.Content>
      <MenuStructureList.Divider withoutLine={withoutLine} />
    </MenuStructureList>
  );
}
Section.displayName = 'Quorvel.DesignSystem.ListBox.Section';
ListBox.Section = Section;

/** The properties of an option. */
export interface ListItemProps {
  /** The text that typing is compared with; needed unless the content is plain text. */
  textValue?: string;
  'aria-label'?: string;
  color?: MenuItemColor;
  isDisabled?: boolean;
  qaType?: string;
}

export interface ListOptionProps {
  item: ListNode;
  state: ListState<object>;
  /** The typed text, which is highlighted in the option. */
  textHighlight?: string;
  /**
   * Can turn an option off but not on: false leaves the decision to the list's state.
   */
  isDisabled?: boolean;
  isHighlighted?: boolean;
  qaType?: string;
  children?: ReactNode;
}

function Option({
  item,
  state,
  isDisabled: isSaidToBeOff,
  children = item.rendered,
  ...look
}: ListOptionProps) {
  const ref = useRef<HTMLElement>(null);
  const { color, qaType } = item.props as ListItemProps;
  // False becomes undefined, because React Aria would take false as an answer and skip the state's
  // disabled keys. With key "a" disabled there, `isDisabled={false}` still gives a disabled
  // option.
  const { optionProps, isDisabled } = useOption(
    { key: item.key, 'aria-label': item['aria-label'], isDisabled: isSaidToBeOff || undefined },
    state,
    ref,
  );
  // `qaType` comes after `look`, so the item's own value wins. The focus is read from the state,
  // so a row can look focused while the browser's focus stays in a text field.
  return (
    <MenuStructureItem
      {...kitAttributes(optionProps)}
      ref={ref}
      color={color}
      isDisabled={isDisabled}
      {...look}
      qaType={qaType ?? look.qaType}
      isFocused={state.selectionManager.focusedKey === item.key}
    >
      {children}
    </MenuStructureItem>
  );
}
Option.displayName = 'Quorvel.DesignSystem.ListBox.Option';
ListBox.Option = Option;
