import type { ReactNode } from 'react';

const TAGS = { '*': 'strong', _: 'em', '~': 's' } as const;
// Only around whole words: an underscore in an address stays one.
const MARKED = /(?<![\p{L}\d])([*_~])(?=\S)(.+?)(?<=\S)\1(?![\p{L}\d])/su;

function format(text: string): ReactNode {
  const found = MARKED.exec(text);
  if (!found) return text;
  const Tag = TAGS[found[1] as keyof typeof TAGS];
  return (
    <>
      {text.slice(0, found.index)}
      <Tag>{format(found[2]!)}</Tag>
      {format(text.slice(found.index + found[0].length))}
    </>
  );
}

/** WhatsApp's own signs: *bold*, _italic_, ~struck~. */
export const WhatsappFormattedText = ({ children }: { children: string }) => format(children);
