// Checks every GraphQL document of the application against the schema and writes a typed module beside it.
import { existsSync, globSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { plugin } from '@graphql-codegen/typescript-operations';
import { makeExecutableSchema } from '@graphql-tools/schema';
import {
  concatAST,
  isAbstractType,
  isObjectType,
  Kind,
  parse,
  print,
  Source,
  stripIgnoredCharacters,
  validate,
  visit,
  type ASTNode,
} from 'graphql';

const TYPES = 'src/core/graphql/types.ts';
const text = (file: string) => readFileSync(file, 'utf8');
/**
 * An unchanged file keeps its modification time, so a watcher such as the development server's has
 * nothing to reload.
 */
const write = (file: string, content: string) => {
  if (!existsSync(file) || text(file) !== content) writeFileSync(file, content);
};

const schema = makeExecutableSchema({
  typeDefs: globSync('sandbox/**/*.graphql').toSorted().map(text),
});
const sources = globSync('src/**/*.graphql')
  .toSorted()
  .map((location) => ({ location, document: parse(new Source(text(location), location)) }));
/**
 * Joined into one document, so that an operation may spread a fragment from another file. Names of
 * operations and fragments must therefore be unique across the whole application.
 */
const all = concatAST(sources.map((source) => source.document));

const errors = sources.length ? validate(schema, all) : [];
if (errors.length) {
  console.error(errors.map(String).join('\n\n'));
  process.exit(1);
}

/**
 * Filled after validation, which has refused every spread of an unknown fragment. The lookup in
 * `fragmentsOf` relies on that.
 */
const fragments = new Map(
  all.definitions.flatMap((node) =>
    node.kind === Kind.FRAGMENT_DEFINITION ? [[node.name.value, node]] : [],
  ),
);

/**
 * Follows spreads through fragments within fragments. `found` is both the result and the guard
 * against repeats: if an operation spreads A and B, and A spreads B too, B is still collected
 * once.
 */
function fragmentsOf(node: ASTNode, found = new Set<ASTNode>()) {
  visit(node, {
    FragmentSpread(spread) {
      const fragment = fragments.get(spread.name.value)!;
      if (!found.has(fragment)) fragmentsOf(fragment, found.add(fragment));
    },
  });
  return found;
}

/**
 * How each scalar is typed in the application. `JSON` is `unknown`, so its users must narrow it
 * first. The path of `TableName` is relative to the written `types.ts`.
 */
const config = {
  scalars: {
    DateTime: 'string',
    Date: 'string',
    Decimal: 'string',
    DimensionType: 'string',
    I18NLocaleCode: 'string',
    IID: 'string',
    JSON: 'unknown',
    SortType: 'string',
    TableName: '../wire.ts#TableName',
  },
  namingConvention: 'keep',
  useTypeImports: true,
};
const types = await plugin(schema, sources, config, { outputFile: 'types.ts' });
write(TYPES, typeof types === 'string' ? types : [...(types.prepend ?? []), types.content].join('\n'));

// What a normalised cache must know of the schema.
const named = Object.values(schema.getTypeMap()).filter(({ name }) => !name.startsWith('__'));
const roots = new Set(['Query', 'Mutation', 'Subscription']);
/**
 * The object types behind each interface or union, by its name.
 */
const possibleTypes = named
  .filter(isAbstractType)
  .map((type) => [type.name, schema.getPossibleTypes(type).map(({ name }) => name)]);
/**
 * Objects without an `id` field can't be told apart by type and id. The root types are left out,
 * although they have none either.
 */
const typesWithoutId = named
  .filter((type) => isObjectType(type) && !roots.has(type.name) && !('id' in type.getFields()))
  .map(({ name }) => name);
write(
  'src/core/graphql/schemaShape.ts',
  `export const possibleTypes: Record<string, string[]> = ${JSON.stringify(Object.fromEntries(possibleTypes))};
export const typesWithoutId: string[] = ${JSON.stringify(typesWithoutId)};
`,
);

const HEADER = `import type { TypedDocumentNode as Document } from '@graphql-typed-document-node/core';
import type * as T from '#src/core/graphql/types.ts';

`;
for (const { location, document } of sources) {
  const lines = document.definitions
    .filter((node) => node.kind === Kind.OPERATION_DEFINITION)
    .map((node) => {
      const name = node.name!.value;
      // A query named `Clients` gets the types `T.ClientsQuery` and `T.ClientsQueryVariables`.
      // These must match the names that the plugin has written to `types.ts`, which is why the
      // naming convention is `keep`.
      const type = `T.${name}${node.operation[0]!.toUpperCase()}${node.operation.slice(1)}`;
      // The operation carries all the fragments it reaches, each once, as the server needs them in
      // the same text.
      const query = stripIgnoredCharacters([node, ...fragmentsOf(node)].map(print).join('\n'));
      return `export const ${name} = ${JSON.stringify(query)} as unknown as Document<${type}, ${type}Variables>;\n`;
    });
  // A file with nothing but fragments gets no module, because its fragments are copied into the
  // operations that use them.
  if (lines.length) write(`${location}.ts`, HEADER + lines.join(''));
}

// A document that was moved or deleted leaves no module behind.
for (const file of globSync('src/**/*.graphql.ts')) if (!existsSync(file.slice(0, -3))) rmSync(file);
