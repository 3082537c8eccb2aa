/*
 * Layout styles shared by the demo pages, so that forms and lists keep the same spacing.
 */
import { css } from '#src/design-system/foundations/css.ts';

export const page = css({
  display: 'grid',
  gap: '300',
  alignContent: 'start',
  padding: '[24px 20px]',
  tablet: { paddingInline: '400' },
});
export const row = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });
export const field = css({ maxWidth: '[400px]' });
