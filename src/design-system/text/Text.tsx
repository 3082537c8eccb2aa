/*
 * Renders text in any element: `textLook` turns the style props into a look, and `getHtmlProps`
 * joins it with the remaining props. The children pass through a helper chosen by whether the text
 * can be cut.
 */
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { keepLastDigits } from './keepLastDigits.tsx';
import { keepOrder, keepPieces } from './keepOrder.tsx';
import { TextHighlight } from './TextHighlight.tsx';
import { type TextLook, textLook } from './textLook.ts';
import { TextSkeleton } from './TextSkeleton.tsx';

export type TextProps = AnyElementProps<TextLook>;

export function Text({
  as: Element = 'div',
  font = 'body-s-regular',
  color,
  align,
  lineLimit,
  overflow,
  noWrap,
  preWrap,
  tabularDigits,
  textTransform,
  mb,
  children,
  ...rest
}: TextProps) {
  const look = textLook({
    font,
    color,
    align,
    lineLimit,
    overflow,
    noWrap,
    preWrap,
    tabularDigits,
    textTransform,
    mb,
  });
  // Names come in any language, so each is cut at its own end, not at that of the page's language.
  const ownDirection = overflow === 'ellipsis' || lineLimit ? 'auto' : undefined;
  // `dir` comes before the spread, so one returned by `getHtmlProps` wins. Ellipsis is tested
  // first: with a `lineLimit` as well, the last digits are still kept.
  return (
    <Element dir={ownDirection} {...getHtmlProps(rest, look)}>
      {overflow === 'ellipsis'
        ? keepLastDigits(keepPieces(children))
        : ownDirection
          ? keepPieces(children)
          : keepOrder(children)}
    </Element>
  );
}
Text.displayName = 'Quorvel.DesignSystem.Text';
// Attached to `Text`, so that one import gives access to both.
Text.Highlight = TextHighlight;
Text.Skeleton = TextSkeleton;
