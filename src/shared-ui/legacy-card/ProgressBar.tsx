/*
 * Adapts the older names for colour and size to `LinearProgress`, and supplies a hook for moving
 * between the steps of a flow. The component merges up to three pieces of style into one `css`
 * value. The hook returns a percentage, which a caller can pass to the bar.
 */
import { useEffect, useState } from 'react';
import { LinearProgress, type LinearProgressProps } from '#src/design-system/feedback/LinearProgress.tsx';
import { mergeStyles, type StyleObject } from '#src/design-system/foundations/css.ts';
import { LEGACY_ICON_COLOR_TO_DS } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { __ } from '#src/shared-ui/texts.ts';

const VARIANTS: Record<string, StyleObject> = { medium: { height: '100' }, tiny: { height: '25' } };
const ACROSS_THE_SCREEN: StyleObject = {
  position: 'fixed',
  insetInline: '0',
  top: '0',
  borderRadius: 'none',
};

interface ProgressBarProps extends Omit<LinearProgressProps, 'variant'> {
  variant?: string;
  color?: string;
  fullscreen?: boolean;
}

export function ProgressBar({
  variant = 'default',
  color = 'blue-600',
  fullscreen = false,
  ...rest
}: ProgressBarProps) {
  // A colour without an entry gives no fill, so no background is set.
  const name = entryFor(LEGACY_ICON_COLOR_TO_DS, color === 'default' ? 'black' : color);
  // The yellow for texts is dark enough to be read: as a bar it would be brown.
  const fill = color === 'yellow-500' ? 'custom.amber.default' : name && (`foreground.${name}` as const);
  // The fill goes to the direct children, not to the element itself. A `css` from the caller
  // replaces this whole look, as the props are spread last.
  const look = mergeStyles(
    entryFor(VARIANTS, variant),
    fullscreen && ACROSS_THE_SCREEN,
    fill && { '& > *': { background: fill } },
  );
  return <LinearProgress aria-label={__('Progress')} barQaType="progress-percentage" css={look} {...rest} />;
}
ProgressBar.displayName = 'Quorvel.ProgressBar';

type StepIndex = number | null | undefined;

/** Starts at the end of the previous step, so that the bar visibly moves to the current one. */
export function useStepProgress(current: StepIndex, previous: StepIndex, count: number) {
  // Indexes count from 0: with 4 steps, index 1 gives 100 * 2 / 4 = 50. A missing step gives 0, so
  // without a previous step the state starts at the target.
  const percentageAt = (index: StepIndex) => (typeof index === 'number' ? (100 * (index + 1)) / count : 0);
  const target = percentageAt(current);
  const [percentage, setPercentage] = useState(percentageAt(previous) || target);

  // Going from index 0 to 1 of 4, the bar starts at 25 and the frame sets 50. Without the frame,
  // the update could come before the browser has painted the start, and nothing would seem to
  // move. The cleanup cancels a waiting frame when the step changes or the component unmounts.
  useEffect(() => {
    if (typeof previous !== 'number') return undefined;
    const frame = requestAnimationFrame(() => setPercentage(target));
    return () => cancelAnimationFrame(frame);
  }, [target, previous]);

  return { percentage };
}
