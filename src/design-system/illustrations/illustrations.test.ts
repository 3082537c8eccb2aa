/*
 * Checks which file a theme picks, and that each address built from a name leads to a real file.
 * The addresses are plain strings, so neither the compiler nor an import would notice a missing
 * file.
 */
import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { GRADIENT_IMAGES } from './gradients.ts';
import * as illustrations from './illustrations.ts';
import { pickThemedImage } from './themedIllustration.ts';

test.each([
  ['light', 'light.svg'],
  ['dark', 'dark.svg'],
  ['accent', 'light.svg'],
  [undefined, 'light.svg'],
])('in the theme %s a picture is %s', (theme, address) =>
  expect(pickThemedImage({ light: 'light.svg', dark: 'dark.svg' }, theme)).toBe(address),
);

test('a picture without a dark form stays light', () =>
  expect(pickThemedImage({ light: 'light.svg' }, 'dark')).toBe('light.svg'));

test('every picture has its file', () => {
  // File types are one level deeper than the other exports, so they are flattened separately.
  const { FILE_TYPE_ILLUSTRATIONS, ...single } = illustrations;
  const themed = [...Object.values(single), ...Object.values(FILE_TYPE_ILLUSTRATIONS)];
  const addresses = [
    ...themed.flatMap((illustration) => Object.values(illustration)),
    ...Object.values(GRADIENT_IMAGES).flatMap((images) => Object.values(images)),
  ];
  // Addresses start with a slash and follow "public", relative to the working directory. Comparing
  // the filtered list with [] makes a failure name the missing files.
  expect(addresses.filter((address) => !existsSync(`public${address}`))).toEqual([]);
});
