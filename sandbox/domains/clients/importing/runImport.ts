import type { Visit } from '#sandbox/http/Visit.ts';
import type { ClientImport } from '#sandbox/model/clientJobs.ts';
import { digitsOf, newClient } from '#sandbox/model/clients.ts';
import { fold } from '#sandbox/world/List.ts';
import { IMPORTED_SOURCE_NAME, type ImportField, type ImportRefusal } from '#src/clients/wire.ts';
import { cellOf, type CsvRow, type CsvTable } from '#src/core/files/csv.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { splitFullName } from '#src/core/values/splitFullName.ts';
import { readRow, type ReadRow } from './readRow.ts';

export type Mapping = Partial<Record<ImportField, string>> & {
  /** Whether the column for first names contains full names. */
  hasWholeNames?: boolean;
};

const ROWS_A_TURN = 2000;
const PAUSE = 100;

const nameOf = (details: ReadRow['details']) => fold(fullNameOf(details));
const contactMarks = (one: ReadRow['details']) =>
  [one.email?.toLowerCase(), digitsOf(one.mobileNumber)]
    .filter(Boolean)
    .map((contact) => `${nameOf(one)} ${contact}`);
/** Somebody is known again by name and e-mail, by name and number, or by the name where there is nothing else. */
const marksOf = (one: ReadRow['details']) =>
  one.email || one.mobileNumber ? contactMarks(one) : [nameOf(one)];

/**
 * Adds the rows in batches, so that other requests are answered in between. A corrected file only adds what is
 * missing.
 */
export function runImport(visit: Visit, fileId: string, table: CsvTable, mapping: Mapping): ClientImport {
  const { world, tables, employee } = visit;
  const { id: businessId, countryCode } = visit.workspace;
  const sourceId =
    tables.clientSourcesOf(businessId).find(({ name }) => name === IMPORTED_SOURCE_NAME)?.id ?? null;
  const known = new Set(tables.clientsOf(businessId).flatMap(marksOf));
  const refusedRows: ClientImport['refusedRows'][number][] = [];
  const incompleteRows: ClientImport['incompleteRows'][number][] = [];
  const job = tables.clientImports.add({
    id: tables.clientImports.newId(businessId),
    businessId,
    employeeId: employee.id,
    fileId,
    isDone: false,
    rowCount: table.rows.length,
    importedCount: 0,
    refusedRows: [],
    incompleteRows: [],
  });

  const tagNamed = (name: string, updatedAt: string) =>
    tables.clientTagsOf(businessId).find((tag) => fold(tag.name) === fold(name)) ??
    tables.clientTags.add({ id: tables.clientTags.newId(businessId), businessId, name, updatedAt });

  function add({ details, tagNames, note }: ReadRow, createdAt: string) {
    const tagIds = [...new Set(tagNames.map((name) => tagNamed(name, createdAt).id))];
    const id = tables.clients.newId(businessId);
    tables.clients.add(newClient({ ...details, id, businessId, sourceId, tagIds, createdAt }));
    for (const mark of contactMarks(details)) known.add(mark);
    if (note)
      tables.clientNotes.add({
        id: tables.clientNotes.newId(businessId),
        businessId,
        clientId: id,
        employeeId: job.employeeId,
        body: note,
        displayAt: createdAt,
      });
    return [id];
  }

  function take(row: CsvRow, now: string): string[] {
    const [first_name, last_name] = mapping.hasWholeNames
      ? splitFullName(cellOf(table, row, mapping.first_name))
      : [];
    const names: Partial<Record<ImportField, string>> = { first_name, last_name };
    const cell = (field: ImportField) => names[field] ?? cellOf(table, row, mapping[field]);
    const name = `${cell('first_name')} ${cell('last_name')}`.trim() || row.cells.find(Boolean)!;
    const place = { number: row.number, name: name.slice(0, 120) };
    function refuse(reason: ImportRefusal) {
      refusedRows.push({ ...place, reason });
      return [];
    }
    const read = readRow(cell, countryCode);
    if (typeof read === 'string') return refuse(read);
    if (marksOf(read.details).some((mark) => known.has(mark))) return refuse('already-there');
    if (read.losses.length) incompleteRows.push({ ...place, reasons: read.losses });
    return add(read, now);
  }

  function turn(from: number) {
    const now = world.clock.now().toString();
    const to = Math.min(from + ROWS_A_TURN, job.rowCount);
    const ids = table.rows.slice(from, to).flatMap((row) => take(row, now));
    const isDone = to === job.rowCount;
    tables.clientImports.change(job.id, {
      isDone,
      importedCount: to - refusedRows.length,
      refusedRows: [...refusedRows],
      incompleteRows: [...incompleteRows],
    });
    if (ids.length) world.publish({ table: 'clients', businessId, ids });
    if (!isDone) world.clock.after(PAUSE, () => turn(to));
  }
  world.clock.after(PAUSE, () => turn(0));
  return job;
}
