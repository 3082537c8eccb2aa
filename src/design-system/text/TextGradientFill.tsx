/*
 * Shows a picture through the letters of a text: the background is clipped to the glyphs, whose
 * own colour is transparent.
 */
import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { Text, type TextProps } from './Text.tsx';

/** Text filled with a picture. */
export function TextGradientFill({
  gradientFillImage,
  as = 'span',
  font = 'inherit',
  unsafeStyle,
  ...rest
}: TextProps & { gradientFillImage: string }) {
  // The `background` shorthand resets the clip, so `backgroundClip` has to follow it.
  const fill: InlineStyle = {
    background: `url("${gradientFillImage}") no-repeat 0 0 / cover`,
    backgroundClip: 'text',
    color: 'transparent',
  };
  // The fill is spread last, so a caller's `unsafeStyle` can add to it but not replace it.
  return <Text as={as} font={font} {...rest} unsafeStyle={{ ...unsafeStyle, ...fill }} />;
}
TextGradientFill.displayName = 'Quorvel.DesignSystem.TextGradientFill';
