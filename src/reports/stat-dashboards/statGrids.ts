import { css } from '#src/design-system/foundations/css.ts';

export const wideAndNarrow = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  laptop: { gridTemplateColumns: 'minmax(0, 2fr) minmax(0, 1fr)' },
});

/** The last line shares the width as well, however many are left for it. */
export const figures = css({
  display: 'flex',
  flexWrap: 'wrap',
  gap: '200',
  '& > *': { flex: '[1 1 min(280px, 100%)]', minWidth: '0' },
});

/** The last card takes up the remaining height. */
export const stacked = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gridTemplateRows: 'auto 1fr',
  gap: '200',
});

/** A few cards that share the width. */
export const sideBySide = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(300px, 100%), 1fr))',
  gap: '200',
});
