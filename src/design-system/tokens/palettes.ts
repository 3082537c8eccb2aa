/*
 * Holds the decorative colours: hues with tints for both themes, and treasures with a single set
 * of colours. Each entry is written as compact strings, which hue and treasure split at spaces and
 * name by position. The order inside a string therefore decides which shade a colour becomes.
 */
import type { CustomHue, Treasure } from '#src/design-system/foundations/tokenNames.ts';
import type { InLightAndDark } from './semanticColors.ts';

type HueShade = '50' | '100' | '700' | 'default' | 'punch';

/** "default" and "punch" look the same in both themes; the tints depend on the theme's background. */
function hue(light: string, both: string, dark: string): Record<HueShade, InLightAndDark> {
  // Three tints in the order 50, 100, 700. Colours must be separated by exactly one space, since a
  // second space would produce an empty entry and shift the rest. The '' defaults satisfy the
  // type, so a colour left out becomes an empty string instead of raising an error.
  const [light50 = '', light100 = '', light700 = ''] = light.split(' ');
  const [plain = '', punch = ''] = both.split(' ');
  const [dark50 = '', dark100 = '', dark700 = ''] = dark.split(' ');
  // Each pair is light first, dark second. For blue, 50 becomes ['#eff7ff', '#15202d'] and default
  // becomes ['#70aff4', '#70aff4']. globalTokens.ts relies on the two defaults being equal when it
  // takes just the first one.
  return {
    50: [light50, dark50],
    100: [light100, dark100],
    700: [light700, dark700],
    default: [plain, plain],
    punch: [punch, punch],
  };
}

/**
 * The Record type demands an entry for every CustomHue, so a new hue name fails the type check
 * until its colours are added here.
 */
export const CUSTOM_HUES: Record<CustomHue, Record<HueShade, InLightAndDark>> = {
  blue: hue('#eff7ff #d5e8ff #094e8c', '#70aff4 #268beb', '#15202d #18324e #b0d5ff'),
  darkBlue: hue('#f1f6ff #d9e7ff #264a8e', '#4e82e5 #0f57e1', '#171f2e #1f304f #b9d2ff'),
  jordyBlue: hue('#f0f6ff #d8e8ff #2c4d7d', '#9dc3fb #699ff0', '#16202e #1c314e #b5d3ff'),
  indigo: hue('#f3f5ff #e0e4ff #40438d', '#858eed #6262e6', '#1c1e2d #292d4e #c6cdff'),
  lavender: hue('#f6f4ff #e6e2ff #4f437a', '#c5bafa #a491ed', '#1f1d2c #312a4c #d1c9ff'),
  purple: hue('#f8f3ff #ebe0ff #5a3983', '#b086eb #9653e1', '#221c2b #362849 #dac5fd'),
  wisteria: hue('#faf2ff #f3ddff #623876', '#d8a8f0 #be7bdf', '#241b29 #3b2745 #e4c2f6'),
  pink: hue('#fff2f7 #ffdbe9 #7b2b54', '#f693c0 #e55da1', '#2a1921 #472333 #fbbcd6'),
  coral: hue('#fff2f2 #ffdddc #822b31', '#f79494 #e75f66', '#2c1919 #4a2323 #ffbebd'),
  red: hue('#fff2f1 #ffddda #822b2b', '#f05e5c #da0028', '#2c1a18 #4a2321 #ffbeb9'),
  bloodOrange: hue('#fff3ef #ffded4 #812f13', '#f37952 #db4500', '#2c1a15 #4a2419 #ffc0ac'),
  orange: hue('#fff3eb #ffdfc8 #743c00', '#f99f55 #dc7700', '#2a1c11 #47280e #fac59d'),
  amber: hue('#fff4e6 #fce2be #684500', '#ffb845 #da9500', '#271d0e #412b06 #f0ca96'),
  yellow: hue('#f9f6e6 #f0e7be #5a4d00', '#f5db59 #d3b700', '#231f0e #383005 #dfd295'),
  lime: hue('#f2f9e9 #deedc5 #415600', '#bbe263 #96c000', '#1c2212 #2a3510 #c6daa1'),
  green: hue('#ecfaef #ccf1d5 #005d2d', '#67cd87 #00af59', '#142318 #153921 #aae1b7'),
  teal: hue('#e6fbf7 #bef3ea #005a52', '#52cbbc #00a99a', '#0d2421 #003933 #93e3d7'),
  cyan: hue('#e7faff #c1effc #005767', '#70d5ed #00b4d3', '#0c2328 #003742 #92dff3'),
  lightGrey: hue('#f6f6f6 #e6e6e6 #484848', '#cecece #ababab', '#1f1f1f #303030 #d1d1d1'),
  darkGrey: hue('#ececec #d9d9d9 #333333', '#898989 #696969', '#262626 #3a3a3a #c4c4c4'),
};

/** Hues whose "punch" is dark enough for white text; all others have dark text. */
export const HUES_WITH_WHITE_TEXT: ReadonlySet<CustomHue> = new Set([
  'darkBlue',
  'indigo',
  'purple',
  'red',
  'darkGrey',
]);

function treasure(colors: string) {
  // The order is background, foreground, shade, tint. For gold the text colour is '#624900' and
  // the gradient runs on '#b38c2a' and '#ebd5a6'. There is no dark counterpart, so these values do
  // not change with the theme.
  const [background = '', foreground = '', shade = '', tint = ''] = colors.split(' ');
  return { background, foreground, 'gradient-shade': shade, 'gradient-tint': tint };
}

export const TREASURES: Record<Treasure, ReturnType<typeof treasure>> = {
  gold: treasure('#fbedd1 #624900 #b38c2a #ebd5a6'),
  silver: treasure('#eceff1 #484e54 #8d9399 #d4d8dc'),
  bronze: treasure('#ffeade #733c1a #bf825f #f4cfbb'),
  amethyst: treasure('#f3eaff #5b3b7c #a57cd2 #e2ccfe'),
  diamond: treasure('#ddf3f9 #0d5665 #5d9dad #bcdfe7'),
  ruby: treasure('#ffe8e8 #7e2f36 #e75e6a #ffc7c8'),
  emerald: treasure('#d9f7e5 #005c3b #42a878 #b2e6c9'),
  sapphire: treasure('#e6efff #2a4a88 #5e8fed #c3d8ff'),
  rhodonite: treasure('#ffe7ef #792f50 #cf6e96 #ffc5da'),
};

/** The tint whose dark shade is used for text on a soft background of each hue. */
export const SOFT_HUES = {
  blue: 'blue',
  green: 'green',
  neutral: 'darkGrey',
  orange: 'orange',
  pink: 'pink',
  purple: 'purple',
  turquoise: 'teal',
} as const satisfies Record<string, CustomHue>;
