/*
 * Draws loading dots in a centred box that is announced as progress with the label "Loading". The
 * box decides place and colour; the dots inherit their colour from it.
 */
import { LoadingDots } from '#src/design-system/feedback/LoadingDots.tsx';
import { progressAttributes } from '#src/design-system/feedback/progressBar.ts';
import { cx, recipe } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/shared-ui/texts.ts';

const place = recipe({
  base: { display: 'flex', alignItems: 'center', justifyContent: 'center' },
  variants: {
    position: {
      over: { position: 'absolute', inset: '0' },
      fixed: { position: 'fixed', inset: '0' },
      static: {},
    },
    grow: { true: { flexGrow: 1 } },
    dark: { true: { color: 'foreground.neutral' } },
    blue: { true: { color: 'foreground.accent' } },
    red: { true: { color: 'foreground.danger' } },
  },
});

interface ProgressDotsProps {
  /**
   * Anything but 'small', including undefined, gives the large dots.
   */
  size?: 'small' | 'large';
  /**
   * Without one of the three colours, the dots take the colour of the text around them.
   */
  dark?: boolean;
  blue?: boolean;
  red?: boolean;
  /** Part of the flow; by default, the dots cover their positioned parent. */
  static?: boolean;
  fixed?: boolean;
  /**
   * On by default. It matters only for `static` dots in a flex parent, as boxes placed absolutely
   * or fixed don't take part in its layout.
   */
  grow?: boolean;
  className?: string;
}

export function ProgressDots({
  size,
  dark,
  blue,
  red,
  static: isStatic,
  fixed,
  grow = true,
  className,
}: ProgressDotsProps) {
  // `fixed` wins over `static`: with both set, the position is 'fixed'.
  const position = (fixed && 'fixed') || (isStatic ? 'static' : 'over');
  return (
    <div
      data-qa="loader"
      {...progressAttributes()}
      aria-label={__('Loading')}
      className={cx(place({ position, grow, dark, blue, red }), className)}
    >
      <LoadingDots size={size === 'small' ? 'm' : 'l'} variant="inherit" />
    </div>
  );
}
