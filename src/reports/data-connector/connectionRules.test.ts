/*
 * Tests the rules for pasted keys, for the password text and for the description of a connection.
 * The keys are made on the spot: short blocks for the checks of the BEGIN and END lines, and a
 * generated RSA key where the length of the content matters.
 */
import { generateKeyPairSync } from 'node:crypto';
import { expect, test } from 'vitest';
import { getPasswordDisplayText, PASSWORD_MASK, toConnectionListItem } from './connectionRules.ts';
import { isDamagedKey, isPemBlock, isPrivateKey } from './wire.ts';

const pem = (label: string) => `-----BEGIN ${label}-----\nMCow\n-----END ${label}-----`;

// The two flags are the expected answers of isPemBlock and isPrivateKey. A private key gives true
// for both.
test.each([
  ['a key', pem('PUBLIC KEY'), true, false],
  ['text round it', `Ours:\n${pem('RSA PUBLIC KEY')}\nThanks`, true, false],
  ['only its first line', pem('PUBLIC KEY').split('\n')[0]!, false, false],
  ['a private one', pem('PRIVATE KEY'), true, true],
  ['a private one with its kind', pem('OPENSSH PRIVATE KEY'), true, true],
  ['any text', 'PUBLIC KEY', false, false],
])('a pasted key: %s', (_, text, isBlock, isSecret) => {
  expect([isPemBlock(text), isPrivateKey(text)]).toEqual([isBlock, isSecret]);
});

test('a key that lost a line on the way is told from a whole one', () => {
  const { publicKey } = generateKeyPairSync('rsa', { modulusLength: 1024 });
  const whole = publicKey.export({ type: 'spki', format: 'pem' }).toString();
  // Index 0 is the BEGIN line, so removing index 2 drops a full line of content. Its 64 characters
  // stand for 48 bytes and the rest is still valid base64, so only the length gives it away: 114
  // bytes are left where the key's header promises 162.
  const lines = whole.split('\n');
  expect([whole, lines.toSpliced(2, 1).join('\n'), `Ours:\n${whole}`].map(isDamagedKey)).toEqual([
    false,
    true,
    false,
  ]);
});

const data = { password: 'new' };
// While a new password is on its way the old one stays masked even if visible, and a failure is
// shown even if hidden.
test.each([
  ['hidden', { fetching: false, data }, false, PASSWORD_MASK],
  ['shown', { fetching: false, data }, true, 'new'],
  ['not yet asked for', { fetching: false }, true, PASSWORD_MASK],
  ['the next one on its way', { fetching: true, data }, true, PASSWORD_MASK],
  ['failed', { fetching: false, error: new Error() }, false, 'Failed to generate password'],
])('a password: %s', (_, reset, isVisible, text) => {
  expect(getPasswordDisplayText(reset, isVisible)).toBe(text);
});

test('a connection says who has made it, as long as they are there', () => {
  // The day is passed through unchanged, which keeps date formatting out of the expected text.
  const describe = toConnectionListItem([{ id: '1', firstName: 'Priya' }], (day) => day);
  const made = (createdByEmployeeId: string) =>
    describe({ createdAt: 'Mar 19', createdByEmployeeId }).description;
  expect([made('1'), made('2')]).toEqual(['Created Mar 19 by Priya', 'Created Mar 19 by ']);
});
