import { type ChangeEvent, type FocusEvent, type PointerEvent, type ReactNode, useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { __ } from '#src/reports/texts.ts';
import { type ChartSpot, ChartTip } from './ChartTip.tsx';

interface ChartStageProps {
  label: string;
  width: number;
  height: number;
  spots: readonly ChartSpot[];
  /** Returns the index of the spot at a position in the chart, or -1. */
  indexAt: (x: number, y: number) => number;
  children: ReactNode;
}

const NOWHERE = -1;
const stage = css({
  position: 'relative',
  display: 'block',
  borderRadius: 's',
  // A finger that goes up or down scrolls the page.
  touchAction: 'pan-y',
  '&:has(:focus-visible)': { outline: '2px solid var(--color-border-accent)', outlineOffset: '4px' },
});
const control = css({
  position: 'absolute',
  inset: '0',
  width: 'fullWidth',
  height: 'fullHeight',
  margin: '0',
  opacity: 'transparent',
  pointerEvents: 'none',
});
const drawing = css({ position: 'relative', display: 'block', overflow: 'visible' });
const marked = css({
  position: 'absolute',
  insetBlock: '0',
  background: 'background.shade-100',
  borderRadius: 's',
});

const spoken = ({ title, lines }: ChartSpot) =>
  [title, ...lines.map(({ name, text }) => `${name} ${text}`)].join(comma());

/**
 * Shows the details of one spot at a time, for mouse, finger and arrow keys. The chart itself is passed in, so it isn't
 * redrawn meanwhile.
 */
export function ChartStage({ label, width, height, spots, indexAt, children }: ChartStageProps) {
  const [index, setIndex] = useState(NOWHERE);
  const spot = spots[index];
  const leave = () => setIndex(NOWHERE);

  function point({ currentTarget, clientX, clientY }: PointerEvent) {
    const box = currentTarget.getBoundingClientRect();
    setIndex(indexAt(clientX - box.left, clientY - box.top));
  }
  function focus({ target }: FocusEvent) {
    if (target.matches(':focus-visible')) setIndex((before) => Math.max(before, 0));
  }

  return (
    // Tapping a label focuses its control, so the details stay until the focus moves elsewhere.
    <label
      className={stage}
      onPointerDown={point}
      onPointerMove={point}
      onPointerLeave={({ pointerType }) => pointerType === 'mouse' && leave()}
    >
      {/* Handles the arrow keys in both reading directions, and announces its position. */}
      <input
        type="range"
        className={control}
        aria-label={label}
        aria-roledescription={__('Chart')}
        aria-valuetext={spots.length ? spoken(spot ?? spots[0]!) : undefined}
        min={0}
        max={Math.max(spots.length - 1, 0)}
        value={Math.max(index, 0)}
        onChange={({ target }: ChangeEvent<HTMLInputElement>) => setIndex(Number(target.value))}
        onFocus={focus}
        onBlur={leave}
      />
      {spot?.mark && <span className={marked} style={spot.mark} />}
      <svg className={drawing} width={width} height={height} aria-hidden>
        {children}
      </svg>
      {spot && <ChartTip spot={spot} width={width} height={height} />}
    </label>
  );
}
