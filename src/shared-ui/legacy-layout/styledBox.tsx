/*
 * Makes components with one fixed look; the class is made once per `styledBox` call, so call it at
 * module level, not while rendering.
 */
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import type { StyleObject } from '#src/design-system/foundations/css.ts';
import { classOf } from './classTable.ts';

/** A box that only has a look. */
export function styledBox(displayName: string, look: StyleObject) {
  const className = classOf(look);
  const Box = ({ as: Element = 'div', ...rest }: AnyElementProps) => (
    <Element {...getHtmlProps(rest, className)} />
  );
  Box.displayName = displayName;
  return Box;
}
