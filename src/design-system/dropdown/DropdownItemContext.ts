import { createContext } from 'react';

/** Values that an item of a dropdown passes to its content. */
export const DropdownItemContext = createContext({ isSelected: false, isBold: false });
DropdownItemContext.displayName = 'Quorvel.DesignSystem.Dropdown.ItemContext';
