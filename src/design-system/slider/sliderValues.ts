/*
 * Pure calculations behind the slider: where marks, thumbs and fill stand, and which text
 * describes a value. They read the state and never change it.
 */
import type { SliderState } from 'react-stately/useSliderState';

interface SliderOption {
  label: string;
}

/**
 * Just the part of the state used here, so that tests can pass a plain object.
 */
type Values = Pick<SliderState, 'values' | 'getValuePercent' | 'getThumbValueLabel'>;
type Options = readonly SliderOption[] | undefined;

export interface SliderScale {
  minValue: number;
  maxValue: number;
  step: number;
  options?: Options;
}

// 0.3 / 0.1 is 2.9999999999999996.
const withoutNoise = (number: number) => Number(number.toFixed(9));

/** The positions of the steps, in per cent of the track. */
export function getStepPositions({ minValue, maxValue, step, options }: SliderScale): number[] {
  // Without the rounding, 0.3 in steps of 0.1 would floor to 2 and lose the last mark. A single
  // option gives 0 intervals, where "index &&" returns 0 before 0 / 0 can make NaN.
  const intervals = options ? options.length - 1 : withoutNoise((maxValue - minValue) / step);
  return Array.from({ length: Math.floor(intervals) + 1 }, (_, index) => index && (index / intervals) * 100);
}

/** On a track without length, as with a single option, everything is at the start. */
export const percentOfTrack = (state: Values, value: number) =>
  withoutNoise(state.getValuePercent(value) * 100 || 0);

/**
 * The values 20 and 60 on a scale to 100 give insets of 20% and 40%.
 */
export function getSliderTrackFillStyle(state: Values) {
  const percents = state.values.map((value) => percentOfTrack(state, value));
  return {
    insetInlineStart: `${percents.length > 1 ? percents[0] : 0}%`,
    insetInlineEnd: `${100 - (percents.at(-1) ?? 100)}%`,
  };
}

/**
 * With options, the value is itself the index. One outside the list gives undefined, which
 * getSliderValueText leaves out.
 */
export const getSliderThumbLabel = (state: Values, index: number, options: Options) =>
  options ? options[state.values[index]!]?.label : state.getThumbValueLabel(index);

export const getSliderValueText = (state: Values, isRange: boolean, options: Options) =>
  (isRange ? [0, 1] : [0])
    .map((index) => getSliderThumbLabel(state, index, options))
    .filter(Boolean)
    .join(' - ');
