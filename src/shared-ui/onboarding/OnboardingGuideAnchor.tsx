import { type ReactNode, type Ref, useEffect, useRef } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { noteGuideAnchor, useGuideTooltips } from './guideTooltips.ts';

const GuideSimpleTooltip = loadableWithRetry(() => import('./GuideSimpleTooltip.tsx'));

export type GuideTrigger = (anchor: { ref?: Ref<never> }) => ReactNode;

interface OnboardingGuideAnchorProps {
  /** By which a tour names this place. */
  id: string;
  /** There is nothing to do here any more, so no tour points at it. */
  isDone?: boolean;
  triggerComponent: GuideTrigger;
}

/** Goes round a control that an onboarding guide explains. Until one does, it costs nothing. */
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
