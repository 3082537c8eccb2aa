import type { ReactNode } from 'react';

/** Begins or ends with a number or mark, and contains Latin letters, but none that are written from right to left. */
const LATIN = /^(?=\P{L}|.*\P{L}$)(?=.*\p{Script=Latin})[^\p{Script=Arabic}\p{Script=Hebrew}]+$/su;

/** On a page that reads from right to left, "14 Luxborough Street" would become "Luxborough Street 14". */
export const keepOrder = (text: ReactNode): ReactNode =>
  document.documentElement.dir === 'rtl' && typeof text === 'string' && LATIN.test(text) ? (
    <bdi>{text}</bdi>
  ) : (
    text
  );
