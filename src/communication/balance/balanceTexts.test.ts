/*
 * Checks the wording of the free message label for both channels, for WhatsApp alone and for text
 * alone.
 */
import { expect, test } from 'vitest';
import { getFreeMessagesLabel } from './balanceTexts.ts';

// The size of 1 covers the singular form, the others the plural.
test.each([
  [true, true, 20, '20 free text or WhatsApp messages per month'],
  [false, true, 20, '20 free WhatsApp messages per month'],
  [true, false, 1, '1 free text message per month'],
])('text %s, WhatsApp %s, %i of them', (isSmsChannelAvailable, isWhatsappChannelAvailable, count, label) =>
  expect(
    getFreeMessagesLabel({ isSmsChannelAvailable, isWhatsappChannelAvailable, freeBatchSize: count }),
  ).toBe(label),
);
