/*
 * Defines the text, background and border colours by purpose, each as a pair with the light theme
 * first and the dark theme second. The helpers states and shades expand compact strings into
 * several named pairs, which are spread into the three tables. The tables are typed by the token
 * names, so a missing name fails the type check. Borders reuse some foreground pairs, so the
 * foreground table has to be defined before them.
 */
import type { ColorToken, ForegroundColor } from '#src/design-system/foundations/tokenNames.ts';

/**
 * Strips the group from a token name: for "background", "background.accentHover" gives
 * "accentHover" and "border.neutral" drops out. Token has to be a type parameter, because a
 * conditional type checks the members of a union one by one only then.
 */
type NamesIn<Group extends string, Token = ColorToken> = Token extends `${Group}.${infer Name}`
  ? Name
  : never;
export type InLightAndDark = readonly [light: string, dark: string];

/** Three colours in one string: plain, hover, active. */
function states<Name extends string>(name: Name, light: string, dark: string) {
  // Both strings need three colours separated by single spaces. The cast below hides a missing
  // one, which would enter the pair as undefined.
  const [lightColors, darkColors] = [light.split(' '), dark.split(' ')];
  // The position picks the suffix: "accent" yields accent, accentHover and accentActive from the
  // first, second and third colour.
  const colors = ['', 'Hover', 'Active'].map((state, i) => [name + state, [lightColors[i], darkColors[i]]]);
  return Object.fromEntries(colors) as Record<Name | `${Name}Hover` | `${Name}Active`, InLightAndDark>;
}

const same = (color: string): InLightAndDark => [color, color];

/** Dark on a light theme, light on a dark one, in six strengths. */
function shades<Prefix extends string>(prefix: Prefix, light: string, dark: string) {
  // Opacity as two hex digits, from 0a (10 of 255, about 4%) to 52 (82 of 255, about 32%).
  const alphas = ['0a', '14', '1f', '2b', '3d', '52'];
  // The digits are appended to the colour, so it must have the form #rrggbb. With "shade" and
  // index 3 this gives "shade-400" as ['#1313132b', '#ffffff2b'].
  const colors = alphas.map((alpha, i) => [`${prefix}-${(i + 1) * 100}`, [light + alpha, dark + alpha]]);
  return Object.fromEntries(colors) as Record<`${Prefix}-${1 | 2 | 3 | 4 | 5 | 6}00`, InLightAndDark>;
}

/**
 * onPrimary switches between white and near-black because the primary background does the
 * opposite. onAccent can stay white, since the accent background is the same in both themes.
 */
export const FOREGROUND_COLORS: Record<ForegroundColor, InLightAndDark> = {
  neutral: ['#0d0d0d', '#f5f5f5'],
  neutralFaded: ['#767676', '#bfbfbf'],
  ghost: ['#bfbfbf', '#626262'],
  disabled: ['#acacac', '#767676'],
  ...states('accent', '#6950f3 #5a41dc #4a33bd', '#8880ff #b0b1fd #d1d4ff'),
  ...states('danger', '#d4163a #bb1232 #831324', '#ff4360 #fe9a9a #ffd4d3'),
  positive: ['#0a7a43', '#35c77f'],
  warning: ['#8f5200', '#ffb84d'],
  info: ['#0b62c4', '#6fb4ff'],
  onLoud: same('#ffffff'),
  onAccent: same('#ffffff'),
  onPrimary: ['#ffffff', '#131313'],
  transparent: same('transparent'),
};

/**
 * "shade-on-primary" swaps the two base colours of "shade", since the primary background is dark
 * in the light theme and light in the dark one.
 */
