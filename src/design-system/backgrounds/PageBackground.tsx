import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { tintedGround } from '#src/design-system/foundations/tintedGround.ts';

const look = recipe({
  base: { position: 'relative', isolation: 'isolate', flexGrow: 1, minHeight: 'fullHeight' },
  variants: {
    backgroundColor: {
      white: { background: 'background.page' },
      faded: { background: 'background.pageFaded', ...tintedGround },
    },
  },
});

/** The background of a whole page. "white" is the page's own colour, in the dark theme too. */
export function PageBackground({
  backgroundColor = 'white',
  ...rest
}: HtmlProps<'div', { backgroundColor?: 'white' | 'faded' }>) {
  return <div {...getHtmlProps(rest, look({ backgroundColor }))} />;
}
PageBackground.displayName = 'Quorvel.DesignSystem.PageBackground';
