/*
 * Turns brand keys into the data of their logos. One list of keys is the source for both the
 * `PaymentBrand` type and the table of picture paths, so a new key extends both and implies a
 * light and a dark file named after it. The builder first drops names that aren't in the table,
 * then picks a picture and a text for each that is left.
 */
import {
  pickThemedImage,
  type ThemedIllustration,
} from '#src/design-system/illustrations/themedIllustration.ts';

/**
 * `as const` keeps the literal strings; without it, `PaymentBrand` would be any string.
 */
const KEYS = [
  'mastercard',
  'visa',
  'amex',
  'contactless',
  'discover',
  'diners',
  'eftpos',
  'mada',
  'google-pay',
  'apple-pay',
  'quorvel',
  'interac',
  'maestro',
  'nyce',
  'pulse',
  'star',
  'girocard',
  'ideal',
  'cup',
  'accel',
  'bancontact',
  'jcb',
  'abnamro',
  'asnbank',
  'bunq',
  'ingbank',
  'knab',
  'n-26',
  'nationalenederlanden',
  'rabobank',
  'regiobank',
  'revolut',
  'snsbank',
  'triodosbank',
  'vanlanschotkempen',
  'yoursafe',
  'ach',
  'affirm',
  'afterpay',
  'alipay',
  'cartebancaire',
  'cashapp',
  'clearpay',
  'doku',
  'fpx',
  'klarna',
  'momo',
  'pay-easy',
  'paypal',
  'rupay',
  'upi',
  'vpay',
  'wechatpay',
  'oney',
  'oxxo',
  'trustly',
] as const;

export type PaymentBrand = (typeof KEYS)[number];

/** The logo of each brand: a card with its name, in a square picture. */
export const PAYMENT_BRANDS = Object.fromEntries(
  KEYS.map((key) => [
    key,
    { light: `/payment-brands/${key}-light.svg`, dark: `/payment-brands/${key}-dark.svg` },
  ]),
) as Record<PaymentBrand, Required<ThemedIllustration>>;

/**
 * Looks at own keys only, so that an inherited name such as 'constructor' isn't taken for a brand.
 */
const isPaymentBrand = (key: string): key is PaymentBrand => Object.hasOwn(PAYMENT_BRANDS, key);

export interface PaymentProviderImage {
  /**
   * The key and the theme, such as "visa-light". It repeats if a brand is given twice.
   */
  name: string;
  imageSrc: string;
  imageAlt: string;
}

interface PaymentProviderOptions {
  /** Maps a brand's name to the alternative text of its logo. */
  brand?: (name: string) => string;
  providers: readonly string[];
  theme: string;
  /**
   * Takes the dark picture whatever the theme is; `name` still carries the theme.
   */
  onLoud?: boolean;
}

/**
 * Replaces only the first hyphen, which is enough as no key has two: "apple-pay" becomes "Apple
 * pay".
 */
const displayName = (key: string) => key.charAt(0).toUpperCase() + key.slice(1).replace('-', ' ');

/** The logos of the known brands, in the given order. */
export const buildPaymentProviderImages = ({
  brand = (name) => `${name} payment brand`,
  providers,
  theme,
  onLoud = false,
}: PaymentProviderOptions): PaymentProviderImage[] =>
  providers.filter(isPaymentBrand).map((key) => ({
    name: `${key}-${theme}`,
    imageSrc: pickThemedImage(PAYMENT_BRANDS[key], onLoud ? 'dark' : theme),
    imageAlt: brand(displayName(key)),
  }));
