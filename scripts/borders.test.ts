/*
 * Plants one-line source files in a temporary folder, lints them all in a single run with the
 * repository's own rules, and compares what is said about each file with what its row expects. The
 * search for import rings then goes over the same planted files. The last check looks at the real
 * folders instead, so that none lacks a border. Paths are resolved from the working directory, so
 * the tests have to start at the repository root.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { borderOverrides } from './borders.ts';
import { findRings } from './rings.ts';

/**
 * The third entry is a fragment of the expected answer; a row without one must stay without any
 * complaint. Where a path is listed twice, the later row overwrites the file, and both rows are
 * checked against that last text.
 */
const PLANTED: [file: string, line: string, answer?: string][] = [
  ['src/core/rest/a.ts', "import '#src/calendar/module.ts';", 'core lies below calendar'],
  ['src/core/rest/b.ts', "import '#sandbox/server.ts';", 'The product never imports the sandbox'],
  ['src/accounts/a.ts', "import '#src/shell/App.tsx';", 'accounts lies below shell'],
  ['src/shell/a.ts', "import '#src/calendar/module.ts';", 'The shell imports no area'],
  ['src/calendar/page/a.ts', "void import('#src/clients/list/Page.tsx');", 'The inside of clients is closed'],
  ['src/calendar/page/b.ts', "import '../data/bookings.ts';", 'Name the file from the root'],
  ['src/calendar/page/c.ts', "import '#src/clients/shared/ClientPicker.tsx';"],
  ['src/calendar/page/d.ts', "import '#src/clients/wire.ts';"],
  ['src/core/rest/c.ts', "import '#src/clients/paths.ts';"],
  ['src/shell/b.ts', "import '#src/clients/paths.ts';"],
  ['src/clients/paths.ts', "import '#src/calendar/wire.ts';"],
  ['src/reports/paths.ts', "import './wire.ts';"],
  ['src/reports/wire.ts', "import '#src/core/routing/patterns.ts';"],
  ['src/catalog/paths.ts', "import './shared/menu.ts';", 'Every folder may import this file'],
  ['src/catalog/wire.ts', "import '#src/clients/shared/Client.ts';", 'Every folder may import this file'],
  ['src/calendar/page/e.ts', "import '#src/core/rest/apiClient.ts';"],
  [
    'src/clients/list/a.ts',
    "import '#src/calendar/shared/calendarOffers.ts';",
    'clients lies below calendar',
  ],
  ['src/clients/list/b.ts', "import '#src/calendar/paths.ts';"],
  [
    'src/clients/list/c.ts',
    "import '#src/localisation/dates/formatDateWithPattern.ts';",
    'Dates go by the language',
  ],
  ['src/core/rest/c.ts', "import '#src/clients/paths.ts';"],
  ['src/shell/b.ts', "import '#src/clients/wire.ts';"],
  ['src/clients/paths.ts', "import '#src/calendar/wire.ts';"],
  ['src/catalog/paths.ts', "import './shared/menu.ts';", 'Every folder may import this file'],
  [
    'sandbox/domains/team/a.ts',
    "import '#sandbox/domains/checkout/sales/rest.ts';",
    'Only an area itself imports from its folder',
  ],
  ['sandbox/engines/a.ts', "import '#sandbox/domains/team/rest.ts';", 'Only an area itself imports'],
  ['sandbox/domains/team/b.ts', "import '#sandbox/domains/team/members/rest.ts';"],
  ['sandbox/domains/team/b.test.ts', "import '#sandbox/domains/checkout/sales/rest.ts';"],
  ['sandbox/domains/team/c.ts', "import '#sandbox/engines/access/sight.ts';"],
  [
    'sandbox/engines/prices/a.ts',
    "import '#sandbox/engines/orders/pay.ts';",
    'prices lies below orders. If this is about doing',
  ],
  ['sandbox/engines/orders/b.ts', "import '#sandbox/salons/book.ts';", 'The engines lie below'],
  ['sandbox/engines/orders/a.ts', "import '#sandbox/engines/prices/priceCart.ts';"],
  ['sandbox/domains/team/d.ts', "import '../../checkout/sales/rest.ts';", 'Name the file from the root'],
  ['sandbox/domains/team/e.ts', "import './../../checkout/sales/rest.ts';", 'Name the file from the root'],
  [
    'sandbox/domains/team/f.ts',
    "export type F = import('#sandbox/domains/checkout/sales/rest.ts').Sale;",
    'Import the type by name',
  ],
  ['src/core/rest/d.ts', 'export const d = { ...{ one: 1 } };', 'Write the properties one by one'],
  ['src/core/rest/e.tsx', 'export const e = <p {...{ id }} />;', 'Write the properties one by one'],
  ['src/core/rest/f.ts', 'export const f = { ...elsewhere, one: 1 };'],
  [
    'src/core/rest/g.ts',
    'export const g = async (tell, ask) => tell?.({ is: await ask() });',
    'Await it first',
  ],
  [
    'src/core/rest/h.ts',
    'export const h = async (one, ask) => one?.list.add(await ask());',
    'Await it first',
  ],
  [
    'src/core/rest/i.ts',
    'export const i = async (tell, ask) => tell((await ask())?.name, ask?.(async () => await ask()));',
  ],
  [
    'src/core/rest/j.ts',
    'export const useJ = (useTeam) => { const { data: team = [] } = useTeam(); return team; };',
    'it looks empty',
  ],
  [
    'src/core/rest/k.ts',
    'export const useK = (useTeam) => { const { data = [], error } = useTeam(); return [data, error]; };',
  ],
  ['src/marketing/a.ts', "void import('./b.ts');"],
  ['src/marketing/b.ts', "import './a.ts';"],
  ['src/team/a.ts', "import './b.ts';", 'Refactor to remove the cycle'],
  ['src/team/b.ts', "import './a.ts';", 'Refactor to remove the cycle'],
];

