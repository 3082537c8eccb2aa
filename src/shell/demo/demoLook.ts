import { css } from '#src/design-system/foundations/css.ts';

export const page = css({
  display: 'grid',
  gap: '300',
  alignContent: 'start',
  padding: '[24px 20px]',
  tablet: { paddingInline: '400' },
});
export const row = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });
export const field = css({ display: 'grid', gap: '100', maxWidth: '[400px]', textStyle: 'body.s.medium' });
export const input = css({
  height: '[48px]',
  paddingInline: '200',
  textStyle: 'body.s.regular',
  color: 'foreground.neutral',
  background: 'background.base',
  border: '1px solid var(--color-border-neutral)',
  borderRadius: 'm',
});
