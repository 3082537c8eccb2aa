// The files of a first visit: they are requested together with the page, and stored in their smallest form.
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import type { HtmlTagDescriptor, Plugin, Rolldown } from 'vite';

/** Modules that an address is known to need, by a pattern for its path. */
export type Needs = Record<string, string[]>;

/** Runs in the page, before any other script has come. */
const ASK_AHEAD = `for (const files of document.querySelectorAll('template[data-for]'))
  if (new RegExp(files.dataset.for).test(location.pathname)) document.head.append(files.content);`;

/** A browser takes long over its first date and its first number. */
const WARM_UP = `new Intl.DateTimeFormat(undefined, { dateStyle: 'full', timeStyle: 'short', timeZone: 'UTC' }).format();
new Intl.NumberFormat().format(0);
close();`;
/** What the browser prepares in another thread also helps the page. */
const WARM_UP_BESIDE = `new Worker(URL.createObjectURL(new Blob([${JSON.stringify(WARM_UP)}])));`;

/** Has the browser compile a file beside the main thread while it arrives, and not each function at its first call. */
const COMPILE_AHEAD = '//# allFunctionsCalledOnLoad\n';

/** No text is drawn before the code has arrived, so the font must not take bandwidth from it. */
const FONT = /<link\s[^>]*as="font"[^>]*>/;

const WORTH_PACKING = 20_000;

function filesOf(bundle: Rolldown.OutputBundle, modules: string[]): string[] {
  const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
  const files = new Set(
    modules.flatMap((id) =>
      chunks
        .filter(({ facadeModuleId, moduleIds }) => facadeModuleId === id || moduleIds.includes(id))
        .map(({ fileName }) => fileName),
    ),
  );
  const chunkOf = (file: string) => bundle[file] as Rolldown.OutputChunk;
  for (const file of files) for (const other of chunkOf(file).imports) files.add(other);
  // A browser opens few connections: the large files take the first ones.
  return [...files].toSorted((a, b) => chunkOf(b).code.length - chunkOf(a).code.length);
}

const preload = (file: string): HtmlTagDescriptor => ({
  tag: 'link',
  attrs: { rel: 'modulepreload', crossorigin: true, href: `/${file}` },
  injectTo: 'head',
});

/** `atOnce` are modules whose files mostly run before the first screen is shown. */
export function firstFiles(main: string, needs: Needs, atOnce: string[]): Plugin {
  return {
    name: 'first-files',
    apply: 'build',
    generateBundle: {
      // The comment only counts in a file's first line, and Vite would put a line of its own before it.
      order: 'post',
      handler(_options, bundle) {
        for (const name of filesOf(bundle, atOnce)) {
          const chunk = bundle[name] as Rolldown.OutputChunk;
          chunk.code = COMPILE_AHEAD + chunk.code;
        }
      },
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {} }) {
        const always = filesOf(bundle, [main]);
        const lists = Object.entries(needs).map(([path, modules]): HtmlTagDescriptor => ({
          tag: 'template',
          attrs: { 'data-for': path },
          children: filesOf(bundle, modules)
            .filter((file) => !always.includes(file))
            .map(preload),
          injectTo: 'body',
        }));
        const font: HtmlTagDescriptor = {
          tag: 'template',
          attrs: { 'data-for': '' },
          children: FONT.exec(html)?.[0] ?? '',
          injectTo: 'body',
        };
        const tags = [
          ...always.filter((file) => !html.includes(file)).map(preload),
          ...lists,
          font,
          // A plain script would wait for the style sheet.
          ...[ASK_AHEAD, WARM_UP_BESIDE].map((children): HtmlTagDescriptor => ({
            tag: 'script',
            attrs: { type: 'module', async: true },
            children,
            injectTo: 'body',
          })),
        ];
        return { html: html.replace(FONT, ''), tags };
      },
    },
    async writeBundle({ dir = '' }, bundle) {
      const styles = Object.keys(bundle).filter((file) => file.endsWith('.css'));
      const files = [...filesOf(bundle, [main, ...Object.values(needs).flat()]), ...styles];
      await Promise.all(
        files.map(async (name) => {
          const file = bundle[name]!;
          const content = file.type === 'chunk' ? file.code : file.source;
          if (content.length > WORTH_PACKING)
            await writeFile(join(dir, `${name}.br`), await promisify(brotliCompress)(content));
        }),
      );
    },
  };
}
