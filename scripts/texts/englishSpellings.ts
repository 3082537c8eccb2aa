import type { SourceText } from './extractTexts.ts';

/** How the sources spell a word, and how this country does. Endings stay as they are: "colors", "colorist". */
const BRITISH = {
  analyz: 'analys',
  authoriz: 'authoris',
  behavior: 'behaviour',
  canceled: 'cancelled',
  canceling: 'cancelling',
  catalog: 'catalogue',
  center: 'centre',
  centimeters: 'centimetres',
  color: 'colour',
  customiz: 'customis',
  'driver’s license': 'driving licence',
  favorite: 'favourite',
  finaliz: 'finalis',
  liters: 'litres',
  milliliters: 'millilitres',
  neighborhood: 'neighbourhood',
  organiz: 'organis',
  personaliz: 'personalis',
  pickup: 'pick-up',
  'spreadsheet program': 'spreadsheet program',
  program: 'programme',
  recogniz: 'recognis',
  'toward the': 'towards the',
};
const AMERICAN = {
  'Invalid phone number': 'Invalid mobile number',
  'No show': 'No-show',
  postcode: 'ZIP code',
  'state or county': 'state',
  'state or province': 'state',
  'state or region': 'state',
};

function respell(spellings: Record<string, string>) {
  // Placeholders and tags come first, so that nothing inside them is touched.
  const pattern = new RegExp(`%\\{\\w+\\}|<[^>]*>|\\b(?:${Object.keys(spellings).join('|')})`, 'gi');
  const lookUp = (word: string) => {
    const spelling = spellings[word] ?? spellings[word.toLowerCase()] ?? word;
    return word[0] === word[0]!.toUpperCase() ? spelling[0]!.toUpperCase() + spelling.slice(1) : spelling;
  };
  return (text: string) => text.replaceAll(pattern, lookUp);
}

const ENGLISH: Record<string, (text: string) => string> = {
  en_GB: respell(BRITISH),
  en_US: respell(AMERICAN),
};

/** The texts that an English-speaking country writes differently; undefined for other languages. */
export function spellTexts(lang: string, entries: Iterable<Omit<SourceText, 'place'>>) {
  const spell = ENGLISH[lang];
  return (
    spell &&
    Object.fromEntries(
      [...entries]
        .map(({ key, texts }) => ({ key, texts, spelled: texts.map(spell) }))
        .filter(({ texts, spelled }) => spelled.some((text, form) => text !== texts[form]))
        .map(({ key, spelled }) => [key, spelled]),
    )
  );
}
