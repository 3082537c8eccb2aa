/*
 * Points to the team chat with a tooltip beside a link that leads there. TeamChatTour checks that
 * the chat is enabled and provides the tour; Tip looks for a suitable link on the current page and
 * places the tooltip. The search is tied to the path, so it is repeated after each change of page.
 * Leaving the step through the tooltip's context also opens the chat.
 */
import { useState } from 'react';
import { CONNECT_PATHS } from '#src/communication/paths.ts';
import { useChatStatuses } from '#src/communication/shared/chatStatuses.ts';
import { CONNECT_ANNOUNCEMENTS } from '#src/communication/shared/connectAnnouncements.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { useQuietMoment } from '#src/shared-ui/highlights/useQuietMoment.ts';
import { __ } from '#src/engagement/texts.ts';
import { FeatureTourContext, useFeatureTour } from '#src/shared-ui/tours/FeatureTourContext.ts';
import { FeatureTourProvider } from '#src/shared-ui/tours/FeatureTourProvider.tsx';
import FeatureTourTooltip from '#src/shared-ui/tours/FeatureTourTooltip.tsx';
import { isInReach } from '#src/shared-ui/highlights/isInReach.ts';

const STEP = 'team_connect_step_1';
/**
 * A function, so the texts are looked up when the tour mounts and not when the module loads.
 */
const tips = () => ({
  [STEP]: {
    title: __('Your team can chat here, too'),
    text: __('Chat in channels or send private messages.'),
    buttonLabel: __('Show me'),
  },
});

/** Appears beside the link to the messages, on any page that has one. */
function Tip() {
  const tour = useFeatureTour();
  const page = useLocationValue(({ pathname }) => pathname);
  // The link that was found, together with the page it was found on; after navigation the page no
  // longer matches and the element isn't used any more.
  const [place, setPlace] = useState<{ page: string; triggerRef: { current: Element | null } }>();
  // The second argument is true until this page has been searched. A search without a result is
  // stored too, as null, so it isn't repeated until the path changes.
  useQuietMoment(() => {
    // Several links can match, for example in different menus; the first that isInReach accepts is
    // taken.
    const ways = [...document.querySelectorAll('[data-qa^="connect-navigation-"]')];
    setPlace({ page, triggerRef: { current: ways.find(isInReach) ?? null } });
  }, place?.page !== page);
  if (place?.page !== page || !place.triggerRef.current || tour.activeStep !== STEP) return null;

  // Replaces the tour's own goTo for the tooltip: it opens the chat first and then moves the tour
  // on.
  function goTo(step: string | undefined) {
    navigateTo(CONNECT_PATHS.ROOT);
    tour.goTo(step);
  }
  return (
    <FeatureTourContext value={{ ...tour, goTo, isUnderWay: true }}>
      <FeatureTourTooltip stepId={STEP} triggerRef={place.triggerRef} isOverMenuButton={false} isBelow />
    </FeatureTourContext>
  );
}

/** Introduces the team's chat as long as the server calls it new. */
export default function TeamChatTour() {
  // Passing the function itself lets React call it once, so the map stays the same object across
  // renders.
  const [tooltipsMap] = useState(tips);
  if (useChatStatuses().teamChatStatus !== 'enabled') return null;
  return (
    <FeatureTourProvider
      tooltipsMap={tooltipsMap}
      featureAnnouncementKey={CONNECT_ANNOUNCEMENTS.TEAM_CHAT_TOUR}
    >
      <Tip />
    </FeatureTourProvider>
  );
}
