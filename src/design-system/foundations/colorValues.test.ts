/*
 * Checks the colour helpers: which texts count as a hex colour or a colour variable, how a token's
 * name becomes a variable, and whether hex and HSV convert into each other without loss.
 */
import { expect, test } from 'vitest';
import { hexToHsv, hsvToHex, isColorVariable, isHexColor } from './colorValues.ts';
import { colorTokenVar } from './colorTokenVar.ts';

// Three, six and eight digits count, four don't. The last row begins with a valid colour, so it
// holds only if the whole text is matched.
test.each([
  ['#FFF', true],
  ['#6950f3', true],
  ['#1313132b', true],
  ['#fff0', false],
  ['fff', false],
  ['#ggg', false],
  ['#6950f3;x', false],
])('%s is a hex colour: %s', (text, expected) => expect(isHexColor(text)).toBe(expected));

test.each([
  ['var(--color-foreground-neutral)', true],
  ['var(--elevation-card)', false],
  ['var(--color-a); background: url(x)', false],
])('%s is a colour variable: %s', (text, expected) => expect(isColorVariable(text)).toBe(expected));

test('a colour token names its variable', () => {
  expect(colorTokenVar({ alias: 'foreground-neutralFaded' })).toBe('var(--color-foreground-neutral-faded)');
  expect(colorTokenVar({ alias: 'background-page' })).toBe('var(--color-background-page)');
});

test('hue, saturation and value become a colour and back', () => {
  // With no arguments the defaults must give hue 0 at full saturation and value, which is pure
  // red.
  expect(hsvToHex()).toBe('#ff0000');
  // A value of 50 puts green at 127.5, rounded to 128 or hex 80. A saturation of 50 leaves the
  // other two at half of that, 63.75, rounded to 64 or hex 40.
  expect(hsvToHex(120, 50, 50)).toBe('#408040');
  // The result is rounded because the hex digits already were: 128 of 255 is a value of about
  // 50.2, not 50.
  expect(hexToHsv('#408040').map(Math.round)).toEqual([120, 50, 50]);
  // Black has a highest channel of 0, so a saturation computed by dividing by it needs a case of
  // its own to give 0.
  expect(hexToHsv('#000')).toEqual([0, 0, 0]);
  // The HSV values go back in unrounded, and the hex text must match exactly. The list includes
  // greys, which have no hue, and #ff0001, whose hue lies just below 360.
  for (const hex of ['#6950f3', '#d4163a', '#0a7a43', '#ffffff', '#767676', '#ffc00a', '#ff0001']) {
    expect(hsvToHex(...hexToHsv(hex))).toBe(hex);
  }
});
