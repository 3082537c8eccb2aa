/*
 * Runs sample user agent texts, each with a number of touch points, through the parser and the iOS
 * 18 check. The texts share their common parts, so a row shows mainly what sets its browser apart.
 */
import { expect, test } from 'vitest';
import { isIos18OrLater, parseUserAgent } from './userAgent.ts';

const WEBKIT = 'AppleWebKit/605.1.15 (KHTML, like Gecko)';
const IPHONE = `Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) ${WEBKIT}`;
const MAC = `Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) ${WEBKIT} Version/17.5 Safari/605.1.15`;

// A row holds the text, the touch points, then platform, major version, system and browser, and
// last whether this is iOS 18 or later. The same Mac text comes twice: five touch points make it
// an iPad, none leave it a Mac.
test.each([
  [`${IPHONE} Version/17.5 Mobile/15E148 Safari/604.1`, 0, ['ios', 17, 'ios', 'safari'], false],
  [
    `${IPHONE.replace('17_5', '18_0')} CriOS/126.0 Mobile/15E148 Safari/604.1`,
    0,
    ['ios', 18, 'ios', 'chrome'],
    true,
  ],
  [MAC, 5, ['ios', undefined, 'mac os', 'safari'], true],
  [MAC, 0, ['web', undefined, 'mac os', 'safari'], false],
  [
    `Mozilla/5.0 (Linux; Android 14; Pixel 8) ${WEBKIT} Chrome/126.0.0.0 Mobile Safari/537.36`,
    5,
    ['android', 14, 'android', 'chrome'],
    false,
  ],
  [
    `Mozilla/5.0 (Windows NT 10.0; Win64; x64) ${WEBKIT} Chrome/126.0.0.0 Safari/537.36 Edg/126.0`,
    0,
    ['web', undefined, 'windows', 'edge'],
    false,
  ],
  ['', 0, ['web', undefined, 'unknown', undefined], false],
])('%s, %i touch points', (text, touchPoints, expected, isRecentIos) => {
  const { platformName, platformVersion, osName, browserName } = parseUserAgent(text, touchPoints);
  expect([platformName, platformVersion, osName, browserName]).toEqual(expected);
  // The iPad in desktop mode passes as recent although its version is undefined.
  expect(isIos18OrLater(text, touchPoints)).toBe(isRecentIos);
});
