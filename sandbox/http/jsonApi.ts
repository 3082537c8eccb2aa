import { Refusal, type Answer } from './answers.ts';

export const JSON_API_TYPE = 'application/vnd.api+json';

interface Identifier {
  type: string;
  id: string;
}

export interface Resource extends Identifier {
  attributes: Record<string, unknown>;
  relationships?: Record<string, { data: Identifier | Identifier[] | null }>;
}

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

export function resource<Row extends { id: string }>(
  type: string,
  row: Row,
  relationships?: Record<string, Identifier | Identifier[] | null>,
): Resource {
  const { id, ...attributes } = row;
  if (!relationships) return { type, id, attributes };
  const related = Object.entries(relationships).map(([name, data]) => [name, { data }]);
  return { type, id, attributes, relationships: Object.fromEntries(related) };
}

export const link = (type: string, id: string): Identifier => ({ type, id });
export const links = (type: string, ids: readonly string[]) => ids.map((id) => link(type, id));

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
