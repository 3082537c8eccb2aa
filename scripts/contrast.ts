// Which text has to be readable on which ground.
import { HUES_WITH_WHITE_TEXT } from '#src/design-system/tokens/palettes.ts';

type Colors = Record<string, string>;

const TEXTS = [
  'neutral',
  'neutralFaded',
  'accent',
  'accentHover',
  'accentActive',
  'danger',
  'dangerHover',
  'dangerActive',
  'positive',
  'warning',
  'info',
];
const GROUNDS = ['page', 'pageFaded', 'base', 'elevated', 'neutralFaded'];

/** Known exceptions, each with what to do about it. This list may only get shorter. */
const EXCEPTIONS = new Set([
  // Such grounds give faded text its darker tone: --color-foreground-neutral-faded-on-tint.
  'light: foreground.neutralFaded on background.pageFaded',
  'light: foreground.neutralFaded on background.neutralFaded',
  // Its contrast is 4.49.
  'dark: foreground.danger on background.neutralFaded',
  // Large text only.
  ...['page', 'pageFaded', 'base'].flatMap((ground) =>
    ['neutralFaded', 'accentHover', 'accentActive'].map(
      (text) => `accent: foreground.${text} on background.${ground}`,
    ),
  ),
]);

/**
 * The first part crosses 11 texts with 5 grounds, which makes 55 pairs; the rest names grounds
 * that carry one particular text.
 */
const PAIRS: [text: string, ground: string][] = [
  ...TEXTS.flatMap((text) =>
    GROUNDS.map((ground): [string, string] => [`foreground.${text}`, `background.${ground}`]),
  ),
  ['foreground.onPrimary', 'background.primary'],
  ['foreground.onAccent', 'background.accent'],
  ...['danger', 'positive', 'info', 'neutral'].map((role): [string, string] => [
    'foreground.onLoud',
    `background.${role}`,
  ]),
  ...['accent', 'danger', 'positive', 'warning', 'info'].map((role): [string, string] => [
    `foreground.${role}`,
    `background.${role}Faded`,
  ]),
];

/**
 * Derives pairs from the names of the colours themselves, so a new hue is checked without a line
 * here. For example, custom.x.50 and custom.x.100 are each paired with custom.x.700. A name with
 * another group or shade yields no pair.
 */
function palettePairs(colors: Colors): [string, string][] {
  return Object.keys(colors).flatMap((name): [string, string][] => {
    const [group, hue, shade] = name.split('.');
    if (group === 'treasure' && shade === 'background') return [[`treasure.${hue}.foreground`, name]];
    if (group !== 'custom') return [];
    if (shade === '50' || shade === '100') return [[`custom.${hue}.700`, name]];
    if (shade === 'default') return [['static.black', name]];
    const isDark = (HUES_WITH_WHITE_TEXT as ReadonlySet<string>).has(hue!);
    return shade === 'punch' ? [[isDark ? 'foreground.onLoud' : 'static.black', name]] : [];
  });
}

/**
 * Relative luminance as WCAG defines it, from 0 for black to 1 for white. It reads two hex digits
 * each at positions 1, 3 and 5, so the colour has to be written as #rrggbb.
 */
function luminance(color: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => {
    const channel = parseInt(color.slice(at, at + 2), 16) / 255;
    return channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/**
 * Sorting makes the order of the arguments irrelevant. Equal colours give 1; black and white give
 * 1.05 / 0.05 = 21.
 */
export function contrast(a: string, b: string): number {
  const [dark = 0, light = 0] = [luminance(a), luminance(b)].toSorted((one, other) => one - other);
  return (light + 0.05) / (dark + 0.05);
}

/**
 * Seven characters are # and six digits. Missing colours and other notations, such as one with an
 * alpha channel, fail this test, and their pairs go unchecked.
 */
const isSolid = (color: string | undefined): color is string => color?.length === 7;

/**
 * Returns one message for each pair below 4.5, so an empty list means that no checked pair is too
 * weak.
 */
export function weakTexts(theme: string, colors: Colors): string[] {
  return [...PAIRS, ...palettePairs(colors)].flatMap(([text, ground]) => {
    const [ink, paper] = [colors[text], colors[ground]];
    // EXCEPTIONS is searched for exactly this text, so its wording must change in both places
    // together.
    const pair = `${theme}: ${text} on ${ground}`;
    if (!isSolid(ink) || !isSolid(paper) || EXCEPTIONS.has(pair) || contrast(ink, paper) >= 4.5) return [];
    // Rounded for the message only: a ratio of 4.496 is reported although it prints as 4.50.
    const ratio = contrast(ink, paper).toFixed(2);
    return `${pair} has a contrast of ${ratio} : 1. Make the text stronger or the ground calmer, until it is 4.5 : 1.`;
  });
}
