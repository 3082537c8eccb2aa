import { recipe, type StyleObject } from '#src/design-system/foundations/css.ts';

export type ClassKey = string | number;
type ClassTable = Readonly<Record<string, string | undefined>>;

/** A class with a lower priority than a caller's own `css`. */
export const classOf = (look: StyleObject) => recipe({ base: look })();

/** Maps keys to classes. The object has no prototype, so unknown keys find nothing. */
export const classTable = (looks: Readonly<Record<string, StyleObject>>): ClassTable =>
  Object.setPrototypeOf(
    Object.fromEntries(Object.entries(looks).map(([key, look]) => [key, classOf(look)])),
    null,
  ) as ClassTable;

/** For keys that are lengths in pixels. */
export const pixelTable = (steps: readonly number[], toLook: (length: `[${number}px]`) => StyleObject) =>
  classTable(Object.fromEntries(steps.map((step) => [step, toLook(`[${step}px]`)])));

/** One class for each entry of a table of tokens. */
export const tokenTable = <Token>(
  tokens: Readonly<Record<string, Token>>,
  toLook: (token: Token) => StyleObject,
) => classTable(Object.fromEntries(Object.entries(tokens).map(([key, token]) => [key, toLook(token)])));

/** The class for a property's value; undefined for a missing or unknown one. */
export const entryFor = <Value>(
  table: Readonly<Record<string, Value>>,
  key: ClassKey | null | undefined,
): Value | undefined =>
  key !== undefined && key !== null && Object.hasOwn(table, key) ? table[key] : undefined;
