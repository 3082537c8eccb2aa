const COLORS = { accent: 'var(--color-foreground-accent)', positive: 'var(--color-foreground-positive)' };

/** Puts a gradient into the page, so that a fill of url(#id) paints with it. */
export function GradientDefinition({ variant, id }: { variant: keyof typeof COLORS; id: string }) {
  const color = COLORS[variant];
  return (
    // Within "display: none" a browser paints nothing with the gradient, hence an svg without a size.
    <svg aria-hidden width="0" height="0" style={{ position: 'absolute' }}>
      <linearGradient id={id} x1="0" y1="0" x2="1" y2="1">
        <stop offset="0" style={{ stopColor: `color-mix(in oklab, ${color} 75%, white)` }} />
        <stop offset="1" style={{ stopColor: color }} />
      </linearGradient>
    </svg>
  );
}
GradientDefinition.displayName = 'Quorvel.DesignSystem.GradientDefinition';
