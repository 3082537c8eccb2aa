import type { WireRecords, WireRelationships } from '#src/core/wire.ts';
import { Refusal, type Answer } from './answers.ts';

export const JSON_API_TYPE = 'application/vnd.api+json';

interface Identifier<Type extends string = string> {
  type: Type;
  id: string;
}

export interface Resource<Type extends string = string> extends Identifier<Type> {
  attributes: Record<string, unknown>;
  relationships?: Record<string, { data: Related }>;
}

type Related = Identifier | readonly Identifier[] | null;

// A type that no wire.ts of the application declares may still contain anything.
type RowOf<Type> = { id: string } & (Type extends keyof WireRecords ? WireRecords[Type] : unknown);
/** A type that no attribute has. The text appears in the compiler's error and explains it. */
type NothingElse<Type, Row> = Type extends keyof WireRecords
  ? Record<Exclude<keyof Row, keyof RowOf<Type>>, 'is not in WireRecords'>
  : unknown;

type Linked<Target> = Target extends string
  ? Identifier<Target>
  : Target extends (infer One extends string)[]
    ? readonly Identifier<One>[]
    : Target;
type LinksOf<Type> = Type extends keyof WireRelationships
  ? [relationships: { [Name in keyof WireRelationships[Type]]: Linked<WireRelationships[Type][Name]> }]
  : Type extends keyof WireRecords
    ? []
    : [relationships?: Record<string, Related>];

const toKebab = (key: string) => key.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);
const toCamel = (key: string) => key.replace(/[-_](\w)/g, (_, letter: string) => letter.toUpperCase());

function withKeys(value: unknown, convert: (key: string) => string): unknown {
  if (Array.isArray(value)) return value.map((entry) => withKeys(entry, convert));
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, entry]) => [convert(key), withKeys(entry, convert)]),
  );
}

export const camelKeys = (value: unknown) => withKeys(value, toCamel);

/** A record of an answer, with exactly the attributes and relationships that the application expects of its type. */
export function resource<Type extends string, Row extends RowOf<Type>>(
  type: Type,
  row: Row & NothingElse<Type, Row>,
  ...[relationships]: LinksOf<Type>
): Resource<Type> {
  const { id, ...attributes } = row;
  if (!relationships) return { type, id, attributes };
  const related = Object.entries(relationships).map(([name, data]) => [name, { data }]);
  return { type, id, attributes, relationships: Object.fromEntries(related) };
}

/** Only some attributes of a record: the application lays them over what it knows. */
export const excerpt = <
  Type extends keyof WireRecords,
  Row extends { id: string } & Partial<WireRecords[Type]>,
>(
  type: Type,
  { id, ...attributes }: Row & NothingElse<Type, Row>,
): Resource<Type> => ({ type, id, attributes });

export const link = <Type extends string>(type: Type, id: string): Identifier<Type> => ({ type, id });
export const links = <Type extends string>(type: Type, ids: readonly string[]) =>
  ids.map((id) => link(type, id));
export const linkTo = <Type extends string>({ type, id }: Resource<Type>) => link(type, id);

/** The answer; its member names go out in kebab case. */
export const jsonApi = (
  data: Resource | readonly Resource[] | null,
  extra: { included?: readonly Resource[]; meta?: Record<string, unknown> } = {},
  status = 200,
): Answer => ({
  status,
  headers: { 'Content-Type': JSON_API_TYPE },
  body: withKeys({ jsonapi: { version: '1.0' }, data, ...extra }, toKebab),
});

interface Command {
  data?: {
    attributes?: object;
    relationships?: Record<string, { data: unknown }>;
  };
}

/**
 * The columns that a request changes: `changedColumns<Client, 'id' | 'businessId'>({ … })`. It doesn't compile unless
 * every column of the row is either there or among the exceptions. One that is undefined stays as it is.
 */
export const changedColumns = <Row, Exceptions extends keyof Row>(columns: {
  [Column in Exclude<keyof Row, Exceptions>]-?: Row[Column] | undefined;
}) => Object.fromEntries(Object.entries(columns).filter(([, value]) => value !== undefined)) as Partial<Row>;

/** What somebody sent; any of it may be missing. */
export const attributesOf = <Attributes>(body: unknown): Partial<Attributes> =>
  (body as Command | undefined)?.data?.attributes ?? {};

/** The records of a relationship that somebody sent; nothing when it was left out. */
export function relatedRecords<Sent = Identifier>(body: unknown, name: string): Sent[] | undefined {
  const relationship = (body as Command | undefined)?.data?.relationships?.[name];
  return relationship && ([relationship.data ?? []].flat() as Sent[]);
}

export const relatedIds = (body: unknown, name: string) =>
  relatedRecords(body, name)?.map(({ id }) => String(id));

export interface FieldError {
  code: string;
  detail?: string;
  /** The field's name as the form knows it, or nothing for an error of the whole form. */
  field?: string;
  meta?: Record<string, unknown>;
}

export const refusedForm = (errors: readonly FieldError[], status = 422) =>
  new Refusal(status, errors.map((error) => error.detail ?? error.code).join(', '), {
    jsonapi: { version: '1.0' },
    errors: errors.map(({ field, ...error }) => ({
      ...error,
      ...(field && { source: { pointer: `/data/attributes/${toKebab(field)}` } }),
    })),
  });
