/*
 * Lays out one suggestion: an icon or other element in front, the title with an optional
 * description, and an optional icon at the end. The parts are returned in a fragment, so they
 * become direct children of the row around them.
 */
import type { ReactNode } from 'react';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import {
  MenuItemAffix,
  MenuItemContent,
  MenuItemDescription,
  MenuItemIcon,
  MenuItemLabel,
} from '#src/design-system/menu/MenuItemParts.tsx';

interface AutocompleteItemContentProps {
  title: ReactNode;
  description?: ReactNode;
  /**
   * Cuts a long description off with an ellipsis instead of wrapping it.
   */
  descriptionNoWrap?: boolean;
  prefixIcon?: DesignIconComponent;
  /** Replaces the icon. */
  prefix?: ReactNode;
  suffixIcon?: DesignIconComponent;
  /** "accent" is for a row that does something other than fill in its title, such as "Add new client". */
  variant?: 'default' | 'accent';
}

/** The content of a suggestion. */
export function AutocompleteItemContent({
  title,
  description,
  descriptionNoWrap = false,
  prefixIcon,
  prefix,
  suffixIcon,
  variant = 'default',
}: AutocompleteItemContentProps) {
  // Spread into the front icon and the title only. The default variant spreads nothing, so that
  // both keep their own default colour.
  const accent = variant === 'accent' ? { color: 'accent' as const } : {};
  return (
    <>
      {!prefix && prefixIcon && <MenuItemIcon icon={prefixIcon} {...accent} />}
      {prefix && <MenuItemAffix>{prefix}</MenuItemAffix>}
      <MenuItemContent>
        <MenuItemLabel {...accent}>{title}</MenuItemLabel>
        {description && (
          <MenuItemDescription overflow={descriptionNoWrap ? 'ellipsis' : 'break'}>
            {description}
          </MenuItemDescription>
        )}
      </MenuItemContent>
      {suffixIcon && <MenuItemIcon icon={suffixIcon} />}
    </>
  );
}
AutocompleteItemContent.displayName = 'Quorvel.DesignSystem.Autocomplete.ItemContent';
