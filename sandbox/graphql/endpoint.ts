import { createYoga } from 'graphql-yoga';
import type { ExecutionResult, GraphQLSchema } from 'graphql';
import type { Answer } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { GraphqlContext } from './schema.ts';

/** One schema answers at the gateway and at every service's own address. */
export const isGraphqlAddress = (path: string) => path.endsWith('/graphql') || path === '/services/reporting';

export function createGraphqlEndpoint(schema: GraphQLSchema) {
  const yoga = createYoga<GraphqlContext>({ schema, cors: false, logging: 'error', maskedErrors: false });
  return async (visit: Visit, method: string, body: Buffer): Promise<Answer> => {
    const request = new Request('http://sandbox/graphql', {
      method,
      headers: Object.entries(visit.headers).flatMap(([name, value]) =>
        typeof value === 'string' ? [[name, value]] : [],
      ) as [string, string][],
      body: method === 'GET' ? null : new Uint8Array(body),
    });
    const response = await yoga.fetch(request, { visit });
    const answer = await response.text();
    noteUnknownFields(visit, answer);
    // The answer may be compressed later, which changes its length.
    response.headers.delete('content-length');
    return { status: response.status, headers: Object.fromEntries(response.headers), body: answer };
  };
}

/** A document that doesn't match the schema asks for a field that the sandbox lacks. */
function noteUnknownFields({ world }: Visit, answer: string) {
  if (!answer.startsWith('{"errors"')) return;
  const { errors } = JSON.parse(answer) as ExecutionResult;
  for (const { message, extensions } of errors ?? []) {
    if (extensions?.code === 'GRAPHQL_VALIDATION_FAILED')
      world.record({ method: 'GRAPHQL', address: message, unknown: true });
  }
}
