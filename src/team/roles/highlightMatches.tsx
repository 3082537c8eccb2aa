import type { ReactNode } from 'react';
import { TextHighlight } from '#src/design-system/text/TextHighlight.tsx';

/** The text with each occurrence of the query marked, whatever its letter case. */
export function highlightMatches(text: string, query: string): ReactNode {
  const wanted = query.trim();
  if (!wanted) return text;
  const literal = wanted.replaceAll(/[$()*+.?[\\\]^{|}]/g, String.raw`\$&`);
  return text
    .split(new RegExp(`(${literal})`, 'gi'))
    .map((piece, index) =>
      piece.toLowerCase() === wanted.toLowerCase() ? (
        <TextHighlight key={index}>{piece}</TextHighlight>
      ) : (
        piece
      ),
    );
}
