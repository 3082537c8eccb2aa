import { css } from '#src/design-system/foundations/css.ts';

/** The fields and buttons of a screen, stacked. */
export const formRows = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', rowGap: '300' });

export const socialButton = css({ width: 'fullWidth' });

/** Shown below a code's field: how to get another code. */
export const otherWays = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '150',
});

const LINE = { content: '""', flexGrow: 1, borderBlockStart: '1px solid var(--color-border-neutral-faded)' };
export const orLine = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  textStyle: 'body.xs.regular',
  color: 'foreground.neutralFaded',
  '&::before': LINE,
  '&::after': LINE,
});

/** A question and a link, for people on the wrong screen. */
export const otherScreen = css({
  textStyle: 'body.s.regular',
  color: 'foreground.neutralFaded',
  textAlign: 'center',
});
