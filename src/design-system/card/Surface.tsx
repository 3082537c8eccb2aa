/*
 * Draws the background and border of a card without an action or a selected state. The same look
 * goes to the wrapper's classes and to CardLayers, so that both agree.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { CardLayers, surfaceClasses, type SurfaceLook } from './CardLayers.tsx';

/** The background for a group of things. */
export function Surface({
  variant,
  borderRadius,
  withoutBorder,
  hasGradientBorder,
  children,
  ...rest
}: HtmlProps<'div', SurfaceLook>) {
  const look = { variant, borderRadius, withoutBorder, hasGradientBorder };
  return (
    <div {...getHtmlProps(rest, surfaceClasses(look))}>
      <CardLayers {...look}>{children}</CardLayers>
    </div>
  );
}
Surface.displayName = 'Quorvel.DesignSystem.Surface';
