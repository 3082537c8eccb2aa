/*
 * Stores an import job at once and then works through the table in batches on the world's clock,
 * copying the counts to the job after each batch. A row is read, compared with the known clients
 * by its marks, and then added, used to complete an earlier record, or refused. The map of marks
 * and the counters live as long as the import, so later rows recognise clients that earlier rows
 * brought. A match that was only typed online gets a new record beside it, and the two are merged
 * when the batch ends.
 */
import { isDeepStrictEqual } from 'node:util';
import { hasOnlyTypedNumber } from '#sandbox/engines/automatedMessages/fewMessages.ts';
import { hasUnprovenEmail } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { followAddress } from '#sandbox/engines/clients/followAddress.ts';
import { mergeClients } from '#sandbox/engines/clients/mergeClients.ts';
import { addEarlierConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ClientImport } from '#sandbox/model/clientJobs.ts';
import { type Client, digitsOf, newClient } from '#sandbox/model/clients.ts';
import { fold } from '#sandbox/world/List.ts';
import { numbersOfSalon, spellOutWomen } from '#src/clients/import/importedCells.ts';
import { type AgreedClients, agreementIn, channelsAgreedTo } from '#src/clients/import/marketingColumns.ts';
import { otherNumberColumn } from '#src/clients/import/otherNumbers.ts';
import { IMPORTED_SOURCE_NAME, type ImportField, type ImportRefusal } from '#src/clients/wire.ts';
import { cellOf, type CsvRow, type CsvTable } from '#src/core/files/csv.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { areaCodeOf } from '#src/localisation/phones/areaCodeOf.ts';
import { splitFullName } from '#src/core/values/splitFullName.ts';
import { readRow, type ReadRow } from './readRow.ts';

export type Mapping = Partial<Record<ImportField, string>> & {
  /** Whether the column for first names contains full names. */
  hasWholeNames?: boolean;
};

/**
 * A file of 4500 rows takes three turns: up to 2000, up to 4000 and up to 4500.
 */
const ROWS_A_TURN = 2000;
const PAUSE = 100;

const nameOf = (details: ReadRow['details']) => fold(fullNameOf(details));
/**
 * The name is part of each mark, so relatives who share a number or an address remain different
 * clients.
 */
const contactMarks = (one: ReadRow['details']) =>
  [one.email?.toLowerCase(), digitsOf(one.mobileNumber), digitsOf(one.additionalNumber)]
    .filter(Boolean)
    .map((contact) => `${nameOf(one)} ${contact}`);
/** Somebody is known again by name and e-mail, by name and number, or by the name where there is nothing else. */
function marksOf(one: ReadRow['details']) {
  const marks = contactMarks(one);
  return marks.length ? marks : [nameOf(one)];
}

/**
 * Adds the rows in batches, so that other requests are answered in between. A corrected file only adds what is missing:
 * new clients, consent to marketing, and the empty details of those that an earlier file brought.
 */
