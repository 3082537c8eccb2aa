/*
 * Tells which country the business is in, and links to opening another business for a location
 * elsewhere.
 */
import { useSelector } from 'react-redux';
import { ANOTHER_BUSINESS_PATH } from '#src/accounts/paths.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { getCountryName } from '#src/localisation/places/countries.ts';
import { html__ } from '#src/settings/texts.ts';

/** All locations of a business share its currency, taxes and clock. */
export function BusinessCountry() {
  // The code comes from the store and is turned into a name when rendering. Until there is one,
  // nothing is shown, as the sentence makes no sense without a country.
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  if (!countryCode) return null;
  return (
    <Text font="body-s-regular" color="neutralFaded">
      {html__(
        'Country: %{country}. A location in another country needs <a>a business of its own</a>, with its own currency, taxes and time zone.',
        { country: getCountryName(countryCode) },
        { a: (text) => <Link text={text} linkTo={ANOTHER_BUSINESS_PATH} /> },
      )}
    </Text>
  );
}
