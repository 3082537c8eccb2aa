import { __ } from '#src/clients/texts.ts';
import type { ImportField } from '#src/clients/wire.ts';
import {
  type ColumnMapping,
  fieldsSharingColumn,
  guessColumnMapping,
} from '#src/shared-ui/csv-import/columnMapping.ts';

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

/** What other programs call these columns. */
const OTHER_NAMES: Record<ImportField, readonly string[]> = {
  first_name: ['given name', 'forename', 'name'],
  last_name: ['surname', 'family name'],
  email: ['email address', 'mail'],
  mobile_number: ['mobile', 'mobile phone', 'cell', 'phone', 'phone number', 'telephone'],
  gender: ['sex'],
  birthday: ['date of birth', 'birth date', 'dob'],
  client_notes: ['notes', 'note', 'comments'],
  tags: ['tag', 'labels'],
};

export const importFieldLabel = (key: string) =>
  Object.hasOwn(LABELS, key) ? LABELS[key as ImportField]() : key;

export const guessMapping = (fields: readonly ImportField[], columns: readonly string[]) =>
  guessColumnMapping(
    Object.fromEntries(fields.map((field) => [field, [importFieldLabel(field), ...OTHER_NAMES[field]]])),
    columns,
  );

/** The empty text when all is well. */
export function validateImportColumnMapping(mapping: ColumnMapping, field: string): string {
  if (field === 'first_name' && mapping[field] === '') return __('This column is required.');
  return fieldsSharingColumn(mapping, field).length ? __('The column is already mapped.') : '';
}
