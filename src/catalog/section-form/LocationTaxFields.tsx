/*
 * Lets a form choose a tax for each location and converts those choices from and to the list of
 * rates by location. `toTaxChoices` fills the form, `LocationTaxFields` edits it under `taxRates`,
 * and `toLocationTaxRates` reads it back. All three depend on the same prefixed keys.
 */
import { useSelector } from 'react-redux';
import { __ } from '#src/catalog/texts.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { formatTaxRateLabel } from '#src/settings/shared/formatTaxRateLabel.ts';
import { NO_TAX, toTaxRateId } from '#src/settings/shared/TaxRate.ts';
import { ChoiceSelect } from './formParts.tsx';
import { useTaxRates } from './TaxRateSelect.tsx';

/** The tax of each location: the id of a rate, or `NO_TAX`. A location that is missing uses its default. */
export type TaxChoices = Readonly<Record<string, string | undefined>>;

// The prefix is needed because the form library turns objects with numeric keys into arrays.
const keyOf = (locationId: string) => `at${locationId}`;

/**
 * A null rate means no tax, not the default: location `12` with null becomes `at12: NO_TAX`.
 */
export const toTaxChoices = (
  rates: readonly { locationId: string; taxRateId: string | null }[],
): TaxChoices =>
  Object.fromEntries(rates.map(({ locationId, taxRateId }) => [keyOf(locationId), taxRateId ?? NO_TAX]));

/**
 * Locations on the default tax are left out, since their choice is empty or undefined. For the
 * others the prefix is cut off again: `at12` gives `12`.
 */
export const toLocationTaxRates = (choices: TaxChoices) =>
  Object.entries(choices).flatMap(([key, choice]) =>
    choice ? { locationId: key.slice(keyOf('').length), taxRateId: toTaxRateId(choice) } : [],
  );

export function LocationTaxFields({ locationIds }: { locationIds?: readonly string[] }) {
  // Without `locationIds` every existing location gets a field; with an empty array none does.
  const locations = useSelector(locationSelectors.getExistingLocationList).filter(
    ({ id }) => locationIds?.includes(id) ?? true,
  );
  const { taxRates } = useTaxRates();
  const options: [string, string][] = [
    ['', __('Default tax')],
    [NO_TAX, __('No tax')],
    ...taxRates.map((rate): [string, string] => [rate.id, formatTaxRateLabel(rate)]),
  ];
  return locations.map((place) => (
    <ChoiceSelect<{ taxRates: TaxChoices }>
      key={place.id}
      name={`taxRates.${keyOf(place.id)}`}
      label={__('Tax at %{location}', { location: teamNameOf(place) })}
      options={options}
    />
  ));
}
