import type { Key } from 'react-stately';
import { mergeProps } from 'react-aria/mergeProps';
import { mergeRefs } from 'react-aria/mergeRefs';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { Autocomplete } from '#src/design-system/autocomplete/Autocomplete.tsx';
import { TextField, type TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { type Bound, toTextProps } from '#src/shared-ui/forms/toFieldProps.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { type PlaceOptions, usePlaceSuggestions } from './usePlaceSuggestions.ts';

/** The value is the address as text, whether typed or chosen. */
export default function AddressControl({
  countryCode,
  googleMapsApiKey,
  searchTypes,
  onDataSelect,
  ...props
}: Bound<TextFieldProps> & PlaceOptions) {
  const places = usePlaceSuggestions({ countryCode, googleMapsApiKey, searchTypes, onDataSelect });
  const field = toTextProps({
    ...props,
    // The hint appears with the first letter, when nobody is about to press anything that it would move.
    ...(places.canSearch &&
      props.value && {
        description: <output>{places.isUnknown(props.value) ? __('No addresses found') : '\u00A0'}</output>,
      }),
  });

  function choose(key: Key) {
    const entry = places.dataList.find(({ value }) => value.place_id === key);
    if (!entry) return;
    props.onChange(entry.display);
    places.handleDataSelect(entry);
  }

  return (
    <Autocomplete
      label={__('Address suggestions')}
      inputValue={String(field.value)}
      isFiltered={false}
      onAction={choose}
      triggerComponent={(ref, { onInput, onBlur, ...combobox }) => (
        <TextField
          prefix={<TextField.IconPrefix icon={MapPinIcon} />}
          // The list opens as soon as there are suggestions, even for text typed before the maps had loaded.
          {...mergeProps(field, { onInput, onBlur }, places.canSearch ? combobox : null)}
          onChange={(event) => {
            props.onChange(event);
            places.getSuggestions(event.target.value);
          }}
          // The list opens below the whole box.
          ref={mergeRefs(field.ref, (input) => {
            if (input) ref.current = input.parentElement as never;
          })}
        />
      )}
    >
      {places.dataList.map(({ value, display }) => (
        <Autocomplete.Item key={value.place_id} textValue={display}>
          <Autocomplete.ItemContent title={display} />
        </Autocomplete.Item>
      ))}
    </Autocomplete>
  );
}
