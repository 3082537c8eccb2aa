import { css } from '#src/design-system/foundations/css.ts';

/** The fields and buttons of a screen, one below the other. */
export const formRows = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', rowGap: '300' });

export const socialButton = css({ width: 'fullWidth' });
