import { globSync } from 'node:fs';
import type { IncomingMessage } from 'node:http';
import { join } from 'node:path';
import type { Duplex } from 'node:stream';
import type { GraphQLSchema } from 'graphql';
import type { Visit } from './Visit.ts';

/** Answers the requests below a path that turn into sockets. */
export interface SocketDomain {
  path: string;
  upgrade(call: { visit: Visit; request: IncomingMessage; socket: Duplex; head: Buffer }): void;
}

/** Every `upgrade.ts` of the sandbox gives a function from the schema to a socket domain. */
export async function findSockets(schema: GraphQLSchema): Promise<SocketDomain[]> {
  const folder = join(import.meta.dirname, '..');
  const files = globSync('**/upgrade.ts', { cwd: folder });
  const modules = files.map(
    (file) => import(join(folder, file)) as Promise<{ default: (schema: GraphQLSchema) => SocketDomain }>,
  );
  return (await Promise.all(modules)).map((module) => module.default(schema));
}
