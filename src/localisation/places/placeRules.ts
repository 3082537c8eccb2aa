// What differs between countries and, within some of them, between regions. Whoever has to know it reads it here.

interface Rules {
  /** What salons charge. Without a rate that all of them have, each salon is asked. */
  tax?: readonly [name: string, rate?: string];
  /** Prices are written without the tax, which the checkout adds. */
  isTaxAdded?: true;
  /** The tax counts as a part of the price that it is charged on. */
  isTaxOnWholePrice?: true;
  /** The parts of an address's last line in their order, with what stands between them. */
  town?: string;
  /** What a postcode consists of, and what stands before how many of its last characters. */
  postcode?: readonly [characters: RegExp, separator: string, last: number];
  /** What people call the region in an address. Bills need a state or province. */
  region?: 'state' | 'province' | 'district';
  /** An address is incomplete without its quarter. */
  needsQuarter?: true;
  /** The languages in which people there write money differently from their language's largest country. */
  ownMoney?: readonly string[];
  /** Columns of client lists with nicknames, although the same word is a surname elsewhere. */
  nicknames?: readonly string[];
}

interface Region extends Rules {
  postcodes: RegExp;
  /** Salons without an address have only this. */
  timeZones: readonly string[];
}

const [POSTCODE_FIRST, POSTCODE_LAST, NO_POSTCODE] = [
  'postcode city, region',
  'city region postcode',
  'city, region',
];
const FIVE_DIGITS = /^\d{5}$/;
const LATIN_AMERICAN = { ownMoney: ['es'] } as const;

const COUNTRIES: Partial<Record<string, Rules & { regions?: readonly Region[] }>> = {
  AE: { tax: ['VAT', '5'], town: NO_POSTCODE },
  AR: LATIN_AMERICAN,
  AT: { tax: ['USt.', '20'], ownMoney: ['de'] },
  AU: { tax: ['GST', '10'], town: POSTCODE_LAST, region: 'state' },
  BE: { tax: ['BTW', '21'] },
  BH: { town: NO_POSTCODE },
  BO: LATIN_AMERICAN,
  BR: {
    tax: ['ISS'],
    isTaxOnWholePrice: true,
    town: 'city - region, postcode',
    postcode: [/^\d{8}$/, '-', 3],
    region: 'state',
    needsQuarter: true,
    nicknames: ['apelido'],
  },
  CA: {
    isTaxAdded: true,
    town: POSTCODE_LAST,
    postcode: [/^([A-Z]\d){3}$/, ' ', 3],
    region: 'province',
  },
  CH: { ownMoney: ['de', 'fr', 'it'] },
  CL: LATIN_AMERICAN,
  CO: LATIN_AMERICAN,
  CR: LATIN_AMERICAN,
  CZ: { tax: ['DPH', '21'], postcode: [FIVE_DIGITS, ' ', 2] },
  DE: { tax: ['MwSt.', '19'] },
  DK: { tax: ['Moms', '25'] },
  DO: LATIN_AMERICAN,
  EC: LATIN_AMERICAN,
  ES: {
    tax: ['IVA', '21'],
    regions: [
      { postcodes: /^3[58]/, timeZones: ['Atlantic/Canary'], tax: ['IGIC'] },
      { postcodes: /^5[12]/, timeZones: ['Africa/Ceuta'], tax: ['IPSI'] },
    ],
  },
  FR: { tax: ['TVA', '20'] },
  GB: {
    tax: ['VAT', '20'],
    town: POSTCODE_LAST,
    postcode: [/^[A-Z]{1,2}\d[A-Z\d]?\d[A-Z]{2}$/, ' ', 3],
  },
  GR: { postcode: [FIVE_DIGITS, ' ', 2] },
  GT: LATIN_AMERICAN,
  HK: { town: NO_POSTCODE },
  HN: LATIN_AMERICAN,
  HU: { tax: ['ÁFA', '27'] },
  IE: { town: POSTCODE_LAST, postcode: [/^[A-Z]\d[\dW][A-Z\d]{4}$/, ' ', 4] },
  IN: { town: POSTCODE_LAST, region: 'state' },
  IT: { tax: ['IVA', '22'], town: 'postcode city region' },
  JP: { postcode: [/^\d{7}$/, '-', 4] },
  LI: { ownMoney: ['de'] },
  MX: { ...LATIN_AMERICAN, region: 'state' },
  MY: { region: 'state' },
  NI: LATIN_AMERICAN,
  NL: { postcode: [/^\d{4}[A-Z]{2}$/, ' ', 2] },
  NZ: { tax: ['GST', '15'], town: POSTCODE_LAST },
  OM: { town: NO_POSTCODE },
  PA: LATIN_AMERICAN,
  PE: LATIN_AMERICAN,
  PL: { postcode: [FIVE_DIGITS, '-', 3] },
  PT: { tax: ['IVA'], postcode: [/^\d{7}$/, '-', 3], region: 'district', ownMoney: ['pt'] },
  PY: LATIN_AMERICAN,
  QA: { town: NO_POSTCODE },
  SA: { tax: ['VAT', '15'], town: POSTCODE_LAST, needsQuarter: true },
  SE: { tax: ['Moms', '25'], postcode: [FIVE_DIGITS, ' ', 2] },
  SG: { tax: ['GST', '9'], town: POSTCODE_LAST },
  SK: { postcode: [FIVE_DIGITS, ' ', 2] },
  SV: LATIN_AMERICAN,
  US: {
    isTaxAdded: true,
    town: 'city, region postcode',
    postcode: [/^\d{9}$/, '-', 4],
    region: 'state',
  },
  UY: LATIN_AMERICAN,
  VE: LATIN_AMERICAN,
  ZA: { tax: ['VAT', '15'], town: POSTCODE_LAST },
};

export interface Place {
  countryCode: string;
  postcode?: string | null;
  timeZone?: string | null;
}

export function rulesAt({ countryCode, postcode, timeZone }: Place): Rules & { town: string } {
  const { regions = [], ...country } = COUNTRIES[countryCode] ?? {};
  const region = regions.find(({ postcodes, timeZones }) =>
    postcode ? postcodes.test(postcode) : timeZones.includes(timeZone ?? ''),
  );
  return { town: POSTCODE_FIRST, ...country, ...region };
}

export const rulesIn = (countryCode: string | null | undefined) =>
  rulesAt({ countryCode: countryCode ?? '' });
