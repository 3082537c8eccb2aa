/**
 * Chooses the text direction of an input: the placeholder's first character decides while the
 * input is empty, and `defaultInputDir` decides otherwise.
 */
export type TextDirection = 'ltr' | 'rtl';

/**
 * Only the first character counts, so a text that begins with a digit or a space is 'ltr'.
 */
const BEGINS_RIGHT_TO_LEFT = /^[\u0591-\u07FF\u200F\u202B\u202E\uFB1D-\uFDFD\uFE70-\uFEFC]/;

export const detectTextDirection = (text: string): TextDirection =>
  BEGINS_RIGHT_TO_LEFT.test(text) ? 'rtl' : 'ltr';

interface InputDirectionOptions {
  placeholder?: string;
  value?: unknown;
  defaultInputDir?: TextDirection;
}

/** An empty input has the direction of its placeholder. */
export function useInputDirection({ placeholder, value, defaultInputDir = 'ltr' }: InputDirectionOptions) {
  const isEmpty = String(value ?? '') === '';
  return isEmpty && placeholder ? detectTextDirection(placeholder) : defaultInputDir;
}
