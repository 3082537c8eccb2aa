// Finds CSS variables that are used but never given a value: a browser says nothing about them.
import { dirname } from 'node:path';
import { tokenValue } from '#src/design-system/foundations/tokenValues.ts';

export interface Source {
  file: string;
  text: string;
}

const IS_TOKEN =
  /^--(color-(foreground|background|border|static|custom|treasure)|typography|spacing|border-(radius|width)|elevation|motion|opacity|aspect-ratio|breakpoints|utility|font)-/;

// Set by the style properties spacingVar, sizingVar, colorVar and borderWidthVar.
const IS_SHORTHAND = /-var(-1)?$/;

// var(--a) without a fallback, also where the name ends in a computed part.
const USE = /var\(\s*(--[\w-]+)(?=\s*\))/g;
const REFERENCE =
  /\{((?:colors|radii|borderWidths|shadows|durations|easings|opacity|aspectRatios)\.[\w.-]+)\}/g;

const usesIn = ({ text }: Source) => [
  ...[...text.matchAll(USE)].map((match) => match[1]!),
  ...[...text.matchAll(REFERENCE)].flatMap((match) =>
    [...tokenValue(undefined, `[{${match[1]}}]`).matchAll(USE)].map((use) => use[1]!),
  ),
];

// '--a': 1, { --a: 1px }, setProperty('--a', …)
const SETTING = /(--(?:[\w-]|\$\{[^{}]*\})+)['"`]?\]?\s*[:=,]/g;
const COMPUTED = /\$\{[^{}]*\}/g;

const settingsIn = ({ text }: Source) => [...text.matchAll(SETTING)].map((match) => match[1]!);

const explain = (file: string, name: string) =>
  IS_TOKEN.test(name)
    ? `${file} uses ${name}, and there is no such token: take one of src/design-system/tokens, or add it there.`
    : `${file} uses ${name}, which nothing sets: set it, or write var(${name}, fallback).`;

/** Every used variable is a token of all themes, or set somewhere. */
export function undeclaredVariables(sources: Source[], tokens: ReadonlySet<string>): string[] {
  const settings = sources.map((source) => ({ folder: dirname(source.file), names: settingsIn(source) }));
  const set = new Set(settings.flatMap(({ names }) => names));

  // A name such as `--${side}-top` fits nearly anything, so it counts only for its neighbours.
  const isComputedNearby = (folder: string, name: string) =>
    settings
      .filter((setting) => setting.folder === folder)
      .flatMap((setting) => setting.names.filter((other) => other.includes('${')))
      .some((other) => new RegExp(`^${other.replace(COMPUTED, '[\\w-]+')}$`).test(name));

  return sources.flatMap(({ file, text }) =>
    [...new Set(usesIn({ file, text }))]
      .filter((name) => !tokens.has(name) && !IS_SHORTHAND.test(name))
      .filter((name) => IS_TOKEN.test(name) || (!set.has(name) && !isComputedNearby(dirname(file), name)))
      .map((name) => explain(file, name)),
  );
}

/**
 * A variable that is built from a themed one at the root gets its value there: a light section in a dark page would
 * show the dark value.
 */
export function settledTooEarly(sources: Source[], themed: ReadonlySet<string>): string[] {
  return sources
    .filter(({ file }) => file.endsWith('.css'))
    .flatMap(({ file, text }) =>
      [...text.matchAll(/:root[^{}]*\{([^{}]*)\}/g)].flatMap(([, body = '']) =>
        [...body.matchAll(/(--[\w-]+):([^;]*)/g)]
          .filter(([, , value = '']) => [...value.matchAll(USE)].some((use) => themed.has(use[1]!)))
          .map(
            ([, name]) =>
              `${file} derives ${name} from a themed colour at :root, where nested themes can't change it: set it on the part that uses it.`,
          ),
      ),
    );
}
