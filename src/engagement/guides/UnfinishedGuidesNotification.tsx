/*
 * Puts a "Continue setup" button into the header's notification slot and points a one-time tip at
 * it. UnfinishedGuidesNotification draws nothing itself: it adds the button to the placement store
 * and takes it out again. ContinueSetupAction is that button, and it remembers on the device that
 * the tip was closed, used or left behind by moving to another page.
 */
import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { getPlacementNotificationConfig } from '#src/core/notices/placementConfigs.ts';
import { placementNotificationsStore } from '#src/core/notices/placementNotifications.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { __ } from '#src/engagement/texts.ts';
import { ONBOARDING_REASON } from '#src/engagement/wire.ts';
import { acknowledgementsIn } from '#src/shared-ui/highlights/acknowledgementsIn.ts';
import { useHintTurn } from '#src/shared-ui/highlights/useHintTurn.ts';
import { MobileTopAction } from '#src/shared-ui/navigation-header/MobileTopAction.tsx';
import { NavigationHeaderAction } from '#src/shared-ui/navigation-header/NavigationHeaderAction.tsx';
import GuideSimpleTooltip from '#src/shared-ui/onboarding/GuideSimpleTooltip.tsx';
import { useContinueSetupAction } from './useContinueSetupAction.ts';

/** Which tips of the guides have been closed on this device. */
export const guideTooltipAcknowledgements = acknowledgementsIn(STORAGE_KEYS.acknowledgedGuideTooltipsConfigs);

export function ContinueSetupAction({ isMobile }: { isMobile: boolean }) {
  const continueSetup = useContinueSetupAction();
  const button = useRef<HTMLDivElement>(null);
  const business = useSelector(providerSelectors.getProvider)?.id;
  // Contains the business's id, so closing the tip for one business doesn't silence it for
  // another.
  const tip = `continueSetup:${business}`;
  // Storage is read once, on mounting. From then on, this state has to be cleared along with each
  // acknowledgement.
  const [isNew, setIsNew] = useState(() => !guideTooltipAcknowledgements.isAcknowledged(tip));
  const isOnTurn = useHintTurn({ isWanted: isNew, control: button });
  const page = useLocationValue(({ pathname }) => pathname);
  const [shownOn, setShownOn] = useState<string>();
  // Remembers the page on which the tip first had its turn. Setting state while rendering is
  // allowed here because the condition is false on the next pass; without it, React would render
  // in a loop.
  if (isOnTurn && !shownOn) setShownOn(page);
  // If the tip came up on /a and the page is now /b, it has been read. Before its first turn,
  // changing pages means nothing.
  const isRead = shownOn !== undefined && shownOn !== page;
  // Withdraws the tip in the same render, while the write to storage waits for the effect below,
  // as rendering must stay free of side effects.
  if (isRead && isNew) setIsNew(false);

  function close() {
    guideTooltipAcknowledgements.acknowledge(tip);
    setIsNew(false);
  }
  // Using the button also settles the tip, so it won't come back after the guides have been
  // opened.
  function open() {
    close();
    return continueSetup();
  }
  // Whoever goes on to another page has read it.
  useEffect(() => {
    if (isRead) guideTooltipAcknowledgements.acknowledge(tip);
  }, [isRead, tip]);

  const Action = isMobile ? MobileTopAction : NavigationHeaderAction;
  return (
    <div ref={button}>
      <Action label={__('Continue setup')} icon={SparkleIcon} variant="accent" onAction={open} />
      {isOnTurn && (
        <GuideSimpleTooltip
          tooltip={{ id: tip, title: __('Get started here'), placements: ['bottom'] }}
          triggerRef={button}
          onClose={close}
        />
      )}
    </div>
  );
}

interface UnfinishedGuidesNotificationProps {
  shouldRender: boolean;
  isMobile: boolean;
}

/** Keeps "Continue setup" over the pages, as long as it is asked for. */
export function UnfinishedGuidesNotification({ shouldRender, isMobile }: UnfinishedGuidesNotificationProps) {
  useEffect(() => {
    if (!shouldRender) return undefined;
    const { placementId, notificationId, priority } = getPlacementNotificationConfig(
      isMobile ? 'MOBILE_TOP' : 'DESKTOP_NAVIGATION_HEADER',
      ONBOARDING_REASON.UNFINISHED_GUIDES,
    );
    const content = <ContinueSetupAction isMobile={isMobile} />;
    placementNotificationsStore.add({ placementId, notification: { notificationId, priority, content } });
    // Removes exactly what was added. When the layout changes, React runs this before the effect
    // runs again, so the button leaves its old placement before it enters the new one.
    return () => placementNotificationsStore.remove({ placementId, notificationId });
  }, [shouldRender, isMobile]);
  return null;
}
