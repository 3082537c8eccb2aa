import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';

const look = recipe({
  base: {
    flexShrink: 0,
    width: 'fullWidth',
    borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  },
});

export function Divider(props: HtmlProps<'hr'>) {
  return <hr {...getHtmlProps(props, look())} />;
}
Divider.displayName = 'Quorvel.DesignSystem.Divider';
