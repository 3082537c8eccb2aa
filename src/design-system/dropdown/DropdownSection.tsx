/*
 * Draws one list of the dropdown as a labelled group with its rows. `useMenuSection` ties heading
 * and group together by id, and the rows get the same tree state as the rest of the menu, so arrow
 * keys and selection run across groups.
 */
import { useMenuSection } from 'react-aria/useMenu';
import type { TreeState } from 'react-stately';
import { kitAttributes } from '#src/design-system/menu/kitAttributes.ts';
import { MenuStructureList } from '#src/design-system/menu/MenuStructureList.tsx';
import type { DropdownListProps, DropdownNode } from './dropdownCollection.ts';
import { DropdownMenuItem } from './DropdownMenuItem.tsx';

interface DropdownSectionProps {
  section: DropdownNode;
  state: TreeState<object>;
}

export function DropdownSection({ section, state }: DropdownSectionProps) {
  const { headerSlot, qaType } = section.props as DropdownListProps;
  // `rendered` holds the list's title. Without one, the `aria-label` names the group.
  const { itemProps, headingProps, groupProps } = useMenuSection({
    heading: section.rendered,
    'aria-label': section['aria-label'],
  });
  // The header depends on the title: a `headerSlot` without a title isn't shown. `childNodes` is
  // merely iterable, so it is spread into an array before `map`.
  return (
    <MenuStructureList {...kitAttributes(itemProps)} qaType={qaType}>
      {section.rendered && (
        <MenuStructureList.Header {...kitAttributes(headingProps)} slot={headerSlot}>
          {section.rendered}
        </MenuStructureList.Header>
      )}
      <MenuStructureList.Content {...kitAttributes(groupProps)}>
        {[...section.childNodes].map((item) => (
          <DropdownMenuItem key={item.key} item={item} state={state} />
        ))}
      </MenuStructureList.Content>
      <MenuStructureList.Divider />
    </MenuStructureList>
  );
}
DropdownSection.displayName = 'Quorvel.DesignSystem.Dropdown.Section';
