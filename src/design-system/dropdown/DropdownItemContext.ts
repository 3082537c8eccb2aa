import { createContext } from 'react';

/** What an item of a dropdown tells its content. */
export const DropdownItemContext = createContext({ isSelected: false, isBold: false });
DropdownItemContext.displayName = 'Quorvel.DesignSystem.Dropdown.ItemContext';
