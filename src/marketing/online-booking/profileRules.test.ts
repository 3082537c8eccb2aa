// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { getMissingFrenchBusinessIdentifiers } from './frenchIdentifiers.ts';
import { getMarketplaceFeesType } from './marketplaceFees.ts';
import { getLocationPreviewLink } from './previewLink.ts';

/**
 * Base for the cases below: the rates and amounts are zero and the appointments fee is on, so a
 * case names just the fields it changes.
 */
const NO_FEES = {
  newMarketplaceCustomerFeeRate: 0,
  newMarketplaceCustomerMinFeeValue: 0,
  commissionBase: 0,
  commissionRate: 0,
  quorvelAppointmentsFeeEnabled: true,
};

// The undefined case skips the spread and reaches the function as undefined, while {} becomes
// NO_FEES as it stands. That keeps "not known" apart from "known to be nothing".
test.each([
  [undefined, 'UNKNOWN'],
  [{}, 'NONE'],
  [{ newMarketplaceCustomerMinFeeValue: 5 }, 'NCF_ONLY'],
  [{ commissionBase: 1 }, 'ONLINE_BOOKINGS_ONLY'],
  [{ commissionBase: 1, quorvelAppointmentsFeeEnabled: false }, 'NONE'],
  [{ newMarketplaceCustomerFeeRate: 20, commissionRate: 2 }, 'NCF_AND_ONLINE_BOOKINGS'],
])('%o is %s', (fees, type) => expect(getMarketplaceFeesType(fees && { ...NO_FEES, ...fees })).toBe(type));

test('a preview needs an address, and says only when asked that it is shared', () => {
  // The space in the token shows that it survives being written into the address and read back.
  const profile = { previewToken: 'a b', providerId: '5', slug: 'hackney' };
  expect(getLocationPreviewLink({ ...profile, slug: '' })).toBeUndefined();
  const [own, shared] = [false, true].map((share) => new URL(getLocationPreviewLink({ ...profile, share })!));
  // The whole set of parameters is compared, so a stray "share" on the unshared link would fail
  // here.
  expect([own!.pathname, Object.fromEntries(own!.searchParams)]).toEqual([
    '/a/hackney',
    { preview: 'a b', pId: '5' },
  ]);
  expect(shared!.searchParams.has('share')).toBe(true);
});

test('a French business hears what its papers lack', () =>
  expect(getMissingFrenchBusinessIdentifiers({ branchNumber: '732829320' })).toEqual([
    'VAT number',
    'NAF/APE code',
  ]));
