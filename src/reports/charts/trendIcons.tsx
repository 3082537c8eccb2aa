/*
 * Wraps arrow icons so that a screen reader reads a word for each direction of a trend.
 */
import { ArrowDownIcon } from '#src/design-icons/ArrowDownIcon.tsx';
import { ArrowDownUpIcon } from '#src/design-icons/ArrowDownUpIcon.tsx';
import { ArrowUpIcon } from '#src/design-icons/ArrowUpIcon.tsx';
import type { DesignIconComponent, IconProps } from '#src/design-system/icon/Icon.tsx';
import { __ } from '#src/reports/texts.ts';

const spoken = (Arrow: DesignIconComponent, word: () => string) =>
  function TrendIcon(props: IconProps) {
    // The word is looked up at each render, not once on import. Props from the caller are spread
    // later and can override these.
    const spokenProps = { role: 'img', 'aria-hidden': false, 'aria-label': word() };
    return <Arrow {...spokenProps} {...props} />;
  };

/** Arrows for the eye, words for a screen reader. */
export const TREND_ICONS = {
  UP: spoken(ArrowUpIcon, () => __('Up')),
  DOWN: spoken(ArrowDownIcon, () => __('Down')),
  UP_DOWN: spoken(ArrowDownUpIcon, () => __('No change')),
};
