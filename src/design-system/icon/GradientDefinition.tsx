/** From the top left corner to the bottom right, the same in every theme. */
const COLORS = { accent: ['#8880ff', '#5a41dc'], positive: ['#35c77f', '#0a7a43'] } as const;

/** Adds a gradient to the page, so that a fill of url(#id) can use it. */
export function GradientDefinition({ variant, id }: { variant: keyof typeof COLORS; id: string }) {
  const [from, to] = COLORS[variant];
  return (
    // A gradient inside "display: none" isn't painted, hence an svg without a size.
    <svg aria-hidden width="0" height="0" style={{ position: 'absolute' }}>
      <linearGradient id={id} x1="0" y1="0" x2="1" y2="1">
        <stop offset="0" stopColor={from} />
        <stop offset="1" stopColor={to} />
      </linearGradient>
    </svg>
  );
}
GradientDefinition.displayName = 'Quorvel.DesignSystem.GradientDefinition';
