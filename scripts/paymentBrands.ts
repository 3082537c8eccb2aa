// Draws the payment brand marks: a plain card with the brand's name, in a square of 24.
import type { PaymentBrand } from '#src/design-system/payment-brands/paymentBrands.ts';

/** The strong colour is the card in the light theme and the letters in the dark one. */
const INKS = {
  navy: ['#14307a', '#dbe5ff'],
  blue: ['#0b62c4', '#d6eaff'],
  teal: ['#006b6b', '#d0f3f0'],
  green: ['#0a6b3b', '#d5f3e1'],
  orange: ['#a8410a', '#ffe3cf'],
  red: ['#b3132f', '#ffdde1'],
  pink: ['#a81e63', '#ffdcee'],
  violet: ['#5a41dc', '#e3e4ff'],
  black: ['#262626', '#f2f2f2'],
};

/** A blank breaks the line: more than six letters in one can't be read at this size. */
const MARKS: Record<PaymentBrand, [name: string, ink: keyof typeof INKS]> = {
  mastercard: ['Master card', 'red'],
  visa: ['VISA', 'navy'],
  amex: ['AMEX', 'blue'],
  contactless: ['Tap', 'black'],
  discover: ['Disc over', 'orange'],
  diners: ['Diners Club', 'blue'],
  eftpos: ['eftpos', 'pink'],
  mada: ['mada', 'green'],
  'google-pay': ['Google Pay', 'black'],
  'apple-pay': ['Apple Pay', 'black'],
  quorvel: ['Quor vel', 'violet'],
  interac: ['Inter ac', 'orange'],
  maestro: ['Maes tro', 'blue'],
  nyce: ['NYCE', 'navy'],
  pulse: ['Pulse', 'teal'],
  star: ['STAR', 'navy'],
  girocard: ['giro card', 'navy'],
  ideal: ['iDEAL', 'pink'],
  cup: ['Union Pay', 'teal'],
  accel: ['Accel', 'orange'],
  bancontact: ['Bancon tact', 'blue'],
  jcb: ['JCB', 'green'],
  abnamro: ['ABN AMRO', 'teal'],
  asnbank: ['ASN Bank', 'red'],
  bunq: ['bunq', 'black'],
  ingbank: ['ING', 'orange'],
  knab: ['Knab', 'teal'],
  'n-26': ['N26', 'teal'],
  nationalenederlanden: ['NN', 'orange'],
  rabobank: ['Rabo bank', 'navy'],
  regiobank: ['Regio Bank', 'red'],
  revolut: ['Revo lut', 'black'],
  snsbank: ['SNS', 'violet'],
  triodosbank: ['Trio dos', 'green'],
  vanlanschotkempen: ['VLK', 'teal'],
  yoursafe: ['Your safe', 'blue'],
  ach: ['ACH', 'navy'],
  affirm: ['Affirm', 'violet'],
  afterpay: ['After pay', 'green'],
  alipay: ['Ali pay', 'blue'],
  cartebancaire: ['CB', 'teal'],
  cashapp: ['Cash App', 'green'],
  clearpay: ['Clear pay', 'green'],
  doku: ['DOKU', 'red'],
  fpx: ['FPX', 'navy'],
  klarna: ['Klarna', 'pink'],
  momo: ['MoMo', 'pink'],
  'pay-easy': ['Pay easy', 'blue'],
  paypal: ['Pay Pal', 'navy'],
  rupay: ['Ru Pay', 'navy'],
  upi: ['UPI', 'orange'],
  vpay: ['V PAY', 'navy'],
  wechatpay: ['WeChat Pay', 'green'],
  oney: ['Oney', 'green'],
  oxxo: ['OXXO', 'red'],
  trustly: ['Trust ly', 'green'],
};

/**
 * In units of the 24 wide card, which leaves 1.5 free on each side.
 */
const WIDEST_LINE = 21;

function letters(name: string): string {
  const lines = name.split(' ');
  // Two lines get 7.5 each. A single line gets 8.5, or 10 if it has at most three letters, like
  // `Tap`.
  const size = lines.length > 1 ? 7.5 : name.length > 3 ? 8.5 : 10;
  // Text stands on its baseline, so a single line is moved down from the middle at 12: size 10
  // gives 15.6. There are only two baselines for a broken name, so a name may hold one blank at
  // most; a third line would throw below.
  const baselines = lines.length > 1 ? [10.8, 18] : [12 + size * 0.36];
  return lines
    .map((line, index) => {
      // Typefaces differ between devices, so a line that might not fit is given its width.
      const letterWidth = size * (line === line.toUpperCase() ? 0.74 : 0.62);
      // The widths are estimates for each letter, larger for capitals. `ACH` comes to 3 × 7.4 =
      // 22.2 and is given the width; `Tap` comes to 3 × 6.2 = 18.6 and keeps its own.
      const mightNotFit = line.length * letterWidth > WIDEST_LINE;
      const fit = mightNotFit ? ` textLength="${WIDEST_LINE}" lengthAdjust="spacingAndGlyphs"` : '';
      // The line goes into the SVG unescaped, so a name in MARKS must not contain `&` or `<`.
      return `<text x="12" y="${baselines[index]!.toFixed(1)}" font-size="${size}"${fit}>${line}</text>`;
    })
    .join('');
}

/**
 * The card reaches from 3 to 21, so its middle is at 12, which the baselines count on. The anchor
 * in the middle makes `x="12"` the centre of each line.
 */
const draw = (name: string, card: string, ink: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><rect y="3" width="24" height="18" rx="3" fill="${card}"/><g fill="${ink}" font-family="Arial,Helvetica,sans-serif" font-weight="700" text-anchor="middle">${letters(name)}</g></svg>\n`;

/**
 * Gives pairs of path and content, two for each brand. The key of the brand becomes part of the
 * file name, so renaming a key renames its files.
 */
export const paymentBrandFiles = () =>
  Object.entries(MARKS).flatMap(([key, [name, ink]]): [file: string, svg: string][] => {
    // INKS is inferred as lists of any length; the cast relies on each ink having exactly two
    // colours, the strong one first.
    const [strong, pale] = INKS[ink] as [string, string];
    return [
      [`public/payment-brands/${key}-light.svg`, draw(name, strong, '#fff')],
      [`public/payment-brands/${key}-dark.svg`, draw(name, pale, strong)],
    ];
  });