const folder = mkdtempSync(join(tmpdir(), 'borders-'));
/**
 * Filled once before the rows are checked, and only read after that.
 */
let found: { filename: string; message: string; help?: string }[];

function plant(file: string, text: string) {
  mkdirSync(dirname(join(folder, file)), { recursive: true });
  writeFileSync(join(folder, file), text);
}

beforeAll(() => {
  // The planted config passes on the real one by its absolute path, because the temporary folder
  // lies elsewhere and a relative path wouldn't reach it.
  plant('oxlint.config.ts', `export { default } from '${resolve('oxlint.config.ts')}';`);
  // All files have to exist before the linter starts, as a ring shows only when both of its files
  // are there.
  for (const [file, line] of PLANTED) plant(file, line);
  // Running inside the folder gives file names relative to it, which is how the rows write them.
  // spawnSync doesn't throw when the command exits with an error code, and the planted mistakes
  // are meant to cause complaints.
  const { stdout } = spawnSync(resolve('node_modules/.bin/oxlint'), ['--format=json'], { cwd: folder });
  found = JSON.parse(String(stdout)).diagnostics;
});
afterAll(() => rmSync(folder, { recursive: true }));

test.each(PLANTED)('%s: %s', (file, _, answer) => {
  // The advice of the border rules is looked for in the help text; a diagnostic without one is
  // judged by its message.
  const messages = found
    .filter(({ filename }) => filename === file)
    .map(({ message, help = message }) => help);
  // The whole array is compared, so a second complaint about the same file fails the row even if
  // the first is the expected one.
  expect(messages).toEqual(answer ? [expect.stringContaining(answer)] : []);
});

test('a ring is found also where it is closed by an import()', () => {
  // A ring is written as the path walked, with its first file repeated at the end: a, b, a.
  // Marketing closes its ring with an import(), for which the rows above expect no complaint from
  // the linter; team uses plain imports only.
  const [marketing, team] = ['marketing', 'team'].map((area) =>
    ['a', 'b', 'a'].map((name) => `src/${area}/${name}.ts`),
  );
  // Other rings may be found as well, but these two must be there with their files in this order.
  expect(findRings(folder)).toEqual(expect.arrayContaining([marketing, team]));
});

test.each(['src', 'sandbox/engines'])('every folder in %s has its place', (parent) => {
  const placed = borderOverrides.flatMap(({ files }) => files);
  // Files directly in the parent need no place of their own.
  const folders = readdirSync(parent, { withFileTypes: true }).filter((entry) => entry.isDirectory());
  // A new folder fails here until it is entered in FLOORS or ROOMS, from which the patterns are
  // made. Patterns for other places may stand beside them.
  expect(placed).toEqual(expect.arrayContaining(folders.map(({ name }) => `${parent}/${name}/**`)));
});
