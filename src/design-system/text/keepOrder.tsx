import type { ReactNode } from 'react';

const SEPARATOR = /(\s[·•]\s)/;
/** Contains Latin letters, and none that are written from right to left. */
const LATIN = /^(?=.*\p{Script=Latin})[^\p{Script=Arabic}\p{Script=Hebrew}]+$/su;

/**
 * On a page that reads from right to left, "14 Luxborough Street" would become "Luxborough Street 14", and a name would
 * take the numbers after it along: "Marylebone · 16–22 …".
 */
export function keepOrder(text: ReactNode): ReactNode {
  if (typeof text !== 'string' || document.documentElement.dir !== 'rtl' || !/\p{Script=Latin}/u.test(text))
    return text;
  return text
    .split(SEPARATOR)
    .map((piece, place) => (LATIN.test(piece) ? <bdi key={place}>{piece}</bdi> : piece));
}
