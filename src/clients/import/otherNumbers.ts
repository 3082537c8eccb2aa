// Old programs keep a landline beside the mobile number. The preview and the service find it in the same way.
import { guessColumnMapping } from '#src/shared-ui/csv-import/columnMapping.ts';
import { COLUMN_NAMES, OTHER_NUMBER_NAMES } from './columnNames.ts';

/** The column with the clients' other phone numbers, if no field uses it. A "Phone" beside a "Mobile" is one. */
export function otherNumberColumn(
  columns: readonly string[],
  mapping: Readonly<{ mobile_number?: string }>,
): string | undefined {
  const used: readonly unknown[] = Object.values(mapping);
  const free = columns.filter((column) => !used.includes(column));
  const names = mapping.mobile_number
    ? [OTHER_NUMBER_NAMES, COLUMN_NAMES.mobile_number]
    : [OTHER_NUMBER_NAMES];
  return guessColumnMapping({ other_number: names.join() }, free).other_number || undefined;
}
