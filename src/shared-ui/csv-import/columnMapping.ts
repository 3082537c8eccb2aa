/** For each field of an import, the name of the file's column that fills it; empty for none. */
export type ColumnMapping = Readonly<Record<string, string>>;

/** Makes "First Name", "first_name" and "FIRST-NAME" equal. */
const plain = (name: string) =>
  name
    .normalize('NFKD')
    .replaceAll(/[^\p{L}\p{N}]/gu, '')
    .toLowerCase();

/**
 * Matches each field with the column named after its key or one of its names, which are separated by commas, earlier ones
 * first. Each column is used once.
 */
export function guessColumnMapping(
  namesByField: Readonly<Record<string, string>>,
  columns: readonly string[],
): ColumnMapping {
  const free = new Map(columns.toReversed().map((column) => [plain(column), column]));
  free.delete('');
  return Object.fromEntries(
    Object.entries(namesByField).map(([field, names]) => {
      const name = [field, ...names.split(',')].map(plain).find((one) => free.has(one)) ?? '';
      const column = free.get(name) ?? '';
      free.delete(name);
      return [field, column];
    }),
  );
}

/** The other fields that use the same column; none if the field has no column. */
export const fieldsSharingColumn = (mapping: ColumnMapping, field: string) =>
  Object.keys(mapping).filter(
    (other) => other !== field && mapping[field] && mapping[other] === mapping[field],
  );
