import type { JsonApiRequest, ResourceIdentifier } from '#src/core/json-api/jsonApiDocument.ts';
import type { Row } from './resourceRows.ts';
import { Table } from './Table.ts';

interface Relation {
  kind: 'relation';
  /** The JSON:API type of the related records. */
  type: string;
}

/** A field that contains the id, or the list of ids, of other records. */
export const relation = (type: string): Relation => ({ kind: 'relation', type });

/** A field that is stored as sent and read as a moment in the business's time zone. */
export const providerTime = { kind: 'provider-time' } as const;

type Field = Relation | typeof providerTime;

interface ModelDefinition<R extends Row> {
  /** The table's name. */
  modelName: string;
  /** The resources that fill the table. */
  jsonApiType: string;
  /** Only the fields that aren't plain values. */
  fields?: Partial<Record<keyof R & string, Field>>;
  /** Rows that exist before any answer arrives. */
  prepareInitialState?: () => R[];
}

/**
 * A kind of record: `export const Alert = new ApiModel<Alert>({ ... })` beside `interface Alert`. Areas register
 * theirs with `orm.register(...)`: beside the model, or in module.ts if any page may get such records.
 */
export class ApiModel<R extends Row = Row> {
  readonly modelName: string;
  readonly jsonApiType: string;
  readonly initialTable: Table<R>;
  readonly providerTimeFields: readonly string[];
  readonly #relations: ReadonlyMap<string, string>;

  constructor({ modelName, jsonApiType, fields = {}, prepareInitialState }: ModelDefinition<R>) {
    const special = Object.entries<Field | undefined>(fields);
    this.modelName = modelName;
    this.jsonApiType = jsonApiType;
    this.initialTable = new Table<R>(prepareInitialState?.());
    this.providerTimeFields = special.flatMap(([name, field]) => (field === providerTime ? [name] : []));
    this.#relations = new Map(
      special.flatMap(([name, field]) => (field?.kind === 'relation' ? [[name, field.type]] : [])),
    );
  }

  get shouldTimeGetNormalized(): boolean {
    return this.providerTimeFields.length > 0;
  }

  /** A request that creates or changes such a record. */
  toApiResource(values: Partial<R>) {
    const attributes: Record<string, unknown> = {};
    const relationships: NonNullable<JsonApiRequest['data']['relationships']> = {};
    for (const [name, value] of Object.entries(values)) {
      if (name === 'id') continue;
      const type = this.#relations.get(name);
      if (type === undefined) attributes[name] = value;
      else if (value !== undefined) relationships[name] = { data: identify(type, value as RelatedIds) };
    }
    return { data: { type: this.jsonApiType, attributes, relationships } } satisfies JsonApiRequest;
  }
}

type RelatedIds = string | readonly string[] | null;
const identify = (type: string, ids: RelatedIds): ResourceIdentifier | ResourceIdentifier[] | null => {
  if (ids === null) return null;
  return typeof ids === 'string' ? { type, id: ids } : ids.map((id) => ({ type, id }));
};

/** For properties that accept either the record or its id. */
export type IdOrRecord<R extends Row> = string | number | R;

export const toId = (value: IdOrRecord<Row>): string => String(typeof value === 'object' ? value.id : value);
