import { recipe, type StyleObject } from '#src/design-system/foundations/css.ts';
import { getHtmlProps, type HtmlProps } from './getHtmlProps.ts';

/** A component that is just a block with a look, or with a class from a style sheet. */
export function styledPart(name: string, look: StyleObject | string) {
  const classOf = typeof look === 'string' ? () => look : recipe({ base: look });
  const Part = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, classOf())} />;
  Part.displayName = `Quorvel.DesignSystem.${name}`;
  return Part;
}
