/*
 * Runs tables of cases against the wording functions, with the exact text that has to come out, or
 * a telling part of it. Most cases build their words with wordsIn and try one of its methods,
 * while languageFor and withoutLinks are called directly. French, Spanish and Portuguese have no
 * column of their own in words.ts, so their rows also depend on the files of later languages.
 */
import { expect, test } from 'vitest';
import { withoutLinks } from './clientWords.ts';
import { languageFor, wordsIn } from './words.ts';

// The counts 1, 2 and 6 each meet a different rule. German turns "in den letzten 1 Monat" into "im
// letzten Monat", Czech says "poslední" up to 4 and "posledních" from 5, and Arabic has a dual for
// 2.
test.each([
  ['en', 'in the last month', 'in the last 2 months', 'in the last 6 months'],
  ['de', 'im letzten Monat', 'in den letzten 2 Monaten', 'in den letzten 6 Monaten'],
  ['cs', 'za poslední měsíc', 'za poslední 2 měsíce', 'za posledních 6 měsíců'],
  ['ar', 'خلال آخر شهر', 'خلال آخر شهرين', 'خلال آخر 6 أشهر'],
])('a past period keeps to the grammar of its language (%s)', (language, ...periods) => {
  expect([1, 2, 6].map((count) => wordsIn(language).past(count, 'MONTHS'))).toEqual(periods);
});

// The client's language wins only if the services can write it. Swedish has to stay without texts
// for the second and third row to hold; the third then takes English from the country GB.
test.each([
  ['ar', 'de', 'ar'],
  ['sv', 'de', 'de'],
  ['sv', undefined, 'en'],
  [null, 'cs', 'cs'],
])('a client who speaks %s reads at a salon with %s: %s', (languageCode, clientLanguage, read) =>
  expect(languageFor({ languageCode }, { countryCode: 'GB', clientLanguage })).toBe(read),
);

// A blank after each dot and slash breaks up an address. Initials that already have their blanks
// stay unchanged, while "St.John" gains one.
test.each([
  ['https://shop.example/win', 'https:// shop. example/ win'],
  ['J. R. O’Neill-Ost', 'J. R. O’Neill-Ost'],
  ['St.John', 'St. John'],
])('no mail program makes a link of the name %s', (name, written) =>
  expect(withoutLinks(name)).toBe(written),
);

// The currency sets the number of decimals: none for yen, three for Kuwaiti dinars. 5.5 isn't
// whole, so its face value keeps both decimals, as "5,50".
test.each([
  ['en', 'GBP', '14', '£14.00', '£14'],
  ['en', 'JPY', '1400', '¥1,400', '¥1,400'],
  ['en', 'KWD', '14', 'KWD\u00a014.000', 'KWD\u00a014'],
  ['fr', 'EUR', '14', '14,00\u00a0€', '14\u00a0€'],
  ['de', 'EUR', '5.5', '5,50\u00a0€', '5,50\u00a0€'],
])('in %s, a price in %s has all its decimals, and a face value only if it isn’t whole', (...row) => {
  const [language, currency, amount, price, faceValue] = row;
  const words = wordsIn(language);
  const business = { currencyCode: currency, countryCode: 'GB' };
  expect([words.money(amount, business), words.faceValue(amount, business)]).toEqual([price, faceValue]);
});

test.each([
  ['en', ['£1,050 gift card', 'Worth £25.00']],
  ['de', ['Geschenkkarte über 1.050\u00a0£', 'Wert: 25,00\u00a0£']],
  ['fr', ['Carte cadeau de 1\u00a0050\u00a0£', 'D’une valeur de 25,00\u00a0£']],
])('the lines of a sale name values as whoever reads them (%s)', (language, lines) => {
  // The function can be taken off its object because it uses what wordsIn has closed over, and not
  // `this`.
  const { prepaid } = wordsIn(language);
  // Older sales have the short form.
  const business = { currencyCode: 'GBP', countryCode: 'GB' };
  // The name of a gift card goes through faceValue and "Worth" through money, so a stored "£25"
  // comes out as "£25.00". The comma of "£1,050" is dropped before the number is written anew.
  expect([prepaid('£1,050 gift card', business), prepaid('Worth £25', business)]).toEqual(lines);
});

test.each([
  ['en', ['Cash', 'QR code', 'Self checkout', 'Card terminal']],
  ['de', ['Bar', 'QR-Code', 'Zahlungslink', 'Kartenterminal']],
  ['pt-BR', ['Dinheiro', 'QR code', 'Link de pagamento', 'Terminal de cartão']],
])('a sale says in the language of its reader how it was paid (%s)', (language, ways) => {
  const { payment } = wordsIn(language);
  // These names have to match the first column of PAYMENTS exactly. A way that isn't found there
  // comes back unchanged.
  expect(['Cash', 'QR code', 'Self checkout', 'Card terminal'].map(payment)).toEqual(ways);
});

// Only a number with its "hr" or "min" is rewritten. The comma between them is the stored one.
test.each([
  ['en-US', '2 hr, 15 min'],
  ['en-GB', '2 hrs, 15 mins'],
  ['de-DE', '2 Std., 15 Min.'],
])('a service’s length reads as the page writes lengths (%s)', (language, length) =>
  expect(wordsIn(language).length('2 hr, 15 min')).toBe(length),
);

// Arabic runs from right to left, so a left-to-right mark has to come before the number, or its
// groups would be shown in the wrong order.
test.each([
  ['en', 'Call +44 20 7946 0018 to book it.'],
  ['ar', '\u200e+44 20 7946 0018'],
])('a phone number keeps the order of its groups in a sentence (%s)', (language, expected) =>
  expect(wordsIn(language).say('Call $1 to book it.', '+44 20 7946 0018')).toContain(expected),
);

// The words around a value depend on how it begins: "y" becomes "e" before "informes" but not
// before "Hierro", and "o" becomes "u" before "hoy", whose h is silent.
test.each([
  ['New clients pay a deposit of $1 to confirm their appointment.', ['20 %'], /un anticipo del 20 % /],
  ['New clients pay a deposit of $1 to confirm their appointment.', ['20 €'], /un anticipo de 20 € /],
  ['$1 and $2', ['equipo', 'informes'], /^equipo e informes$/],
  ['$1 and $2', ['Ana', 'Hierro'], /^Ana y Hierro$/],
  ['$1; or $2', ['martes', 'hoy'], /^martes; u hoy$/],
])('in Spanish, “%s” with %j suits its values', (english, values, text) =>
  expect(wordsIn('es').say(english, ...values)).toMatch(text),
);
