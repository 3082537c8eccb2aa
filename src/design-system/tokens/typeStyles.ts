/*
 * Expands a compact table of families, weights and sizes into one flat record of text styles,
 * keyed `family.size.weight`. Each pair of font size and line height is split and given its unit,
 * and the family becomes a reference to a font variable. A new size in a row adds a token for each
 * weight of that row. The result's keys are asserted to be `FontToken`, not checked against it.
 */
import type { FontToken } from '#src/design-system/foundations/tokenNames.ts';

const WEIGHTS = { regular: 400, medium: 500, semibold: 600, bold: 700 };
type Weight = keyof typeof WEIGHTS;

const TEXT_SIZES = { l: '24/32', ml: '20/28', m: '17/24', s: '15/20', xs: '13/16', '2xs': '11/12' };

/** Font size and line height in px by family, weight and size. */
const STYLES: [family: string, weights: Weight[], sizes: Record<string, string>][] = [
  ['display', ['bold'], { xl: '80/92', l: '48/64', m: '40/44', s: '28/36' }],
  ['header', ['bold'], { '4xl': '96/112', '3xl': '64/80', '2xl': '48/52', xl: '40/44' }],
  ['header', ['semibold'], { lm: '34/40', l: '28/36', m: '24/32', s: '20/28', xs: '17/24' }],
  ['body', ['regular', 'medium', 'semibold'], TEXT_SIZES],
  ['link', ['medium'], TEXT_SIZES],
];

/** Arabic letters come from the second typeface; the third is used while Inter loads. */
export const FONT_FAMILIES = {
  body: "'Inter Variable', 'Noto Sans Arabic Variable', 'Inter Stand-in', system-ui, sans-serif",
  header: 'var(--font-body)',
  display: 'var(--font-body)',
  link: 'var(--font-body)',
};

export interface TypeStyle {
  fontFamily: string;
  fontWeight: string;
  fontSize: string;
  lineHeight: string;
}

/**
 * For example, family `body`, size `s` ('15/20') and weight `regular` give the key
 * `body.s.regular`, with weight '400', a font size of 15px and a line height of 20px.
 */
export const FONT_TOKENS = Object.fromEntries(
  STYLES.flatMap(([family, weights, sizes]) =>
    Object.entries(sizes).flatMap(([size, heights]) => {
      const [fontSize, lineHeight] = heights.split('/');
      return weights.map((weight) => [
        `${family}.${size}.${weight}`,
        {
          fontFamily: `var(--font-${family})`,
          fontWeight: String(WEIGHTS[weight]),
          fontSize: `${fontSize}px`,
          lineHeight: `${lineHeight}px`,
        },
      ]);
    }),
  ),
) as Record<FontToken, TypeStyle>;
