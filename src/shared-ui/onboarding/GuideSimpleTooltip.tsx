import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { OnboardingHighlight } from '#src/design-system/highlight/OnboardingHighlight.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { isInReach } from '#src/shared-ui/tours/isInReach.ts';
import { useTipOffset, useTipPlacement } from '#src/shared-ui/tours/tipPlacement.ts';
import { closeGuide, type GuideTooltip, noteGuideTooltipShown } from './guideTooltips.ts';
import { useScrollIntoViewOnce } from './useScrollIntoViewOnce.ts';

const TOAST_HEIGHT = 64;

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

  // A drawer slides in first.
  const [isAtRest, setIsAtRest] = useState(false);
  useInterval(
    () => (!triggerRef || isInReach(triggerRef.current)) && setIsAtRest(true),
    isAtRest ? null : 300,
  );
  useScrollIntoViewOnce(target, isAtRest && triggerRef !== undefined);
  useEffect(() => {
    if (isAtRest) noteGuideTooltipShown();
  }, [isAtRest]);

  const isAtScreenEdge = Boolean(fixedOverlayStyle) || (isPhone && !placements);
  const aboveEdge = isPhone && !isInsideDrawer ? barHeight : (fixedOverlayStyle?.bottom ?? 20);
  // What has just been done is told by a toast, too.
  const bottom = aboveEdge + (isPhone && children ? TOAST_HEIGHT : 0);
  return (
    <>
      <div ref={screenEdge} className={edge} style={{ bottom }} />
      {isAtRest && (
        <OnboardingHighlight
          key={placement}
          isOpen
          qaType="simple-tooltip"
          aria-label={title}
          triggerRef={isAtScreenEdge ? screenEdge : target}
          placement={isAtScreenEdge ? 'top' : (sideOf(placements?.[0]) ?? (isPhone ? 'top' : placement))}
          hasArrow={!isAtScreenEdge}
          style={{ width: 'max-content', maxWidth: isPhone ? 'calc(100vw - 20px)' : width }}
          onClose={onClose}
        >
          <Text as="output" font="body-s-semibold" css={{ display: 'block', paddingInlineEnd: '500' }}>
            {title}
          </Text>
          {description && <Text css={{ marginBlockStart: '50' }}>{description}</Text>}
          {children}
        </OnboardingHighlight>
      )}
    </>
  );
}
