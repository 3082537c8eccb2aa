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
  /** Those outside functions that read something anew. */
  unread: Set<string>;
  /** The properties that it writes into objects, outside such functions. */
  properties: Set<string>;
}

interface Module {
  restWrites: readonly string[];
  imports: Map<string, Place>;
  /** The files imported as a whole: `import * as documents`. */
  wholeImports: string[];
  declarations: Map<string, Declaration>;
}

const FIELD = /^\s+(?:readonly )?(\w+)\??:\s*(.+?);?\s*$/gm;
const INPUTS = /^(?:input|extend input) [^{]*{[^}]*}/gm;

/** The shared pieces that join the changes of two people, and the key of something new. */
const IS_JOINED =
  /^(stored|joinStored|joinChanges|changedFields|trackChanges|idempotencyKey|useIdempotencyKey)$|^useJoin[A-Z]/;
const READS = /^(read|fetch)[A-Z]/;
/** A component or hook: what one of its functions reads doesn't help the others. */
const HAS_FUNCTIONS = /^(use)?[A-Z]/;
const VERBS: Partial<Record<string, string>> = {
  create: 'create',
  patch: 'patch',
  update: 'update',
  'single-update': 'update',
};

/** Lists in forms and answers, which aren't sent under these names. */
const IS_OTHER_LIST = /^(data|delete|errors|fields|filters|names|number|options|rules|values)$/;

/** Names of fields that always contain a list. */
function readListNames(root: string): Set<string> {
  const read = (pattern: string) =>
    globSync(pattern, { cwd: root }).map((file) => readFileSync(join(root, file), 'utf8'));
  const inputs = read('sandbox/**/*.graphql').flatMap((text) => text.match(INPUTS) ?? []);
  const isList = new Map<string, boolean>();
  for (const text of [...inputs, ...read('src/**/wire.ts')])
    for (const [, name, type] of text.matchAll(FIELD))
      isList.set(name!, isList.get(name!) !== false && /^(\[|readonly )|\[\]$/.test(type!));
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

const isType = ({ type }: ESTree.Node) => type.startsWith('TS') && !type.endsWith('Expression');

/** A list of single entries names what is meant. It isn't one that was read before. */
const isFixed = (value: ESTree.Node) =>
  value.type === 'Literal' ||
  (value.type === 'ArrayExpression' && value.elements.every((entry) => entry?.type !== 'SpreadElement'));

function namesIn(code: ESTree.Node) {
  const names = new Set<string>();
  walk(code, (node) => {
    if (isType(node)) return false;
    if (node.type === 'Identifier' || node.type === 'JSXIdentifier') names.add(node.name);
  });
  return names;
}

/** Whether this is a function that reads something anew, or a call such as `useNewestRead({ ids }, readClients)`. */
function isReading(node: ESTree.Node) {
  if (node.type === 'CallExpression')
    return node.arguments.some((value) => value.type === 'Identifier' && READS.test(value.name));
  return /Function/.test(node.type) && [...namesIn(node)].some((name) => READS.test(name));
}

function readDeclaration(name: string, code: ESTree.Node): Declaration {
  const names = namesIn(code);
  const unread = new Set<string>();
  const properties = new Set<string>();
  walk(code, (node) => {
    if (isType(node) || (isReading(node) && !(node === code && HAS_FUNCTIONS.test(name)))) return false;
    if (node.type === 'Identifier' || node.type === 'JSXIdentifier') unread.add(node.name);
    if (node.type === 'ObjectExpression')
      for (const property of node.properties)
        if (property.type === 'Property' && !isFixed(property.value)) properties.add(keyOf(property));
  });
  return { names, unread, properties };
}

function readModule(file: string, code: string): Module {
  const imports = new Map<string, Place>();
  const wholeImports: string[] = [];
  const declarations = new Map<string, Declaration>();
  const declare = (name: string, inner: ESTree.Node) => declarations.set(name, readDeclaration(name, inner));
  const { program } = parseSync(file, code);
  for (const statement of program.body) {
    if (statement.type === 'ImportDeclaration') {
      const from = statement.source.value;
      const path = from.startsWith('#') ? from.slice(1) : posix.join(posix.dirname(file), from);
      for (const { local, ...rest } of statement.specifiers)
        if (rest.type === 'ImportNamespaceSpecifier') wholeImports.push(path);
        else
          imports.set(
            local.name,
            `${path}#${'imported' in rest && 'name' in rest.imported ? rest.imported.name : 'default'}`,
          );
      continue;
    }
    const declared = 'declaration' in statement && statement.declaration ? statement.declaration : statement;
    if (declared.type === 'FunctionDeclaration') declare(declared.id?.name ?? 'default', declared);
    if (declared.type === 'VariableDeclaration')
      for (const { id, init } of declared.declarations)
        if (id.type === 'Identifier' && init) declare(id.name, init);
  }
  const restWrites = code.includes('createApiActions(') ? readRestWrites(program) : [];
  return { restWrites, imports, wholeImports, declarations };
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
  const places = [...modules].flatMap(([file, { imports, wholeImports, declarations }]) => {
    const find = (names: ReadonlySet<string>) =>
      [...names].flatMap((name) => [
        imports.get(name) ?? `${file}#${name}`,
        ...wholeImports.map((whole) => `${whole}#${name}`),
      ]);
    return [...declarations].map(([name, { names, unread, properties }]) => ({
      place: `${file}#${name}`,
      isScreen: file.endsWith('.tsx'),
      hasRest: [...names].some((one) => restWrites.has(one)),
      sendsList: [...properties].some((one) => lists.has(one)),
      isSafe:
        excused.includes(`${file}#${name}`) ||
        names.has('createApiActions') ||
        [...names].some((one) => IS_JOINED.test(one)),
      // What only reads isn't a write, even if it is sent as one.
      uses: READS.test(name) ? [] : find(names),
      unread: find(unread),
    }));
  });
  /** What a function does, the screens that call it do, too. */
  function spread(found: Set<Place>, usesOf: (place: (typeof places)[number]) => readonly Place[]) {
    for (let size = -1; size < found.size;) {
      size = found.size;
      for (const one of places)
        if (usesOf(one).some((used) => found.has(used) && !used.includes('.tsx#'))) found.add(one.place);
    }
    return found;
  }
  for (const { place, hasRest } of places) if (hasRest) writes.add(place);
  spread(writes, ({ uses }) => uses);
  const blind = new Set(
    places.filter((one) => writes.has(one.place) && one.sendsList && !one.isSafe).map(({ place }) => place),
  );
  spread(blind, ({ isSafe, unread }) => (isSafe ? [] : unread));
  return places.filter(({ place, isScreen }) => isScreen && blind.has(place)).map(({ place }) => place);
}

if (import.meta.main) console.log(findBlindWrites().join('\n'));
