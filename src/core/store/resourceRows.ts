import type { JsonApiResource, WireResource } from '#src/core/json-api/jsonApiDocument.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import type { WireRecords, WireRow } from '#src/core/wire.ts';

/** One record of a table. Rows are immutable: a new value creates a new row. */
export interface Row {
  id: string;
}

type Values = Record<string, unknown>;
type RelationshipData = NonNullable<JsonApiResource['relationships']>[string]['data'];

// Services sometimes repeat an id; a list of related ids contains each only once.
const relatedIds = (data: RelationshipData) =>
  Array.isArray(data) ? [...new Set(data.map(({ id }) => id))] : (data?.id ?? null);

/** Attributes become fields, a relationship becomes the related id or ids under its name. */
export function toRow<Resource extends JsonApiResource | WireResource>({
  id,
  attributes,
  relationships,
}: Resource) {
  const row: Row & Values = { ...attributes, id };
  for (const name in relationships) {
    const { data } = relationships[name]!;
    // Without data, the relationship exists but its ids weren't sent.
    if (data !== undefined) row[name] = relatedIds(data);
  }
  return row as Resource['type'] extends keyof WireRecords ? WireRow<Resource['type']> : Row;
}

/** Returns the same row if the resource contains nothing new, so that views don't render again. */
export function mergeResource(row: Row, { attributes, relationships }: JsonApiResource): Row {
  const old = row as Row & Values;
  let merged: (Row & Values) | undefined;
  const take = (name: string, value: unknown) => {
    if (deepEqual(old[name], value)) return;
    merged ??= { ...old };
    merged[name] = value;
  };

  for (const name in attributes) if (name !== 'id') take(name, attributes[name]);
  for (const name in relationships) {
    const { data } = relationships[name]!;
    if (data !== undefined) take(name, relatedIds(data));
  }
  return merged ?? row;
}
