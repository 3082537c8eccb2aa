/** Stands between short facts: "45 min · Priya". It brings its own blanks, and no line begins with it. */
export const DotCharacter = '\u00a0· ';
