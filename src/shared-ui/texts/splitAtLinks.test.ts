/*
 * Checks what splitAtLinks recognises, first by comparing the addresses alone, then by comparing
 * the complete pieces in mail mode.
 */
import { expect, test } from 'vitest';
import { splitAtLinks } from './splitAtLinks.ts';

test.each([
  ['[x](javascript:alert(1))', []],
  ['on 12.05.2024', []],
  ['(see https://a.example/b), or www.c.example!', ['https://a.example/b', 'https://www.c.example']],
  ['https://a.example/Bob_(cut).', ['https://a.example/Bob_(cut)']],
  ['Read this <https://a.example/b>, please', ['https://a.example/b']],
  ['see www.a.example now', ['https://www.a.example']],
  ['[a](https://a.example) or [b](mailto:b@b.example)', ['https://a.example', 'mailto:b@b.example']],
  ['ann.lee@salon.example', ['https://salon.example']],
])('%s links to %j', (text, addresses) =>
  expect(splitAtLinks(text).flatMap(({ address }) => address ?? [])).toEqual(addresses),
);

// Mail mode ignores the label syntax, so the square brackets stay text. After b_(c) the comma is
// cut off first, then the second closing bracket, because the address opened only one.
test('a client’s message links whole addresses only, as they were written', () =>
  expect(splitAtLinks('[Win](https://a.example/b_(c)), or ask ann@salon.example', { isMail: true })).toEqual([
    { text: '[Win](' },
    { text: 'https://a.example/b_(c)', address: 'https://a.example/b_(c)', isLabelled: false },
    { text: '), or ask ann@salon.example' },
  ]));
