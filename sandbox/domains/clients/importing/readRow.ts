/*
 * Turns the cells of one imported row into client details, tag names and a note, or into a single
 * code that refuses the whole row. Cells are reached through a callback, so the caller decides
 * which column or prepared value stands behind a field. Optional fields pass through their readers
 * in IMPORTED_CELLS, while the name alone can cause a refusal.
 */
import { mistakesIn, spaced } from '#sandbox/engines/clients/clientDetails.ts';
import type { Client } from '#sandbox/model/clients.ts';
import {
  IMPORTED_CELLS,
  isUnreadable,
  type OptionalField,
  UNREADABLE,
} from '#src/clients/import/importedCells.ts';
import type { ImportField, ImportMistake } from '#src/clients/wire.ts';
import { undefused } from '#src/core/files/csv.ts';

export interface ReadRow {
  details: Pick<
    Client,
    'firstName' | 'lastName' | 'email' | 'mobileNumber' | 'additionalNumber' | 'gender' | 'birthday'
  >;
  tagNames: string[];
  note: string;
  /** Why some of the cells were left out. */
  losses: ImportMistake[];
}

/**
 * Reads a client by the rules of the form, or says why the row is refused. An optional cell that can't be read is
 * just left out.
 */
export function readRow(
  cell: (field: ImportField) => string,
  countryCode: string,
  areaCode: string,
  otherNumber = '',
): ReadRow | ImportMistake {
  // An empty cell gives undefined without reaching its reader, so the defaults below apply to it.
  const read = <Field extends OptionalField>(field: Field) =>
    (cell(field) ? IMPORTED_CELLS[field](cell(field), countryCode, areaCode) : undefined) as
      | ReturnType<(typeof IMPORTED_CELLS)[Field]>
      | undefined;
  const {
    first_name: firstName,
    last_name: lastName,
    mobile_number: mobileNumber,
    tags: tagNames,
    client_notes: note,
    ...others
  } = {
    first_name: cell('first_name'),
    last_name: cell('last_name'),
    email: read('email') ?? null,
    mobile_number: spaced(read('mobile_number')) ?? null,
    gender: read('gender') ?? null,
    birthday: read('birthday') ?? null,
    tags: read('tags') ?? [],
    client_notes: undefused(cell('client_notes')),
  } satisfies Record<ImportField, unknown>;

  const other = spaced(otherNumber && IMPORTED_CELLS.mobile_number(otherNumber, countryCode, areaCode));
  // Both numbers are compared after the same formatting. In France, 06 11 22 33 06 and 0611223306
  // both become +33 6 11 22 33 06, so the second gives null and isn't stored twice.
  const additionalNumber = (other !== mobileNumber && other) || null;

  // One mistake is enough to refuse the row, so the rest are ignored. Whatever isn't blank is
  // reported as too long.
  const [mistake] = mistakesIn({ firstName, lastName }, true);
  if (mistake) return mistake.code === 'blank' ? 'no-first-name' : 'long-name';
  return {
    details: { firstName, lastName, mobileNumber, additionalNumber, ...others },
    tagNames,
    note,
    losses: (Object.keys(UNREADABLE) as OptionalField[]).flatMap((field) =>
      isUnreadable(field, cell(field), countryCode, areaCode) ? UNREADABLE[field] : [],
    ),
  };
}
