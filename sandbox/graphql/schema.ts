/*
 * Builds the executable GraphQL schema from the `.graphql` files and attaches the resolvers that
 * the `graphql.ts` modules export. Attached resolvers are wrapped, so that they receive the visit
 * from the context and a `Refusal` they throw becomes a GraphQL error. Object fields still bare
 * after that get a fallback that reads the source or reports the gap.
 */
import { readFileSync } from 'node:fs';
import { makeExecutableSchema } from '@graphql-tools/schema';
import {
  GraphQLError,
  isObjectType,
  type GraphQLFieldResolver,
  type GraphQLResolveInfo,
  type GraphQLSchema,
} from 'graphql';
import { Refusal } from '#sandbox/http/answers.ts';
import { onlyOnce } from '#sandbox/http/onlyOnce.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { findFiles, importAll } from '#sandbox/world/findFiles.ts';

/** Arguments are checked against the schema before a resolver sees them: each names the types it takes. */
type Resolver = (source: never, args: never, visit: Visit, info: GraphQLResolveInfo) => unknown;
/**
 * Keyed by type name, then by field name.
 */
export type Resolvers = Record<string, Record<string, Resolver>>;

/** What every operation runs with, over HTTP and over the socket. */
export interface GraphqlContext {
  visit: Visit;
}

export async function loadSchema(): Promise<GraphQLSchema> {
  const schema = makeExecutableSchema({
    typeDefs: findFiles('**/*.graphql').map((file) => readFileSync(file, 'utf8')),
  });
  const modules = await importAll<{ default: Resolvers }>('**/graphql.ts');
  // Has to run before the fallbacks are set: they fill `field.resolve`, which `addResolvers` would
  // take for a second resolver.
  for (const { default: resolvers } of modules) addResolvers(schema, resolvers);
  complainAboutTheRest(schema);
  return schema;
}

function addResolvers(schema: GraphQLSchema, resolvers: Resolvers) {
  // A misspelt type or field, or one resolved twice, throws here, so loading the schema fails
  // rather than a later request.
  for (const [typeName, fields] of Object.entries(resolvers)) {
    const type = schema.getType(typeName);
    if (!isObjectType(type)) throw new Error(`The schema has no type ${typeName}.`);
    for (const [name, resolve] of Object.entries(fields)) {
      const field = type.getFields()[name];
      if (!field) throw new Error(`The schema has no field ${typeName}.${name}.`);
      if (field.resolve) throw new Error(`${typeName}.${name} has more than one resolver.`);
      // `asVisitor` is the outer wrapper, so a refusal thrown by `onlyOnce` itself is translated,
      // too.
      if (typeName === 'Mutation') field.resolve = asVisitor(withKey(name, resolve));
      else if (typeName !== 'Subscription') field.resolve = asVisitor(resolve);
      // What a subscription yields is the result already.
      else Object.assign(field, { subscribe: asVisitor(resolve), resolve: (result: unknown) => result });
    }
  }
}

/**
 * Hands the resolver over as a callback, so `onlyOnce` controls whether it runs, going by the
 * mutation's name and arguments.
 */
const withKey =
  (name: string, resolve: Resolver): Resolver =>
  (source, args, visit, info) =>
    onlyOnce(visit, name, args, () => resolve(source, args, visit, info));

const asVisitor =
  (resolve: Resolver): GraphQLFieldResolver<unknown, GraphqlContext> =>
  (source, args, { visit }, info) => {
    // Both paths are needed: `try` catches what a resolver throws at once, but a returned promise
    // rejects after this function has ended.
    try {
      const result = resolve(source as never, args as never, visit, info);
      return result instanceof Promise ? result.catch(refuse) : result;
    } catch (error) {
      return refuse(error);
    }
  };

const CODES: Record<number, string> = {
  401: 'UNAUTHENTICATED',
  403: 'FORBIDDEN',
  404: 'NOT_FOUND',
  423: 'LOCKED',
};

function refuse(error: unknown): never {
  if (!(error instanceof Refusal)) throw error;
  const { message, status, body } = error;
  // The body is spread after `code` and wins over it: `invalid()` has status 422, which would give
  // BAD_REQUEST, but its body makes it INVALID. For 401 and 423, `http.status` makes Yoga answer
  // with that HTTP status, while other refusals show only in the errors.
  const extensions = {
    code: CODES[status] ?? 'BAD_REQUEST',
    ...body,
    ...((status === 401 || status === 423) && { http: { status } }),
  };
  // Errors other than a `Refusal` have been rethrown unchanged before this.
  throw new GraphQLError(message, { extensions });
}

/** A field without a resolver reads the member of its name. Where there is none, it says so instead of giving null. */
function complainAboutTheRest(schema: GraphQLSchema) {
  for (const type of Object.values(schema.getTypeMap())) {
    if (!isObjectType(type) || type.name.startsWith('__')) continue;
    for (const field of Object.values(type.getFields())) {
      // `??=` leaves attached resolvers alone. `in` asks whether the member exists, so one that
      // holds null or undefined still counts as an answer. A root field without a source is always
      // reported.
      field.resolve ??= (source: Record<string, unknown> | undefined, _args, context: GraphqlContext) => {
        if (source && field.name in source) return source[field.name];
        const name = `${type.name}.${field.name}`;
        context.visit.world.record({ method: 'GRAPHQL', address: name, unknown: true });
        throw new GraphQLError(`The sandbox has no answer for ${name}.`, { extensions: { code: 'UNKNOWN' } });
      };
    }
  }
}
