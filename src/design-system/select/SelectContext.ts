import { createContext } from 'react';
import type { InputSize } from '#src/design-system/fields/inputLook.ts';

/** Values that the box of a select passes to its parts. */
export const SelectContext = createContext({
  isDisabled: false,
  isPlaceholder: false,
  size: 'default' as InputSize,
});

export type SelectionIndicator = 'checkmark' | 'highlight';

/** Values that an option passes to its content. */
export const SelectItemContext = createContext({
  isSelected: false,
  selectionIndicator: 'checkmark' as SelectionIndicator,
});
SelectItemContext.displayName = 'Quorvel.DesignSystem.SelectCustom.ItemContext';
