/*
 * Reads uploaded CSV files and writes tables as CSV answers. The business's country guides the
 * reading, whereas the visitor's language sets the style of what is written.
 */
import { Refusal, type Answer } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { BrokenCsvError, csvStyleOf, readCsv, writeCsv, type CsvTable } from '#src/core/files/csv.ts';
import { uploadedFile } from './storage.ts';

/** The table in an upload, read just as the browser reads it for its preview. */
export function uploadedCsv(visit: Visit, id: string | null | undefined, purpose?: string): CsvTable {
  try {
    return readCsv(uploadedFile(visit, id, purpose).bytes, visit.workspace.countryCode);
  } catch (error) {
    // Only a broken file becomes a 422 with the parser's message; other errors pass through
    // unchanged.
    throw error instanceof BrokenCsvError ? new Refusal(422, error.message) : error;
  }
}

export const csvAnswer = ({ words }: Visit, rows: readonly (readonly string[])[]): Answer => ({
  status: 200,
  headers: { 'Content-Type': 'text/csv; charset=utf-8' },
  body: writeCsv(rows, csvStyleOf(words.language)),
});
