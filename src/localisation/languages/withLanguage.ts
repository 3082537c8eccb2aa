import { getCurrentLocale } from './currentLanguage.ts';

interface ListedLanguage {
  code: string;
  name: string;
  localName: string;
}

const nameIn = (locale: string, code: string) =>
  new Intl.DisplayNames(locale, { type: 'language' }).of(code) ?? code;

/** A language that was chosen while it was on offer stays among the choices of its form. */
export const withLanguage = <Listed extends ListedLanguage>(
  languages: readonly Listed[],
  code: string | null | undefined,
): readonly (Listed | ListedLanguage)[] =>
  !code || languages.some((known) => known.code === code)
    ? languages
    : [...languages, { code, name: nameIn(getCurrentLocale().locale, code), localName: nameIn(code, code) }];
