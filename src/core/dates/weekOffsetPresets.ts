import { __ } from '#src/core/texts.ts';
import { Temporal } from './temporal.ts';

const weeks = (count: number) => () => Temporal.Duration.from({ weeks: count });

/** How far ahead a follow-up date may be. Labels and durations are created when they are read. */
export const WEEK_OFFSET_PRESETS = {
  IN_1_WEEK: { label: () => __('In 1 week'), value: weeks(1) },
  IN_2_WEEKS: { label: () => __('In 2 weeks'), value: weeks(2) },
  IN_3_WEEKS: { label: () => __('In 3 weeks'), value: weeks(3) },
  IN_4_WEEKS: { label: () => __('In 4 weeks'), value: weeks(4) },
  IN_5_WEEKS: { label: () => __('In 5 weeks'), value: weeks(5) },
  IN_6_WEEKS: { label: () => __('In 6 weeks'), value: weeks(6) },
};
