import { type ReactNode, type Ref, useRef } from 'react';
import { type AriaListBoxOptions, useListBox, useListBoxSection, useOption } from 'react-aria/useListBox';
import { useObjectRef } from 'react-aria/useObjectRef';
import type { ListState, Node } from 'react-stately';
import { kitAttributes } from '#src/design-system/menu/kitAttributes.ts';
import type { MenuItemColor, MenuItemSize } from '#src/design-system/menu/menuItemStyle.ts';
import { MenuStructure } from '#src/design-system/menu/MenuStructure.tsx';
import { MenuStructureItem } from '#src/design-system/menu/MenuStructureItem.tsx';
import { MenuStructureList } from '#src/design-system/menu/MenuStructureList.tsx';

interface Shared {
  state: ListState<object>;
  /** What was typed; the suggestions mark it. */
  textHighlight?: string;
}

interface AutocompleteListBoxProps extends Shared, AriaListBoxOptions<object> {
  listBoxRef?: Ref<HTMLUListElement>;
}

/** The suggestions under a field in which somebody types. */
export function AutocompleteListBox({
  state,
  textHighlight,
  listBoxRef,
  ...options
}: AutocompleteListBoxProps) {
  const ref = useObjectRef(listBoxRef);
  const { listBoxProps } = useListBox(options, state, ref);
  return (
    <MenuStructure {...kitAttributes(listBoxProps)} ref={ref}>
      {[...state.collection].map((node) =>
        node.type === 'section' ? (
          <AutocompleteSection key={node.key} section={node} state={state} textHighlight={textHighlight} />
        ) : (
          <AutocompleteOption key={node.key} item={node} state={state} textHighlight={textHighlight} />
        ),
      )}
    </MenuStructure>
  );
}
AutocompleteListBox.displayName = 'Quorvel.DesignSystem.Autocomplete.ListBox';

export interface AutocompleteSectionProps {
  title?: ReactNode;
  'aria-label'?: string;
  size?: MenuItemSize;
  qaType?: string;
  children: ReactNode;
}

function AutocompleteSection({ section, ...shared }: Shared & { section: Node<object> }) {
  const { size, qaType } = section.props as AutocompleteSectionProps;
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
        {[...shared.state.collection.getChildren!(section.key)].map((item) => (
          <AutocompleteOption key={item.key} item={item} {...shared} />
        ))}
      </MenuStructureList.Content>
      <MenuStructureList.Divider withoutLine />
    </MenuStructureList>
  );
}
AutocompleteSection.displayName = 'Quorvel.DesignSystem.Autocomplete.Section';

export interface AutocompleteOptionProps {
  /** What typed text is compared with; needed unless the content is a plain text. */
  textValue?: string;
  'aria-label'?: string;
  color?: MenuItemColor;
  isDisabled?: boolean;
  qaType?: string;
  children: ReactNode;
}

function AutocompleteOption({ item, state, textHighlight }: Shared & { item: Node<object> }) {
  const ref = useRef<HTMLElement>(null);
  const { color, qaType } = item.props as AutocompleteOptionProps;
  const label = { 'aria-label': item['aria-label'] };
  const { optionProps, isDisabled } = useOption({ key: item.key, ...label }, state, ref);
  return (
    <MenuStructureItem
      {...kitAttributes(optionProps)}
      {...{ ref, qaType, color, isDisabled, textHighlight }}
      isFocused={state.selectionManager.focusedKey === item.key}
    >
      {item.rendered}
    </MenuStructureItem>
  );
}
AutocompleteOption.displayName = 'Quorvel.DesignSystem.Autocomplete.Option';
