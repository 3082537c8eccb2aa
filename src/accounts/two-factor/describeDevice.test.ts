// @vitest-environment jsdom
import { describeDevice } from './describeDevice.ts';
import { expect, test } from 'vitest';

// The Samsung agent also names Chrome, so the more specific browser has to win. Android without
// "Mobile" counts as a tablet, and its model "K" is reported as null. An agent that isn't
// recognised gives null throughout.
test.each([
  [
    '(Windows NT 10.0; Win64; x64) AppleWebKit/537.36 Chrome/130.0 Safari/537.36',
    ['Chrome', 'Windows', null, null],
  ],
  [
    '(iPhone; CPU iPhone OS 17_5 like Mac OS X) Version/17.5 Mobile/15E148 Safari/604.1',
    ['Safari', 'iOS', 'mobile', 'iPhone'],
  ],
  [
    '(Linux; Android 14; SM-S911B) SamsungBrowser/25.0 Chrome/121.0 Mobile Safari/537.36',
    ['Samsung Internet', 'Android', 'mobile', 'SM-S911B'],
  ],
  ['(Linux; Android 10; K) Chrome/130.0 Safari/537.36', ['Chrome', 'Android', 'tablet', null]],
  ['curl/8.0', [null, null, null, null]],
])('a browser is trusted as what it is: %s', (userAgent, description) => {
  // Compares by position, so the order of keys in the returned object matters.
  expect(Object.values(describeDevice(userAgent))).toEqual(description);
});
