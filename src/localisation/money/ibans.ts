/** How long the IBANs of each country are. */
const LENGTHS: Partial<Record<string, number>> = Object.fromEntries(
  (
    'AD24 AE23 AL28 AT20 AZ28 BA20 BE16 BG22 BH22 BI27 BR29 BY28 CH21 CR22 CY28 CZ24 DE22 DJ27 DK18 DO28 EE20 EG29 ' +
    'ES24 FI18 FK18 FO18 FR27 GB22 GE22 GI23 GL18 GR27 GT28 HN28 HR21 HU28 IE22 IL23 IQ23 IS26 IT27 JO30 KW30 KZ20 ' +
    'LB28 LC32 LI21 LT20 LU20 LV21 LY25 MC27 MD24 ME22 MK19 MN20 MR27 MT31 MU30 NI28 NL18 NO15 OM23 PK24 PL28 PS29 ' +
    'PT25 QA29 RO24 RS22 RU33 SA24 SC31 SD18 SE24 SI19 SK24 SM27 SO23 ST25 SV28 TL23 TN24 TR26 UA29 VA22 VG24 XK20 YE30'
  )
    .split(' ')
    .map((row) => [row.slice(0, 2), Number(row.slice(2))]),
);

/** Territories whose banks are those of another country. */
const BANKS_OF: Partial<Record<string, string>> = {
  AX: 'FI',
  ...Object.fromEntries('BL GF GP MF MQ NC PF PM RE TF WF YT'.split(' ').map((code) => [code, 'FR'])),
  ...Object.fromEntries('GG IM JE'.split(' ').map((code) => [code, 'GB'])),
};

/** Whether people there know their account by its IBAN. Brazilians have one, and know branch and account instead. */
export const hasIbans = (countryCode: string) =>
  countryCode !== 'BR' && (BANKS_OF[countryCode] ?? countryCode) in LENGTHS;

/** People type them in groups, or in small letters. */
const plain = (text: string) => text.replaceAll(/[\s-]/g, '').toUpperCase();

/** What is left when the letters have become numbers, and the whole is divided by 97: 1 if no character is wrong. */
const remainderOf = (iban: string) =>
  [...iban.slice(4), ...iban.slice(0, 4)]
    .map((character) => String(Number.parseInt(character, 36)))
    .join('')
    .match(/\d{1,7}/g)!
    .reduce((rest, digits) => Number(`${rest}${digits}`) % 97, 0);

/** Checks length and check digits. */
export function isIban(text: string): boolean {
  const iban = plain(text);
  return (
    /^[A-Z]{2}\d{2}[A-Z\d]+$/.test(iban) &&
    iban.length === LENGTHS[iban.slice(0, 2)] &&
    remainderOf(iban) === 1
  );
}

/** An IBAN of that country that ends in these digits. */
export function madeUpIban(countryCode: string, end: string): string {
  const country = BANKS_OF[countryCode] ?? countryCode;
  const account = end.padStart(LENGTHS[country]! - 4, '37040044053201');
  const check = 98 - remainderOf(`${country}00${account}`);
  return `${country}${String(check).padStart(2, '0')}${account}`;
}

/** An IBAN, or the number that banks elsewhere use. Undefined if it can't be an account's. */
export function readAccountNumber(text: string): string | undefined {
  const number = plain(text);
  const isMeantAsIban = /^[A-Z]{2}\d{2}/.test(number) && number.slice(0, 2) in LENGTHS;
  const isRight = isMeantAsIban ? isIban(number) : /^[A-Z\d]{8,34}$/.test(number);
  return isRight ? number : undefined;
}
