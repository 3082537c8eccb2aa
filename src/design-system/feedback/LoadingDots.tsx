import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { keyframes, recipe } from '#src/design-system/foundations/css.ts';

const beat = keyframes({ '0%, 60%, 100%': { opacity: '[0.3]' }, '30%': { opacity: '[1]' } });

const row = recipe({
  base: { display: 'flex', alignItems: 'center' },
  variants: { size: { m: { gap: '50' }, l: { gap: '75' } } },
});

const dot = recipe({
  base: { borderRadius: 'rounded', animation: `${beat} 1.2s linear infinite` },
  variants: {
    size: { m: { width: '75', height: '75' }, l: { width: '100', height: '100' } },
    variant: {
      default: { background: 'foreground.neutral' },
      onPrimary: { background: 'foreground.onPrimary' },
      onLoud: { background: 'foreground.onLoud' },
      onAccent: { background: 'foreground.onAccent' },
      inherit: { background: 'currentColor' },
    },
    // Without motion, the fading row still suggests that something is running.
    placement: {
      1: {},
      2: { opacity: '[0.6]', animationDelay: '0.16s' },
      3: { opacity: '[0.3]', animationDelay: '0.32s' },
    },
  },
});

interface LoadingDotsOptions {
  size?: 'm' | 'l';
  /** "inherit" uses the colour of the surrounding text. */
  variant?: 'default' | 'onPrimary' | 'onLoud' | 'onAccent' | 'inherit';
}

/** Three pulsing dots. They have no accessible name: the caller says what is going on. */
export function LoadingDots({
  size = 'l',
  variant = 'default',
  ...rest
}: Omit<HtmlProps<'span', LoadingDotsOptions>, 'children'>) {
  return (
    <span {...getHtmlProps(rest, row({ size }))}>
      {([1, 2, 3] as const).map((placement, index) => (
        <span key={`dot-${index}`} className={dot({ size, variant, placement })} />
      ))}
    </span>
  );
}
LoadingDots.displayName = 'Quorvel.DesignSystem.LoadingDots';
