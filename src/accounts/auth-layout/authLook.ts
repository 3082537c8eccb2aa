import { css } from '#src/design-system/foundations/css.ts';

/** The fields and buttons of a screen, one below the other. */
export const formRows = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', rowGap: '300' });

export const socialButton = css({ width: 'fullWidth' });

/** Below a code's field: how to get another one. */
export const otherWays = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '150',
});
