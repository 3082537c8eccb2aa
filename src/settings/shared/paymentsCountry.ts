import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';

const FRENCH_OVERSEAS_TERRITORIES = ['GP', 'GF', 'MQ', 'RE', 'YT', 'MF'];

/** For the payments provider a salon on Réunion is French; its own country goes along. */
export const getPaymentsCountry = (countryCode: string | undefined) =>
  countryCode && FRENCH_OVERSEAS_TERRITORIES.includes(countryCode)
    ? { providerCountryCode: 'FR', dependentTerritoryCountryCode: countryCode }
    : { providerCountryCode: countryCode };

export const usePaymentsCountry = () =>
  getPaymentsCountry(useSelector(providerSelectors.getProviderCountryCode));
