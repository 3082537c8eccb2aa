/*
 * Draws one thumb and the hidden range input behind it. The input takes focus and speaks to
 * assistive technology, while the outer box receives the pointer and is placed along the track in
 * per cent.
 */
import { type RefObject, useRef } from 'react';
import { useSliderThumb } from 'react-aria/useSlider';
import type { SliderState } from 'react-stately/useSliderState';
import { css } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { percentOfTrack } from './sliderValues.ts';

/**
 * In px. The box to touch is larger than the visible knob of 20px or 28px.
 */
const FINGER = 40;

/**
 * The negative margin of half the box, 20px, centres it on its point. Only the knob in _before is
 * drawn and scaled, so the touch area keeps its size. Without touchAction none, the browser could
 * take a drag for scrolling. The disabled and focus styles use :has because those states belong to
 * the input inside.
 */
const look = css({
  position: 'absolute',
  top: '[50%]',
  display: 'grid',
  placeItems: 'center',
  width: `[${FINGER}px]`,
  height: `[${FINGER}px]`,
  margin: `[-${FINGER / 2}px]`,
  touchAction: 'none',
  _before: {
    content: '""',
    width: '[var(--slider-thumb)]',
    height: '[var(--slider-thumb)]',
    border: '2px solid var(--slider-color)',
    borderRadius: 'rounded',
    background: 'foreground.onAccent',
    boxShadow: 'base',
    transitionProperty: 'scale',
    transitionDuration: 'short.s',
  },
  '&:not(:has(:disabled))': {
    _hover: { _before: { scale: 'var(--slider-hover-scale)' } },
    _active: { _before: { scale: 'var(--slider-active-scale)' } },
  },
  '&:has(:focus-visible)::before': {
    outline: '2px solid var(--color-foreground-neutral)',
    outlineOffset: '2px',
  },
});

interface SliderThumbProps {
  index: number;
  state: SliderState;
  trackRef: RefObject<HTMLElement | null>;
  valueText?: string;
  name?: string;
  /** Names each of the two thumbs of a range. */
  'aria-label'?: string;
  'aria-describedby'?: string;
  isInvalid: boolean;
}

export function SliderThumb({ state, valueText, ...options }: SliderThumbProps) {
  const inputRef = useRef<HTMLInputElement>(null);
  const { thumbProps, inputProps } = useSliderThumb({ ...options, inputRef }, state);
  // Also decides the stacking below. With both thumbs at 100, only the first can move, back
  // towards the start, so it is raised. At 50 or less the second, later in the document, stays on
  // top.
  const percent = percentOfTrack(state, state.getThumbValue(options.index));
  // If both thumbs are at the same value, the one that can still move is on top.
  const zIndex = options.index === 0 && percent > 50 ? 1 : undefined;
  return (
    <div {...thumbProps} className={look} style={{ insetInlineStart: `${percent}%`, zIndex }}>
      <VisuallyHidden>
        <input {...inputProps} ref={inputRef} type="range" aria-valuetext={valueText} />
      </VisuallyHidden>
    </div>
  );
}
