/*
 * Checks which return addresses are followed: a listed domain and some of its subdomains are,
 * while look-alike hosts, other schemes and addresses without a scheme aren't.
 */
import { expect, test } from 'vitest';
import { metaReturnAddress } from './redirectToMetaAfterSignIn.ts';

test.each([
  ['https://facebook.com/x', true],
  ['http://l.instagram.com/', true],
  ['https://web12.whatsapp.com/', true],
  ['https://notfacebook.com/', false],
  ['https://1facebook.com/', false],
  ['https://apps.facebook.com/', false],
  ['https://www.facebook.com.evil.test/', false],
  ['https://www.facebook.com@evil.test/', false],
  ['javascript://www.facebook.com/%0aalert(1)', false],
  ['//www.facebook.com', false],
])('%s is followed: %s', (address, isFollowed) => {
  // The domains are passed in, so the cases don't depend on the settings.
  const target = metaReturnAddress(address, {}, ['facebook.com', 'instagram.com', 'whatsapp.com']);
  expect(target !== undefined).toBe(isFollowed);
});
