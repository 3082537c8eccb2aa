/*
 * Builds a small source tree in a temporary folder and checks which of its files findUnreached
 * reports.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { findUnreached } from './unreached.ts';

const folder = mkdtempSync(join(tmpdir(), 'unreached-'));
afterAll(() => rmSync(folder, { recursive: true }));

test('a file is reached by a page, the gallery or a test, also on the way over another', () => {
  // Both old.ts and older.ts must be reported: an import counts only if its chain begins at
  // src/entry.ts, a gallery or a test. A type-only import counts as well, and wire.ts is left out
  // because it declares a module.
  const planted = {
    'src/entry.ts': "await import('./main.tsx');",
    'src/main.tsx': "import type { Page } from '#src/team/page.ts';",
    'src/team/page.ts': '',
    'src/team/Part.gallery.tsx': "import './part.ts';",
    'src/team/part.ts': '',
    'src/team/rule.test.ts': "import './rule.ts';",
    'src/team/rule.ts': '',
    'src/team/wire.ts': "declare module '#src/core/wire.ts' {}",
    'src/team/old.ts': "import './older.ts';",
    'src/team/older.ts': "// import './page.ts';",
  };
  for (const [file, text] of Object.entries(planted)) {
    mkdirSync(dirname(join(folder, file)), { recursive: true });
    writeFileSync(join(folder, file), text);
  }
  expect(findUnreached(folder).toSorted()).toEqual(['src/team/old.ts', 'src/team/older.ts']);
});
