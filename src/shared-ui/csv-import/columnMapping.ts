/** For each field of an import, the name of the file's column that fills it; the empty text for none. */
export type ColumnMapping = Readonly<Record<string, string>>;

/** "First Name", "first_name" and "FIRST-NAME" are one. */
const plain = (name: string) =>
  name
    .normalize('NFKD')
    .replaceAll(/[^\p{L}\p{N}]/gu, '')
    .toLowerCase();

/** A field takes the column that has its key or one of its other names, the earlier name first. No column serves twice. */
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

/** The other fields that have this field's column. Having none is nothing to share. */
export const fieldsSharingColumn = (mapping: ColumnMapping, field: string) =>
  Object.keys(mapping).filter(
    (other) => other !== field && mapping[field] && mapping[other] === mapping[field],
  );
