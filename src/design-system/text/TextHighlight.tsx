/*
 * Renders a `mark` whose recipe replaces the browser's own highlight colours with a faded accent
 * background and the colour of the surrounding text.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';

const look = recipe({ base: { color: 'inherit', borderRadius: 'xs', background: 'background.accentFaded' } });

/** A highlighted part of a text. */
export function TextHighlight(props: HtmlProps<'mark'>) {
  return <mark {...getHtmlProps(props, look())} />;
}
TextHighlight.displayName = 'Quorvel.DesignSystem.TextHighlight';
