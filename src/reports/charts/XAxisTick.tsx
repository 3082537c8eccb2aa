import { css, cx } from '#src/design-system/foundations/css.ts';

interface XAxisTickProps {
  x: number;
  y: number;
  payload: { value: string | number };
  /** The number of ticks on the axis, which share its width. */
  visibleTicksCount?: number;
  width: number;
  isMobile: boolean;
  /** The first and the last label of a line are aligned with the ends of the axis. */
  align?: 'start' | 'end';
}

const label = css({
  textStyle: 'body.xs.regular',
  color: 'foreground.neutralFaded',
  textAlign: 'center',
  overflow: 'hidden',
  overflowWrap: 'anywhere',
  paddingInline: '25',
  display: '-webkit-box',
  WebkitBoxOrient: 'vertical',
  WebkitLineClamp: 2,
});
const box = css({ overflow: 'visible' });
const ALIGNED = { start: css({ textAlign: 'start' }), end: css({ textAlign: 'end' }) };

/** A column's name below the axis, on up to two lines. */
export function XAxisTick({ x, y, payload, visibleTicksCount, width, isMobile, align }: XAxisTickProps) {
  const slot = visibleTicksCount ? width / visibleTicksCount : 0;
  return (
    <g transform={`translate(${x},${y})`}>
      <foreignObject className={box} x={-slot / 2} y={isMobile ? -10 : -7} width={slot} height={20}>
        <div className={cx(label, align && ALIGNED[align])}>{String(payload.value)}</div>
      </foreignObject>
    </g>
  );
}
