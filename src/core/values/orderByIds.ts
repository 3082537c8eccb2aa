/** The records in the order of the ids; an id without a record is left out. */
export function orderByIds<Id, Item extends { id: Id }>(
  records: readonly Item[] = [],
  ids: readonly Id[] = [],
) {
  const byId = new Map(records.toReversed().map((record) => [record.id, record]));
  return [...new Set(ids)].flatMap((id) => byId.get(id) ?? []);
}
