import { createContext } from 'react';
import type { InputSize } from '#src/design-system/fields/inputLook.ts';

/** What the box of a select tells its parts. */
export const SelectContext = createContext({
  isDisabled: false,
  isPlaceholder: false,
  size: 'default' as InputSize,
});

export type SelectionIndicator = 'checkmark' | 'highlight';

/** What an option tells its content. */
export const SelectItemContext = createContext({
  isSelected: false,
  selectionIndicator: 'checkmark' as SelectionIndicator,
});
SelectItemContext.displayName = 'Quorvel.DesignSystem.SelectCustom.ItemContext';
