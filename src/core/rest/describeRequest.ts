/*
 * Turns the arguments of an action call into a request, along with the params, which the caller
 * also needs for itself. The operation's entry in the table says which position holds the id, the
 * body and the params. The address comes from the operation's own builder or from the resource's
 * pattern, and the query is added to either one last. Nothing is sent here.
 */
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import type {
  ActionParams,
  ApiOptions,
  ApiResourceDefinition,
  OperationName,
  OperationOptions,
} from './ApiResourceDefinition.ts';
import { toQueryString } from './queryString.ts';
import type { ApiRequest } from './sendRequest.ts';

type Argument = 'id' | 'body' | 'params';

export const OPERATIONS: Record<OperationName, { method: string; verb: string; takes: readonly Argument[] }> =
  {
    read: { method: 'GET', verb: 'read', takes: ['id', 'params'] },
    list: { method: 'GET', verb: 'read', takes: ['params'] },
    'single-read': { method: 'GET', verb: 'read', takes: ['params'] },
    create: { method: 'POST', verb: 'create', takes: ['body', 'params'] },
    patch: { method: 'PATCH', verb: 'patch', takes: ['id', 'body', 'params'] },
    update: { method: 'PUT', verb: 'update', takes: ['id', 'body', 'params'] },
    'single-update': { method: 'PUT', verb: 'update', takes: ['body', 'params'] },
    delete: { method: 'DELETE', verb: 'delete', takes: ['id', 'params'] },
  };

export interface Operation {
  name: OperationName;
  options: OperationOptions;
  resource: ApiResourceDefinition;
  api: ApiOptions;
}

const isParams = (value: unknown): value is ActionParams =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function makeDefaultUrl({ resource, api }: Operation, id: unknown, params: ActionParams) {
  const path = resource.url.replace(/:(\w+)/g, (_, name: string) =>
    encodeURIComponent(String(name === 'id' ? id : params[name])),
  );
  // An id that the pattern doesn't name goes to the end: "clients" with id 7 becomes "clients/7",
  // while "clients/:id/notes" becomes "clients/7/notes" and gets nothing more.
  const isIdMissing = id !== undefined && !/:id\b/.test(resource.url);
  return `${api.rootUrl}/${path}${isIdMissing ? `/${encodeURIComponent(String(id))}` : ''}`;
}

function addQuery(
  url: string,
  { queryParams = [], namesNoWorkspace }: OperationOptions,
  params: ActionParams,
) {
  const [, written = ''] = url.split('?');
  const known = new URLSearchParams(written);
  // A name that the address already carries is left out, so that it isn't sent twice and the
  // written value stands.
  const names = [...new Set([...queryParams, '__pid'])].filter((name) => !known.has(name));
  // `namesNoWorkspace` only switches off the fallback; a `__pid` given by the caller is still
  // sent.
  const __pid = params.__pid || (namesNoWorkspace ? undefined : getCurrentWorkspaceId());
  const given: ActionParams = { ...params, __pid };
  // Only declared names reach the query. Other params may still fill the path or steer the caller.
  const query = toQueryString(Object.fromEntries(names.map((name) => [name, given[name]])));
  return url.includes('?') ? url + query.replace('?', '&') : url + query;
}

/** What a call sends. An operation that builds its own address or body takes any arguments, with the params last. */
export function describeRequest(
  operation: Operation,
  args: readonly unknown[],
): ApiRequest & { params: ActionParams } {
  const { options, resource, api } = operation;
  const { method, takes } = OPERATIONS[operation.name];
  // The position depends on the operation: the body is the second argument of a patch but the
  // first of a create. What an operation doesn't take is undefined.
  const argument = (name: Argument) => (takes.includes(name) ? args[takes.indexOf(name)] : undefined);
  const last = options.makeUrl || options.makeApiParams ? args.at(-1) : argument('params');
  const params = isParams(last) ? last : {};

  const url =
    options.makeUrl?.(args, options, resource, api) ?? makeDefaultUrl(operation, argument('id'), params);
  // What the operation builds replaces method, headers and body together; nothing is merged with
  // the defaults.
  const { httpMethod, headers, body } = options.makeApiParams?.(args, options) ?? {
    httpMethod: method,
    body: argument('body'),
  };
  return { url: addQuery(url, options, params), method: httpMethod.toUpperCase(), headers, body, params };
}
