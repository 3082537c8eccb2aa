import type { Visit } from '#sandbox/http/Visit.ts';
import { upperCaseFirstLetter } from '#src/core/values/letterCase.ts';
import { clientWords } from './clientWords.ts';
import { wordsIn } from './words.ts';

/** The words of a public page: in the language of the browser, if it is among those here, or else in the salon's. */
export function pageWords({ tables, askedLanguage }: Visit, businessId: string) {
  const words = clientWords(tables, businessId, { languageCode: askedLanguage ?? null });
  return {
    ...words,
    /** "Thursday 19 March" */
    shortDay: (date: string) =>
      upperCaseFirstLetter(words.day(date, { weekday: 'long', day: 'numeric', month: 'long' })),
    /** "Sunday" for 0. 1 March 2026 was a Sunday. */
    weekday: (day: number) => upperCaseFirstLetter(words.day(`2026-03-0${day + 1}`, { weekday: 'long' })),
  };
}

export type PageWords = ReturnType<typeof pageWords>;

/** For pages that belong to no salon. */
export const plainPageWords = ({ askedLanguage }: Visit) => wordsIn(askedLanguage ?? 'en');
