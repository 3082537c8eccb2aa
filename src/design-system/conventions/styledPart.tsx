import { recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { getHtmlProps, type HtmlProps } from './getHtmlProps.ts';

/** A part that is nothing but a block with a look, or with the class of a style sheet. */
export function styledPart(name: string, look: StyleObject | string) {
  const classOf = typeof look === 'string' ? () => look : recipe({ base: look });
  const Part = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, classOf())} />;
  Part.displayName = `Quorvel.DesignSystem.${name}`;
  return Part;
}
