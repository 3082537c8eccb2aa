/*
 * Parses the sources, then finds the texts that go through translation functions and the words
 * that bypass them. Reading a module only notes its imports, its bindings of translation functions
 * and its calls, because the binding of a call can stand in a file that is read later. Once all
 * modules are there, each call is followed through its import to the binding, which gives the
 * domain and the positions of the arguments. Faults gather in the module they concern, so that one
 * run reports them together, but a syntax error stops the run.
 */
import { globSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { type ESTree, parseSync, Visitor } from 'vite';
import { findRawTexts } from './findRawTexts.ts';

/** A text of the sources: its key in the catalogs, and the text itself or its singular and plural. */
export interface SourceText {
  key: string;
  texts: string[];
  /** Where it is used first. */
  place: string;
}

/** Domain, then key. */
export type SourceTexts = Map<string, Map<string, SourceText>>;

/** The positions of a translation function's arguments. */
interface Signature {
  context?: number;
  texts: number[];
}

/**
 * Keyed by the name that bindTranslationDomain gives a function, not by its local name. For
 * dnpgettext, argument 0 is the context, 1 the singular and 2 the plural; arguments after these
 * aren't read.
 */
const SIGNATURES: Record<string, Signature> = {
  dgettext: { texts: [0] },
  dhtmlgettext: { texts: [0] },
  dpgettext: { context: 0, texts: [1] },
  dngettext: { texts: [0, 1] },
  dnhtmlgettext: { texts: [0, 1] },
  dnpgettext: { context: 0, texts: [1, 2] },
};

interface Translator {
  domain: string;
  signature: Signature;
}

interface Import {
  file: string;
  name: string;
}

interface Module {
  file: string;
  source: string;
  /**
   * Keyed by local name. An import is looked up here by its exported name, so a binding has to be
   * exported under the name it is declared with.
   */
  translators: Map<string, Translator>;
  imports: Map<string, Import>;
  calls: ESTree.CallExpression[];
  faults: string[];
}

const placeOf = ({ file, source }: Module, node: ESTree.Node) =>
  `${file}:${source.slice(0, node.start).split('\n').length}`;

const complain = (module: Module, node: ESTree.Node, advice: string) =>
  void module.faults.push(`${placeOf(module, node)}: ${advice}`);

function readModule(file: string, source: string): Module {
  const { program, errors } = parseSync(file, source);
  const module: Module = { file, source, translators: new Map(), imports: new Map(), calls: [], faults: [] };
  // The parser returns syntax errors instead of throwing them.
  if (errors[0]) throw new Error(`${file}: ${errors[0].message}`);
  new Visitor({
    ImportDeclaration: (node) => readImports(module, node),
    VariableDeclarator: (node) => readBinding(module, node),
    CallExpression: (node) => void module.calls.push(node),
  }).visit(program);
  for (const { node, text } of findRawTexts(program)) {
    complain(module, node, `Nobody can translate "${text}": put it into __().`);
  }
  return module;
}

function readImports({ file, imports }: Module, { source, specifiers }: ESTree.ImportDeclaration) {
  // The result has to equal a key of the sources. In src/clients/list.tsx, both
  // #src/clients/texts.ts and ./texts.ts become src/clients/texts.ts. A package such as vite
  // becomes src/clients/vite, which finds no module.
  const from = source.value.startsWith('#')
    ? source.value.slice(1)
    : posix.join(posix.dirname(file), source.value);
  for (const specifier of specifiers) {
    if (specifier.type !== 'ImportSpecifier') continue;
    const { imported, local } = specifier;
    // For `import { __ as t }` the key is t and the name is __: the calls here use the one, the
    // binding module knows the other.
    imports.set(local.name, {
      file: from,
      name: imported.type === 'Identifier' ? imported.name : imported.value,
    });
  }
}

const AREA_TEXTS = /^src\/[^/]+\/texts\.ts$/;

/** `export const { dgettext: __ } = bindTranslationDomain('clients_default')` */
function readBinding(module: Module, { id, init }: ESTree.VariableDeclarator) {
  if (init?.type !== 'CallExpression' || init.callee.type !== 'Identifier') return;
  if (init.callee.name !== 'bindTranslationDomain') return;
  if (!AREA_TEXTS.test(module.file)) {
    return complain(module, init, "Import __ from the area's own texts.ts: each area has one.");
  }
  const [domain = ''] = readTexts(module, init.arguments[0]);
  if (id.type !== 'ObjectPattern') {
    return complain(module, init, 'Take the functions out at once: const { dgettext: __ } = …');
  }
  for (const [name, local] of namesIn(id)) {
    const signature = SIGNATURES[name];
    if (signature) module.translators.set(local, { domain, signature });
  }
}

/**
 * `{ dgettext: __ }` gives [['dgettext', '__']]. Rest elements, nested patterns and names with a
 * default are left out.
 */
function namesIn(pattern: ESTree.BindingPattern): [name: string, local: string][] {
  if (pattern.type !== 'ObjectPattern') return [];
  return pattern.properties.flatMap((property) =>
    property.type === 'Property' && property.key.type === 'Identifier' && property.value.type === 'Identifier'
      ? [[property.key.name, property.value.name]]
      : [],
  );
}

/**
 * Only a plain call of an imported name can match. A method call, or a call of a function from the
 * same file, gives undefined.
 */
function findTranslator(module: Module, modules: Map<string, Module>, { callee }: ESTree.CallExpression) {
  const origin = callee.type === 'Identifier' && module.imports.get(callee.name);
  return origin ? modules.get(origin.file)?.translators.get(origin.name) : undefined;
}

/** The texts that an argument can have. A variable has none: its text was translated elsewhere. */
function readTexts(module: Module, node: ESTree.Node | undefined): string[] {
  switch (node?.type) {
    case 'Literal':
      return typeof node.value === 'string' ? [node.value] : [];
    case 'ConditionalExpression':
      // `isNew ? 'Add' : 'Edit'` can show either text, so both are needed.
      return [...readTexts(module, node.consequent), ...readTexts(module, node.alternate)];
    case 'TemplateLiteral':
      // A template without values has exactly one part.
      if (!node.expressions.length) return [node.quasis[0]!.value.cooked!];
      complain(module, node, 'Name the values in the text: "Hello %{name}".');
      return [];
    case 'BinaryExpression':
      complain(module, node, 'Keep the whole sentence in one text.');
      return [];
    default:
      return [];
  }
}

/**
 * Attributes inside a tag may have straight quotes, so tags are cut out before the check.
 */
const TAG = /<[^>]*>/g;
const STRAIGHT_QUOTE = /["']/;

function addTexts(found: SourceTexts, module: Module, call: ESTree.CallExpression, translator: Translator) {
  const { domain, signature } = translator;
  const read = (index: number | undefined) =>
    index === undefined ? [] : readTexts(module, call.arguments[index]);
  const [context] = read(signature.context);
  const [singulars = [], plurals = []] = signature.texts.map(read);
  // One straight mark rejects the whole call: none of its texts is added.
  if ([...singulars, ...plurals].some((text) => STRAIGHT_QUOTE.test(text.replaceAll(TAG, ''))))
    return complain(module, call, 'Texts have curly marks: ’ “ ”.');
  for (const singular of singulars) {
    const key = context ? `${context}\u0004${singular}` : singular;
    const texts = [singular, ...plurals];
    const entries = found.get(domain) ?? new Map<string, SourceText>();
    found.set(domain, entries);
    // Where one text is used with and without a count, the entry with a count serves both.
    const known = entries.get(key);
    // If 'Client' is known alone, 'Client' with 'Clients' has 2 texts against 1 and replaces it,
    // but the place of the first use stays. At equal length the earlier entry stays.
    if ((known?.texts.length ?? 0) < texts.length)
      entries.set(key, { key, texts, place: known?.place ?? placeOf(module, call) });
  }
}

/**
 * Finds every text that goes through a translation function, and reports calls whose text can't be determined and
 * texts that aren't translated.
 */
export function extractTexts(sources: Map<string, string>): { texts: SourceTexts; faults: string[] } {
  const modules = new Map([...sources].map(([file, source]) => [file, readModule(file, source)]));
  const texts: SourceTexts = new Map();
  for (const module of modules.values()) {
    for (const call of module.calls) {
      const translator = findTranslator(module, modules, call);
      if (translator) addTexts(texts, module, call, translator);
    }
  }
  return { texts, faults: [...modules.values()].flatMap(({ faults }) => faults) };
}

// Tests, the gallery and its demo pages show texts that nobody reads in a salon. The support chat is in English.
const LEFT_OUT =
  /\.(test|gallery|graphql)\.tsx?$|^src\/(shell\/(demo|gallery)|checkout\/order-gallery|design-icons|engagement\/support-chat)\//;

export function readSources(): Map<string, string> {
  const files = globSync('src/**/*.{ts,tsx}').filter((file) => !LEFT_OUT.test(file));
  // The order decides which use of a text counts as the first, so it mustn't depend on the file
  // system.
  return new Map(files.toSorted().map((file) => [file, readFileSync(file, 'utf8')]));
}
