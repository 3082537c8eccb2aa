/*
 * Draws the ring as one SVG path used twice: a full track underneath, and above it a white stroke
 * whose dash offset hides the part not yet reached. All geometry derives from the size and the
 * stroke width, so the path, the dash length and the offset stay in step. The percentage also
 * goes, unrounded, into the label in the middle.
 */
import type { ReactNode } from 'react';
import { type CommonProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { html__ } from '#src/design-system/texts.ts';

const SIZE = 68;
const STROKE = 4;
const CENTER = SIZE / 2;
/**
 * A stroke straddles its path, so half of it is taken off: 34 - 2 = 32, and the outer edge just
 * touches the 68-pixel box.
 */
const RADIUS = CENTER - STROKE / 2;
/**
 * About 201.06. At 25 percent the offset is 0.75 × 201.06 ≈ 150.8, so a quarter of the ring shows.
 * Nothing clamps the percentage: callers must keep it from 0 to 100.
 */
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;
// Starts at the top and runs clockwise.
const RING = `M ${CENTER},${CENTER} m 0,-${RADIUS} a ${RADIUS},${RADIUS} 0 1 1 0,${2 * RADIUS} a ${RADIUS},${RADIUS} 0 1 1 0,-${2 * RADIUS}`;

const look = recipe({
  base: { position: 'relative', flex: 'none', width: `[${SIZE}px]`, height: `[${SIZE}px]` },
});
const progress = css({ transitionProperty: 'stroke-dashoffset', transitionDuration: 'medium.s' });
const content = css({ position: 'absolute', inset: '0', display: 'grid', placeItems: 'center' });

const tags = {
  number: (text: ReactNode) => (
    <Text color="onAccent" font="body-ml-semibold">
      {text}
    </Text>
  ),
};

/** A ring that fills up, for an accent-coloured background. */
export function CircularProgress({ percentage, ...rest }: CommonProps & { percentage: number }) {
  return (
    <div {...getHtmlProps(rest, look())}>
      <svg
        aria-hidden
        viewBox={`0 0 ${SIZE} ${SIZE}`}
        width={SIZE}
        height={SIZE}
        fill="none"
        strokeWidth={STROKE}
      >
        <path d={RING} stroke="#5c4ace" />
        <path
          d={RING}
          stroke="#FFFFFF"
          strokeLinecap="round"
          className={progress}
          style={{
            strokeDasharray: `${CIRCUMFERENCE}px ${CIRCUMFERENCE}px`,
            strokeDashoffset: `${((100 - percentage) / 100) * CIRCUMFERENCE}px`,
          }}
        />
      </svg>
      <div className={content}>{html__('<number>%{percentage}%</number>', { percentage }, tags)}</div>
    </div>
  );
}
CircularProgress.displayName = 'Quorvel.DesignSystem.CircularProgress';
