/*
 * Checks that closing the onboarding video cuts the address at the video's segment, along with
 * anything behind it.
 */
import { expect, test } from 'vitest';
import { pathWithoutVideo } from './videoAddresses.ts';

// The third row leaves an empty path, which becomes the root. In the last one the segment merely
// starts alike, so nothing is cut.
test.each([
  ['/calendar/onboarding-video', '/calendar'],
  ['/calendar/onboarding-video/again', '/calendar'],
  ['/onboarding-video', '/'],
  ['/calendar/onboarding-videos', '/calendar/onboarding-videos'],
])('closing the video at %s leads to %s', (pathname, expected) =>
  expect(pathWithoutVideo(pathname)).toBe(expected),
);
