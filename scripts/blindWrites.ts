// Finds the places in the code that save something whole without having read it anew, which takes back what somebody
// else has changed in the meantime. journeys/*/twoWindows.ts excuses those that can't.
import { globSync, readFileSync } from 'node:fs';
import { join, posix } from 'node:path';
import { type ESTree, parseSync } from 'vite';

/** A function or constant of a module, as "src/clients/tags/ClientTags.tsx#ClientTags". */
type Place = string;

interface Declaration {
  /** All names in its code, types left out. */
  names: Set<string>;
  /** The properties that it writes into objects. */
  properties: Set<string>;
}

interface Module {
  code: string;
  restWrites: readonly string[];
  imports: Map<string, Place>;
  declarations: Map<string, Declaration>;
}

const FIELD = /^\s+(?:readonly )?(\w+)\??:\s*(.+?);?\s*$/gm;
const INPUTS = /^(?:input|extend input) [^{]*{[^}]*}/gm;

/** The shared pieces that join the changes of two people, a fresh reading, and the key of something new. */
const IS_JOINED =
  /^(stored|joinStored|useJoinWithStored|joinChanges|changedFields|trackChanges|idempotencyKey|useIdempotencyKey)$|^(read|fetch)[A-Z]/;
const VERBS: Partial<Record<string, string>> = {
  create: 'create',
  patch: 'patch',
  update: 'update',
  'single-update': 'update',
};

/** Lists in forms and answers, which aren't sent under these names. */
const IS_OTHER_LIST = /^(data|delete|errors|fields|names|number|options|rules|values)$/;

