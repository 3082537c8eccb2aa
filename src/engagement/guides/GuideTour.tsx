/*
 * Works out the current tip of the running guide and publishes it in the useGuideTooltips store.
 * The anchors in that store, the page's address and the guide's completed items go into findTip,
 * and its result goes back into the same store for the controls' own tooltips. Tips that belong to
 * the page as a whole are also rendered here, and those that celebrate a success get confetti and
 * a button to go on.
 */
import { useEffect, useState } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { OnboardingHighlight } from '#src/design-system/highlight/OnboardingHighlight.tsx';
import { __ } from '#src/engagement/texts.ts';
import GuideSimpleTooltip from '#src/shared-ui/onboarding/GuideSimpleTooltip.tsx';
import { useGuideTooltips } from '#src/shared-ui/onboarding/guideTooltips.ts';
import { useTipPlacement } from '#src/shared-ui/tours/tipPlacement.ts';
import { findTip } from './findTip.ts';
import { useCompleteChecklistItem } from './guideWrites.ts';
import { useContinueSetupAction } from './useContinueSetupAction.ts';
import type { OnboardingGuide } from './useOnboardingGuides.ts';

const ConfettiAnimation = loadableWithRetry(() => import('./ConfettiAnimation.tsx'));

/**
 * Plain strings that must match the ids in guideTours.ts and findTip.ts. The compiler won't notice
 * when one of them is renamed.
 */
const SUCCESS: readonly string[] = ['appointmentAdded', 'checkoutAppointmentSuccess', 'teamMemberAdded'];
const OF_THE_PAGE: readonly string[] = [
  ...SUCCESS,
  'selectSlotToBookAppointment',
  'selectAppointmentToCheckout',
];

/** Leads through the running guide. The next tip depends on what is on the screen and what the server has recorded. */
export default function GuideTour({ guide }: { guide: OnboardingGuide }) {
  const { completeChecklistItem } = useCompleteChecklistItem();
  const anchors = useGuideTooltips((state) => state.anchors);
  const variant = useTipPlacement();
  // Without the trailing slash, since findTip compares the calendar's address exactly.
  const path = useLocationValue(({ pathname }) => pathname.replace(/\/$/, ''));
  const tooltip = findTip({
    type: guide.type,
    variant,
    anchors,
    path,
    // An item counts as done only when it is in the guide and has a completion time.
    isDone: (item) => guide.items.some(({ type, completedAt }) => type === item && completedAt),
  });

  // findTip builds a new object on each call. As a string the tip is compared by content, so an
  // unchanged tip doesn't make the effect write to the store again. This works only while a tip
  // holds plain data, as functions don't survive JSON. Without a tip, the result is undefined.
  const shown = JSON.stringify(tooltip);
  useEffect(() => {
    const activeGuideTooltip = shown
      ? { guideId: guide.id, tooltip: JSON.parse(shown), isPending: true }
      : undefined;
    useGuideTooltips.setState({ activeGuideTooltip, completeChecklistItem: completeChecklistItem as never });
  }, [guide.id, shown, completeChecklistItem]);

  if (!tooltip || !OF_THE_PAGE.includes(tooltip.id)) return null;
  return (
    <GuideSimpleTooltip key={tooltip.id} tooltip={tooltip}>
      {SUCCESS.includes(tooltip.id) && <Success />}
    </GuideSimpleTooltip>
  );
}

function Success() {
  // Starts out true, so the confetti falls when the tip appears, and is unmounted when its last
  // piece has landed.
  const [isConfettiVisible, setIsConfettiVisible] = useState(true);
  const continueSetup = useContinueSetupAction();
  return (
    <>
      {isConfettiVisible && (
        <AsideBoundary>
          <ConfettiAnimation setIsConfettiVisible={setIsConfettiVisible} />
        </AsideBoundary>
      )}
      <OnboardingHighlight.Footer>
        <OnboardingHighlight.Footer.Buttons>
          <Button size="s" variant="secondary" onAction={continueSetup}>
            {__('What’s next?')}
          </Button>
        </OnboardingHighlight.Footer.Buttons>
      </OnboardingHighlight.Footer>
    </>
  );
}
