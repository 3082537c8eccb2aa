/*
 * Stretches a div over its container; `inset: 0` measures from the nearest positioned ancestor, so
 * without one nearby it would cover a larger area.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';

const look = recipe({
  base: { position: 'absolute', inset: '0', height: 'fullHeight', background: 'background.overlay' },
});

/** Dims the whole surrounding box, which must be positioned. */
export function Overlay(props: HtmlProps<'div'>) {
  return <div {...getHtmlProps(props, look())} />;
}
Overlay.displayName = 'Quorvel.DesignSystem.Overlay';
