/*
 * Turns the code a payment provider sends into a brand key, and a brand key into a label and an
 * image. `resolvePaymentBrand` normalises the code, lets `keyOf` apply aliases and wallet endings,
 * and then checks the result against `LABELS`, whose keys also make up the key type and the
 * exported list. The label and image functions expect the finished key: given 'americanexpress'
 * instead of 'amex', they return the text unchanged and null.
 */
import { reportError } from '#src/core/monitoring/reportError.ts';
import { PAYMENT_BRANDS as BRAND_MARKS } from '#src/design-system/payment-brands/paymentBrands.ts';
import { __ } from '#src/settings/texts.ts';

/**
 * Each label is a function, so the text is looked up when it is shown and not when the module
 * loads.
 */
const LABELS = {
  mastercard: () => __('Mastercard'),
  visa: () => __('Visa'),
  amex: () => __('Amex'),
  contactless: () => __('Contactless'),
  discover: () => __('Discover'),
  diners: () => __('Diners Club'),
  eftpos: () => __('Eftpos'),
  mada: () => __('Mada'),
  'google-pay': () => __('Google Pay'),
  'apple-pay': () => __('Apple Pay'),
  interac: () => __('Interac'),
  maestro: () => __('Maestro'),
  nyce: () => __('NYCE'),
  pulse: () => __('Pulse'),
  star: () => __('Star'),
  girocard: () => __('Girocard'),
  ideal: () => __('iDEAL'),
  cup: () => __('UnionPay'),
  accel: () => __('Accel'),
  bancontact: () => __('Bancontact'),
  jcb: () => __('JCB'),
  abnamro: () => __('ABN AMRO'),
  asnbank: () => __('ASN Bank'),
  bunq: () => __('bunq'),
  ingbank: () => __('ING Bank'),
  knab: () => __('Knab'),
  'n-26': () => __('N26'),
  nationalenederlanden: () => __('Nationale-Nederlanden'),
  rabobank: () => __('Rabobank'),
  regiobank: () => __('RegioBank'),
  revolut: () => __('Revolut'),
  snsbank: () => __('SNS Bank'),
  triodosbank: () => __('Triodos Bank'),
  vanlanschotkempen: () => __('Van Lanschot Kempen'),
  yoursafe: () => __('Yoursafe'),
  ach: () => __('ACH'),
  affirm: () => __('Affirm'),
  afterpay: () => __('Afterpay'),
  alipay: () => __('Alipay'),
  cartebancaire: () => __('Carte Bancaire'),
  cashapp: () => __('Cash App'),
  clearpay: () => __('Clearpay'),
  doku: () => __('DOKU'),
  fpx: () => __('FPX'),
  klarna: () => __('Klarna'),
  momo: () => __('MoMo'),
  'pay-easy': () => __('Pay-easy'),
  paypal: () => __('PayPal'),
  rupay: () => __('RuPay'),
  upi: () => __('UPI'),
  vpay: () => __('V Pay'),
  wechatpay: () => __('WeChat Pay'),
  oney: () => __('Oney'),
  oxxo: () => __('OXXO'),
  trustly: () => __('Trustly'),
};

type PaymentBrandKey = keyof typeof LABELS;

/** Card schemes, wallets, local ways to pay and Dutch banks. */
export const PAYMENT_BRANDS = Object.keys(LABELS) as readonly PaymentBrandKey[];

/**
 * Looks at own keys only, so an inherited name such as 'constructor' doesn't pass for a brand.
 */
export const isKnownPaymentBrand = (key: string | null | undefined): key is PaymentBrandKey =>
  Object.hasOwn(LABELS, key ?? '');

export const getPaymentBrandLabel = (key: string) => (isKnownPaymentBrand(key) ? LABELS[key]() : key);

export const getPaymentBrandImage = (key: string | null | undefined) =>
  isKnownPaymentBrand(key) ? BRAND_MARKS[key] : null;

/** The payment provider's codes, in lower case and without separators. */
export const PAYMENT_BRAND_ALIASES: Readonly<Record<string, PaymentBrandKey>> = {
  eftposaustralia: 'eftpos',
  americanexpress: 'amex',
  dinersclub: 'diners',
  interaccard: 'interac',
  mc: 'mastercard',
  visaapplepay: 'apple-pay',
  bcmc: 'bancontact',
  n26: 'n-26',
  mcapplepay: 'apple-pay',
  maestrousa: 'maestro',
  maestrouk: 'maestro',
  electron: 'visa',
  n26bankag: 'n-26',
};

/**
 * Exact aliases win over the wallet endings. The leading dot in the patterns demands at least one
 * character before the wallet's name: 'amexapplepay' becomes 'apple-pay', while a bare 'applepay'
 * comes back unchanged, like any code without a match.
 */
function keyOf(code: string): string {
  if (Object.hasOwn(PAYMENT_BRAND_ALIASES, code)) return PAYMENT_BRAND_ALIASES[code]!;
  if (/.applepay$/.test(code)) return 'apple-pay';
  return /.googlepay$/.test(code) ? 'google-pay' : code;
}

/** The brand for a provider's code. An unknown code is reported, and returned as it is. */
export function resolvePaymentBrand(providerCode: string | null | undefined) {
  // 'N26 Bank AG' becomes 'n26bankag' here, which the aliases turn into 'n-26'. As hyphens are
  // removed, a key that contains one can be reached only through an alias or a wallet ending.
  const code = (providerCode ?? '').toLowerCase().replaceAll(/[\s_-]+/g, '');
  const cardBrand = keyOf(code);
  // 'quorvel' counts as supported without an entry in `LABELS`, so its label is the key itself and
  // its image is null.
  const isBrandSupported = isKnownPaymentBrand(cardBrand) || code === 'quorvel';
  const isGeneric = ['generic', 'card', ''].includes(code);
  // Generic codes name no brand, so they are unsupported without being an error. The message
  // carries the code as it was received, before normalising.
  if (!isBrandSupported && !isGeneric)
    reportError(new Error(`Unsupported payment provider: ${providerCode}`));
  return { isBrandSupported, isGeneric, cardBrand };
}
