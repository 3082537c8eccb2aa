import type { JsonApiDocument, JsonApiResource, WireResource } from '#src/core/json-api/jsonApiDocument.ts';
import type { WireMeta, WireRecords } from '#src/core/wire.ts';
import type { ApiCaches, CacheKey } from './apiEvents.ts';
import type { AdapterName, ApiRequest } from './sendRequest.ts';

export type OperationName =
  | 'read'
  | 'list'
  | 'single-read'
  | 'create'
  | 'patch'
  | 'update'
  | 'single-update'
  | 'delete';

export interface ApiOptions {
  /** Undefined when the page's settings don't name the service; its actions then fail. */
  rootUrl: string | undefined;
  adapter: AdapterName;
}

/** The type of the answer as a wire.ts names it: of a record, or in brackets of a list. */
interface Answered {
  /** For a `list`, the answer is a list either way. */
  answers?: keyof WireRecords | readonly [keyof WireRecords];
  meta?: keyof WireMeta;
}

export interface OperationOptions extends Answered {
  /** Replaces the default name, made of operation and resource. */
  actionName?: string;
  /** The params that go into the query. The action accepts no others; `paramNames` takes them from a type of filters. */
  queryParams?: readonly string[];
  /** How many seconds an answer may be used again. */
  cache?: number;
  /** Builds the whole address from the action's arguments. Declare their types: they become the action's own. */
  makeUrl?(
    args: readonly unknown[],
    options: OperationOptions,
    resource: ApiResourceDefinition,
    api: ApiOptions,
  ): string;
  makeApiParams?(
    args: readonly unknown[],
    options: OperationOptions,
  ): Omit<ApiRequest, 'url' | 'method'> & { httpMethod: string };
  /** Fails at once and without a notice when the connection is down: for polls. */
  ignoreOffline?: boolean;
  /** The caller handles it when the person is signed out. */
  noRedirectOnUnauthorized?: boolean;
  /** For data of the person, not of a workspace. Otherwise, a request names the workspace that this window shows. */
  namesNoWorkspace?: boolean;
  /** Caches to empty after success. */
  invalidatesCacheFor?: readonly CacheKey[];
}

export interface ApiResourceDefinition extends Answered {
  /** The path below the root, without a leading slash: "customers/:id/sales". */
  url: string;
  operations: readonly (OperationName | readonly [OperationName, OperationOptions])[];
  invalidatesCacheFor?: readonly CacheKey[];
}

export type ApiDeclaration = readonly [Readonly<Record<string, ApiResourceDefinition>>, ApiOptions];

export interface RequestScope {
  /** Sends the request to another workspace. */
  __pid?: string;
  /** False keeps the answer out of the tables. */
  updateStore?: boolean;
}

export interface ActionParams extends RequestScope {
  [name: string]: unknown;
}

export interface ApiActionResult<Body = JsonApiDocument> {
  body: Body;
  _actionOptions: OperationOptions;
  _actionParams: ActionParams;
  _actionName: string;
}

// The types below derive the actions' names, arguments and answers from their declaration.

interface Arguments<Params> {
  read: [id: string, params?: Params];
  list: [params?: Params];
  'single-read': [params?: Params];
  create: [body: unknown, params?: Params];
  patch: [id: string, body: unknown, params?: Params];
  update: [id: string, body: unknown, params?: Params];
  'single-update': [body: unknown, params?: Params];
  delete: [id: string, params?: Params];
}

/** What the params fill in the address: `stocktakeId` in "stocktakes/:stocktakeId/items". */
type Placeholders<Url> = Url extends `${string}:${infer Name}/${infer Rest}`
  ? Name | Placeholders<`/${Rest}`>
  : Url extends `${string}:${infer Name}`
    ? Name
    : never;

type ParamNames<Action extends AnyDeclared> =
  | (Action['options'] extends { queryParams: readonly (infer Name extends string)[] } ? Name : never)
  | (Action['definition'] extends { url: infer Url } ? Placeholders<Url> : never);

type ParamsOf<Action extends AnyDeclared> = RequestScope & { [Name in ParamNames<Action>]?: unknown };

