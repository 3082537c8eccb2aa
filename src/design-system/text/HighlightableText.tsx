import { Children, createContext, type ReactNode, use } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { splitAtMatches } from './splitAtMatches.ts';
import { TextHighlight } from './TextHighlight.tsx';

/** The search text, which is highlighted in the texts inside. */
export const TextToHighlightContext = createContext('');
TextToHighlightContext.displayName = 'Quorvel.DesignSystem.TextToHighlightContext';

function plainText(children: ReactNode): string {
  const parts = Children.toArray(children);
  return parts.every((part) => typeof part !== 'object') ? parts.join('') : '';
}

/** Highlights every occurrence of the search text; only in plain text, not in elements. */
export function HighlightedText({ children }: { children: ReactNode }) {
  const search = use(TextToHighlightContext).trim();
  const text = plainText(children);
  if (!text || !search) return children;

  const pieces = splitAtMatches(text, search).map((piece, index) => {
    const Piece = index % 2 ? TextHighlight : 'span';
    return piece && <Piece key={index}>{piece}</Piece>;
  });
  return <span>{pieces}</span>;
}
HighlightedText.displayName = 'Quorvel.DesignSystem.HighlightedText';

/** A text that highlights the search text. */
export function HighlightableText({ children, ...rest }: HtmlProps<'span'>) {
  const search = use(TextToHighlightContext);
  return (
    <span {...getHtmlProps(rest)}>{search ? <HighlightedText>{children}</HighlightedText> : children}</span>
  );
}
HighlightableText.displayName = 'Quorvel.DesignSystem.HighlightableText';
