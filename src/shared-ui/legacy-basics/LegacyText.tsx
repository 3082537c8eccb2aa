/*
 * Translates the older text props into those of the design system's `Text`. Type and weight
 * together give one font, colour and alignment go through lookup tables, and the cut-off options
 * share the single `overflow` prop. Props that aren't translated, such as `noWrap`, are handed on
 * as they are.
 */
import type { AnyElementProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { FontName, TextLook } from '#src/design-system/text/textLook.ts';
import { classOf, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { LEGACY_ICON_COLOR_TO_DS, LEGACY_TYPE_TO_DS } from './legacyTokens.ts';

interface LegacyTextOptions {
  type?: string;
  color?: string;
  weight?: 'regular' | 'medium' | 'semibold';
  align?: 'left' | 'center' | 'right' | 'start' | 'end';
  /** The number of lines before the text is cut off. */
  clamp?: number;
  noWrap?: boolean;
  ellipsis?: boolean;
  uppercase?: boolean;
  strikethrough?: boolean;
  withWordBreak?: boolean;
  withBreakLines?: boolean;
}

export type LegacyTextProps = AnyElementProps<LegacyTextOptions>;

/**
 * Center, start and end have no entry and are handed on unchanged.
 */
const SIDES: Record<string, TextLook['align']> = { left: 'start', right: 'end' };
const struck = classOf({ textDecorationLine: 'line-through' });

/**
 * The weight replaces the last word of a body font: "typeface-title-15" is `body-s-semibold`, and
 * with "medium" it becomes `body-s-medium`. An unknown type falls back to `body-s-regular`, so the
 * weight applies to it, too.
 */
function fontOf(type: string | undefined, weight: LegacyTextOptions['weight']): FontName {
  const font = entryFor(LEGACY_TYPE_TO_DS, type) ?? 'body-s-regular';
  // Headings come in one weight.
  return weight && font.startsWith('body') ? (font.replace(/[a-z]+$/, weight) as FontName) : font;
}

export function LegacyText({
  type,
  color,
  weight,
  align,
  clamp,
  ellipsis,
  uppercase,
  strikethrough,
  withWordBreak,
  withBreakLines,
  className,
  ...rest
}: LegacyTextProps) {
  // Loses to `ellipsis` when both are set.
  const breaking = withWordBreak ? 'break' : undefined;
  return (
    <Text
      {...rest}
      font={fontOf(type, weight)}
      color={entryFor(LEGACY_ICON_COLOR_TO_DS, color)}
      align={entryFor(SIDES, align) ?? align}
      lineLimit={clamp}
      overflow={ellipsis ? 'ellipsis' : breaking}
      preWrap={withBreakLines}
      textTransform={uppercase ? 'uppercase' : undefined}
      className={cx(strikethrough && struck, className)}
    />
  );
}
