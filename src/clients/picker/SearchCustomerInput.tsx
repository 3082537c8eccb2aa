import { use } from 'react';
import { __ } from '#src/clients/texts.ts';
import { CloseCompactIcon } from '#src/design-icons/CloseCompactIcon.tsx';
import { SearchField, type SearchFieldProps } from '#src/design-system/fields/SearchField.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { PickerRowsContext, useCustomerPicker } from './CustomerPickerContext.ts';

/** The picker's field. It keeps the focus while the arrows walk through the list. */
export function SearchCustomerInput(props: Pick<SearchFieldProps, 'autoFocus' | 'placeholder' | 'label'>) {
  const { searchValue, setSearchValue, isLoading } = useCustomerPicker();
  return (
    <SearchField
      name="search"
      // The whole sentence is cut in most of the places where this stands.
      placeholder={__('Name, email or phone')}
      aria-label={
        props.placeholder || props.label ? undefined : __('Search client or leave empty for walk-in')
      }
      {...use(PickerRowsContext)?.comboboxProps}
      value={searchValue}
      isLoading={isLoading && Boolean(searchValue)}
      onChange={(event) => setSearchValue(event.target.value)}
      suffix={
        searchValue && (
          <TextField.ActionSuffix
            data-qa="reset-search"
            icon={CloseCompactIcon}
            actionLabel={__('Clear search')}
            onAction={() => setSearchValue('')}
          />
        )
      }
      {...props}
    />
  );
}
