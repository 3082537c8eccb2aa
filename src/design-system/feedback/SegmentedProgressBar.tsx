/*
 * Shows one overall progress as a row of tracks. The percentage is clamped first and then split
 * into a fill from 0 to 100 for each track, which reaches the shared bar recipe through that
 * fill's own `--progress`.
 */
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import {
  progressAttributes,
  progressBar,
  progressTrack,
  type ProgressVariant,
  toPercentage,
} from './progressBar.ts';
import { splitProgressSegments } from './splitProgressSegments.ts';

const row = recipe({ base: { display: 'flex', gap: '100' } });

interface SegmentedProgressBarProps extends Omit<HtmlProps<'div'>, 'children'> {
  /** From 0 to 100, over all segments. */
  percentage: number;
  /**
   * At least 1: with less, `splitProgressSegments` throws while rendering.
   */
  segments: number;
  variant?: ProgressVariant;
}

export function SegmentedProgressBar({
  percentage,
  segments,
  variant = 'neutral',
  ...rest
}: SegmentedProgressBarProps) {
  const progress = toPercentage(percentage);
  // Only the row has the progressbar role, so screen readers get one value for the whole and not
  // one for each segment.
  return (
    <div {...progressAttributes(progress)} {...getHtmlProps(rest, row())}>
      {splitProgressSegments(progress, segments).map((fill, index) => {
        const length: InlineStyle = { '--progress': `${fill}%` };
        return (
          <div key={index} className={progressTrack()}>
            <div className={progressBar({ variant })} style={length} />
          </div>
        );
      })}
    </div>
  );
}
SegmentedProgressBar.displayName = 'Quorvel.DesignSystem.SegmentedProgressBar';
