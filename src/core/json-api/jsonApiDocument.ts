import type { WireRecords } from '#src/core/wire.ts';

export const JSON_API_MEDIA_TYPE = 'application/vnd.api+json';

type JsonObject = Record<string, unknown>;

export interface ResourceIdentifier {
  type: string;
  id: string;
}

export interface JsonApiResource<Attributes = JsonObject> extends ResourceIdentifier {
  attributes?: Attributes;
  relationships?: Record<string, { data?: ResourceIdentifier | ResourceIdentifier[] | null }>;
}

/** A record as the service sends it, of a type that a wire.ts declares. */
export interface WireResource<Type extends keyof WireRecords = keyof WireRecords> extends JsonApiResource<
  WireRecords[Type]
> {
  type: Type;
  attributes: WireRecords[Type];
}

export interface JsonApiDocument<Data = JsonApiResource | JsonApiResource[] | null, Meta = JsonObject> {
  data: Data;
  included?: JsonApiResource[];
  meta?: Meta;
}

export interface JsonApiError {
  code?: string;
  detail?: string;
  source?: { pointer?: string };
  meta?: JsonObject;
}

export interface JsonApiErrorDocument {
  errors: JsonApiError[];
}

/** The body of a request: a command or a changed record. */
export interface JsonApiRequest {
  data: {
    type: string;
    id?: string | null;
    attributes?: object;
    relationships?: Record<string, { data: ResourceIdentifier | ResourceIdentifier[] | null }>;
  };
}

export const isJSONObject = (value: unknown): value is JsonObject =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const isJSONValueArray = (value: unknown): value is unknown[] => Array.isArray(value);

export const isJSONRef = (value: unknown): value is { $ref: string } =>
  isJSONObject(value) && typeof value.$ref === 'string';

export const isJSONAPIDataDocument = (document: object): document is JsonApiDocument => 'data' in document;

export const isJSONAPIErrorDocument = (document: object): document is JsonApiErrorDocument =>
  'errors' in document;

export const identity = <T>(value: T): T => value;

/** `toJsonApiResource('alerts')({ id: '1', title: 'A' })` puts everything but the id among the attributes. */
export const toJsonApiResource =
  (type: string) =>
  <Values extends { id?: string | null }>({ id, ...attributes }: Values) => ({ type, id, attributes });

/** One step of a walk through a document: knows the previous step and where the walk began. */
export class TreeNode {
  readonly parent: TreeNode | undefined;
  readonly root: TreeNode;

  constructor(parent?: TreeNode) {
    this.parent = parent;
    this.root = parent?.root ?? this;
  }
}