export const BACKGROUND_COLORS: Record<NamesIn<'background'>, InLightAndDark> = {
  ...states('page', '#ffffff #f5f5f5 #f2f2f2', '#131313 #181818 #1d1d1d'),
  ...states('pageFaded', '#fafafa #f5f5f5 #f2f2f2', '#0d0d0d #131313 #181818'),
  ...states('base', '#ffffff #f5f5f5 #f2f2f2', '#181818 #1d1d1d #262626'),
  ...states('elevated', '#ffffff #f5f5f5 #f2f2f2', '#1d1d1d #222222 #262626'),
  ...states('primary', '#0d0d0d #333333 #4d4d4d', '#ffffff #e5e5e5 #d3d3d3'),
  ...states('neutral', '#626262 #4d4d4d #404040', '#626262 #6d6d6d #767676'),
  ...states('neutralFaded', '#f2f2f2 #e5e5e5 #d3d3d3', '#262626 #333333 #404040'),
  disabled: ['#f2f2f2', '#404040'],
  ...states('accent', '#6950f3 #5a41dc #4a33bd', '#6950f3 #5a41dc #4a33bd'),
  ...states('accentFaded', '#f0f0ff #e3e4ff #d1d4ff', '#201e45 #2a2760 #35317a'),
  ...states('positive', '#0a7a43 #086637 #06512b', '#0a7a43 #086637 #06512b'),
  ...states('positiveFaded', '#e5f7ee #cdefdd #aee3c7', '#0f2e20 #143d2b #1a4c36'),
  ...states('danger', '#d4163a #bb1232 #831324', '#d4163a #bb1232 #831324'),
  ...states('dangerFaded', '#fdecee #fbd9dd #f7bfc6', '#3a1219 #4d1720 #631d29'),
  ...states('warning', '#ffc00a #f0b000 #dba000', '#b7570b #a04a06 #883d02'),
  ...states('warningFaded', '#fff3cf #ffe9a8 #ffdc7a', '#3a2208 #4a2c0a #5c370d'),
  info: same('#0b62c4'),
  infoFaded: ['#e8f2fe', '#0e2540'],
  ...states('transparent', 'transparent #1313130a #13131314', 'transparent #ffffff0f #ffffff1a'),
  ...states('onLoud', '#ffffff1f #ffffff33 #ffffff47', '#ffffff1f #ffffff33 #ffffff47'),
  overlay: ['#13131380', '#000000a6'],
  overlayOnImage: same('#13131366'),
  overlayInPage: ['#ffffffcc', '#131313cc'],
  glass: ['#ffffffb8', '#1d1d1db8'],
  ...shades('shade', '#131313', '#ffffff'),
  ...shades('shade-on-primary', '#ffffff', '#131313'),
};

/**
 * positive and info follow the text colours. accent and danger repeat the same values as text, so
 * a change there has to be made here too.
 */
export const BORDER_COLORS: Record<NamesIn<'border'>, InLightAndDark> = {
  ...states('neutral', '#d3d3d3 #bfbfbf #acacac', '#404040 #626262 #767676'),
  ...states('neutralFaded', '#e5e5e5 #d3d3d3 #bfbfbf', '#333333 #404040 #626262'),
  ...states('danger', '#d4163a #bb1232 #831324', '#ff4360 #fe9a9a #ffd4d3'),
  ...states('dangerFaded', '#f7bfc6 #f19ca7 #e97284', '#631d29 #7d2636 #9a3044'),
  ...states('warning', '#dba000 #b88600 #8f5200', '#ffb84d #ffcb80 #ffdfb3'),
  ...states('warningFaded', '#ffdc7a #ffce47 #f0b000', '#5c370d #754712 #8f5818'),
  ...states('accent', '#6950f3 #5a41dc #4a33bd', '#8880ff #b0b1fd #d1d4ff'),
  ...states('accentFaded', '#d1d4ff #b0b1fd #8880ff', '#35317a #443d9c #544bbf'),
  positive: FOREGROUND_COLORS.positive,
  ...states('positiveFaded', '#aee3c7 #86d2aa #5cbf8b', '#1a4c36 #236147 #2d7858'),
  info: FOREGROUND_COLORS.info,
  infoFaded: ['#c2dcfb', '#17406e'],
  disabled: ['#d3d3d3', '#404040'],
  primary: ['#131313', '#ffffff'],
  transparent: same('transparent'),
  glass: ['#ffffff66', '#ffffff29'],
};
