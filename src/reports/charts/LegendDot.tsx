import { css } from '#src/design-system/foundations/css.ts';

const dot = css({
  flex: 'none',
  display: 'inline-block',
  borderRadius: 'rounded',
  // Without its own color it would be invisible in forced colors.
  forcedColorAdjust: 'none',
});

export const LegendDot = ({ color, size = 8 }: { color: string; size?: number }) =>
  size > 0 && <span className={dot} style={{ width: size, height: size, background: color }} />;
