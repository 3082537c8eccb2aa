// In a build, each view loads the texts of the areas whose code it loads, and the first page exactly its own. Labels
// are created while modules are evaluated, so an `import()` fetches both at once and evaluates the code when both are
// here. Without a build, all texts of a language are loaded: locales/<language>/catalogs.ts.
import { globSync, readFileSync } from 'node:fs';
import { basename, dirname, join, relative } from 'node:path';
import type { Plugin } from 'vite';
import type { Needs } from '../firstFiles.ts';
import { readTranslations, writeCatalog } from './catalogFiles.ts';
import { extractTexts } from './extractTexts.ts';

const BINDING = /bindTranslationDomain\(['"](.+?)['"]\)/;
const CATALOGS = /[\\/]locales[\\/](\w+)[\\/]catalogs\.ts$/;
const START = /"start of (\w+)"/;
const IMPORT = /\bimport\("\.\/([^"]+)"\)/g;

interface Module {
  imports: readonly string[];
  /** The domain that the module binds its translation functions to. */
  domain?: string;
}

/** `first` are the modules that run before any view is asked for, and the views of a signed-out visitor. */
export function textsWithCode(first: string[], needs: Needs): Plugin {
  const modules = new Map<string, Module>();
  let atFirst = new Set<string>();

  const importsOf = (id: string) => modules.get(id)?.imports ?? [];

  /** All modules that these import, without those that are loaded at the start. */
  function reach(roots: readonly string[]): Set<string> {
    const found = new Set(roots.filter((id) => !atFirst.has(id)));
    // A set that grows while it is walked is walked to its end.
    for (const id of found) for (const other of importsOf(id)) if (!atFirst.has(other)) found.add(other);
    return found;
  }

  function domainsOf(roots: readonly string[]): string {
    const used = [...reach(roots)].flatMap((id) => [id, ...importsOf(id)]);
    return [...new Set(used.flatMap((id) => modules.get(id)?.domain ?? []))].toSorted().join(' ');
  }

  function startOf(lang: string) {
    const files = [...atFirst].filter((id) => /[\\/]src[\\/].*\.tsx?$/.test(id));
    const { texts } = extractTexts(new Map(files.map((id) => [relative('.', id), readFileSync(id, 'utf8')])));
    const catalogs = [...texts].map(([domain, entries]) => {
      const translations = Object.entries(readTranslations(lang, domain)).filter(([key]) => entries.has(key));
      return JSON.parse(writeCatalog(lang, domain, Object.fromEntries(translations)));
    });
    const ahead = Object.entries(needs).map(([path, modules]) => [path, domainsOf(modules)]);
    return { first: catalogs, ahead: ahead.filter(([, domains]) => domains) };
  }

  return {
    name: 'texts-with-code',
    apply: 'build',
    load(id) {
      const lang = CATALOGS.exec(id)?.[1];
      if (!lang) return;
      const domains = globSync(`locales/${lang}/*.json`).map((file) => basename(file, '.json'));
      const translated = domains.filter((domain) => Object.keys(readTranslations(lang, domain)).length);
      return `export const { first, ahead } = JSON.parse("start of ${lang}");
        export const areas = { ${translated.map((domain) => `${domain}: () => import('./${domain}.json')`).join()} };`;
    },
    renderStart() {
      for (const id of this.getModuleIds()) {
        const { importedIds = [], code } = this.getModuleInfo(id) ?? {};
        modules.set(id, { imports: importedIds, domain: BINDING.exec(code ?? '')?.[1] });
      }
      atFirst = new Set();
      atFirst = reach(first);
    },
    renderChunk(code, { fileName }, _options, { chunks }) {
      return code
        .replace(START, (_, lang: string) => JSON.stringify(JSON.stringify(startOf(lang))))
        .replace(IMPORT, (whole, file: string) => {
          const chunk = chunks[join(dirname(fileName), file)];
          const domains = chunk && domainsOf(chunk.facadeModuleId ? [chunk.facadeModuleId] : chunk.moduleIds);
          return domains ? `bringTexts("${domains}").then(() => ${whole})` : whole;
        });
    },
  };
}
