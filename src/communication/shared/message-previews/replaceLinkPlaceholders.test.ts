/*
 * Known placeholders become a sample link, other words in brackets stay, and undefined gives an
 * empty text.
 */
import { expect, test } from 'vitest';
import { replaceLinkPlaceholders } from './replaceLinkPlaceholders.ts';

test.each([
  ['Book [BOOKING_LINK] or ask [CHAT]', 'Book /n/abc123 or ask /n/abc123'],
  ['Room [A], [Vip] and [SALE_]', 'Room [A], [Vip] and [SALE_]'],
  [undefined, ''],
])('%s', (text, shown) => expect(replaceLinkPlaceholders(text)).toBe(shown));
