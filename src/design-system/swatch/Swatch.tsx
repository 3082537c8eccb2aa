/*
 * Draws a round sample of a colour, gradient or picture on a single `span`. The recipe supplies
 * size, outline and state, while the fill is an inline style, since it can be any value at run
 * time. The ring for hover and selection is a pseudo-element, so it changes without moving the
 * layout.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';

/**
 * Shared by `_hover` and `_groupHover`, so the ring looks the same whether the pointer is on the
 * swatch or on a surrounding group.
 */
const hovered = { _before: { borderColor: 'border.neutralActive' } } as const;

/**
 * The ring is 2px thick. At rest its outer edge lies 1px outside the swatch; when selected it lies
 * 5px outside, which leaves a gap of 5 - 2 = 3px. The border is transparent rather than absent, so
 * that its colour can fade in.
 */
const look = recipe({
  base: {
    position: 'relative',
    display: 'inline-block',
    flex: 'none',
    borderRadius: 'rounded',
    backgroundSize: 'cover',
    backgroundPosition: 'center',
    // Separates a colour from a background of the same colour.
    boxShadow: '[inset 0 0 0 1px {colors.background.shade-200}]',
    forcedColorAdjust: 'none',
    _before: {
      content: '""',
      position: 'absolute',
      inset: '[-1px]',
      border: '2px solid transparent',
      borderRadius: 'inherit',
      transitionProperty: 'inset, border-color',
      transitionDuration: 'short.s',
    },
  },
  variants: {
    size: {
      xs: { width: '200', height: '200' },
      s: { width: '300', height: '300' },
      m: { width: '400', height: '400' },
      l: { width: '500', height: '500' },
    },
    state: {
      plain: {},
      pressable: { _hover: hovered, _groupHover: hovered },
      selected: { _before: { inset: '[-5px]', borderColor: 'border.accent' } },
    },
    isEmpty: {
      true: {
        boxShadow: '[inset 0 0 0 1px {colors.border.neutralActive}]',
        backgroundImage:
          '[linear-gradient(135deg, transparent calc(50% - 1px), {colors.border.neutralActive} 50%, transparent calc(50% + 1px))]',
      },
    },
  },
});

interface SwatchOptions {
  /** Any CSS colour or gradient. Without one, and without a picture, the swatch is crossed out. */
  color?: string;
  /**
   * Takes the place of a gradient in `color`; a plain colour stays underneath and shows through
   * transparent parts.
   */
  imageUrl?: string;
  size?: 'xs' | 's' | 'm' | 'l';
  /** Shows hover styles; the action itself belongs to the surrounding element. */
  hasAction?: boolean;
  isSelected?: boolean;
}

export type SwatchProps = Omit<HtmlProps<'span', SwatchOptions>, 'children'>;

/** A dot with a colour or a pattern. */
export function Swatch({ color, imageUrl, size = 'm', hasAction, isSelected, ...rest }: SwatchProps) {
  // Selection wins over `hasAction`, so a selected swatch has no hover ring.
  const state = isSelected ? 'selected' : hasAction ? 'pressable' : 'plain';
  // `style` is taken out so that it can be merged last, where the caller's values override the
  // fill.
  const { style, ...attributes } = getHtmlProps(rest, look({ size, state, isEmpty: !color && !imageUrl }));
  // "linear-gradient(red, blue)" contains "gradient(" and must be a background image, as CSS
  // accepts no gradient as a background colour; "#a5dff8" goes to `backgroundColor`.
  const fill = color?.includes('gradient(') ? { backgroundImage: color } : { backgroundColor: color };
  // `JSON.stringify` adds quotes and escapes the ones inside, so a space or bracket in the address
  // doesn't break `url()`.
  const picture = imageUrl && { backgroundImage: `url(${JSON.stringify(imageUrl)})` };
  // A label on a bare `span` isn't reliably announced, hence the image role. Without a label the
  // swatch stays decorative.
  return (
    <span
      role={rest['aria-label'] ? 'img' : undefined}
      {...attributes}
      style={{ ...fill, ...picture, ...style }}
    />
  );
}
Swatch.displayName = 'Quorvel.DesignSystem.Swatch';
