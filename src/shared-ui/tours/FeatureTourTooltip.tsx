/*
 * Draws one tour step as a highlighted tip and moves the tour through the context's goTo and end.
 * The exported component waits for useHintTurn before it mounts Tip, which derives its place in
 * the tour from the key order of tooltipsMap. On a phone, the tip is attached to an invisible
 * strip near the bottom edge instead of to the control.
 */
import { type RefObject, useEffect, useRef } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { OnboardingHighlight } from '#src/design-system/highlight/OnboardingHighlight.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { useFeatureTour } from './FeatureTourContext.ts';
import { useHintTurn } from '#src/shared-ui/highlights/useHintTurn.ts';
import { useTipOffset, useTipPlacement } from './tipPlacement.ts';

/**
 * Has no height because it serves purely as an anchor: the tip sits on top of it, at the measured
 * offset.
 */
const edge = css({ position: 'fixed', insetInline: '0', height: '0' });

interface FeatureTourTooltipProps {
  stepId: string;
  triggerRef: RefObject<Element | null>;
  isOverMenuButton: boolean;
  /** Places the tip below its control, if it would cover other controls beside it. */
  isBelow?: boolean;
}

/** A tour's tip, with buttons to continue and to close. Only one hint is shown at a time. */
export default function FeatureTourTooltip(props: FeatureTourTooltipProps) {
  const { isUnderWay } = useFeatureTour();
  return useHintTurn({ control: props.triggerRef, isAwaited: isUnderWay }) && <Tip {...props} />;
}

function Tip({ stepId, triggerRef, isOverMenuButton, isBelow = false }: FeatureTourTooltipProps) {
  const { tooltipsMap, goTo, end } = useFeatureTour();
  // The step must exist in the map, or the destructuring throws; OnboardingTooltipWrapper checks
  // this before it renders the tip.
  const { title, text, learnMoreUrl, buttonLabel } = tooltipsMap[stepId]!;
  const steps = Object.keys(tooltipsMap);
  const place = steps.indexOf(stepId);
  const usual = useTipPlacement();
  // isBelow matters on wide screens alone; the other placements are already below the control or
  // at the screen's edge.
  const placement = isBelow && usual === 'right' ? 'bottom' : usual;
  const offset = useTipOffset(isOverMenuButton);

  const screenEdge = useRef<HTMLDivElement>(null);
  // The button that opened this step is gone. At the start of a tour, the focus stays where it is.
  const next = useRef<HTMLElement>(null);
  // Each wrapper mounts its own Tip when its step becomes active, so this runs once for a step.
  // preventScroll leaves the scrolling to the wrapper.
  useEffect(() => {
    if (place > 0) next.current?.focus({ preventScroll: true });
  }, [place]);

  // On the last step, steps[place + 1] is undefined, and goTo(undefined) ends the tour: with three
  // steps, place 2 asks for steps[3].
  const isLast = place === steps.length - 1;
  const isAtScreenEdge = placement === 'screen';
  return (
    <>
      <div ref={screenEdge} className={edge} style={{ bottom: offset }} />
      <OnboardingHighlight
        key={placement}
        isOpen
        aria-label={title}
        triggerRef={isAtScreenEdge ? screenEdge : triggerRef}
        placement={isAtScreenEdge ? 'top' : placement}
        hasArrow={!isAtScreenEdge}
        onClose={end}
      >
        <Text font="body-s-semibold" mb="50">
          {title}
        </Text>
        <Text>{text}</Text>
        {learnMoreUrl && <Link variant="quiet" text={__('Learn more')} linkTo={learnMoreUrl} isExternal />}
        <OnboardingHighlight.Footer>
          {steps.length > 1 && (
            <Text font="body-xs-regular">
              {__('%{step} of %{count}', { step: place + 1, count: steps.length })}
            </Text>
          )}
          <OnboardingHighlight.Footer.Buttons>
            {place > 0 && (
              <Button size="s" variant="onLoudSecondary" onAction={() => goTo(steps[place - 1])}>
                {__('Back')}
              </Button>
            )}
            <Button ref={next} size="s" variant="secondary" onAction={() => goTo(steps[place + 1])}>
              {buttonLabel ?? (isLast ? __('Done') : __('Next'))}
            </Button>
          </OnboardingHighlight.Footer.Buttons>
        </OnboardingHighlight.Footer>
      </OnboardingHighlight>
    </>
  );
}
