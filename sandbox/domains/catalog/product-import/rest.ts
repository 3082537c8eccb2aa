/*
 * Takes a product file from upload to stock in four steps: a presigned upload, the file's column
 * headers, a preview of the rows under a chosen mapping, and the import. Preview and import both
 * read the file through rowsOf, so they judge the rows alike. The file path identifies an import,
 * and repeating it returns the first result.
 */
import { readPaging } from '#sandbox/domains/catalog/inventory/paging.ts';
import { demandValid } from '#sandbox/http/sentFields.ts';
import {
  type ImportMapping,
  importRows,
  isGood,
  readImportRows,
} from '#sandbox/engines/goods/productImport.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { type RestRequest, restDomain } from '#sandbox/http/routes.ts';
import { uploadedCsv } from '#sandbox/storage/csvFiles.ts';
import { presign } from '#sandbox/storage/storage.ts';
import { fold } from '#sandbox/world/List.ts';
import { PRODUCT_IMPORT_COLUMNS } from '#src/catalog/wire.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * 10 * 1,048,576 = 10,485,760, which is 10 MiB in bytes.
 */
const LARGEST_FILE = 10 * 2 ** 20;

interface SentImport {
  filePath: string;
  mapping: ImportMapping;
  locationId: string;
}

/**
 * Demands the right itself, so the two routes that use it must call it before they do anything
 * else. A missing mapping counts as an empty one, but one sent as null or as an object fails the
 * check.
 */
function rowsOf(visit: RestRequest) {
  visit.demand('PRODUCT_IMPORT');
  const { filePath, mapping = [] } = attributesOf<SentImport>(visit.body);
  demandValid({ mapping: Array.isArray(mapping) });
  return readImportRows(visit.tables, visit.workspace.id, uploadedCsv(visit, filePath), mapping);
}

export default restDomain({
  'POST /inventory/import-presigns': (visit) => {
    visit.demand('PRODUCT_IMPORT');
    return jsonApi(resource('presigns', presign(visit, LARGEST_FILE)));
  },

  'GET /inventory/import-headers': (visit) => {
    visit.demand('PRODUCT_IMPORT');
    const id = visit.query.get('filePath') ?? '';
    return jsonApi(
      resource('inventory-product-import-headers', {
        id,
        availableColumns: PRODUCT_IMPORT_COLUMNS,
        fileColumns: uploadedCsv(visit, id).columns,
      }),
    );
  },

  'POST /inventory/import-previews': (visit) => {
    const rows = rowsOf(visit);
    const { asked, cut, meta } = readPaging(visit.query);
    // Both sides are folded before they are compared, and an empty search keeps every row.
    const wanted = fold(asked.search ?? '');
    const found = rows.filter(
      ({ cells }) => !wanted || cells.some(({ text }) => fold(text).includes(wanted)),
    );
    // isGood becomes 0 for faulty rows and 1 for good ones, so faulty rows come first. The sort is
    // stable, which keeps the earlier order within each group.
    const sorted =
      visit.query.get('sortBy') === 'faults'
        ? found.toSorted((a, b) => Number(isGood(a)) - Number(isGood(b)))
        : found;
    // Counted over the whole file, while the paging meta counts only what the search found. With
    // 10 rows, 3 of them faulty, this gives 7 and 3 even if the search matches a single row.
    const goodCount = rows.filter(isGood).length;
    return jsonApi(
      cut(sorted).map((row) => resource('inventory-product-import-rows', { id: String(row.place), ...row })),
      { meta: { ...meta(found.length), goodCount, faultyCount: rows.length - goodCount } },
    );
  },

  'POST /inventory/imports': (visit) => {
    const {
      tables,
      workspace: { id: businessId },
      body,
    } = visit;
    const rows = rowsOf(visit);
    const { filePath = '', locationId } = attributesOf<SentImport>(body);
    const location = visibleLocation(visit, locationId);
    // An upload is imported once, no matter who asks again and with which key.
    let done = tables.productImports.get(filePath);
    // Only good rows are imported; the rest are just counted as skipped. The record is added after
    // importRows, so if that throws, the path stays free for another try. A repeat still has its
    // rows read and its location checked, but gets the stored counts.
    if (!done) {
      const good = rows.filter(isGood);
      importRows(authorOf(visit), businessId, location.id, good);
      done = tables.productImports.add({
        id: filePath,
        businessId,
        importedCount: good.length,
        skippedCount: rows.length - good.length,
      });
    }
    return jsonApi(resource('inventory-product-imports', done), {}, 201);
  },
});
