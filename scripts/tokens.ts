// Writes the token stylesheet, the gradients, illustrations, map pins and payment brand marks from their data.
// With --check it only says what is out of date, used without a value or hard to read.
import { existsSync, globSync, readFileSync, writeFileSync } from 'node:fs';
import { COLOR_TOKENS } from '#src/design-system/tokens/colorTokens.ts';
import { CONSTANT_VARIABLES, THEMED_VARIABLES } from '#src/design-system/tokens/themeVariables.ts';
import { weakTexts } from './contrast.ts';
import { settledTooEarly, undeclaredVariables } from './cssVariables.ts';
import { gradientFiles } from './gradients.ts';
import { illustrationFiles } from './illustrations.ts';
import { mapPinFiles } from './mapPins.ts';
import { paymentBrandFiles } from './paymentBrands.ts';

/**
 * Also left out of the sources in check(), as this script writes it.
 */
const FILE = 'src/design-system/tokens/tokens.css';

/**
 * Puts each declaration and the closing brace on a line of its own, which indent() relies on.
 */
const block = (selector: string, declarations: Record<string, string>) =>
  `${selector} {\n${Object.entries(declarations)
    .map(([name, value]) => `${name}: ${value};\n`)
    .join('')}}`;

/**
 * The text colour is declared again in each theme. Otherwise a nested theme would inherit the
 * colour already resolved outside it. The variables come last, so they would win over both
 * defaults.
 */
const theme = (selector: string, scheme: 'light' | 'dark', variables: Record<string, string>) =>
  block(selector, { 'color-scheme': scheme, color: 'var(--color-foreground-neutral)', ...variables });

/**
 * Goes by line ends only: a closing brace alone on its line steps out before it is written, and a
 * line that ends with an opening brace steps in after it. Empty lines don't match and stay empty.
 */
function indent(css: string): string {
  let depth = 0;
  return css.replace(/^.+$/gm, (line) => {
    if (line === '}') depth--;
    const indented = '  '.repeat(depth) + line;
    if (line.endsWith('{')) depth++;
    return indented;
  });
}

/**
 * The order matters, because :root and the [data-theme] selectors are equally specific and the
 * later block wins. So 'auto' starts light, and its dark block inside the media query has to
 * follow.
 */
function stylesheet(): string {
  const { light, dark, accent } = THEMED_VARIABLES;
  return indent(`/* Written by scripts/tokens.ts from the data in this folder. */
@layer tokens {
${block(':root', CONSTANT_VARIABLES)}

${theme(":root,\n[data-theme='light'],\n[data-theme='auto']", 'light', light)}

/* On paper every theme is light. */
@media screen {
${theme("[data-theme='dark']", 'dark', dark)}
}

@media screen and (prefers-color-scheme: dark) {
${theme("[data-theme='auto']", 'dark', dark)}
}

${theme("[data-theme='accent']", 'dark', accent)}

${block(":is([data-theme='dark'], [data-theme='accent'], [data-theme='auto']) select", {
  background: 'var(--color-background-elevated)',
})}
}
`);
}

const files = () => [
  [FILE, stylesheet()] as const,
  ...gradientFiles(),
  ...illustrationFiles(),
  ...mapPinFiles(),
  ...paymentBrandFiles(),
];
/**
 * A missing file counts as empty, so check() reports it as out of date instead of failing.
 */
const read = (file: string) => (existsSync(file) ? readFileSync(file, 'utf8') : '');

function check(): string[] {
  const sources = globSync('src/**/*.{ts,tsx,css}')
    .filter((file) => file !== FILE && !/\.test\.tsx?$/.test(file))
    .map((file) => ({ file, text: readFileSync(file, 'utf8') }));
  const themed = new Set(Object.keys(THEMED_VARIABLES.light));
  // Any token may be used, but only the themed ones can be settled too early: constants are the
  // same in every theme.
  const tokens = new Set([...themed, ...Object.keys(CONSTANT_VARIABLES)]);
  return [
    ...files()
      .filter(([file, text]) => read(file) !== text)
      .map(([file]) => `${file} is older than the data it comes from. Run: node scripts/run.mjs tokens`),
    ...undeclaredVariables(sources, tokens),
    ...settledTooEarly(sources, themed),
    ...Object.entries(COLOR_TOKENS).flatMap(([name, colors]) => weakTexts(name, colors)),
  ];
}

if (process.argv.includes('--check')) {
  const faults = check();
  for (const fault of faults) console.error(fault);
  // Setting the code instead of calling exit() lets the messages be written out first.
  process.exitCode = faults.length ? 1 : 0;
} else for (const [file, text] of files()) writeFileSync(file, text);
