import { foldText } from '#src/core/values/foldText.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';

const OPTIONS = { month: 'long', calendar: 'gregory', timeZone: 'UTC' } as const;

/** Of every offered language, alone and beside a day: "březen" and "března". */
function namesOfMonths(): [name: string, month: number][] {
  const formatters = LOCALES.flatMap((locale) => [
    new Intl.DateTimeFormat(locale, OPTIONS),
    new Intl.DateTimeFormat(locale, { ...OPTIONS, day: 'numeric' }),
  ]);
  return Array.from({ length: 12 }, (_, index) => index).flatMap((index) =>
    formatters.map((formatter) => {
      const parts = formatter.formatToParts(Date.UTC(2000, index, 1));
      return [foldText(parts.find(({ type }) => type === 'month')!.value), index + 1] as const;
    }),
  ) as [string, number][];
}

let names: [name: string, month: number][] | undefined;

/** 3 for "March", "März", "março" and "mar", whatever the page's language is. */
export function readMonthName(text: string): number | undefined {
  // German spreadsheets shorten March to "Mrz".
  names ??= [...namesOfMonths(), ['mrz', 3]];
  const word = foldText(text);
  const exact = names.find(([name]) => name === word);
  if (exact) return exact[1];
  const months = new Set(names.filter(([name]) => name.startsWith(word)).map(([, month]) => month));
  return word.length > 2 && months.size === 1 ? [...months][0] : undefined;
}
