/*
 * Converts the editor's HTML to markdown with Turndown and back with Marked. Both directions share
 * some signs beyond the usual ones: "~" for strikethrough, "+" for underline, a literal "<br>" for
 * a line break and "-name-" for a variable. A sign changed in the writer's rules has to change in
 * the reader's extensions too. The writer and the reader are built anew for each call, as both
 * depend on the given variables.
 */
import { Marked, type TokenizerAndRendererExtension } from 'marked';
import Turndown from 'turndown';
import { escapeHtml } from './escapeHtml.ts';
import type { RichTextVariable } from './richText.ts';

const BREAK = '<br>\n\n';

/** Escapes typed characters that would otherwise be read as our markup. */
const escapeSigns = (text: string) => text.replace(/[~+<]/g, String.raw`\$&`);

function createWriter(variables: readonly Pick<RichTextVariable, 'name'>[]) {
  const writer = new Turndown({
    codeBlockStyle: 'fenced',
    headingStyle: 'atx',
    // Turndown sends blank elements here and not through the rules below, so an empty paragraph is
    // kept as a break, while an empty inline element disappears. The cast is for isBlock, which
    // Turndown adds to the node.
    blankReplacement: (_, node) => ((node as unknown as { isBlock: boolean }).isBlock ? BREAK : ''),
  });
  const { escape } = writer;
  // Turndown's own escaping has to run first. It doubles backslashes, so in the other order the
  // "\+" made from "+" would become "\\+" and the plus would be markup again.
  writer.escape = (text) => escapeSigns(escape(text));
  const names = new Set(variables.map(({ name }) => name));
  const wrap = (sign: string) => (content: string) => sign + content + sign;
  return writer
    .addRule('paragraph', { filter: 'p', replacement: (content) => `${content}\n\n` })
    .addRule('break', { filter: 'br', replacement: () => BREAK })
    .addRule('strike', { filter: ['del', 's', 'strike' as 's'], replacement: wrap('~') })
    .addRule('italic', { filter: ['i', 'em'], replacement: wrap('*') })
    .addRule('underline', { filter: 'u', replacement: wrap('+') })
    .addRule('variable', {
      // A chip with an unknown name doesn't match, so only its label is left in the markdown.
      filter: (node) => names.has(node.dataset?.variable ?? ''),
      replacement: (_, node) => `-${(node as HTMLElement).dataset.variable}-`,
    });
}

/** Converts a rich text to markdown; a variable becomes its name between hyphens. */
export const htmlToMarkdown = (html: string, variables: readonly Pick<RichTextVariable, 'name'>[] = []) =>
  createWriter(variables).turndown(html).trimEnd();

/** Reads the text between two equal marks, such as "~gone~". */
function between(name: string, sign: string, tag: string): TokenizerAndRendererExtension {
  // The content can't start or end with a space, and a bare sign ends it: "~gone~" matches, "~ 3
  // ~" doesn't, and an escaped "\~" is part of the content. The sign itself is escaped because "+"
  // has a meaning in a pattern.
  const pattern = new RegExp(`^\\${sign}(?=\\S)((?:\\\\.|[^\\\\${sign}])+?)(?<=\\S)\\${sign}`, 's');
  return {
    name,
    level: 'inline',
    // Marked ends a run of plain text at this position, so that the tokenizer gets its turn there.
    start: (text) => text.indexOf(sign),
    tokenizer(text) {
      // Without a match raw is undefined, and Marked goes on with its own rules.
      const [raw, content] = pattern.exec(text) ?? [];
      return raw ? { type: name, raw, tokens: this.lexer.inlineTokens(content!) } : undefined;
    },
    renderer({ tokens }) {
      return `<${tag}>${this.parser.parseInline(tokens!)}</${tag}>`;
    },
  };
}

/**
 * Extensions come before Marked's own rules. Without this one "<br>" would be read as a tag, and
 * the html renderer below would show it as words.
 */
const lineBreak: TokenizerAndRendererExtension = {
  name: 'brCustom',
  level: 'inline',
  start: (text) => text.indexOf('<br>'),
  tokenizer: (text) => (text.startsWith('<br>') ? { type: 'brCustom', raw: '<br>' } : undefined),
  renderer: () => '<br>',
};

/** Reads "-firstName-" as a variable if the salon has it. */
function variableReader(variables: readonly RichTextVariable[]): TokenizerAndRendererExtension {
  const byName = new Map(variables.map((variable) => [variable.name, variable]));
  return {
    name: 'variable',
    level: 'inline',
    start: (text) => text.indexOf('-'),
    tokenizer(text) {
      // In "5-10" no second hyphen follows, so it stays text, as does a name that isn't in the
      // map.
      const [raw, variable = ''] = /^-([A-Za-z0-9.]+)-/.exec(text) ?? [];
      return raw && byName.has(variable) ? { type: 'variable', raw, variable } : undefined;
    },
    renderer({ variable }) {
      // The tokenizer only lets known names through, so this lookup finds one. A variable without
      // a label shows its name.
      const { name, label } = byName.get(variable as string)!;
      return `<span data-variable="${escapeHtml(name)}">${escapeHtml(label || name)}</span>`;
    },
  };
}

/** Converts markdown back to HTML. Only tags that the editor supports are kept; any other is shown as typed. */
export function markdownToHtml(markdown: string, variables: readonly RichTextVariable[] = []): string {
  const reader = new Marked({
    extensions: [
      lineBreak,
      between('strike', '~', 's'),
      between('underline', '+', 'u'),
      variableReader(variables),
    ],
    renderer: {
      html: ({ text }) => escapeHtml(text),
      // Keeps the link's words with their formats and drops its address.
      link({ tokens }) {
        return this.parser.parseInline(tokens);
      },
      image: ({ text }) => escapeHtml(text),
    },
  });
  return reader.parse(markdown, { async: false }).trim();
}
