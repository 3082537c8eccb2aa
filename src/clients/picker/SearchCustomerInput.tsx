import { use } from 'react';
import { __ } from '#src/clients/texts.ts';
import { CloseCompactIcon } from '#src/design-icons/CloseCompactIcon.tsx';
import { SearchField, type SearchFieldProps } from '#src/design-system/fields/SearchField.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { PickerRowsContext, useCustomerPicker } from './CustomerPickerContext.ts';

// A focused field cuts its hint in the middle of a letter, so this text is shown over the field instead.
const hintLook = {
  position: 'absolute',
  insetBlockStart: '[50%]',
  insetInline: '[44px 16px]',
  translate: '[0 -50%]',
  lineHeight: '[18px]',
  pointerEvents: 'none',
} as const;

/** The picker's search field. It keeps the focus while the arrow keys move through the list. */
export function SearchCustomerInput({
  placeholder = __('Search client or leave empty for walk-in'),
  ...props
}: Pick<SearchFieldProps, 'autoFocus' | 'placeholder' | 'label'>) {
  const { searchValue, setSearchValue, isLoading } = useCustomerPicker();
  return (
    <SearchField
      name="search"
      placeholder={placeholder}
      inputCss={{ _placeholder: { color: 'transparent' } }}
      {...use(PickerRowsContext)?.comboboxProps}
      value={searchValue}
      isLoading={isLoading && Boolean(searchValue)}
      onChange={(event) => setSearchValue(event.target.value)}
      suffix={
        searchValue ? (
          <TextField.ActionSuffix
            data-qa="reset-search"
            icon={CloseCompactIcon}
            actionLabel={__('Clear search')}
            onAction={() => setSearchValue('')}
          />
        ) : (
          <Text as="span" aria-hidden color="neutralFaded" lineLimit={2} css={hintLook}>
            {placeholder}
          </Text>
        )
      }
      {...props}
    />
  );
}
