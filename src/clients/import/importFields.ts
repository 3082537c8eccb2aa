import { __ } from '#src/clients/texts.ts';
import type { ImportField } from '#src/clients/wire.ts';
import { foldText } from '#src/core/values/foldText.ts';
import { rulesIn } from '#src/localisation/places/placeRules.ts';
import {
  type ColumnMapping,
  fieldsSharingColumn,
  guessColumnMapping,
} from '#src/shared-ui/csv-import/columnMapping.ts';
import { COLUMN_NAMES, WHOLE_NAMES } from './columnNames.ts';

const LABELS: Record<ImportField, () => string> = {
  first_name: () => __('First name'),
  last_name: () => __('Last name'),
  email: () => __('Email'),
  mobile_number: () => __('Mobile number'),
  gender: () => __('Gender'),
  birthday: () => __('Birthday'),
  client_notes: () => __('Client notes'),
  tags: () => __('Tags'),
};

export const importFieldLabel = (key: string) =>
  Object.hasOwn(LABELS, key) ? LABELS[key as ImportField]() : key;

/** The country decides what a column means whose name has two meanings. */
export function guessMapping(
  fields: readonly ImportField[],
  allColumns: readonly string[],
  countryCode = '',
): ColumnMapping {
  const { nicknames = [] } = rulesIn(countryCode);
  const columns = allColumns.filter((column) => !nicknames.includes(foldText(column)));
  const names = Object.fromEntries(fields.map((field) => [field, COLUMN_NAMES[field]]));
  const mapping = guessColumnMapping(names, columns);
  const free = columns.filter((column) => !Object.values(mapping).includes(column));
  // "Vorname, Name" are the first and the last name; a "Name" alone is both.
  const field = mapping.first_name ? 'last_name' : 'first_name';
  if (mapping[field]) return mapping;
  return { ...mapping, ...guessColumnMapping({ [field]: WHOLE_NAMES }, free) };
}

/** Whether the column for the first name seems to contain the last name too. */
export const seemsWholeName = ({ first_name = '', last_name }: ColumnMapping) =>
  !last_name &&
  first_name !== '' &&
  !guessColumnMapping({ first_name: COLUMN_NAMES.first_name }, [first_name]).first_name;

/** Returns an empty text if there is no error. */
export function validateImportColumnMapping(mapping: ColumnMapping, field: string): string {
  if (field === 'first_name' && mapping[field] === '') return __('This column is required.');
  return fieldsSharingColumn(mapping, field).length ? __('The column is already mapped.') : '';
}