export function runImport(
  visit: Visit,
  fileId: string,
  table: CsvTable,
  mapping: Mapping,
  agreed: AgreedClients,
): ClientImport {
  const { world, tables, employee } = visit;
  const { id: businessId, countryCode } = visit.workspace;
  // Worked out once, so all rows of a file are read with the same area code.
  const areaCode = areaCodeOf(
    numbersOfSalon(tables.locationsOf(businessId), employee.mobileNumber),
    countryCode,
  );
  // While no such source exists this is null, and the checks for it below keep clients without a
  // source from passing as imported ones.
  const sourceId =
    tables.clientSourcesOf(businessId).find(({ name }) => name === IMPORTED_SOURCE_NAME)?.id ?? null;
  /** Anybody can type a client’s name and number online. */
  const isOnlyTyped = (client: Client) =>
    hasOnlyTypedNumber(tables, client) || hasUnprovenEmail(tables, client);
  // groupBy leaves out a group that has nobody in it, hence the empty defaults.
  const { typed = [], sure = [] } = Object.groupBy(tables.clientsOf(businessId), (client) =>
    isOnlyTyped(client) ? 'typed' : 'sure',
  );
  // Of two records alike, the one that is surely the client’s counts.
  const known = new Map(
    [...typed, ...sure].flatMap((client) => marksOf(client).map((mark) => [mark, client.id])),
  );
  /** Each with the salon’s own record first. */
  const replaced: [Client, Client][] = [];
  // Taken before the first row, so it never contains clients from this same file.
  const broughtEarlier = Map.groupBy(
    tables.clientsOf(businessId).filter((client) => sourceId && client.sourceId === sourceId),
    nameOf,
  );
  const otherNumbers = otherNumberColumn(table.columns, mapping);
  const channels = channelsAgreedTo(agreed);
  let completedCount = 0;
  let agreedCount = 0;
  let agreedNewCount = 0;
  const newIds = new Set<string>();
  const refusedRows: ClientImport['refusedRows'][number][] = [];
  const incompleteRows: ClientImport['incompleteRows'][number][] = [];
  // The job is stored before any row is read, so that its progress can be asked for from the
  // start.
  const job = tables.clientImports.add({
    id: tables.clientImports.newId(businessId),
    businessId,
    employeeId: employee.id,
    fileId,
    isDone: false,
    rowCount: table.rows.length,
    importedCount: 0,
    completedCount: 0,
    agreedCount: 0,
    agreedNewCount: 0,
    agreedChannels: channels,
    refusedRows: [],
    incompleteRows: [],
  });

  // The tags are looked up anew for each name, so a tag created for one row is found by the next.
  const tagNamed = (name: string, updatedAt: string) =>
    tables.clientTagsOf(businessId).find((tag) => fold(tag.name) === fold(name)) ??
    tables.clientTags.add({ id: tables.clientTags.newId(businessId), businessId, name, updatedAt });

  // Two spellings that fold to the same name lead to one tag, and the set keeps its id from
  // appearing twice.
  const tagIdsOf = ({ tagNames }: ReadRow, now: string) => [
    ...new Set(tagNames.map((name) => tagNamed(name, now).id)),
  ];
  const addNote = (clientId: string, body: string, displayAt: string) =>
    tables.clientNotes.add({
      id: tables.clientNotes.newId(businessId),
      businessId,
      clientId,
      employeeId: job.employeeId,
      body,
      displayAt,
    });

  function add(read: ReadRow, createdAt: string) {
    const { details, note } = read;
    const id = tables.clients.newId(businessId);
    const tagIds = tagIdsOf(read, createdAt);
    tables.clients.add(
      newClient({ ...details, id, businessId, sourceId, tagIds, createdAt, wasClientBefore: true }),
    );
    // The bare name is left out on purpose of the rule: two rows with the same name and no contact
    // become two clients, as nothing shows that they are one person.
    for (const mark of contactMarks(details)) known.set(mark, id);
    if (note) addNote(id, note, createdAt);
    newIds.add(id);
    return id;
  }

  /** What was booked online goes on with the salon’s own record. */
  function takeOver(typed: Client, id: string) {
    // Later rows with the contact that was typed online now find the new record.
    for (const mark of marksOf(typed)) known.set(mark, id);
    // The merge waits until the end of the batch, so the typed record still exists while the
    // remaining rows are read.
    replaced.push([tables.clients.need(id), typed]);
  }

  /** An imported client without any contact is known by name alone: the corrected row may bring the first one. */
  function earlierClient({ details }: ReadRow): Client | undefined {
    // The marks are tried in order: e-mail, mobile number, additional number. The first known one
    // decides, even if another would lead to a different client.
    const mark = marksOf(details).find((one) => known.has(one));
    if (mark) return tables.clients.need(known.get(mark)!);
    // The bare name is a key only for clients who had no contact when they were entered in the
    // map.
    const namesake = tables.clients.get(known.get(nameOf(details)));
    if (namesake?.sourceId === sourceId) return namesake;
    // The same list may come again with fewer columns.
    const isBornThen = ({ birthday }: Client) =>
      !birthday || !details.birthday || isDeepStrictEqual(birthday, details.birthday);
    // A row with a contact that matched nobody may be a namesake, so only rows without any contact
    // are compared with the earlier imports by name.
    return contactMarks(details).length ? undefined : broughtEarlier.get(nameOf(details))?.find(isBornThen);
  }

  /** Tells whether the client lacked any of it. What somebody has entered stays. */
  function complete(client: Client, read: ReadRow, now: string) {
    // Records from any other source are left as they are, even where they have gaps.
    if (!sourceId || client.sourceId !== sourceId) return false;
    const { details, note } = read;
    const numbers = [client.mobileNumber, client.additionalNumber];
    // A number that the client already has in the other field isn't missing. If a landline is
    // stored as the additional number and a row brings it as the mobile number, it is skipped.
    const missing = Object.entries(details).filter(
      ([field, value]) =>
        value && !client[field as keyof typeof details] && !numbers.includes(value as string),
    );
    // Tags and notes are added only where the client has none at all; they are never mixed with
    // existing ones.
    const tagIds = client.tagIds.length ? [] : tagIdsOf(read, now);
    const hasNewNote = Boolean(note) && !tables.notesOfClient(client.id).length;
    if (!missing.length && !tagIds.length && !hasNewNote) return false;
    // The bare name must stop leading to this client. After a first Ana Quill has got her number,
    // a second one with another number in the same file becomes a client of her own.
    known.delete(nameOf(client));
    const completed = tables.clients.change(client.id, {
      ...Object.fromEntries(missing),
      ...(tagIds.length && { tagIds }),
      updatedAt: now,
    });
    followAddress(world, client.id, employee);
    for (const mark of contactMarks(completed)) known.set(mark, client.id);
    if (hasNewNote) addNote(client.id, note, now);
    return true;
  }

  const hasAgreed = agreementIn(table, agreed);

  function addConsent(clientId: string) {
    // Counts only when consent was really added, so importing the same list again doesn't raise
    // the numbers.
    if (!addEarlierConsent(world, clientId, channels, employee.id)) return false;
    agreedCount++;
    if (newIds.has(clientId)) agreedNewCount++;
    return true;
  }

  // Gets the whole column before the first row is read, as a single cell is spelled out with
  // regard to the others.
  const spellOut = spellOutWomen(table.rows.map((row) => cellOf(table, row, mapping.gender)));

  // Gives the ids of the clients it touched, or an empty list for a refused row, so that the batch
  // can announce just those.
  function take(row: CsvRow, now: string): string[] {
    // Without whole names both parts are undefined, and the cell callback falls back to the mapped
    // columns. An empty string doesn't fall back: it counts as a prepared value.
    const [first_name, last_name] = mapping.hasWholeNames
      ? splitFullName(cellOf(table, row, mapping.first_name))
      : [];
    const prepared: Partial<Record<ImportField, string>> = {
      first_name,
      last_name,
      gender: spellOut(cellOf(table, row, mapping.gender)),
    };
    const cell = (field: ImportField) => prepared[field] ?? cellOf(table, row, mapping[field]);
    // A row without a name is listed under its first filled cell, so that it can still be found in
    // the file.
    const name = `${cell('first_name')} ${cell('last_name')}`.trim() || row.cells.find(Boolean)!;
    const place = { number: row.number, name: name.slice(0, 120) };
    function refuse(reason: ImportRefusal) {
      refusedRows.push({ ...place, reason });
      return [];
    }
    const read = readRow(cell, countryCode, areaCode, cellOf(table, row, otherNumbers));
    if (typeof read === 'string') return refuse(read);
    const found = earlierClient(read);
    // A record that was only typed online is treated as no match: the row adds a new client, which
    // then takes the typed one over.
    const typed = found && isOnlyTyped(found) ? found : undefined;
    const earlier = typed ? undefined : found;
    // A new client always counts as taken. For an earlier one, complete does the work here and
    // tells whether anything was missing.
    const isTaken = !earlier || complete(earlier, read, now);
    const id = earlier?.id ?? add(read, now);
    if (typed) takeOver(typed, id);
    // Consent is added even if the row had nothing else to give. Such a row then counts as
    // completed instead of refused.
    const isConsentNew = hasAgreed(row) && addConsent(id);
    if (!isTaken && !isConsentNew) return refuse('already-there');
    if (earlier) completedCount++;
    // Unreadable cells are reported only if the row's details were used, not if it brought consent
    // alone.
    if (isTaken && read.losses.length) incompleteRows.push({ ...place, reasons: read.losses });
    return [id];
  }

  function turn(from: number) {
    // All rows of a batch share one time.
    const now = world.clock.now().toString();
    const to = Math.min(from + ROWS_A_TURN, job.rowCount);
    const ids = table.rows.slice(from, to).flatMap((row) => take(row, now));
    const isDone = to === job.rowCount;
    // Empties the shared list while taking its content, so the next batch doesn't merge the same
    // pairs again.
    const groups = replaced.splice(0);
    if (groups.length) mergeClients(world, businessId, groups);
    for (const [{ id }] of groups) followAddress(world, id, employee);
    // Every row read so far is imported, completed or refused. With 2000 read, 30 refused and 70
    // completed, 1900 are imported. The lists are copied because later batches go on adding to the
    // originals.
    tables.clientImports.change(job.id, {
      isDone,
      importedCount: to - refusedRows.length - completedCount,
      completedCount,
      agreedCount,
      agreedNewCount,
      refusedRows: [...refusedRows],
      incompleteRows: [...incompleteRows],
    });
    if (ids.length) world.publish({ table: 'clients', businessId, ids });
    if (!isDone) world.clock.after(PAUSE, () => turn(to));
  }
  // Even the first batch waits, so the job is returned with zero counts. An empty table is marked
  // as done in that first turn.
  world.clock.after(PAUSE, () => turn(0));
  return job;
}
