// Who in a client file has agreed to marketing. The preview and the service read it in the same way.
import type { Channels } from '#src/clients/wire.ts';
import { cellOf, type CsvRow, type CsvTable } from '#src/core/files/csv.ts';
import { foldText } from '#src/core/values/foldText.ts';
import { MARKETING_WORDS, OTHER_CONSENT_WORDS } from './columnNames.ts';

/** Everybody, nobody, or those with a yes in the column of that name. */
export type AgreedClients = boolean | string;

/** In every language that the application supports, also as initials. Some lists mark only the yes. */
const YES_AND_NO =
  'yes no, sim nao, oui non, ja nein, si no, ano ne, نعم لا, true false, 1 0, y n, s n, o n, j n, a n, x'
    .split(', ')
    .map((pair) => pair.split(' '));

/** The yes of a column that contains only yes and no, as the file spells it. Nothing for any other column. */
export function yesIn(table: CsvTable, column: string): string | undefined {
  const cells = [...new Set(table.rows.map((row) => cellOf(table, row, column)))].filter(Boolean);
  const pair = YES_AND_NO.find((words) => cells.every((cell) => words.includes(foldText(cell))));
  return pair && cells.find((cell) => foldText(cell) === pair[0]);
}

export function agreementIn(table: CsvTable, agreed: AgreedClients): (row: CsvRow) => boolean {
  if (typeof agreed === 'boolean') return () => agreed;
  const yes = foldText(yesIn(table, agreed) ?? '');
  return (row) => yes !== '' && foldText(cellOf(table, row, agreed)) === yes;
}

const wordsOf = (text: string) =>
  ` ${foldText(text)
    .split(/[^\p{L}]+/u)
    .join(' ')} `;
const listOf = (words: string) => words.split(/,\s+/);
const marketingWords = listOf(MARKETING_WORDS).map(foldText);
const otherWords = listOf(OTHER_CONSENT_WORDS).map(wordsOf);

/** "Newsletter (yes/no)" does, but not "No newsletter" or "Photos for marketing". */
export function speaksOfMarketing(column: string): boolean {
  const words = wordsOf(column.replaceAll(/\(.*?\)/g, ''));
  return (
    marketingWords.some((word) => words.includes(word)) && !otherWords.some((word) => words.includes(word))
  );
}

/** "Email marketing" says nothing about text messages. Without such a word, it is what clients are asked online. */
export function channelsAgreedTo(agreed: AgreedClients): Channels {
  const name = foldText(String(agreed));
  const named = {
    email: /mail|newsletter|infolettre|courriel|correo|boletin|بريد/.test(name),
    sms: /sms|\btexts?\b|\btexto\b|نصية/.test(name),
    whatsapp: /whats/.test(name),
  };
  return Object.values(named).some(Boolean) ? named : { email: true, sms: true, whatsapp: false };
}
