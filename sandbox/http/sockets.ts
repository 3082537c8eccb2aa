import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import type { GraphQLSchema } from 'graphql';
import { importAll } from '#sandbox/world/findFiles.ts';
import type { Visit } from './Visit.ts';

/** Answers the requests below a path that turn into sockets. */
export interface SocketDomain {
  path: string;
  upgrade(call: { visit: Visit; request: IncomingMessage; socket: Duplex; head: Buffer }): void;
}

/**
 * Every `upgrade.ts` of the sandbox is found automatically. It exports a function that takes the schema and returns a
 * socket domain.
 */
export async function findSockets(schema: GraphQLSchema): Promise<SocketDomain[]> {
  const modules = await importAll<{ default: (schema: GraphQLSchema) => SocketDomain }>('**/upgrade.ts');
  return modules.map((module) => module.default(schema));
}
