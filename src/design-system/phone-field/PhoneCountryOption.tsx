/*
 * Draws a country as a list option with flag, name and calling code; the highlight shows which one
 * is selected.
 */
import { ListBox, type ListOptionProps } from '#src/design-system/list-box/ListBox.tsx';
import { MenuItemContent, MenuItemLabel } from '#src/design-system/menu/MenuItemParts.tsx';
import type { PhoneCountry } from '#src/localisation/phones/phoneCountries.ts';

const REGIONAL_A = 0x1f1e6;

/**
 * Moves each capital letter to its regional indicator, a pair of which is displayed as a flag:
 * "GB" becomes 0x1F1EC and 0x1F1E7. Other characters stay as they are.
 */
const flagOf = (alpha2: string) =>
  alpha2.replace(/[A-Z]/g, (letter) => String.fromCodePoint(REGIONAL_A + letter.charCodeAt(0) - 65));

export function PhoneCountryOption(option: ListOptionProps) {
  const { alpha2, name, prefix } = option.item.value as PhoneCountry;
  return (
    <ListBox.Option {...option} isHighlighted={option.state.selectionManager.isSelected(option.item.key)}>
      <MenuItemContent>
        <MenuItemLabel>{`${flagOf(alpha2)} ${name}`}</MenuItemLabel>
      </MenuItemContent>
      <MenuItemLabel dir="ltr" color="neutralFaded">
        {prefix}
      </MenuItemLabel>
    </ListBox.Option>
  );
}
