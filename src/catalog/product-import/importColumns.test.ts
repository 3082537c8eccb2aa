import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { PRODUCT_IMPORT_COLUMNS } from '#src/catalog/wire.ts';
import { getImportColumnLabel } from './importColumns.ts';

const LOCALES = 'locales';

// A column of the file is found by its label: with a label for two, the stock would become the bottle's size.
test('no language has one name for two columns', () => {
  const repeated = readdirSync(LOCALES, { withFileTypes: true })
    .filter((entry) => entry.isDirectory())
    .flatMap(({ name }) => {
      const catalog = JSON.parse(readFileSync(`${LOCALES}/${name}/services_default.json`, 'utf8'));
      const texts: Record<string, string[]> = catalog.locale_data.services_default;
      const labels = PRODUCT_IMPORT_COLUMNS.map(getImportColumnLabel).map(
        (label) => texts[label]?.[0] || label,
      );
      return new Set(labels).size < labels.length ? name : [];
    });
  expect(repeated).toEqual([]);
});
