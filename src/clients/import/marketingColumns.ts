// Who in a client file has agreed to marketing. The preview and the service read it in the same way.
import type { Channels } from '#src/clients/wire.ts';
import { cellOf, type CsvRow, type CsvTable } from '#src/core/files/csv.ts';
import { foldText } from '#src/core/values/foldText.ts';
import { MARKETING_WORDS, OTHER_CONSENT_WORDS } from './columnNames.ts';

/** Everybody, nobody, or those with a yes in the column of that name. */
export type AgreedClients = boolean | string;

/** In every language that the application supports, each with its initials. Some lists mark only the yes. */
const YES_AND_NO =
  'yes y/no n, sim s/nao n, oui o/non n, ja j/nein n, si s/no n, ano a/ne n, نعم/لا, true/false, 1/0, x/'
    .split(', ')
    .map((words) => words.split('/').map((same) => same.split(' ')));

/** The cells of a column that contains only yes and no which say yes, as the file spells them. */
function everyYesIn(table: CsvTable, column: string): string[] {
  const cells = [...new Set(table.rows.map((row) => cellOf(table, row, column)))].filter(Boolean);
  const words = YES_AND_NO.find((both) => cells.every((cell) => both.flat().includes(foldText(cell))));
  return cells.filter((cell) => words?.[0]!.includes(foldText(cell)));
}

/** The longest yes, which says most. Nothing for a column that contains anything but yes and no. */
export const yesIn = (table: CsvTable, column: string): string | undefined =>
  everyYesIn(table, column).toSorted((a, b) => b.length - a.length)[0];

export function agreementIn(table: CsvTable, agreed: AgreedClients): (row: CsvRow) => boolean {
  if (typeof agreed === 'boolean') return () => agreed;
  const yes = new Set(everyYesIn(table, agreed));
  return (row) => yes.has(cellOf(table, row, agreed));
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
