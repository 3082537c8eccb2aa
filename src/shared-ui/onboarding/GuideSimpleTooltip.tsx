import { type ReactNode, type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { OnboardingHighlight } from '#src/design-system/highlight/OnboardingHighlight.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { keepToastsAbove } from '#src/design-system/toasts/toastFloor.ts';
import { isInReach } from '#src/shared-ui/highlights/isInReach.ts';
import { useTipOffset, useTipPlacement } from '#src/shared-ui/tours/tipPlacement.ts';
import { closeGuide, type GuideTooltip, noteGuideTooltipShown } from './guideTooltips.ts';
import { useScrollIntoViewOnce } from './useScrollIntoViewOnce.ts';

/** Between the tip and what it points at, or the edge. */
const GAP = 12;

const edge = css({ position: 'fixed', insetInline: '0', height: '0', pointerEvents: 'none' });

/** Of "bottom-start" the side. */
const sideOf = (placement: string | undefined) =>
  placement?.split('-')[0] as 'top' | 'right' | 'bottom' | 'left' | undefined;

interface GuideSimpleTooltipProps {
  tooltip: GuideTooltip;
  /** What it points at; without it, it speaks of the whole page. */
  triggerRef?: RefObject<Element | null>;
  onClose?: () => void;
  children?: ReactNode;
}

/** One step of a guide's tour. Unless it is told otherwise, closing it ends the tour. */
export default function GuideSimpleTooltip({
  tooltip,
  triggerRef,
  onClose = closeGuide,
  children,
}: GuideSimpleTooltipProps) {
  const { title, description, width = '350px', placements, fixedOverlayStyle, isInsideDrawer } = tooltip;
  const placement = useTipPlacement();
  const isPhone = placement === 'screen';
  const barHeight = useTipOffset(false);
  const screenEdge = useRef<HTMLDivElement>(null);
  const target = triggerRef ?? screenEdge;

  // A drawer slides in first, and a menu or dialog may open over what it points at.
  const [isAtRest, setIsAtRest] = useState(false);
  useInterval(() => setIsAtRest(!triggerRef || isInReach(triggerRef.current)), 300);
  useScrollIntoViewOnce(target, isAtRest && triggerRef !== undefined);
  useEffect(() => {
    if (isAtRest) noteGuideTooltipShown();
  }, [isAtRest]);

  const isAtScreenEdge = Boolean(fixedOverlayStyle) || (isPhone && !placements);
  const bottom = isPhone && !isInsideDrawer ? barHeight : (fixedOverlayStyle?.bottom ?? 20);
  // What has just been done is told by a toast, too.
  const keepInSight = useCallback(
    (element: HTMLElement | null) => (isAtScreenEdge ? keepToastsAbove(element, bottom + GAP) : undefined),
    [isAtScreenEdge, bottom],
  );
  return (
    <>
      <div ref={screenEdge} className={edge} style={{ bottom }} />
      {isAtRest && (
        <OnboardingHighlight
          key={placement}
          ref={keepInSight}
          isOpen
          qaType="simple-tooltip"
          aria-label={title}
          triggerRef={isAtScreenEdge ? screenEdge : target}
          placement={isAtScreenEdge ? 'top' : (sideOf(placements?.[0]) ?? (isPhone ? 'top' : placement))}
          hasArrow={!isAtScreenEdge}
          style={{ width: 'max-content', maxWidth: isPhone ? 'calc(100vw - 20px)' : width }}
          onClose={onClose}
        >
          {/* The room for the closing cross: a short text stays in one line. */}
          <Text as="output" font="body-s-semibold" css={{ display: 'block', marginInlineEnd: '400' }}>
            {title}
          </Text>
          {description && <Text css={{ marginBlockStart: '50' }}>{description}</Text>}
          {children}
        </OnboardingHighlight>
      )}
    </>
  );
}
