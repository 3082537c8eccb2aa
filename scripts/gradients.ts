// Draws the named gradients: a slanted run of two colours with a glow in two corners.
import type { GradientName } from '#src/design-system/illustrations/gradients.ts';

/** Start and end of the run, glow at the top end, glow at the bottom start. */
type Colors = string;

/**
 * Each string holds four colours with one space between them, in the order that `draw` takes them
 * apart. The record's type demands an entry for every `GradientName`, so a new name doesn't
 * compile until it has both a light and a dark run.
 */
export const GRADIENTS: Record<GradientName, [light: Colors, dark: Colors]> = {
  blueRich: ['#0f57e1 #0b62c4 #1b6fd6 #3d46d8', '#0d49bd #0a52a4 #175db4 #353cb8'],
  greenRich: ['#0a7a43 #117a3c #2b7d2e #00796b', '#086637 #0e6632 #246926 #006559'],
  neutralRich: ['#4d4d4d #333333 #6b6b6b #3f3f46', '#404040 #2b2b2b #595959 #34343a'],
  orangeRich: ['#c2410c #b8500a #b85c00 #cc3328', '#a1360a #994308 #994d00 #a92a21'],
  pinkRich: ['#c72c74 #b8327f #a33fb0 #d1264f', '#a52460 #992a6a #873492 #ad2042'],
  purpleRich: ['#8a45d6 #7640d6 #5f4be8 #a534bd', '#7239b1 #6235b1 #4f3ec0 #892b9d'],
  turquoiseRich: ['#007d73 #00767f #0b6fa0 #0a7a4f', '#00685f #00626a #095c85 #086542'],
  blueDeep: ['#0a3a78 #12306b #1d4fa3 #2b2f86', '#08305f #0f2857 #184286 #24276e'],
  greenDeep: ['#064a2b #0a4030 #12663f #0a4a4f', '#053d24 #083528 #0f5434 #083d41'],
  neutralDeep: ['#262626 #131313 #404040 #1c1c22', '#303030 #1d1d1d #4a4a4a #26262c'],
  orangeDeep: ['#7a2a0a #6b3205 #9a4a08 #7a1a1f', '#642308 #582904 #7e3d07 #641519'],
  pinkDeep: ['#7a1a4b #6b1d55 #702a86 #8a1a35', '#64153e #581846 #5c226e #71152c'],
  purpleDeep: ['#4a2283 #3b2080 #3f33a8 #6a1f7a', '#3d1c6c #301a69 #342a8a #571964'],
  oceanGarden: ['#00758a #0a7a4f #1f7f3f #0b62b4', '#005768 #075a3b #175f2f #084a87'],
  skyIsland: ['#0b62c4 #5a4be0 #0a7c9e #7a45d8', '#084a94 #4338aa #075e78 #5c34a3'],
  pillowCloud: ['#e6efff #f3e8ff #ffe9f3 #e0f5ff', '#1b2440 #2a2046 #3a2036 #12303f'],
  wildPrincess: ['#8a2fd0 #c72c74 #d1343f #5a41dc', '#69249e #982159 #9f2830 #4532a8'],
  burntOrange: ['#b8410c #a8281a #bd5500 #b02e5e', '#8f3209 #821f14 #924200 #88244a'],
  roseEmbrace: ['#ffe3ee #f0e4ff #e3e4ff #ffe9dc', '#42182c #33204d #2a2760 #472218'],
  orchidMist: ['#6950f3 #b13cc4 #d6366f #3f62e8', '#6950f3 #b13cc4 #d6366f #3f62e8'],
  sanguineMoon: ['#6a1f7a #a3153a #c8322b #3b2080', '#4f175b #7a102c #962520 #2c1860'],
  lavenderBlush: ['#7a62c9 #9a58b8 #b8508a #5f6bd0', '#5c4a97 #74428a #8a3c68 #47509c'],
  goldTreasure: ['#b98212 #a05c05 #be8812 #b4560c', '#8a610d #784504 #91690f #874109'],
};

/**
 * Paints three layers over the full area: the opaque run first, then the two glows, which let it
 * show through. In another order the run would cover them.
 */
function draw(colors: Colors): string {
  // For the light `blueRich`, the run goes from `#0f57e1` to `#0b62c4`, with `#1b6fd6` glowing at
  // the top and `#3d46d8` at the bottom.
  const [from, to, top, bottom] = colors.split(' ');
  // The centre is given in fractions of the area: 1, 0 is the top right corner and 0, 1 the bottom
  // left. Both stops have the same colour, and only the opacity falls to 0, so the glow fades
  // without a tint of another colour.
  const glow = (id: string, x: number, y: number, color: string | undefined) =>
    `<radialGradient id="${id}" cx="${x}" cy="${y}" r="1"><stop stop-color="${color}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`;
  const fill = (id: string) => `<rect width="100%" height="100%" fill="url(#${id})"/>`;
  // Without a size or a `viewBox`, the percentages follow whatever box the picture is shown in.
  // The ids `a`, `b` and `c` are the same in every picture, so two of them can't be inlined in one
  // page.
  return `<svg xmlns="http://www.w3.org/2000/svg">
<linearGradient id="a" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
${glow('b', 1, 0, top)}
${glow('c', 0, 1, bottom)}
${fill('a')}${fill('b')}${fill('c')}
</svg>
`;
}

/**
 * Only pairs paths with contents and writes nothing. `skyIsland` gives
 * `public/gradients/skyIsland-light.svg` and `public/gradients/skyIsland-dark.svg`.
 */
export const gradientFiles = (): [file: string, svg: string][] =>
  Object.entries(GRADIENTS).flatMap(([name, [light, dark]]): [string, string][] => [
    [`public/gradients/${name}-light.svg`, draw(light)],
    [`public/gradients/${name}-dark.svg`, draw(dark)],
  ]);
