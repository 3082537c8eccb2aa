import { use } from 'react';
import { __ } from '#src/clients/texts.ts';
import { CloseCompactIcon } from '#src/design-icons/CloseCompactIcon.tsx';
import { SearchField, type SearchFieldProps } from '#src/design-system/fields/SearchField.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { PickerRowsContext, useCustomerPicker } from './CustomerPickerContext.ts';

/** The picker's search field. It keeps the focus while the arrow keys move through the list. */
export function SearchCustomerInput(props: Pick<SearchFieldProps, 'autoFocus' | 'placeholder' | 'label'>) {
  const { searchValue, setSearchValue, isLoading } = useCustomerPicker();
  return (
    <SearchField
      name="search"
      placeholder={__('Search client or leave empty for walk-in')}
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