/** Names of fields that always contain a list. */
function readListNames(root: string): Set<string> {
  const read = (pattern: string) =>
    globSync(pattern, { cwd: root }).map((file) => readFileSync(join(root, file), 'utf8'));
  const inputs = read('sandbox/**/*.graphql').flatMap((text) => text.match(INPUTS) ?? []);
  const isList = new Map<string, boolean>();
  for (const text of [...inputs, ...read('src/**/wire.ts')])
    for (const [, name, type] of text.matchAll(FIELD))
      isList.set(name!, isList.get(name!) !== false && /^\[|\[\]$/.test(type!));
  return new Set([...isList.keys()].filter((name) => isList.get(name) && !IS_OTHER_LIST.test(name)));
}

function walk(node: unknown, visit: (node: ESTree.Node) => boolean | void) {
  if (Array.isArray(node)) for (const one of node) walk(one, visit);
  else if (typeof node === 'object' && node !== null)
    if (!('type' in node) || visit(node as ESTree.Node) !== false)
      for (const inner of Object.values(node)) walk(inner, visit);
}

const keyOf = (node: ESTree.Node) =>
  node.type === 'Property' && node.key.type === 'Identifier' ? node.key.name : '';

/** The names of the functions that write to REST resources: `patchClient` for `client: { operations: ['patch'] }`. */
function readRestWrites(program: ESTree.Program): string[] {
  const found: string[] = [];
  walk(program, (node) => {
    if (node.type !== 'Property' || node.value.type !== 'ObjectExpression') return;
    const resource = keyOf(node);
    const operations = node.value.properties.find((property) => keyOf(property) === 'operations');
    walk(operations, (inner) => {
      if (keyOf(inner) === 'actionName' && inner.type === 'Property' && inner.value.type === 'Literal')
        found.push(String(inner.value.value));
      const verb = inner.type === 'Literal' && VERBS[String(inner.value)];
      if (verb) found.push(verb + resource.charAt(0).toUpperCase() + resource.slice(1));
    });
  });
  return found.filter((name) => !/^read[A-Z]/.test(name));
}

/** A list of single entries names what is meant. It isn't one that was read before. */
const isFixed = (value: ESTree.Node) =>
  value.type === 'Literal' ||
  (value.type === 'ArrayExpression' && value.elements.every((entry) => entry?.type !== 'SpreadElement'));

function readDeclaration(code: ESTree.Node): Declaration {
  const found: Declaration = { names: new Set(), properties: new Set() };
  walk(code, (node) => {
    if (node.type.startsWith('TS') && !node.type.endsWith('Expression')) return false;
    if (node.type === 'Identifier' || node.type === 'JSXIdentifier') found.names.add(node.name);
    if (node.type === 'ObjectExpression')
      for (const property of node.properties)
        if (property.type === 'Property' && !isFixed(property.value)) found.properties.add(keyOf(property));
  });
  return found;
}

function readModule(file: string, code: string): Module {
  const imports = new Map<string, Place>();
  const declarations = new Map<string, Declaration>();
  const { program } = parseSync(file, code);
  for (const statement of program.body) {
    if (statement.type === 'ImportDeclaration') {
      const from = statement.source.value;
      const path = from.startsWith('#') ? from.slice(1) : posix.join(posix.dirname(file), from);
      for (const { local, ...rest } of statement.specifiers)
        imports.set(
          local.name,
          `${path}#${'imported' in rest && 'name' in rest.imported ? rest.imported.name : 'default'}`,
        );
      continue;
    }
    const declared = 'declaration' in statement && statement.declaration ? statement.declaration : statement;
    if (declared.type === 'FunctionDeclaration')
      declarations.set(declared.id?.name ?? 'default', readDeclaration(declared));
    if (declared.type === 'VariableDeclaration')
      for (const { id, init } of declared.declarations)
        if (id.type === 'Identifier' && init) declarations.set(id.name, readDeclaration(init));
  }
  const restWrites = code.includes('createApiActions(') ? readRestWrites(program) : [];
  return { code, restWrites, imports, declarations };
}

/** `excused` are places that can't take anything back, and so neither can those that only use them. */
export function findBlindWrites(root = '.', excused: readonly Place[] = []): Place[] {
  const lists = readListNames(root);
  const modules = new Map<string, Module>();
  const writes = new Set<Place>();
  for (const file of globSync('src/**/*.{ts,tsx}', {
    cwd: root,
    exclude: ['**/*.{test,gallery}.*', 'src/shell/demo/**'],
  })) {
    const code = readFileSync(join(root, file), 'utf8');
    if (file.endsWith('.graphql.ts'))
      for (const [, name] of code.matchAll(/^export const (\w+) = "mutation /gm))
        writes.add(`${file}#${name}`);
    else modules.set(file, readModule(file, code));
  }
  const restWrites = new Set([...modules.values()].flatMap((module) => module.restWrites));
  const places = [...modules].flatMap(([file, { code, imports, declarations }]) =>
    [...declarations].map(([name, { names, properties }]) => ({
      place: `${file}#${name}`,
      isScreen: file.endsWith('.tsx'),
      hasRest: [...names].some((one) => restWrites.has(one)),
      sendsList: [...properties].some((one) => lists.has(one)),
      isSafe:
        excused.includes(`${file}#${name}`) ||
        names.has('createApiActions') ||
        [...names].some((one) => IS_JOINED.test(one)) ||
        (file.endsWith('.tsx') && /\bstored[=:]/.test(code)),
      uses: [...names].map((one) => imports.get(one) ?? `${file}#${one}`),
    })),
  );
  /** What a function does, the screens that call it do, too. */
  function spread(found: Set<Place>, isFound: (place: (typeof places)[number]) => boolean) {
    for (let size = -1; size < found.size;) {
      size = found.size;
      for (const one of places)
        if (isFound(one) && one.uses.some((used) => found.has(used) && !used.includes('.tsx#')))
          found.add(one.place);
    }
    return found;
  }
  for (const { place, hasRest } of places) if (hasRest) writes.add(place);
  spread(writes, () => true);
  const blind = new Set(
    places.filter((one) => writes.has(one.place) && one.sendsList && !one.isSafe).map(({ place }) => place),
  );
  spread(blind, ({ isSafe }) => !isSafe);
  return places.filter(({ place, isScreen }) => isScreen && blind.has(place)).map(({ place }) => place);
}

if (import.meta.main) console.log(findBlindWrites().join('\n'));
