import { crc32, deflateRawSync } from 'node:zlib';
import type { Sheet, SheetKind, SheetValue } from './Sheet.ts';

const XML = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>\n';
const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main';
const RELATIONS = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships';
const PACKAGE = 'http://schemas.openxmlformats.org/package/2006';

const KINDS: readonly SheetKind[] = ['text', 'number', 'money', 'percent', 'hours', 'day', 'moment'];
const FORMATS = ['General', '0', '#,##0.00', '0.0%', '[h]:mm', 'yyyy-mm-dd', 'yyyy-mm-dd hh:mm'];

const escaped = (text: string) =>
  text
    // XML has no place for them, not even escaped.
    .replaceAll(/[^\P{Cc}\t\n\r]/gu, '')
    .replaceAll(/[&<>"]/g, (mark) => `&#${mark.charCodeAt(0)};`);

/** Days since the end of 1899, as spreadsheets count. */
const serialOf = (moment: string) =>
  Date.parse(moment.length > 10 ? `${moment.replace(' ', 'T')}:00Z` : moment) / 86_400_000 + 25_569;

function numberIn(value: SheetValue, kind: SheetKind): number | null {
  if (value === null || kind === 'text') return null;
  if (kind === 'day' || kind === 'moment') return serialOf(String(value));
  const number = Number(value);
  return kind === 'percent' ? number / 100 : kind === 'hours' ? number / 24 : number;
}

function cell(value: SheetValue, kind: SheetKind, isBold: boolean) {
  const style = KINDS.indexOf(kind) + (isBold ? KINDS.length : 0);
  const number = numberIn(value, kind);
  if (number !== null && Number.isFinite(number)) return `<c s="${style}"><v>${number}</v></c>`;
  // Text is never a formula here, whatever it begins with.
  return `<c s="${style}" t="inlineStr"><is><t xml:space="preserve">${escaped(String(value ?? ''))}</t></is></c>`;
}

function worksheet({ columns, rows, totals }: Sheet) {
  const line = (values: readonly SheetValue[], isBold = false) =>
    `<row>${values.map((value, index) => cell(value, columns[index]!.kind, isBold)).join('')}</row>`;
  const head = `<row>${columns.map(({ title }) => cell(title, 'text', true)).join('')}</row>`;
  const widths = columns.map(({ title }, index) => {
    const longest = Math.max(
      title.length,
      ...rows.slice(0, 500).map((row) => String(row[index] ?? '').length),
    );
    return `<col min="${index + 1}" max="${index + 1}" width="${Math.min(longest, 50) + 3}" customWidth="1"/>`;
  });
  const frozen =
    '<sheetViews><sheetView workbookViewId="0"><pane ySplit="1" topLeftCell="A2" state="frozen"/></sheetView></sheetViews>';
  return `${XML}<worksheet xmlns="${MAIN}">${frozen}<cols>${widths.join('')}</cols><sheetData>${head}${rows
    .map((row) => line(row))
    .join('')}${line(totals, true)}</sheetData></worksheet>`;
}

function styles() {
  const formats = FORMATS.map((code, index) => `<numFmt numFmtId="${164 + index}" formatCode="${code}"/>`);
  const looks = [0, 1].flatMap((font) =>
    FORMATS.map(
      (_, index) =>
        `<xf numFmtId="${164 + index}" fontId="${font}" fillId="0" borderId="0" xfId="0" applyNumberFormat="1" applyFont="1"/>`,
    ),
  );
  const font = (weight: string) => `<font>${weight}<sz val="11"/><name val="Calibri"/></font>`;
  return `${XML}<styleSheet xmlns="${MAIN}"><numFmts count="${formats.length}">${formats.join('')}</numFmts><fonts count="2">${font('')}${font('<b/>')}</fonts><fills count="2"><fill><patternFill patternType="none"/></fill><fill><patternFill patternType="gray125"/></fill></fills><borders count="1"><border/></borders><cellStyleXfs count="1"><xf/></cellStyleXfs><cellXfs count="${looks.length}">${looks.join('')}</cellXfs></styleSheet>`;
}

/** A sheet's name is short, has none of some marks, and stands once. */
function sheetNames(sheets: readonly Sheet[]) {
  const names: string[] = [];
  for (const { title } of sheets) {
    const name = title.replaceAll(/[[\]:*?/\\]/g, ' ').slice(0, 28) || 'Sheet';
    names.push(names.includes(name) ? `${name} ${names.length + 1}` : name);
  }
  return names;
}

function zip(files: Record<string, string>) {
  const [bodies, entries]: [Buffer[], Buffer[]] = [[], []];
  let offset = 0;
  for (const [path, text] of Object.entries(files)) {
    const [name, content] = [Buffer.from(path), Buffer.from(text)];
    const packed = deflateRawSync(content);
    // Version, flags, method, time and date, then sum and sizes: the same in both lists.
    const common = Buffer.alloc(26);
    common.writeUInt16LE(20, 0);
    common.writeUInt16LE(8, 4);
    common.writeUInt16LE(0x21, 8);
    common.writeUInt32LE(crc32(content), 10);
    common.writeUInt32LE(packed.length, 14);
    common.writeUInt32LE(content.length, 18);
    common.writeUInt16LE(name.length, 22);
    const place = Buffer.alloc(14);
    place.writeUInt32LE(offset, 10);
    bodies.push(Buffer.from('PK\x03\x04'), common, name, packed);
    entries.push(Buffer.from('PK\x01\x02\x14\x00'), common, place, name);
    offset += 30 + name.length + packed.length;
  }
  const list = Buffer.concat(entries);
  const end = Buffer.alloc(22);
  end.write('PK\x05\x06', 'latin1');
  end.writeUInt16LE(Object.keys(files).length, 8);
  end.writeUInt16LE(Object.keys(files).length, 10);
  end.writeUInt32LE(list.length, 12);
  end.writeUInt32LE(offset, 16);
  return Buffer.concat([...bodies, list, end]);
}

/** A workbook with real numbers and dates. */
export function writeExcel(sheets: readonly Sheet[]): Buffer {
  const names = sheetNames(sheets);
  const part = (path: string, kind: string) =>
    `<Override PartName="/xl/${path}.xml" ContentType="application/vnd.openxmlformats-officedocument.spreadsheetml.${kind}+xml"/>`;
  const relation = (id: string, kind: string, target: string) =>
    `<Relationship Id="${id}" Type="${RELATIONS}/${kind}" Target="${target}"/>`;
  const relations = (list: readonly string[]) =>
    `${XML}<Relationships xmlns="${PACKAGE}/relationships">${list.join('')}</Relationships>`;
  return zip({
    '[Content_Types].xml': `${XML}<Types xmlns="${PACKAGE}/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Default Extension="xml" ContentType="application/xml"/>${part('workbook', 'sheet.main')}${part('styles', 'styles')}${names.map((_, index) => part(`worksheets/sheet${index + 1}`, 'worksheet')).join('')}</Types>`,
    '_rels/.rels': relations([relation('main', 'officeDocument', 'xl/workbook.xml')]),
    'xl/workbook.xml': `${XML}<workbook xmlns="${MAIN}" xmlns:r="${RELATIONS}"><sheets>${names.map((name, index) => `<sheet name="${escaped(name)}" sheetId="${index + 1}" r:id="sheet${index + 1}"/>`).join('')}</sheets></workbook>`,
    'xl/_rels/workbook.xml.rels': relations([
      relation('styles', 'styles', 'styles.xml'),
      ...names.map((_, index) =>
        relation(`sheet${index + 1}`, 'worksheet', `worksheets/sheet${index + 1}.xml`),
      ),
    ]),
    'xl/styles.xml': styles(),
    ...Object.fromEntries(
      sheets.map((sheet, index) => [`xl/worksheets/sheet${index + 1}.xml`, worksheet(sheet)]),
    ),
  });
}
