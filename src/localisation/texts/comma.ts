import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { getLanguageCode } from '#src/localisation/locale/localeCode.ts';

const COMMAS: Record<string, string | undefined> = { ar: '، ', ja: '、', zh: '、' };

/** The separator between the names of a list: `names.join(comma())`. */
export const comma = () => COMMAS[getLanguageCode(getCurrentLanguage())] ?? ', ';
