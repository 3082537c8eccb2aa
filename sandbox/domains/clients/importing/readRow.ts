import { mistakesIn, spaced } from '#sandbox/domains/clients/saving/readClient.ts';
import type { Client } from '#sandbox/model/clients.ts';
import {
  IMPORTED_CELLS,
  isUnreadable,
  type OptionalField,
  UNREADABLE,
} from '#src/clients/import/importedCells.ts';
import type { ImportField, ImportRefusal } from '#src/clients/wire.ts';

export interface ReadRow {
  details: Pick<Client, 'firstName' | 'lastName' | 'email' | 'mobileNumber' | 'gender' | 'birthday'>;
  tagNames: string[];
  note: string;
  /** Why some of the cells were left out. */
  losses: ImportRefusal[];
}

/**
 * Reads a client by the rules of the form, or says why the row is refused. An optional cell that can't be read is
 * just left out.
 */
export function readRow(cell: (field: ImportField) => string, countryCode: string): ReadRow | ImportRefusal {
  const names = { firstName: cell('first_name'), lastName: cell('last_name') };
  const [mistake] = mistakesIn(names, true);
  if (mistake) return mistake.code === 'blank' ? 'no-first-name' : 'long-name';

  const read = <Field extends OptionalField>(field: Field) =>
    (cell(field) ? IMPORTED_CELLS[field](cell(field), countryCode) : undefined) as
      | ReturnType<(typeof IMPORTED_CELLS)[Field]>
      | undefined;
  return {
    details: {
      ...names,
      email: read('email') ?? null,
      mobileNumber: spaced(read('mobile_number')) ?? null,
      gender: read('gender') ?? null,
      birthday: read('birthday') ?? null,
    },
    tagNames: read('tags') ?? [],
    note: cell('client_notes'),
    losses: (Object.keys(UNREADABLE) as OptionalField[]).flatMap((field) =>
      isUnreadable(field, cell(field), countryCode) ? UNREADABLE[field] : [],
    ),
  };
}
