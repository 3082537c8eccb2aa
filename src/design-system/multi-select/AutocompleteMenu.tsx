import type { Ref } from 'react';
import type { AriaListBoxOptions } from 'react-aria/useListBox';
import type { ListState } from 'react-stately';
import { getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { SelectCustomListBox } from '#src/design-system/select/SelectCustomListBox.tsx';

interface AutocompleteMenuProps {
  listBoxState: ListState<object>;
  listBoxProps: AriaListBoxOptions<object>;
  qaType?: string;
  ref?: Ref<HTMLUListElement>;
}

/** The options of a multi-select: the rows of a select, with a check mark on each selected one. */
export function AutocompleteMenu({ listBoxState, listBoxProps, qaType, ref }: AutocompleteMenuProps) {
  return (
    <SelectCustomListBox
      {...listBoxProps}
      state={listBoxState}
      ref={ref}
      qaType={getQaId(`${qaType}-menu`, qaType)}
    />
  );
}
AutocompleteMenu.displayName = 'Quorvel.DesignSystem.AutocompleteMultiSelect.AutocompleteMenu';
