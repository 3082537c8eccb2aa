/*
 * Draws the text field and, if the search offers locations, a select for them. Both are controlled
 * by the state of usePickerSearch, which the caller passes in. Typed text goes through onSearch,
 * so a caller can do more than store it, as PickerOptions does to move its mark; a location goes
 * straight to setLocationId.
 */
import type { KeyboardEvent, Ref } from 'react';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import type { PickerSearch } from './usePickerSearch.ts';

const fields = css({ display: 'grid', gap: '100' });

interface PickerSearchFieldsProps {
  /**
   * Has to be the same object that filters the displayed entries, as the text and location set
   * here take effect through it.
   */
  search: PickerSearch;
  /**
   * Serves as both placeholder and accessible name. By default it depends on whether any entry has
   * locations, which marks the entries as people.
   */
  label?: string;
  /**
   * Also called with an empty string when the field is cleared.
   */
  onSearch?: (text: string) => void;
  ref?: Ref<HTMLInputElement>;
  /** For a list through which the arrow keys lead from here. */
  comboboxProps?: { onKeyDown: (event: KeyboardEvent) => void };
}

/** The search above the people or locations to choose from. */
export function PickerSearchFields({
  search: { areNamesPeople, text, setText, locations, locationId, setLocationId },
  label = areNamesPeople ? __('Name or phone number') : __('Search locations'),
  onSearch = setText,
  ref,
  comboboxProps,
}: PickerSearchFieldsProps) {
  return (
    <div className={fields}>
      <SearchField
        // Above a list inside a form, Enter must not submit that form.
        onKeyDown={(event) => event.key === 'Enter' && event.preventDefault()}
        {...comboboxProps}
        ref={ref}
        size="small"
        aria-label={label}
        placeholder={label}
        value={text}
        onChange={({ target }) => onSearch(target.value)}
        onClear={() => onSearch('')}
      />
      {locations.length > 0 && (
        <Select
          size="small"
          label={__('Location')}
          isLabelHidden
          value={locationId}
          onChange={({ target }) => setLocationId(target.value)}
        >
          <Select.Option value="">{__('All locations')}</Select.Option>
          {locations.map(({ id, name }) => (
            <Select.Option key={id} value={id}>
              {name}
            </Select.Option>
          ))}
        </Select>
      )}
    </div>
  );
}
