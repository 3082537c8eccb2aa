/*
 * Serves a small HTML document with one input, for the number, the expiry or the security code of
 * a card. `framePage` builds the markup on the server, while `runField` is sent as its own source
 * text and runs in the browser, so it can use nothing else from this module. The script formats
 * and checks the digits and reports state, scheme and focus to the embedding page by message. When
 * that page asks for a token, the script reads all three inputs, posts them to
 * `/card-fields/tokens` and passes the answer on.
 */
import { page } from '#sandbox/http/answers.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';

/**
 * Runs in the frame of one field. The three frames of a card share an origin, so the one with the number collects the
 * others' values.
 */
function runField() {
  // Tested against whatever has been typed so far: `6` alone matches nothing yet, `65` is
  // Discover.
  const SCHEMES: [RegExp, string, string][] = [
    [/^4/, 'Visa', 'visa'],
    [/^(5[1-5]|2[2-7])/, 'Mastercard', 'mc'],
    [/^3[47]/, 'American Express', 'amex'],
    [/^3[068]/, 'Diners Club', 'diners'],
    [/^6(011|5)/, 'Discover', 'discover'],
  ];
  const query = new URLSearchParams(location.search);
  const [field, group] = [query.get('field')!, query.get('group')!];
  const input = document.querySelector('input')!;
  const tell = (type: string, value: unknown) => parent.postMessage({ group, field, type, value }, '*');
  const digitsOf = (text: string) => text.replace(/\D/g, '');

  // The Luhn checksum: from the right, every second digit is doubled, less 9 if that exceeds 9. In
  // 4242 4242 4242 4242 the eight 4s become 8s, and 64 + 16 = 80 divides by 10. Fewer than 14
  // digits never pass.
  const isCard = (digits: string) => {
    const sum = [...digits].toReversed().reduce((total, digit, index) => {
      const value = Number(digit) * (index % 2 ? 2 : 1);
      return total + (value > 9 ? value - 9 : value);
    }, 0);
    return digits.length > 13 && sum % 10 === 0;
  };
  // `Date` counts months from 0, so the unreduced month means the first day of the next one:
  // `0927` is compared as 1 October 2027, and a card is good through its last month.
  const isAhead = (digits: string) => {
    const [month, year] = [Number(digits.slice(0, 2)), 2000 + Number(digits.slice(2))];
    return digits.length === 4 && month > 0 && month < 13 && new Date(year, month) > new Date();
  };
  // The lookaheads add a separator only once another digit follows, so deleting doesn’t get stuck
  // on it: `4242` stays, `42424` becomes `4242 4`.
  const FIELDS: Record<
    string,
    { length: number; format: RegExp; by: string; isValid: (digits: string) => boolean }
  > = {
    number: { length: 19, format: /(\d{4})(?=\d)/g, by: '$1 ', isValid: isCard },
    expiry: { length: 4, format: /^(\d\d)(?=\d)/, by: '$1/', isValid: isAhead },
    cvv: { length: 4, format: /$/, by: '', isValid: (digits) => digits.length > 2 },
  };
  const { length, format, by, isValid } = FIELDS[field]!;

  input.addEventListener('input', () => {
    const digits = digitsOf(input.value).slice(0, length);
    // Reformats only while typing at the end: elsewhere the cursor would jump.
    if (input.selectionStart === input.value.length) input.value = digits.replace(format, by);
    tell('state', { isEmpty: !digits, isValid: isValid(digits) });
    if (field !== 'number') return;
    // A number that matches no scheme is reported too, with an empty code, so that a brand shown
    // earlier can be cleared.
    const [, name, code] = SCHEMES.find(([pattern]) => pattern.test(digits)) ?? [];
    tell('scheme', { name, code: code ?? '' });
  });
  input.addEventListener('focus', () => tell('focus', true));
  input.addEventListener('blur', () => tell('focus', false));
  window.addEventListener('focus', () => input.focus());

  const valueOf = (name: string) => {
    // `openFrames` names each frame `group-field`, and this lookup depends on exactly that form.
    const sibling = (parent.frames as unknown as Record<string, Window>)[`${group}-${name}`]!;
    return digitsOf(sibling.document.querySelector('input')!.value);
  };
  window.addEventListener('message', ({ data, source }: MessageEvent<{ wants?: string }>) => {
    if (source !== parent || data.wants !== 'token') return;
    const body = JSON.stringify({
      cardNumber: valueOf('number'),
      expiry: valueOf('expiry'),
      securityCode: valueOf('cvv'),
    });
    void fetch('/card-fields/tokens', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body,
    })
      .then((answer) => answer.json())
      .then((answer) => tell('token', answer));
  });
}

/**
 * Colors go into the style sheet unescaped, so the pattern covers the whole value and admits no
 * semicolon, brace or quote. Anything else gives way to the default.
 */
const COLOR = /^(#[\da-f]{3,8}|(rgb|hsl|oklch|color)a?\([\d\s.,%/a-z-]+\))$/i;
const colorIn = (query: URLSearchParams, name: string, otherwise: string) =>
  COLOR.test(query.get(name) ?? '') ? query.get(name)! : otherwise;

/**
 * The ampersand goes first, or those of `&quot;` and `&lt;` would be escaped again.
 */
const escapeAttribute = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('"', '&quot;').replaceAll('<', '&lt;');

export function framePage({ query, words: { say } }: RestRequest) {
  const placeholders: Record<string, [placeholder: string, autocomplete: string]> = {
    number: ['1234 1234 1234 1234', 'cc-number'],
    expiry: [say('MM/YY'), 'cc-exp'],
    cvv: ['123', 'cc-csc'],
  };
  const [placeholder, autocomplete] = placeholders[query.get('field') ?? ''] ?? ['', 'off'];
  return page(`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<title>Card</title>
<style>
  html, body { height: 100%; margin: 0; background: transparent }
  input { box-sizing: border-box; width: 100%; height: 100%; padding: 0; border: 0; outline: 0; background: none; font: 15px system-ui, sans-serif; color: ${colorIn(query, 'color', 'CanvasText')}; text-align: ${query.get('align') === 'right' ? 'right' : 'left'} }
  input::placeholder { color: ${colorIn(query, 'faded', 'GrayText')}; opacity: 1 }
</style>
<input inputmode="numeric" autocomplete="${autocomplete}" placeholder="${placeholder}" aria-label="${escapeAttribute(query.get('label') ?? 'Card')}">
<script>(${runField.toString()})()</script>`);
}
