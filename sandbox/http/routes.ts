/*
 * Finds the handler for a method and a path. The domains' tables are flattened into one list when
 * a `Router` is built, and `find` takes the first route in it that fits, so the sorting in the
 * constructor decides between routes that fit the same path.
 */
import { importAll } from '#sandbox/world/findFiles.ts';
import type { Answer } from './answers.ts';
import type { Visit } from './Visit.ts';

export interface RestRequest extends Visit {
  params: Record<string, string>;
  /** The parsed body; the members of a JSON:API document are in camel case. */
  body: unknown;
}

export type RestHandler = (request: RestRequest) => Answer | Promise<Answer>;

interface RestDomain {
  root: string;
  routes: Record<string, RestHandler>;
}

/** The addresses a domain answers: `{ 'GET /alerts/:id': ({ tables, params }) => jsonApi(...) }`, below `root`. */
export const restDomain = (routes: Record<string, RestHandler>, root = '/api'): RestDomain => ({
  root,
  routes,
});

interface Route {
  method: string;
  words: string[];
  handler: RestHandler;
}

/**
 * Empty words are dropped, so "/api/alerts/" and "/api//alerts" both become "api", "alerts".
 */
const wordsOf = (path: string) => path.split('/').filter(Boolean);
const isParameter = (word: string) => word.startsWith(':');

/**
 * Gives undefined if the route doesn't fit. A route without parameters gives an empty object,
 * which is truthy and therefore counts as found.
 */
function paramsOf(
  route: Route,
  method: string,
  words: readonly string[],
): Record<string, string> | undefined {
  if (route.method !== method || route.words.length !== words.length) return undefined;
  const params: Record<string, string> = {};
  for (const [index, word] of route.words.entries()) {
    const given = words[index]!;
    // Decoded only after the path has been split, so an id sent as "a%2Fb" stays one word and
    // arrives as "a/b". A broken percent sequence throws a `URIError`.
    if (isParameter(word)) params[word.slice(1)] = decodeURIComponent(given);
    else if (word !== given) return undefined;
  }
  return params;
}

export class Router {
  #routes: Route[];

  constructor(domains: readonly RestDomain[]) {
    const routes = domains.flatMap(({ root, routes: own }) =>
      Object.entries(own).map(([key, handler]) => {
        // Exactly one space has to separate method and path; whatever follows a second one is
        // lost.
        const [method = '', path = ''] = key.split(' ');
        return { method, words: wordsOf(root + path), handler };
      }),
    );
    // Literal words win over parameters: "alerts/read" before "alerts/:id".
    const parameters = ({ words }: Route) => words.map((word) => (isParameter(word) ? '1' : '0')).join('');
    // "/api/alerts/read" becomes "000" and "/api/alerts/:id" becomes "001", so the literal route
    // is tried first. Earlier words weigh more: "001" comes before "010". Routes with equal
    // patterns keep the order of their domains.
    this.#routes = routes.toSorted((a, b) => parameters(a).localeCompare(parameters(b)));
  }

  find(method: string, path: string) {
    const words = wordsOf(path);
    for (const route of this.#routes) {
      const params = paramsOf(route, method, words);
      if (params) return { handler: route.handler, params };
    }
    return undefined;
  }
}

/** Every `rest.ts` of the sandbox is found automatically. */
export async function findRestDomains(): Promise<RestDomain[]> {
  const modules = await importAll<{ default: RestDomain }>('**/rest.ts');
  return modules.map((module) => module.default);
}
