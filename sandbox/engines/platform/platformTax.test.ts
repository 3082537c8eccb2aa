/*
 * Checks the tax that Spanish payers owe the platform. Where the Union's VAT isn't charged, a tax
 * number changes nothing; in Madrid it turns 21% into a reverse charge. The time zone decides only
 * when there is no postal code.
 */
import { expect, test } from 'vitest';
import { platformTaxAt } from './platformTax.ts';

test.each([
  ['Madrid', '28013', '', ['IVA', '0.21', false]],
  ['Madrid', '28013', '43756218Y', ['IVA', '0', true]],
  ['Las Palmas', '35001', '', ['Tax', '0', false]],
  ['Las Palmas', '35001', '43756218Y', ['Tax', '0', false]],
  ['Ceuta', '51001', '', ['Tax', '0', false]],
  ['the Canary Islands', '', '', ['Tax', '0', false], 'Atlantic/Canary'],
  ['Madrid', '28013', '', ['IVA', '0.21', false], 'Atlantic/Canary'],
])(
  'a salon in %s (%s) with the number “%s” pays the platform',
  (_, postalCode, vatNumber, is, timeZone = '') => {
    const payer = { countryCode: 'ES', stateProvince: '', postalCode, vatNumber, timeZone };
    const { taxRates, totalRate, isReverseChargeApplicable } = platformTaxAt(payer);
    expect([taxRates[0]?.name, totalRate, isReverseChargeApplicable]).toEqual(is);
  },
);
