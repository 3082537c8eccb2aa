/*
 * Keeps text in the page for screen readers while nothing of it is painted; `display: none` would
 * hide it from them as well.
 */
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';

/**
 * Without `nowrap`, the text would wrap at every space in a box one pixel wide.
 */
const look = recipe({
  base: {
    position: 'absolute',
    width: '[1px]',
    height: '[1px]',
    margin: '[-1px]',
    padding: '0',
    overflow: 'hidden',
    clipPath: 'inset(50%)',
    whiteSpace: 'nowrap',
  },
});

/** Text only for screen readers. */
export function VisuallyHidden({ as: Element = 'span', ...rest }: AnyElementProps) {
  return <Element {...getHtmlProps(rest, look())} />;
}
VisuallyHidden.displayName = 'Quorvel.DesignSystem.VisuallyHidden';
