/*
 * Draws one bar whose fill takes its width from the `--progress` custom property, read by the
 * shared recipe. The percentage is clamped once and then feeds both the fill and the value for
 * screen readers.
 */
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import {
  progressAttributes,
  progressBar,
  progressTrack,
  type ProgressVariant,
  toPercentage,
} from './progressBar.ts';

export interface LinearProgressProps extends Omit<HtmlProps<'div'>, 'children'> {
  /** From 0 to 100. */
  percentage?: number;
  /** For work of unknown length. */
  isInfinite?: boolean;
  /**
   * Left out, it falls back to the recipe's accent; the segmented bar defaults to neutral instead.
   */
  variant?: ProgressVariant;
  /** The test id of the filled part. */
  barQaType?: string;
}

export function LinearProgress({
  percentage = 0,
  isInfinite = false,
  variant,
  barQaType,
  ...rest
}: LinearProgressProps) {
  const progress = toPercentage(percentage);
  const length: InlineStyle = { '--progress': `${progress}%` };
  // An endless bar announces no value, as any number would be a false promise.
  return (
    <div {...progressAttributes(isInfinite ? undefined : progress)} {...getHtmlProps(rest, progressTrack())}>
      <div className={progressBar({ variant, isInfinite })} style={length} data-qa={barQaType} />
    </div>
  );
}
LinearProgress.displayName = 'Quorvel.DesignSystem.LinearProgress';
