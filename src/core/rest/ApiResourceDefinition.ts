import type { JsonApiDocument, JsonApiResource, WireResource } from '#src/core/json-api/jsonApiDocument.ts';
import type { WireMeta, WireRecords } from '#src/core/wire.ts';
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
  /** Missing when the page's settings don't name the service; its actions then fail. */
  rootUrl: string | undefined;
  adapter: AdapterName;
}

/** What comes back, in the words of a wire.ts: the type of a record, or in brackets that of a list. */
interface Answered {
  /** A `list` answers with a list of them in any case. */
  answers?: keyof WireRecords | readonly [keyof WireRecords];
  meta?: keyof WireMeta;
}

export interface OperationOptions extends Answered {
  /** In place of the name made of operation and resource. */
  actionName?: string;
  /** The params that go into the query. */
  queryParams?: readonly string[];
  /** How many seconds an answer may be used again. */
  cache?: number;
  /** The whole address, from the action's arguments. Name their types: they become the action's own. */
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
  /** Fails at once when the line is down, without a notice: for polls. */
  ignoreOffline?: boolean;
  /** The caller deals with somebody who is signed out. */
  noRedirectOnUnauthorized?: boolean;
  /** For what is the person's and no workspace's: without it, a request names the one that this window shows. */
  namesNoWorkspace?: boolean;
  /** Caches to empty after a success: "@quorvel/<api>:<resource>". */
  invalidatesCacheFor?: readonly string[];
}

export interface ApiResourceDefinition extends Answered {
  /** Below the root, without a leading slash: "customers/:id/sales". */
  url: string;
  operations: readonly (OperationName | readonly [OperationName, OperationOptions])[];
  invalidatesCacheFor?: readonly string[];
}

export type ApiDeclaration = readonly [Readonly<Record<string, ApiResourceDefinition>>, ApiOptions];

export interface ActionParams {
  /** Aims the request at another workspace. */
  __pid?: string;
  /** False keeps the answer out of the tables. */
  updateStore?: boolean;
  [name: string]: unknown;
}

export interface ApiActionResult<Body = JsonApiDocument> {
  body: Body;
  _actionOptions: OperationOptions;
  _actionParams: ActionParams;
  _actionName: string;
}

// From here on: the actions' names, arguments and answers, read off the declaration, so that a slip is a type error.

interface Arguments {
  read: [id: string, params?: ActionParams];
  list: [params?: ActionParams];
  'single-read': [params?: ActionParams];
  create: [body: unknown, params?: ActionParams];
  patch: [id: string, body: unknown, params?: ActionParams];
  update: [id: string, body: unknown, params?: ActionParams];
  'single-update': [body: unknown, params?: ActionParams];
  delete: [id: string, params?: ActionParams];
}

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

type ArgumentsOf<Action extends AnyDeclared> = Action['options'] extends
  | { makeApiParams: (args: infer Args extends readonly unknown[], ...rest: never[]) => unknown }
  | { makeUrl: (args: infer Args extends readonly unknown[], ...rest: never[]) => unknown }
  ? [...Args]
  : Action['operation'] extends keyof Arguments
    ? Arguments[Action['operation']]
    : never;

/** The operation's own, else the resource's. A deletion gives nothing back. */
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

// What isn't declared is typed at the call: `readRates<{ rates: Rate[] }>()`.
type Ask<Args extends unknown[], Answers, Meta, Operation> = [Answers, Meta] extends [undefined, undefined]
  ? <Body = JsonApiDocument>(...args: Args) => Promise<ApiActionResult<Body>>
  : (...args: Args) => Promise<ApiActionResult<ToldDocument<DataOf<Answers, Operation>, Meta>>>;

/** The functions that `bindApiActions` gives for a list of declarations. */
export type ApiActions<Declarations extends readonly ApiDeclaration[]> = {
  readonly [Action in Declared<Declarations[number][0]> as NameOf<Action>]: Ask<
    ArgumentsOf<Action>,
    Told<Action, 'answers'>,
    Told<Action, 'meta'>,
    Action['operation']
  >;
};
