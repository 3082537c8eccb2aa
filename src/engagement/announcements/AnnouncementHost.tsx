/*
 * Chooses an announcement and shows it as a modal whose open state lives in the address. The host
 * combines the server's names with local eligibility checks and keeps the last choice mounted
 * after it stops being eligible. The inner component opens the modal at a quiet moment, follows
 * the address from then on, and marks the announcement as seen once it has been left.
 */
import './registerAnnouncements.tsx';
import { useEffect, useEffectEvent, useState } from 'react';
import { announcementRegistry } from '#src/core/notices/announcementRegistry.ts';
import { markAnnouncementAsSeen } from '#src/core/notices/markAnnouncementAsSeen.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { useModalMatch } from '#src/core/routing/modalPlaces.ts';
import { getModalRouteUrl, modalRoutePath } from '#src/core/routing/modalUrl.ts';
import { navigateTo, redirectTo, returnTo } from '#src/core/routing/navigation.ts';
import { featureAnnouncementsStore } from '#src/core/session/featureAnnouncementsStore.ts';
import { type chooseAnnouncement, useEligibleAnnouncement } from './useEligibleAnnouncement.ts';
import { useQuietMoment } from '#src/shared-ui/highlights/useQuietMoment.ts';

/** Shows at most one of the announcements that the server names, over whatever page is open. */
export default function AnnouncementHost() {
  const names = featureAnnouncementsStore((state) => state.names);
  const [definitions] = useState(announcementRegistry.getDefinitions);
  // Created once per mount, so the checks run in the same number and order on every render, as any
  // hooks inside them would need.
  const [checks] = useState(() =>
    Object.values(definitions).map(
      ({ featureName, createEligibilityCheck }) => [featureName, createEligibilityCheck()] as const,
    ),
  );
  const eligibility = Object.fromEntries(checks.map(([name, check]) => [name, check()]));
  const chosen = useEligibleAnnouncement(names, eligibility, definitions);

  const [latest, setLatest] = useState(chosen);
  // Compares by identity, so the choice must remain the same object while nothing changes, or each
  // render would set state again.
  if (chosen && chosen !== latest) setLatest(chosen);
  // The key gives another announcement fresh state, so hasOpened doesn't carry over.
  return latest && <Announcement key={latest.definition.featureName} {...latest} isOver={!chosen} />;
}

interface AnnouncementPlace extends NonNullable<ReturnType<typeof chooseAnnouncement>> {
  isOver: boolean;
}

function Announcement({ component: View, definition, isOver }: AnnouncementPlace) {
  const { featureName, modalUrl } = definition;
  const word = modalUrl.slice(1);
  const isInAddress = useModalMatch(word) !== null;
  // Already true when the page loads at the modal's address, so it isn't opened a second time.
  const [hasOpened, setHasOpened] = useState(isInAddress);

  useQuietMoment(() => navigateTo(getModalRouteUrl(word)()), !hasOpened && !isOver);
  if (isInAddress && !hasOpened) setHasOpened(true);

  // The browser's Back closes it like the × button, and its Forward doesn't reopen it.
  const hasBeenLeft = hasOpened && !isInAddress && !isOver;
  // Still in the address although no longer eligible: the address is then corrected by a redirect,
  // without marking anything as seen.
  const isBack = isInAddress && isOver;
  // An effect event sees the current name and address, while the effect itself depends only on the
  // two flags.
  const settle = useEffectEvent(() => {
    if (hasBeenLeft) void markAnnouncementAsSeen(featureName);
    if (isBack) redirectTo(modalRoutePath(word));
  });
  useEffect(() => settle(), [hasBeenLeft, isBack]);

  async function leaveFor(path: string) {
    // The redirect comes first, so the move doesn't wait for the mark.
    redirectTo(path);
    await markAnnouncementAsSeen(featureName);
  }

  // Closing only changes the address; hasBeenLeft then leads to the mark, just as it does after
  // the browser's Back.
  return (
    isInAddress &&
    !isOver && (
      <AsideBoundary onFailure={() => returnTo(modalRoutePath(word))}>
        <View onClose={() => returnTo(modalRoutePath(word))} onPrimaryAction={leaveFor} />
      </AsideBoundary>
    )
  );
}
