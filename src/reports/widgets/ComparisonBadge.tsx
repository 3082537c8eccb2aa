/*
 * Shows a change as a badge with an arrow, and the comparison period beside or below it if given.
 * Colour and arrow come from separate parts of the change: the sentiment picks the colour, the
 * number picks the arrow. A rise in cancellations can so point up and still be red.
 */
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { displayedTrendDirection, formatChange } from '#src/reports/charts/changeTexts.ts';
import { TREND_ICONS } from '#src/reports/charts/trendIcons.tsx';
import type { FigureChange } from '#src/reports/wire.ts';

/**
 * One entry for each sentiment, so a badge always finds its variant.
 */
const SENTIMENT_BADGE_VARIANTS = { POSITIVE: 'positive', NEGATIVE: 'danger', NEUTRAL: 'neutral' } as const;

/**
 * Inline, the label follows the badge and wraps if the line is too short; otherwise it stands
 * below.
 */
const look = recipe({
  base: { display: 'flex', flexWrap: 'wrap', columnGap: '100', rowGap: '50' },
  variants: {
    inline: { true: { alignItems: 'center' }, false: { flexDirection: 'column', alignItems: 'flex-start' } },
  },
});

interface ComparisonBadgeProps {
  /**
   * Its value is converted with Number for the arrow, while the text comes from formatChange,
   * which gets the whole change.
   */
  diff: FigureChange;
  /** The period for comparison. */
  label?: string | null;
  /**
   * For use within a row of other figures, as in tables and breakdowns.
   */
  inline?: boolean;
}

/** Its colour says whether the change is good, its arrow where it went. */
export const ComparisonBadge = ({ diff, label, inline = false }: ComparisonBadgeProps) => (
  <div className={look({ inline })}>
    <Badge
      variant={SENTIMENT_BADGE_VARIANTS[diff.sentiment]}
      icon={TREND_ICONS[displayedTrendDirection(Number(diff.value.value))]}
      value={formatChange(diff)}
    />
    {label && (
      <Text as="span" font="body-xs-medium" color="neutralFaded">
        {label}
      </Text>
    )}
  </div>
);
