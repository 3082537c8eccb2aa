// The server reads this file, too, so it imports nothing that needs a browser.
import { escapeHtml } from '#src/shared-ui/rich-text/escapeHtml.ts';

const KEPT = new Set(['p', 'strong', 'em', 'u', 's', 'ul', 'ol', 'li', 'br']);
const OTHER_NAMES: Record<string, string> = { b: 'strong', i: 'em', del: 's', strike: 's' };
const PIECE = /<(\/?)([a-z][a-z0-9]*)((?:"[^"]*"|'[^']*'|[^"'>])*)>|[^<]+|</gi;
const UNREAD = /<!--[^]*?(?:-->|$)|<(script|style|template|iframe)\b[^]*?(?:<\/\1\s*>|$)/gi;

const variableOf = (attributes: string) => /\sdata-variable="([\w.]+)"/.exec(attributes)?.[1];

/**
 * A stored text, safe for a page or an email: only words, formats and lists remain, and every tag is closed. `write`
 * returns the HTML of a variable, given its name and its label in the text.
 */
export function cleanRichText(html: string, write: (name: string, labelHtml: string) => string): string {
  const open: { tag: string; variable?: string }[] = [];
  // A variable is written once its label has been read.
  let clean = '';
  let label = '';
  const isInVariable = () => open.at(-1)?.variable !== undefined;
  const close = () => {
    const { tag, variable } = open.pop()!;
    if (variable !== undefined) {
      clean += write(variable, label);
      label = '';
    } else if (tag !== 'span') clean += `</${tag}>`;
  };

  for (const [piece, slash, name, attributes = ''] of html.replace(UNREAD, '').matchAll(PIECE)) {
    if (name === undefined) {
      const text = piece === '<' ? '&lt;' : piece.replaceAll('>', '&gt;');
      if (isInVariable()) label += text;
      else clean += text;
      continue;
    }
    const tag = OTHER_NAMES[name.toLowerCase()] ?? name.toLowerCase();
    if (slash) {
      if (open.some((one) => one.tag === tag)) {
        while (open.at(-1)!.tag !== tag) close();
        close();
      }
    } else if (isInVariable()) continue;
    else if (tag === 'br') clean += '<br>';
    else if (tag === 'span') open.push({ tag, variable: variableOf(attributes) });
    else if (KEPT.has(tag)) {
      open.push({ tag });
      clean += `<${tag}>`;
    }
  }
  while (open.length) close();
  return clean;
}

/** A plain text as HTML, with the same line breaks. */
export const plainTextToHtml = (text: string) => escapeHtml(text).replaceAll('\n', '<br>');
