/** The variable of a colour token: "background-accentFaded" gives "var(--color-background-accent-faded)". */
export const colorTokenVar = ({ alias }: { alias: string }) =>
  `var(--color-${alias.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)})`;
