/*
 * Checks exported reports from the outside: a file is asked for through GraphQL, fetched by its
 * link and read back as CSV, Excel or PDF. Most tests share one world that is opened once; the
 * test that moves the clock opens its own. The CSV serves as the reference for the other two
 * formats, so its columns and totals are checked first.
 */
import { inflateRawSync } from 'node:zlib';
import { beforeAll, expect, test } from 'vitest';
import { answerReport } from '#sandbox/domains/reports/figures/answerReport.ts';
import type { SentFilter } from '#sandbox/domains/reports/figures/workOut.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { openWorld } from '#sandbox/openWorld.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import { readCsv } from '#src/core/files/csv.ts';
import { scopeOf } from './scopeOf.ts';

/**
 * Names two columns, hides two and says nothing of net sales, which must therefore come last.
 */
const CUSTOMISED = {
  sections: [{ section: 'columns', shownItems: ['total', 'items'], hiddenItems: ['taxes', 'tips'] }],
};
const WEEK = { dateFrom: '2026-03-09', dateTo: '2026-03-15' };

let world: Awaited<ReturnType<typeof openWorld>>;
beforeAll(async () => void (world = await openWorld()), 60_000);

/**
 * Exports the sales summary for WEEK unless the variables say otherwise, then downloads the file.
 * A GraphQL error throws, but a failed export comes back as an outcome with its status and no
 * bytes.
 */
async function fileOf(type: string, variables: object = {}) {
  const { data, errors } = await world.query(
    `mutation ($id: String!, $type: ExportType!, $dateRange: DateRangeFilter, $groupBy: String, $own: PredefinedReportCustomisation) {
      exportReport(id: $id, type: $type, dateRange: $dateRange, groupBy: $groupBy, predefinedReportCustomisation: $own) { status errorCode url }
    }`,
    '/services/reporting',
    { id: 'sales_summary', type, dateRange: WEEK, own: CUSTOMISED, ...variables },
  );
  if (errors) throw new Error(errors[0].message);
  const { url, ...outcome } = data.exportReport;
  // A failed export has a null url, so nothing is fetched and bytes is null too.
  const answer = url && (await world.ask(new URL(url).pathname));
  return { ...outcome, bytes: answer && Buffer.from(await answer.arrayBuffer()) };
}

/** The contents of a zip file by path, found through the directory at its end. */
function unzip(file: Buffer) {
  const parts: Record<string, string> = {};
  // The end record holds the offset of the directory at byte 16. It is searched from the back
  // because file contents could contain the same four characters.
  let at = file.readUInt32LE(file.lastIndexOf('PK\x05\x06') + 16);
  // A directory entry starts with this signature. The first four bytes that differ end the loop.
  while (file.readUInt32LE(at) === 0x02014b50) {
    const [method, size] = [file.readUInt16LE(at + 10), file.readUInt32LE(at + 20)];
    const [nameLength, extra, remark] = [28, 30, 32].map((place) => file.readUInt16LE(at + place));
    const place = file.readUInt32LE(at + 42);
    // The header before the content has name and extra lengths of its own. The extra part may
    // differ from the one in the directory, so both are read again here.
    const start = place + 30 + file.readUInt16LE(place + 26) + file.readUInt16LE(place + 28);
    const content = file.subarray(start, start + size);
    // Method 0 means stored as it is; anything else is taken to be deflated.
    parts[file.toString('utf8', at + 46, at + 46 + nameLength!)] = String(
      method ? inflateRawSync(content) : content,
    );
    // An entry has 46 fixed bytes, then the three parts of varying length.
    at += 46 + nameLength! + extra! + remark!;
  }
  return parts;
}

