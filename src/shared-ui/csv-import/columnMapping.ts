/** For each field of an import, the name of the file's column that fills it; empty for none. */
export type ColumnMapping = Readonly<Record<string, string>>;

/** Makes "First Name", "first_name" and "FIRST-NAME" equal. */
const plain = (name: string) =>
  name
    .normalize('NFKD')
    .replaceAll(/[^\p{L}\p{N}]/gu, '')
    .toLowerCase();

/** Matches each field with the column named after its key or an alias, earlier ones first. Each column is used once. */
export function guessColumnMapping(
  namesByField: Readonly<Record<string, readonly string[]>>,
  columns: readonly string[],
): ColumnMapping {
  const free = new Map(columns.toReversed().map((column) => [plain(column), column]));
  free.delete('');
  return Object.fromEntries(
    Object.entries(namesByField).map(([field, names]) => {
      const name = [field, ...names].map(plain).find((one) => free.has(one)) ?? '';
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
