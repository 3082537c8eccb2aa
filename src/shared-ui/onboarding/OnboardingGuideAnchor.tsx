import { type ReactNode, type Ref, useEffect, useRef } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { noteGuideAnchor, useGuideTooltips } from './guideTooltips.ts';

const GuideSimpleTooltip = loadableWithRetry(() => import('./GuideSimpleTooltip.tsx'));

export type GuideTrigger = (anchor: { ref?: Ref<never> }) => ReactNode;

interface OnboardingGuideAnchorProps {
  /** The name that a tour uses for this place. */
  id: string;
  /** There is nothing left to do here, so no tour shows it. */
  isDone?: boolean;
  triggerComponent: GuideTrigger;
}

/** Wraps a control that an onboarding guide explains. It costs nothing until one does. */
export function OnboardingGuideAnchor({ id, isDone = false, triggerComponent }: OnboardingGuideAnchorProps) {
  const control = useRef<HTMLElement>(null);
  const isRunning = useGuideTooltips(({ guideId }) => guideId !== undefined);
  const tooltip = useGuideTooltips(({ activeGuideTooltip: active }) =>
    active?.tooltip.id === id ? active.tooltip : undefined,
  );
  const isWanted = isRunning && !isDone;
  useEffect(() => (isWanted ? noteGuideAnchor(id) : undefined), [id, isWanted]);
  return (
    <>
      {triggerComponent({ ref: control as Ref<never> })}
      {isWanted && tooltip && (
        <AsideBoundary>
          <GuideSimpleTooltip key={id} tooltip={tooltip} triggerRef={control} />
        </AsideBoundary>
      )}
    </>
  );
}
