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

/** The distance between the tip and its control, or the screen's edge. */
const GAP = 12;

const edge = css({ position: 'fixed', insetInline: '0', height: '0', pointerEvents: 'none' });

/** How much of the screen a drawer's buttons take up at its bottom. */
function heightOfFooter() {
  const footer = [...document.querySelectorAll('[data-tips-above]')].at(-1);
  return footer ? window.innerHeight - footer.getBoundingClientRect().top : 0;
}

/** Returns the side: "bottom" for "bottom-start". */
const sideOf = (placement: string | undefined) =>
  placement?.split('-')[0] as 'top' | 'right' | 'bottom' | 'left' | undefined;

interface GuideSimpleTooltipProps {
  tooltip: GuideTooltip;
  /** The control that it explains; without one, it is about the whole page. */
  triggerRef?: RefObject<Element | null>;
  onClose?: () => void;
  children?: ReactNode;
}

/** One step of a guide's tour. By default, closing it ends the tour. */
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
  const side = sideOf(placements?.[0]);
  // Right above a footer's button, it would cover what is to be paid.
  const footer = useRef<Element>(null);
  const target = !triggerRef ? screenEdge : side === 'top' ? footer : triggerRef;

  // Waits while a drawer slides in, or while a menu or dialog covers the control.
  const [isAtRest, setIsAtRest] = useState(false);
  const [footerHeight, setFooterHeight] = useState(0);
  useInterval(() => {
    if (isInsideDrawer) setFooterHeight(heightOfFooter());
    const control = triggerRef?.current;
    footer.current = control?.closest('[data-tips-above]') ?? control ?? null;
    setIsAtRest(!triggerRef || isInReach(triggerRef.current));
  }, 300);
  useScrollIntoViewOnce(target, isAtRest && triggerRef !== undefined);
  useEffect(() => {
    if (isAtRest) noteGuideTooltipShown();
  }, [isAtRest]);

  const isAtScreenEdge = Boolean(fixedOverlayStyle) || (isPhone && !placements);
  const bottom =
    isPhone && !isInsideDrawer ? barHeight : Math.max(footerHeight, fixedOverlayStyle?.bottom ?? 20);
  // Keeps clear of a toast, which often confirms what has just been done.
  const isAtBottom = isAtScreenEdge || (isPhone && side === 'top');
  const keepInSight = useCallback(
    (element: HTMLElement | null) => (isAtBottom ? keepToastsAbove(element, bottom + GAP) : undefined),
    [isAtBottom, bottom],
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
          placement={isAtScreenEdge ? 'top' : (side ?? (isPhone ? 'top' : placement))}
          hasArrow={!isAtScreenEdge}
          style={{ width: 'max-content', maxWidth: isPhone ? 'calc(100vw - 20px)' : width }}
          onClose={onClose}
        >
          {/* Leaves room for the close button: a short text stays on one line. */}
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
