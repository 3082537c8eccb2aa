// Every paper of the sandbox is a list of lines. It is written as PDF, as a page to print, or as the text of a mail.

export interface Line {
  text: string;
  /** Stands at the end of the line: an amount, a date. */
  end?: string;
  style?: 'title' | 'strong' | 'faded';
}

export type Block = Line | 'rule' | 'gap';

export interface Document {
  title: string;
  /** Decides from which side it is read. */
  language: string;
  blocks: readonly Block[];
}

export const isReadFromRight = ({ language }: Pick<Document, 'language'>) => language === 'ar';

const escaped = (text: string) => text.replaceAll(/[&<>"]/g, (mark) => `&#${mark.charCodeAt(0)};`);

const STYLE = `body { font: 14px/1.5 system-ui, sans-serif; max-width: 26rem; margin: 1rem auto; color: #000 }
p { display: flex; justify-content: space-between; gap: 1rem; margin: 0 } hr { border: 0; border-top: 1px solid #bbb }
.title { font-size: 20px; font-weight: 600 } .strong { font-weight: 600 } .faded { font-size: 12px; color: #555 }`;

export function writeHtml(document: Document): string {
  const { title, language, blocks } = document;
  const lines = blocks.map((block) => {
    if (typeof block === 'string') return block === 'rule' ? '<hr>' : '<br>';
    return `<p class="${block.style ?? ''}"><bdi>${escaped(block.text)}</bdi><bdi>${escaped(block.end ?? '')}</bdi></p>`;
  });
  return `<!doctype html><html lang="${language}" dir="${isReadFromRight(document) ? 'rtl' : 'ltr'}"><meta charset="utf-8"><title>${escaped(title)}</title><style>${STYLE}</style>${lines.join('')}`;
}

export const writeText = ({ blocks }: Document) =>
  blocks
    .map((block) => (typeof block === 'string' ? '' : [block.text, block.end ?? []].flat().join('  ')))
    .join('\n');
