/** The one option of a language select that can't be changed. */
export const DEFAULT_LANGUAGE_OPTION_VALUE = '_';
