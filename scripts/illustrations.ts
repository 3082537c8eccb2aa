// Draws the pictures of banners and invitations: grey lines on a soft round background, with one violet detail; and
// the pictures of file types.
const THEMES = {
  light: { ground: '#f2f2f2', paper: '#ffffff', line: '#acacac', faint: '#d3d3d3', accent: '#6950f3' },
  dark: { ground: '#262626', paper: '#1d1d1d', line: '#767676', faint: '#404040', accent: '#8880ff' },
};

/** Classes: p paper, l line, f faint line, a accent line, d accent dot. */
const SCENES: Record<string, string> = {
  calendar: `<rect class="p" x="12" y="14" width="32" height="30" rx="4"/><path class="l" d="M12 23h32M20 10v7M36 10v7"/><path class="f" d="M19 30h4M33 30h4M19 37h4M26 37h4"/><rect class="d" x="25" y="27" width="6" height="6" rx="2"/>`,
  coins: `<path class="p" d="M12 33v7c0 2.5 4 4.5 9 4.5s9-2 9-4.5v-7"/><path class="l" d="M12 36.5c0 2.5 4 4.5 9 4.5s9-2 9-4.5"/><ellipse class="p" cx="21" cy="33" rx="9" ry="4.5"/><circle class="p" cx="34" cy="22" r="11"/><circle class="a" cx="34" cy="22" r="4.5"/>`,
  gift: `<rect class="p" x="14" y="26" width="28" height="18" rx="3"/><rect class="p" x="11" y="19" width="34" height="8" rx="2"/><path class="a" d="M28 19v25M28 19c-3 0-9-1-9-5 0-4 6-4.5 9 5 3-9.5 9-9 9-5 0 4-6 5-9 5z"/>`,
  disconnected: `<path class="l" d="M10 46l6-6M40 16l6-6"/><path class="p" d="m17 27 12 12-3 3a8.5 8.5 0 0 1-12-12z"/><path class="p" d="M27 17l12 12 3-3a8.5 8.5 0 0 0-12-12z"/><path class="a" d="m22.5 30.5 4-4M27.5 35.5l4-4"/>`,
};

/**
 * Uses just the classes p and l, so the sheet follows the theme. It is drawn on the 24 grid,
 * unlike the scenes on 56.
 */
const PAGE =
  '<path class="p" d="M6.5 1.75h8L19.75 7v13.5a1.75 1.75 0 0 1-1.75 1.75H6.5a1.75 1.75 0 0 1-1.75-1.75v-17A1.75 1.75 0 0 1 6.5 1.75z"/><path class="l" d="M14.25 2v3.5a1.75 1.75 0 0 0 1.75 1.75h3.5"/>';
/**
 * SVG paints in document order, so the band covers the page and the lettering lies on the band.
 * The band's colour is fixed and stays the same in both themes.
 */
const label = (color: string, drawing: string) =>
  `${PAGE}<rect x="2" y="10.5" width="20" height="9" rx="2" fill="${color}"/><path class="t" d="${drawing}"/>`;

/**
 * The lettering consists of stroked paths instead of text, so it looks the same whichever fonts
 * are installed.
 */
const FILE_TYPES: Record<string, string> = {
  'file-pdf': label(
    '#d4163a',
    'M5.5 17.2v-4.4h1.4a1.35 1.35 0 0 1 0 2.7H5.5M10.5 12.8v4.4h.9a2.2 2.2 0 0 0 0-4.4zM15.9 17.2v-4.4h2.7M15.9 15.1h2.2',
  ),
  'file-csv': label(
    '#0b62c4',
    'M8.4 13.5a1.9 2.2 0 1 0 0 3M13.5 13.4c-.4-.4-.9-.6-1.4-.6-.8 0-1.4.4-1.4 1.1 0 1.5 3 .7 3 2.2 0 .7-.7 1.1-1.5 1.1-.6 0-1.2-.2-1.6-.7M15.7 12.8l1.6 4.4 1.6-4.4',
  ),
  'file-spreadsheet': label('#0a7a43', 'M5.5 13h13v4h-13zM5.5 15h13M10 13v4M14.3 13v4'),
};

/**
 * The size decides more than the view box: 24 means a file type, with thinner lines, the rule for
 * lettering and no ground; any other size is drawn as a scene.
 */
function draw(theme: (typeof THEMES)[keyof typeof THEMES], size: number, drawing: string): string {
  const isSmall = size === 24;
  // The order of the rules matters: .a comes after .p, so an element with both classes keeps the
  // paper fill and gets the accent line. With .a alone the fill has to be switched off, because
  // SVG shapes are black by default.
  const style = [
    `path,rect,circle,ellipse{stroke-width:${isSmall ? 1 : 2};stroke-linecap:round;stroke-linejoin:round}`,
    `.p{fill:${theme.paper};stroke:${theme.line}}`,
    `.l{fill:none;stroke:${theme.line}}`,
    `.f{fill:none;stroke:${theme.faint}}`,
    `.a{stroke:${theme.accent}}.a:not(.p){fill:none}`,
    `.d{fill:${theme.accent}}`,
    ...(isSmall ? ['.t{fill:none;stroke:#fff;stroke-width:1.1}'] : []),
  ].join('');
  // The circle of radius 28 fills the 56 grid and comes before the drawing, so that it lies behind
  // it.
  const ground = isSmall ? '' : `<circle cx="28" cy="28" r="28" fill="${theme.ground}"/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}"><style>${style}</style>${ground}${drawing}</svg>\n`;
}

/**
 * Returns paths and contents and writes nothing itself. Two themes with four scenes and three file
 * types each make 14 files.
 */
export const illustrationFiles = (): [file: string, svg: string][] =>
  Object.entries(THEMES).flatMap(([name, theme]) => [
    ...Object.entries(SCENES).map(([picture, drawing]): [string, string] => [
      `public/illustrations/${picture}-${name}.svg`,
      draw(theme, 56, drawing),
    ]),
    ...Object.entries(FILE_TYPES).map(([picture, drawing]): [string, string] => [
      `public/illustrations/${picture}-${name}.svg`,
      draw(theme, 24, drawing),
    ]),
  ]);
