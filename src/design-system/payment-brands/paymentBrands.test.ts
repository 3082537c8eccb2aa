/*
 * Checks which names become logos, and how the theme and the ground decide the name and the
 * picture.
 */
import { expect, test } from 'vitest';
import { buildPaymentProviderImages } from './paymentBrands.ts';

// Every plain object inherits 'constructor', so this name would pass an `in` check. 'n-26' also
// shows that the hyphen turns into a space.
test('only known brands get a mark, in their order and as often as they are named', () => {
  const providers = ['n-26', 'constructor', 'visa', 'n-26'];
  const marks = buildPaymentProviderImages({ providers, theme: 'dark', brand: (name) => name });
  expect(marks.map(({ imageAlt }) => imageAlt)).toEqual(['N 26', 'Visa', 'N 26']);
});

test('a loud ground takes the dark mark under the name of the theme', () =>
  expect(buildPaymentProviderImages({ providers: ['visa'], theme: 'light', onLoud: true })).toEqual([
    { name: 'visa-light', imageSrc: '/payment-brands/visa-dark.svg', imageAlt: 'Visa payment brand' },
  ]));
