/*
 * Small shared styles for rows and columns in client views. The zero minimum width of the columns
 * lets them shrink inside a flex row, so long content can wrap or be cut.
 */
import { css } from '#src/design-system/foundations/css.ts';

export const wrappingRow = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100' });
export const spreadRow = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '150',
});
export const tightColumn = css({ display: 'flex', flexDirection: 'column', gap: '100', minWidth: '0' });
export const fieldColumn = css({ display: 'flex', flexDirection: 'column', gap: '300', minWidth: '0' });

export const pressableBadge = css({
  display: 'inline-flex',
  borderRadius: 'sm',
  cursor: 'pointer',
  _hover: { textDecoration: 'underline' },
});
