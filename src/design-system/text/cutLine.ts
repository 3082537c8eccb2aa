import type { StyleObject } from '#src/design-system/foundations/css.ts';

/**
 * One line that ends in dots where there is no more room. It is only cut at the side, because Arabic letters reach below
 * the line.
 */
export const CUT_LINE = {
  minWidth: '0',
  overflowX: 'clip',
  textOverflow: 'ellipsis',
  whiteSpace: 'nowrap',
} satisfies StyleObject;
