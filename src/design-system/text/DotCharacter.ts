/** Separates short facts: "45 min · Priya". It includes its spaces, and no line begins with it. */
export const DotCharacter = '\u00a0· ';
