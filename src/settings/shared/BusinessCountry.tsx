import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { getCountryName } from '#src/localisation/places/countries.ts';
import { __ } from '#src/settings/texts.ts';

/** All locations of a business share its currency, taxes and clock. */
export function BusinessCountry() {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  if (!countryCode) return null;
  return (
    <Text font="body-s-regular" color="neutralFaded">
      {__(
        'Country: %{country}. A location in another country needs a business of its own, with its own currency, taxes and time zone.',
        { country: getCountryName(countryCode) },
      )}
    </Text>
  );
}
