/**
 * Turns token names into CSS values, with one resolver for each group. Spacing and sizes are
 * computed as lengths, the other groups become variables. tokenValue is the entry point: it
 * unwraps values in brackets and resolves the references in them, and returns a value without a
 * known group unchanged.
 */
type Resolve = (token: string) => string;

const kebab = (name: string) =>
  name.replaceAll('.', '-').replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);
const variable =
  (group: string): Resolve =>
  (token) =>
    `var(--${group}-${kebab(token)})`;

/**
 * Rounds to two decimals, and Number drops trailing zeros: "150" gives "12.00", then 12px.
 */
const px = (token: string) => `${Number((Number(token) * 0.08).toFixed(2))}px`;
/**
 * Text that is not a whole number, such as "auto" or "50%", passes through.
 */
const length: Resolve = (token) => (/^-?\d+$/.test(token) ? (token === '0' ? '0' : px(token)) : token);
const size: Resolve = (token) => (token === 'fullWidth' || token === 'fullHeight' ? '100%' : length(token));

const color: Resolve = (token) => (token.includes('.') ? variable('color')(token) : token);

const easing: Resolve = (token) =>
  /^(linear|easeIn|easeOut|easeInOut|gentle)$/.test(token) ? variable('motion-easing')(token) : token;

/** How to resolve a reference such as "{colors.border.accent}" inside a raw value, by its first word. */
const GROUPS: Record<string, Resolve> = {
  colors: color,
  spacing: length,
  sizes: size,
  radii: variable('border-radius'),
  borderWidths: variable('border-width'),
  shadows: variable('elevation'),
  durations: variable('motion-duration'),
  easings: easing,
  opacity: variable('opacity'),
  aspectRatios: variable('aspect-ratio'),
};

/**
 * "{colors.static.black}" becomes var(--color-static-black). An unknown group is logged and left
 * in place.
 */
const resolveReferences = (raw: string) =>
  raw.replace(/\{(\w+)\.([\w.-]+)\}/g, (reference, group: string, token: string) => {
    const resolve = GROUPS[group];
    if (!resolve) console.error(`There is no token group for ${reference}.`);
    return resolve ? resolve(token) : reference;
  });

/** The CSS for a token name, a plain CSS keyword, or a raw value in square brackets. */
export function tokenValue(group: string | undefined, value: string): string {
  if (value.startsWith('[')) return resolveReferences(value.slice(1, -1));
  return (group && GROUPS[group]?.(value)) || value;
}

export const fontVariable = variable('typography');
