/*
 * Checks that Réunion is passed on as France plus its own code, and Jersey unchanged.
 */
import { expect, test } from 'vitest';
import { getPaymentsCountry } from './paymentsCountry.ts';

test.each([
  ['RE', { providerCountryCode: 'FR', dependentTerritoryCountryCode: 'RE' }],
  ['JE', { providerCountryCode: 'JE' }],
])('%s', (countryCode, expected) => expect(getPaymentsCountry(countryCode)).toEqual(expected));
