// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { hasPendingOrInvitedRequest } from '#src/accounts/workspaces/requestsToJoin.ts';
import { invitationHeading, workspaceOverlayOf } from './invitation.ts';

/**
 * The ampersand also shows that the name reaches the title unescaped.
 */
const providerName = 'Fern & Fold';

// An empty name counts as a missing one, and of two locations the first wins.
test.each([
  [[{ name: 'Marylebone' }, { name: 'Hackney' }], 'Join Marylebone'],
  [[{ name: '' }], 'Join Fern & Fold'],
  [[], 'Join Fern & Fold'],
])('the locations %j are headed "%s"', (locations, title) =>
  expect(invitationHeading({ providerName, locations }).title).toBe(title),
);

test('the overlay leaves out what is unpublished or no web address', () => {
  // The location has a slug but isn't published, the image is a data: address, the Facebook page
  // is a script and the website lacks a scheme.
  const overlay = workspaceOverlayOf({
    providerName,
    locations: [{ slug: 'fern', isPublished: false, imageBigUrl: 'data:image/svg+xml,x' }],
    socialLinks: { facebookPage: 'javascript:alert(1)', instagramPage: 'https://instagram.example/fern' },
    website: 'fern.example',
  });
  // toEqual ignores keys that are undefined, which is how the overlay leaves things out.
  // toStrictEqual would fail here.
  expect(overlay).toEqual({
    name: providerName,
    businessType: 'Salon',
    instagramUrl: 'https://instagram.example/fern',
  });
});

test.each([
  [[{ status: 'DECLINED' }, { status: 'INVITED' }], true],
  [[{ status: 'DECLINED' }], false],
  [undefined, false],
])('with the requests %j one is pending: %s', (requestsToJoin, isPending) =>
  expect(hasPendingOrInvitedRequest(requestsToJoin)).toBe(isPending),
);
