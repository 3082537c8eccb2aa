/*
 * Stacks a field and its hints in one grid column, which may shrink below its content's width.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

const look = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr)]',
  alignContent: 'start',
  gap: '100',
});

export const FieldWithHints = ({ children }: { children: ReactNode }) => (
  <div className={look}>{children}</div>
);
