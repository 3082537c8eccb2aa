/*
 * Draws a dot on the rail for each step that getStepPositions returns.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { getStepPositions, type SliderScale } from './sliderValues.ts';

const row = css({
  position: 'relative',
  width: '[calc(100% - 4px)]',
  height: 'fullHeight',
  paddingInlineStart: '25',
});
const mark = css({
  position: 'absolute',
  top: '[50%]',
  width: '25',
  height: '25',
  margin: '[-1px]',
  borderRadius: 'rounded',
  background: 'foreground.ghost',
});

/**
 * Positions are unique, so they serve as keys. The 2px offset moves the first dot, at 0%, in from
 * the start of the row.
 */
export function SliderStepMarks(scale: SliderScale) {
  return (
    <div className={row}>
      {getStepPositions(scale).map((percent) => (
        <span key={percent} className={mark} style={{ insetInlineStart: `calc(${percent}% + 2px)` }} />
      ))}
    </div>
  );
}
