/*
 * Builds a search input on top of TextField, with an icon or a spinner in front and a clear button
 * behind. The caller's remaining props are spread last, so a prefix or suffix given there replaces
 * the built-in one.
 */
import { CloseCompactIcon } from '#src/design-icons/CloseCompactIcon.tsx';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { TextField, type TextFieldProps } from './TextField.tsx';

export interface SearchFieldProps extends TextFieldProps {
  /** Shows a button that clears the field. */
  onClear?: () => void;
  icon?: DesignIconComponent;
  isLoading?: boolean;
}

const searchFieldPrefix = (icon: DesignIconComponent, isLoading: boolean) =>
  isLoading ? <TextField.LoadingPrefix /> : <TextField.IconPrefix icon={icon} />;

export function SearchField({ onClear, icon = SearchIcon, isLoading = false, ...rest }: SearchFieldProps) {
  const texts = useDSTexts().SearchField;
  const { value, isCompact } = rest;
  // Needs a non-empty value prop, so an uncontrolled field has no clear button. Compact fields
  // leave it out too.
  const clear = Boolean(value) && onClear && !isCompact && (
    <TextField.ActionSuffix
      data-qa="reset-search"
      icon={CloseCompactIcon}
      actionLabel={texts.clearLabel}
      onAction={() => {
        // Only tells the caller, who has to empty the value; the field holds no text itself.
        onClear();
      }}
    />
  );
  return (
    <TextField
      type="search"
      autoComplete="off"
      // The placeholder is often the field's only name.
      aria-label={rest.label ? undefined : rest.placeholder}
      prefix={!isCompact && searchFieldPrefix(icon, isLoading)}
      suffix={clear}
      {...rest}
    />
  );
}
SearchField.displayName = 'Quorvel.DesignSystem.SearchField';
