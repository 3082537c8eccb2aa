// Renders the icon set and counts what it is made of: node scripts/run.mjs icons/check
import type { ComponentType } from 'react';
import { createElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import { createServer } from 'vite';
import { iconSet } from './manifest.ts';

/**
 * Middleware mode opens no port of its own, and without socket and watcher the server just
 * transforms the components for Node.
 */
const server = await createServer({
  appType: 'custom',
  logLevel: 'error',
  // The application's own Vite configuration isn't needed to render icons.
  configFile: false,
  oxc: { jsx: { runtime: 'automatic' } },
  server: { middlewareMode: true, ws: false, watch: null },
});

/**
 * Loads the component that build.ts has written, so that script has to run first.
 */
async function render(name: string): Promise<string> {
  const module = await server.ssrLoadModule(`/src/design-icons/${name}Icon.tsx`);
  return renderToStaticMarkup(createElement(module[`${name}Icon`] as ComponentType));
}

const icons = await Promise.all(Object.keys(iconSet).map(render));
await server.close();

/**
 * The patterns need the g flag, or the length would count one match with its groups. No match
 * gives null, hence the 0.
 */
const count = (text: string, pattern: RegExp) => text.match(pattern)?.length ?? 0;
const all = icons.join('');
/**
 * Icons with two svgs, one for each text direction, drop out here. The rows therefore add up: 153
 * + 28 + 2 + 5 = 188.
 */
const oneDrawing = icons.filter((icon) => count(icon, /<svg/g) === 1);
const withPaths = (paths: number) => oneDrawing.filter((icon) => count(icon, /<path/g) === paths).length;
/**
 * The \1 repeats the captured width, so a viewBox that isn't square doesn't match.
 */
const plainSvg =
  /<svg fill="currentColor" xmlns="http:\/\/www\.w3\.org\/2000\/svg" viewBox="0 0 (\d\d) \1">/g;

const results: [what: string, found: number, expected: number][] = [
  ['icons', icons.length, 188],
  ['paths', count(all, /<path/g), 228],
  ['paths with both rules "evenodd"', count(all, /fill-rule="evenodd" clip-rule="evenodd"/g), 119],
  ['rules on them, two each', count(all, /-rule=/g), 238],
  ['icons of one path', withPaths(1), 153],
  ['icons of two paths', withPaths(2), 28],
  ['icons of three paths', withPaths(3), 2],
  ['icons with a drawing for each text direction', icons.length - oneDrawing.length, 5],
  ['svgs with other attributes than fill, xmlns and viewBox', count(all, /<svg/g) - count(all, plainSvg), 0],
];

for (const [what, found, expected] of results) {
  const verdict = found === expected ? 'ok' : `WRONG, should be ${expected}`;
  console.info(`${found} ${what}: ${verdict}`);
  // Setting exitCode instead of exiting lets the remaining rows still be printed.
  if (found !== expected) process.exitCode = 1;
}
