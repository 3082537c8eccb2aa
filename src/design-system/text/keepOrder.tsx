import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

const SEPARATOR = /(\s[·•]\s)/;
const FROM_RIGHT = /[\p{Script=Arabic}\p{Script=Hebrew}]/u;
/** Contains Latin letters, and none that are written from right to left. */
const LATIN = /^(?=.*\p{Script=Latin})[^\p{Script=Arabic}\p{Script=Hebrew}]+$/su;

/**
 * On a page that reads from right to left, "14 Luxborough Street" would become "Luxborough Street 14", and a name would
 * take the numbers after it along: "Marylebone · 16–22 …". So would an Arabic name on other pages.
 */
export function keepOrder(text: ReactNode): ReactNode {
  const foreign = document.documentElement.dir === 'rtl' ? LATIN : FROM_RIGHT;
  if (typeof text !== 'string' || !text.split(SEPARATOR).some((piece) => foreign.test(piece))) return text;
  return text
    .split(SEPARATOR)
    .map((piece, place) => (foreign.test(piece) ? <bdi key={place}>{piece}</bdi> : piece));
}

const ownOrder = css({ unicodeBidi: 'plaintext' });

/** The same for a line that has the direction of its own first letters, which it couldn't take from a `bdi`. */
export function keepPieces(text: ReactNode): ReactNode {
  if (typeof text !== 'string' || !FROM_RIGHT.test(text) || !SEPARATOR.test(text)) return text;
  return text.split(SEPARATOR).map((piece, place) => (
    <span key={place} className={ownOrder}>
      {piece}
    </span>
  ));
}
