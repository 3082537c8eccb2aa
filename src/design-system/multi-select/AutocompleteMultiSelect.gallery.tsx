/*
 * Gallery entry for the multi-select, with options in two sections and two of them chosen at
 * first.
 */
import { statesOf } from '#src/design-system/fields/fieldsInGallery.tsx';
import { AutocompleteMultiSelect } from './AutocompleteMultiSelect.tsx';

/**
 * The states hold one string, so keys are split at spaces and joined again, and a key must not
 * contain a space. `filter(Boolean)` is needed because splitting an empty string gives one empty
 * key.
 */
export default {
  States: statesOf('cut colour', ({ value, onChange, ...field }) => (
    <AutocompleteMultiSelect
      {...field}
      placeholder="Add a service"
      value={value.split(' ').filter(Boolean)}
      onChange={(keys) => onChange(keys.join(' '))}
    >
      <AutocompleteMultiSelect.Section title="Hair">
        <AutocompleteMultiSelect.Option key="cut">Haircut</AutocompleteMultiSelect.Option>
        <AutocompleteMultiSelect.Option key="colour">Colour</AutocompleteMultiSelect.Option>
      </AutocompleteMultiSelect.Section>
      <AutocompleteMultiSelect.Section title="Nails">
        <AutocompleteMultiSelect.Option key="manicure">Manicure</AutocompleteMultiSelect.Option>
      </AutocompleteMultiSelect.Section>
    </AutocompleteMultiSelect>
  )),
};
