// The numbers by which registers and tax offices know a business, where check digits show a typing mistake.

/** Every second digit from the right counts double, and the sum ends in 0. */
function hasLuhnSum(digits: string): boolean {
  const counted = [...digits].toReversed().map((digit, index) => Number(digit) * (index % 2 ? 2 : 1));
  return counted.reduce((sum, value) => sum + (value > 9 ? value - 9 : value), 0) % 10 === 0;
}

/** What is missing to a multiple of 11. From the right, the characters count 2, 3, 4 times up to the most, then again. */
function missingToEleven(characters: string, most: number): number {
  const counted = [...characters]
    .toReversed()
    // Since 2026, a CNPJ may have letters: "A" counts as 17.
    .map((character, index) => (character.charCodeAt(0) - 48) * (2 + (index % (most - 1))));
  return 11 - (counted.reduce((sum, value) => sum + value, 0) % 11);
}

/** The same with its last check digits worked out anew. */
function withCheckDigits(number: string, count: number, most: number): string {
  let whole = number.slice(0, -count);
  while (whole.length < number.length) {
    const digit = missingToEleven(whole, most);
    whole += digit > 9 ? 0 : digit;
  }
  return whole;
}

const isCnpj = (number: string) =>
  /^[A-Z\d]{12}\d\d$/.test(number) && withCheckDigits(number, 2, 9) === number;
const isCpf = (number: string) => /^\d{11}$/.test(number) && withCheckDigits(number, 2, 11) === number;

const isCzechNumber = (number: string) =>
  /^\d{8}$/.test(number) && missingToEleven(number.slice(0, 7), 8) % 10 === Number(number[7]);

/** Of a company, "A28015865", or of a person, "12345678Z" or "X1234567L". */
function isSpanishNumber(number: string): boolean {
  const [, kind = '', digits = '', check = ''] = /^([A-Z]?)(\d{7,8})([A-Z\d])$/.exec(number) ?? [];
  if (/[A-HJNP-SU-W]/.test(kind))
    return hasLuhnSum(`${digits}${/\d/.test(check) ? check : 'JABCDEFGHI'.indexOf(check)}`);
  const whole = Number(`${Math.max(0, 'XYZ'.indexOf(kind))}${digits}`);
  return digits !== '' && 'TRWAGMYFPDXBNJZSQVHLCKE'[whole % 23] === check;
}

type Check = (number: string) => boolean;

/** Numbers of other countries may be anything. */
const CHECKS: Partial<Record<string, { tax?: Check; register?: Check }>> = {
  // People who work for themselves may have only a CPF.
  BR: { tax: (number) => isCnpj(number) || isCpf(number) },
  // People's tax numbers are longer, and not all have a check digit.
  CZ: { tax: (number) => /^\d{9,10}$/.test(number) || isCzechNumber(number), register: isCzechNumber },
  ES: { tax: isSpanishNumber },
  FR: { register: (number) => /^(\d{9}|\d{14})$/.test(number) && hasLuhnSum(number) },
  IT: { tax: (number) => /^\d{11}$/.test(number) && hasLuhnSum(number) },
  PT: { tax: (number) => /^\d{9}$/.test(number) && withCheckDigits(number, 1, 9) === number },
};

/** However people type it: "12.345.678/0001-95", "IT 12345678903". */
const plain = (text: string) => text.replaceAll(/[\s./-]/g, '').toUpperCase();

function passes(kind: 'tax' | 'register', text: string, countryCode: string): boolean {
  const number = plain(text);
  const check = CHECKS[countryCode]?.[kind];
  if (!number || !check) return true;
  return check(number) || (number.startsWith(countryCode) && check(number.slice(countryCode.length)));
}

export const isTaxNumber = (text: string, countryCode: string) => passes('tax', text, countryCode);
/** In Spain, a person's number begins with a digit, and a foreigner's with one of these letters. */
export const isPersonsNumber = (text: string, countryCode: string) =>
  countryCode === 'ES' && /^(ES)?[\dKLMXYZ]/.test(plain(text));
/** Of the register of companies. */
export const isRegisterNumber = (text: string, countryCode: string) => passes('register', text, countryCode);

/** As people in Brazil write it: "12.345.678/0001-95" or "111.444.777-35". Others stay as they were typed. */
export function writeTaxNumber(text: string, countryCode: string): string {
  const number = plain(text);
  if (countryCode === 'BR' && isCnpj(number)) return number.replace(/^(..)(...)(...)(....)/, '$1.$2.$3/$4-');
  if (countryCode === 'BR' && isCpf(number)) return number.replace(/^(...)(...)(...)/, '$1.$2.$3-');
  return text.trim();
}