type DefaultName<Operation, Resource extends string> = Operation extends 'list'
  ? `read${Capitalize<Resource>}List`
  : Operation extends 'read' | 'single-read'
    ? `read${Capitalize<Resource>}`
    : Operation extends 'update' | 'single-update'
      ? `update${Capitalize<Resource>}`
      : `${Operation & string}${Capitalize<Resource>}`;

type Declared<Resources> = Resources extends unknown
  ? {
      [Name in keyof Resources & string]: Resources[Name] extends { operations: readonly (infer Entry)[] }
        ? Entry extends readonly [infer Operation, infer Options]
          ? { resource: Name; operation: Operation; options: Options; definition: Resources[Name] }
          : { resource: Name; operation: Entry; options: object; definition: Resources[Name] }
        : never;
    }[keyof Resources & string]
  : never;

interface AnyDeclared {
  resource: string;
  operation: unknown;
  options: unknown;
  definition: unknown;
}

type NameOf<Action extends AnyDeclared> = Action['options'] extends { actionName: infer Name extends string }
  ? Name
  : DefaultName<Action['operation'], Action['resource']>;

type WithParams<Given, Argument, Action extends AnyDeclared> = string extends keyof Given
  ? ActionParams extends Given
    ? ParamsOf<Action>
    : Argument
  : Argument;

type ArgumentsOf<Action extends AnyDeclared> = Action['options'] extends
  | { makeApiParams: (args: infer Args extends readonly unknown[], ...rest: never[]) => unknown }
  | { makeUrl: (args: infer Args extends readonly unknown[], ...rest: never[]) => unknown }
  ? { -readonly [Index in keyof Args]: WithParams<NonNullable<Args[Index]>, Args[Index], Action> }
  : Action['operation'] extends keyof Arguments<unknown>
    ? Arguments<ParamsOf<Action>>[Action['operation']]
    : never;

/** The operation's own type, or else the resource's. A deletion returns nothing. */
type Told<Action extends AnyDeclared, Name extends keyof Answered> =
  Action['options'] extends Record<Name, infer Own>
    ? Own
    : Action['operation'] extends 'delete'
      ? undefined
      : Action['definition'] extends Record<Name, infer Common>
        ? Common
        : undefined;

type DataOf<Answers, Operation> = Answers extends readonly [infer Type extends keyof WireRecords]
  ? WireResource<Type>[]
  : Answers extends keyof WireRecords
    ? Operation extends 'list'
      ? WireResource<Answers>[]
      : WireResource<Answers>
    : null;

interface ToldDocument<Data, Meta> {
  data: Data;
  included?: JsonApiResource[];
  meta: Meta extends keyof WireMeta ? WireMeta[Meta] : undefined;
}

// Answers without a declared type are typed at the call: `readRates<{ rates: Rate[] }>()`.
type Ask<Args extends unknown[], Answers, Meta, Operation> = [Answers, Meta] extends [undefined, undefined]
  ? <Body = JsonApiDocument>(...args: Args) => Promise<ApiActionResult<Body>>
  : (...args: Args) => Promise<ApiActionResult<ToldDocument<DataOf<Answers, Operation>, Meta>>>;

type UnknownCaches<Declarations extends readonly ApiDeclaration[], Name> = Name extends keyof ApiCaches
  ? Exclude<ApiCaches[Name], Declared<Declarations[number][0]>['resource']>
  : never;

/** An API's name, unless `ApiCaches` names a resource that the API doesn't have. */
export type ApiName<Declarations extends readonly ApiDeclaration[], Name extends string> = Name &
  ([UnknownCaches<Declarations, Name>] extends [never]
    ? unknown
    : { resourceMissingHere: UnknownCaches<Declarations, Name> });

/** The functions that `bindApiActions` returns for a list of declarations. */
export type ApiActions<Declarations extends readonly ApiDeclaration[]> = {
  readonly [Action in Declared<Declarations[number][0]> as NameOf<Action>]: Ask<
    ArgumentsOf<Action>,
    Told<Action, 'answers'>,
    Told<Action, 'meta'>,
    Action['operation']
  >;
};
