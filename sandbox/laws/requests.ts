// What people send, as the application sends it, and what they are told.
import type { GraphQLInputObjectType, GraphQLNonNull, GraphQLSchema } from 'graphql';
import type { Sandbox } from '#sandbox/server.ts';

/** The demo salon. */
export const SALON = '5';

/** The salon said no, in a way that people know: nothing is wrong with that. */
export class Refused extends Error {
  readonly extensions: Record<string, any>;

  constructor(message: string, extensions: Record<string, any> = {}) {
    super(message);
    this.extensions = extensions;
  }
}

/** Does something else if the salon says no. */
export const ifRefused = <Answer, Other>(answer: Promise<Answer>, instead: () => Other) =>
  answer.catch((error: unknown) => {
    if (error instanceof Refused) return instead();
    throw error;
  });

const CRASH = /INTERNAL|VALIDATION_FAILED|PARSE|BAD_USER_INPUT/;

export interface Init extends Omit<RequestInit, 'body' | 'headers'> {
  headers?: Record<string, string>;
  body?: unknown;
}

/** An answer of the older services: one record or a list of them. */
interface RestAnswer {
  ok: boolean;
  status: number;
  text: string;
  data?: any;
  errors?: any[];
  meta?: any;
  included?: any[];
}

/** Everything that one browser in a world can ask for. */
export function requestsOf(sandbox: Sandbox, schema: GraphQLSchema, world: string) {
  const cookies: Record<string, string> = { 'sandbox-world': world };
  const cookie = () =>
    Object.entries(cookies)
      .map((pair) => pair.join('='))
      .join('; ');
  /** What somebody else does between two requests. */
  const listeners: { beforeRequest?: (url: URL, init: Init) => unknown } = {};

  /** Sends a request as whoever is signed in, or with the cookie of somebody's own device. */
  async function ask(address: string, { headers, body, ...init }: Init = {}) {
    const isOwnDevice = headers?.Cookie !== undefined;
    const url = new URL(address, sandbox.origin);
    if (/^\/(api|services|graphql)\b/.test(url.pathname) && !url.searchParams.has('__pid'))
      url.searchParams.set('__pid', SALON);
    if (!isOwnDevice && !url.pathname.startsWith('/__sandbox'))
      await listeners.beforeRequest?.(url, { ...init, headers, body });
    const answer = await fetch(url, {
      ...init,
      headers: {
        Cookie: cookie(),
        // On a busy machine, a connection that was kept may be closed by the time it is used again.
        Connection: 'close',
        'Content-Type': 'application/json',
        'X-Requested-With': 'laws',
        ...headers,
      },
      body: body === undefined || typeof body === 'string' ? body : JSON.stringify(body),
    });
    if (!isOwnDevice)
      for (const [pair = ''] of answer.headers.getSetCookie().map((line) => line.split(';'))) {
        const at = pair.indexOf('=');
        cookies[pair.slice(0, at)] = pair.slice(at + 1);
      }
    return answer;
  }

  /** Moves the clock, changes who is signed in, and whatever else only a sandbox can do. */
  async function control(command: string, body?: unknown): Promise<any> {
    const answer = await ask(`/__sandbox/${command}`, body === undefined ? {} : { method: 'POST', body });
    if (!answer.ok) throw new Error(`${command}: ${answer.status} ${await answer.text()}`);
    return answer.status === 204 ? undefined : answer.json();
  }

  async function graphql(query: unknown, variables: object = {}, path = '/graphql'): Promise<any> {
    const answer = await ask(path, { method: 'POST', body: { query, variables } });
    const { data, errors } = (await answer.json()) as { data: unknown; errors?: any[] };
    if (!errors) return data;
    const [{ message, extensions = {} }] = errors;
    if (CRASH.test(extensions.code)) throw new Error(`crash: ${JSON.stringify(errors).slice(0, 500)}`);
    throw new Refused(message, extensions);
  }

  const writes = schema.getMutationType()!.getFields();
  /** Any mutation that takes an `input`, with a key of its own where it wants one. */
  async function mutate(field: string, input: object = {}, answer = '__typename') {
    const { type } = writes[field]!.args.find(({ name }) => name === 'input')!;
    const inputType = (
      'ofType' in type ? (type as GraphQLNonNull<any>).ofType : type
    ) as GraphQLInputObjectType;
    const key = inputType.getFields().idempotencyKey && { idempotencyKey: crypto.randomUUID() };
    const query = `mutation ($input: ${type}) { result: ${field}(input: $input) { ${answer} } }`;
    return (await graphql(query, { input: { ...key, ...input } })).result;
  }

  async function rest(
    method: string,
    path: string,
    attributes?: object,
    relationships?: object,
  ): Promise<RestAnswer> {
    const data = attributes && { type: 'any', attributes, relationships };
    const headers = { 'Content-Type': 'application/vnd.api+json' };
    const answer = await ask(path, { method, headers, body: data && { data } });
    const text = await answer.text();
    if (answer.status >= 500) throw new Error(`crash: ${method} ${path} ${text.slice(0, 300)}`);
    const json = (/^[[{]/.test(text) ? JSON.parse(text) : {}) as object;
    return { ok: answer.ok, status: answer.status, text, ...json };
  }

  /** The same, for what has to be accepted. */
  async function send(method: string, path: string, attributes?: object, relationships?: object) {
    const answer = await rest(method, path, attributes, relationships);
    if (!answer.ok) throw new Refused(`${answer.status} ${answer.text.slice(0, 160)}`);
    return answer;
  }

  /** Opens a page for clients, or sends its form. */
  async function page(address: string, fields?: Record<string, string>) {
    const { pathname, search } = new URL(address, sandbox.origin);
    const form: Init = fields
      ? {
          method: 'POST',
          redirect: 'manual',
          headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
          body: new URLSearchParams(fields).toString(),
        }
      : {};
    const answer = await ask(pathname + search, form);
    return { status: answer.status, to: answer.headers.get('location'), html: await answer.text() };
  }

  return { listeners, ask, control, graphql, mutate, rest, send, page };
}
