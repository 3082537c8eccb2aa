const SPANISH: Record<string, [value: RegExp, word: string]> = {
  // "Inés" and "historial", but not "hierro".
  y: [/^h?[ií](?![aeo])/i, 'e'],
  o: [/^(h?[oó]|8|11(?!\d))/i, 'u'],
  de: [/^\d[\d.,]*\s?%$/, 'del'],
};

const BEFORE_VALUES = /\b(y|o|de) (?=(?:<\w+>)?(?:%\{(\w+)\}|\$(\d)))/g;

/** In Spanish, a word depends on the value behind it: "equipo e informes", "un anticipo del 20 %". */
export const suitValues = (text: string, language: string, valueOf: (name: string) => unknown) =>
  language.startsWith('es')
    ? text.replace(BEFORE_VALUES, (words, word: string, name?: string, place = '') => {
        const [value, other] = SPANISH[word]!;
        return value.test(String(valueOf(name ?? place))) ? `${other} ` : words;
      })
    : text;