test('every format holds the chosen columns, all rows and their totals', async () => {
  const { columns, rows } = readCsv((await fileOf('CSV')).bytes);
  expect(columns).toEqual(['Team member', 'Total sales (GBP)', 'Items sold', 'Net sales (GBP)']);
  const totals = rows.at(-1)!.cells;
  // Added up in whole cents, so 12.34 counts as 1234 and no rounding error builds up. The last row
  // is left out because it is the total itself.
  const sum = rows.slice(0, -1).reduce((cents, { cells }) => cents + Math.round(Number(cells[1]) * 100), 0);
  expect(totals[0]).toBe('Total');
  expect(sum).toBe(Math.round(Number(totals[1]) * 100));

  const excel = unzip((await fileOf('XLSX')).bytes)['xl/worksheets/sheet1.xml']!;
  // The CSV rows already include the total, so the one extra row is the heading.
  expect(excel.match(/<row\b/g)).toHaveLength(rows.length + 1);
  // Excel stores a plain number without trailing zeros: 120.50 is looked for as 120.5.
  expect(excel).toContain(`<v>${Number(totals[1])}</v>`);

  // Latin-1 turns each byte into one character, so the file can be searched as a string. Text in a
  // PDF stands in parentheses, hence those around the expected words.
  const pdf = (await fileOf('PDF')).bytes.toString('latin1');
  for (const text of [
    ...columns.map((column) => column.replace(' (GBP)', '')),
    rows[0]!.cells[0]!,
    `£${Number(totals[1]).toLocaleString('en', { minimumFractionDigits: 2 })}`,
  ])
    expect(pdf).toContain(`(${Buffer.from(text, 'latin1').toString('latin1')})`.replace('£', '\xA3'));
});

test('a file has only the columns that were asked for, in their order', async () => {
  const input = {
    id: 'sales_summary',
    type: 'CSV',
    dateRange: WEEK,
    predefinedReportCustomisation: CUSTOMISED,
  };
  // The dimensions win over the customisation: taxes appears although CUSTOMISED hides it, and
  // items is gone although it is shown there.
  const { data } = await world.query(
    'mutation ($input: ReportExportInput!) { exportReportV2(input: $input) { url } }',
    '/services/reporting',
    { input: { ...input, dimensions: ['taxes', 'total'] } },
  );
  const file = await (await world.ask(new URL(data.exportReportV2.url).pathname)).text();
  expect(readCsv(Buffer.from(file)).columns).toEqual(['Team member', 'Taxes (GBP)', 'Total sales (GBP)']);
});

test('sections stand under each other, days as they are written, and too many days give no file', async () => {
  const csv = (await fileOf('CSV', { id: 'finance_summary' })).bytes.toString();
  // With the s flag, .* runs across the rows of a section to the empty line before the next title.
  expect(csv).toMatch(/^\uFEFFSales\r\nType,.*\r\n\r\nTaxes\r\nTax,.*\r\n\r\nPayments\r\n/s);
  const { rows } = readCsv((await fileOf('CSV', { groupBy: 'day' })).bytes);
  expect(rows[0]!.cells[0]).toBe('2026-03-09');
  // More than 5,900 days, one row for each, which is over the limit.
  const tooMany = { groupBy: 'day', dateRange: { dateFrom: '2010-01-01', dateTo: '2026-03-15' } };
  expect(await fileOf('CSV', tooMany)).toMatchObject({
    status: 'FAILED',
    errorCode: 'data_size_limit_exceeded',
  });
});

test.each<[string, PermissionId[], object[], string[]]>([
  ['the owner', [], [], []],
  ['a filter', [], [{ id: 'location_id', value: '5000002' }], ['Location is any of Shoreditch']],
  ['whoever sees only themselves', ['CAN_SEE_ALL_EMPLOYEES_DATA'], [], ['Team member is Priya Nair']],
])('a file for %s says what it leaves out', (_, missing, filters, said) => {
  const visit = new Visit('/', {});
  const { tables, workspace, employee, words } = visit;
  const may = (right: PermissionId) => !missing.includes(right);
  // Only the rights differ from the real visit. The config still comes from the full visit, so
  // what is said can only stem from the filters or the missing right.
  const own = { tables, workspace, employee, words, may } as Visit;
  const { config } = answerReport(visit, { id: 'sales_summary' });
  expect(scopeOf(own, { id: 'sales_summary', filters: filters as SentFilter[] }, config)).toEqual(said);
});

test('the link in a mailed report ends after a week', async () => {
  const { ask, control, query } = await openWorld();
  await query(
    `mutation { exportReportToEmail(id: "sales_summary", type: CSV, recipients: ["books@mail.example"]) { status } }`,
    '/services/reporting',
  );
  const { text } = (await control('outbox')).at(-1);
  const read = () => ask(new URL(/http\S+/.exec(text)![0]).pathname);
  expect((await read()).status).toBe(200);
  // As long as the link holds, so the same address must now fail.
  await control('clock', { advance: 'P7D' });
  const ended = await read();
  expect(ended.status).toBe(404);
  expect(await ended.text()).toContain('This link has expired');
});
