/*
 * Checks the conversions behind the profile with small, fixed inputs: filter labels, review
 * paging, typed handles and the summary of a service's options. Only the paging test involves a
 * request, which it answers by spying on `userAccountsApi`; the others call their function
 * directly.
 */
import { expect, test, vi } from 'vitest';
import { userAccountsApi } from '#src/accounts/access/userAccountsApi.ts';
import { fetchProfileReviewsPage, getProfileReviewFilterLabel } from './reviews.ts';
import { toServiceEntries } from './services.ts';
import { toHandle } from './socialNetworks.ts';

// Workspace '6' isn't in the list and 'other' is no known key, so both read as empty text.
test.each([
  ['rating', '1', '1 star'],
  ['rating', '4', '4 stars'],
  ['workspaceId', '5', 'Fern & Fold'],
  ['workspaceId', '6', ''],
  ['other', '5', ''],
])('the filter %s = %s reads %j', (key, value, label) =>
  expect(getProfileReviewFilterLabel([{ providerId: '5', name: 'Fern & Fold' }])(key, value)).toBe(label),
);

// Offset 10 plus limit 10 is 20: a total of 21 leaves one more review, a total of 20 leaves none,
// and missing meta counts as 0.
test.each([
  [{ reviewsCount: 21 }, true, 21],
  [{ reviewsCount: 20 }, false, 20],
  [undefined, false, 0],
])(
  'after the second page of ten with the meta %j, more follow: %s',
  async (meta, newHasMore, reviewsCount) => {
    vi.spyOn(userAccountsApi, 'listAppointmentReviews').mockResolvedValue({
      body: { data: [{ id: 7 }], meta },
    } as never);
    expect(await fetchProfileReviewsPage({ offset: 10, limit: 10 })).toEqual({
      newOffset: 20,
      newHasMore,
      newItemIds: ['7'],
      meta: { reviewsCount },
    });
  },
);

test.each([
  ' @amara.curls ',
  'amara.curls',
  'instagram.example/amara.curls/',
  'https://www.tiktok.example/@amara.curls?a=1',
])('%j names amara.curls', (typed) => expect(toHandle(typed)).toBe('amara.curls'));

test("a service starts at its cheapest option, by the team member's own terms", () => {
  const level = (price: string, duration: number, employeeId: string) => ({
    price,
    duration,
    priceType: 'FIXED' as const,
    employeeOverrides: [{ price: '95.00', priceType: null, duration: 20, employee: { id: employeeId } }],
  });
  // The first override belongs to 'me', giving 95.00 for 20 minutes. The second belongs to
  // 'other', so that option keeps 100.00 for 60 minutes. Two different prices make it 'starts_at'.
  const service = {
    name: 'Cut',
    servicePricingLevels: [level('50.00', 30, 'me'), level('100.00', 60, 'other')],
  };
  const answer = {
    provider: { currencyCode: 'GBP' },
    catalogItems: { edges: [{ node: { id: '1', service, package: null } }] },
  };
  expect(toServiceEntries(answer, { providerId: '5', name: 'Fern', employeeId: 'me' })).toMatchObject([
    { workspaceName: 'Fern', price: '95.00', priceType: 'starts_at', seconds: [1200, 3600] },
  ]);
});
