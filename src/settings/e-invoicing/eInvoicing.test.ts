/*
 * Checks the choice of set-up steps, the lookup of a country's system and the mapping of activity
 * edges to rows.
 */
import { expect, test } from 'vitest';
import { toEInvoicingActivityRows } from './activityRows.ts';
import { E_INVOICING_REGIME, eInvoicingStepsFor } from './regime.ts';

// Saudi Arabia has no retry flow, so it falls back to its usual steps, while Spain's retry skips
// the overview. An unlisted or missing country gives an empty list.
test.each([
  ['SA', undefined, ['billing-information', 'get-otp', 'add-otp']],
  ['SA', 'retry-simplified', ['billing-information', 'get-otp', 'add-otp']],
  [
    'ES',
    undefined,
    ['invopop-onboarding-overview', 'e-invoicing-billing-details', 'veri-factu-connection-overlay'],
  ],
  ['ES', 'retry-simplified', ['e-invoicing-billing-details', 'veri-factu-connection-overlay']],
  ['GB', undefined, []],
  [undefined, 'retry-simplified', []],
])('the set-up in %s, flow %s', (countryCode, flow, steps) =>
  expect(eInvoicingStepsFor(countryCode, flow)).toEqual(steps),
);

test('only two countries have a system for invoices', () => {
  expect(['SA', 'ES'].map(E_INVOICING_REGIME)).toEqual(['ZATCA', 'VeriFactu']);
  // The empty string is caught by the first check, before the lookup that rejects "GB".
  expect(() => E_INVOICING_REGIME('')).toThrow('Country code is required');
  expect(() => E_INVOICING_REGIME('GB')).toThrow('Invalid country code');
});

test('activity without a node, or of an unknown kind, gives no row', () => {
  const date = '2026-03-19T11:38:00Z';
  const edges = [
    { node: null },
    { node: { __typename: 'AccountingDocuments_EInvoiceOfTomorrow' } },
    {
      node: {
        __typename: 'AccountingDocuments_EInvoiceIntegrationActivity',
        id: 'connection-1',
        createdDate: date,
        integrationType: 'ACTIVATED',
      },
    },
  ];
  // The cast lets in a __typename that the generated types don't have. Of the three edges, one row
  // remains.
  expect(toEInvoicingActivityRows(edges as never)).toEqual([
    { id: 'connection-1', date, type: 'CONNECTION', status: 'ACTIVATED' },
  ]);
  expect(toEInvoicingActivityRows(undefined)).toEqual([]);
});
