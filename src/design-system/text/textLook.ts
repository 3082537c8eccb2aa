import { mergeStyles, type StyleObject } from '#src/design-system/foundations/css.ts';
import type { FontToken, ForegroundColor, SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { responsiveStyle } from '#src/design-system/conventions/responsiveStyle.ts';
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { CUT_LINE } from './cutLine.ts';

type Dashed<Token> = Token extends `${infer Start}.${infer End}` ? `${Start}-${Dashed<End>}` : Token;
/** The name of a type style: "body-s-regular". */
export type FontName = Dashed<FontToken>;

export interface TextLook {
  font?: ResponsiveValue<FontName | 'inherit'>;
  /** By default, the text has the surrounding colour. */
  color?: ForegroundColor | 'inherit';
  align?: ResponsiveValue<'start' | 'center' | 'end' | 'left' | 'right' | 'justify'>;
  /** The number of lines before the text is cut off. */
  lineLimit?: number;
  /** "ellipsis" keeps one line and cuts it with dots, "break" breaks words that are too long. */
  overflow?: 'ellipsis' | 'break';
  noWrap?: boolean;
  /** Preserves spaces and line breaks. */
  preWrap?: boolean;
  tabularDigits?: boolean;
  textTransform?: 'uppercase' | 'lowercase' | 'capitalize' | 'none';
  mb?: ResponsiveValue<SpacingToken>;
}

const fontStyle = (font: FontName | 'inherit'): StyleObject =>
  font === 'inherit' ? { font } : { textStyle: font.replaceAll('-', '.') as FontToken };

const cutAfter = (lines: number): StyleObject => ({
  display: '-webkit-box',
  minWidth: '0',
  overflow: 'clip',
  // Room for what Arabic letters have below the last line.
  overflowClipMargin: '4px',
  WebkitBoxOrient: 'vertical',
  WebkitLineClamp: lines,
});

// Text in another direction starts on the same side as the surrounding text.
const ALIGNED_AS_AROUND = {
  textAlign: '-webkit-match-parent',
  '@supports (text-align: match-parent)': { textAlign: 'match-parent' },
} as StyleObject;

/** The class of a text's look. */
export const textLook = lookFrom((look: TextLook) => {
  const isOneLine = look.overflow === 'ellipsis' && !look.lineLimit;
  return mergeStyles(
    responsiveStyle(look.font, fontStyle),
    responsiveStyle(look.mb, (marginBlockEnd) => ({ marginBlockEnd })),
    look.color && { color: look.color === 'inherit' ? 'inherit' : `foreground.${look.color}` },
    look.overflow === 'break' && { overflowWrap: 'anywhere' },
    isOneLine && { display: 'block', ...CUT_LINE },
    look.lineLimit ? cutAfter(look.lineLimit) : undefined,
    (isOneLine || Boolean(look.lineLimit)) && !look.align && ALIGNED_AS_AROUND,
    responsiveStyle(look.align, (textAlign) => ({ textAlign })),
    look.noWrap && { whiteSpace: 'nowrap' },
    look.preWrap && { whiteSpace: 'pre-wrap' },
    look.tabularDigits && { fontVariantNumeric: 'tabular-nums' },
    look.textTransform && { textTransform: look.textTransform },
  );
});
