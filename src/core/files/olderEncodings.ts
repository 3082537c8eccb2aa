// A spreadsheet on Windows saves CSV in the encoding of its country, unless somebody chooses UTF-8.
const COUNTRIES: Record<string, string> = {
  'windows-1250': 'AL BA CZ HR HU MD ME PL RO RS SI SK',
  'windows-1251': 'BG BY KG KZ MK MN RU TJ UA',
  'windows-1253': 'CY GR',
  'windows-1254': 'AZ TR',
  'windows-1255': 'IL',
  'windows-1256': 'AE BH DZ EG IQ IR JO KW LB LY MA OM PK PS QA SA SD SY TN YE',
  'windows-1257': 'EE LT LV',
  'windows-1258': 'VN',
  'windows-874': 'TH',
  shift_jis: 'JP',
  'euc-kr': 'KR',
  gb18030: 'CN',
  big5: 'HK MO TW',
};

const ENCODINGS = new Map(
  Object.entries(COUNTRIES).flatMap(([encoding, codes]) =>
    codes.split(' ').map((code) => [code, encoding] as const),
  ),
);

export const getOlderEncoding = (countryCode: string) => ENCODINGS.get(countryCode) ?? 'windows-1252';
