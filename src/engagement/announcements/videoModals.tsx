/*
 * Mounts two video dialogs that open according to the address instead of a state kept here. Each
 * looks for its own part in the pathname, adds playback options to a configured video URL and
 * closes by navigating. Without a configured URL the dialog is not rendered at all.
 */
import { useDefaultRoute } from '#src/accounts/access/PermissionsContext.tsx';
import { LOYALTY_PATHS } from '#src/clients/paths.ts';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { settings } from '#src/core/startup/settings.ts';
import { __ } from '#src/engagement/texts.ts';
import { VideoModal } from '#src/shared-ui/announcements/VideoModal.tsx';
import { pathWithoutVideo, VIDEO_SEGMENT, withVideoOptions } from './videoAddresses.ts';

const { LOYALTY_VIDEO_URL, PROFESSIONALS_VIDEO_URL } = settings;

/** Opens over any page whose address ends with its name. */
export function ProfessionalsVideoModal() {
  const isOpen = useLocationValue(({ pathname }) => pathname.includes(VIDEO_SEGMENT));
  const pathname = useLocationValue((location) => location.pathname);
  // Unmounted while closed, so each opening mounts the dialog afresh and defaultOpen applies
  // again.
  if (!isOpen || !PROFESSIONALS_VIDEO_URL) return null;
  // Closing leads back to the page underneath: /calendar/onboarding-video becomes /calendar.
  return (
    <VideoModal
      defaultOpen
      title={__('Quorvel for professionals')}
      videoUrl={withVideoOptions(PROFESSIONALS_VIDEO_URL, { autoplay: 1 })}
      onClose={() => navigateTo(pathWithoutVideo(pathname))}
    />
  );
}

/** Over the announcement of the loyalty program. */
export function LoyaltyPromoVideoModal() {
  const isOpen = useLocationValue(({ pathname }) => pathname.includes(LOYALTY_PATHS.PROMO_VIDEO));
  const home = useDefaultRoute();
  if (!LOYALTY_VIDEO_URL) return null;
  // Unlike the dialog above, this one stays mounted while closed, and a default prop
  // conventionally counts only on mounting. The key changes between "false" and "true" with the
  // address, which remounts the dialog so that it opens or closes accordingly.
  return (
    <VideoModal
      key={String(isOpen)}
      defaultOpen={isOpen}
      title={__('Introducing Quorvel’s Ultimate Loyalty Add-On')}
      videoUrl={withVideoOptions(LOYALTY_VIDEO_URL, { autoplay: 1, controls: 1, rel: 0 })}
      onClose={() => navigateBack(`${home.defaultRoute}${LOYALTY_PATHS.ADD_ON}`)}
    />
  );
}

/** What plays over any page. */
export default function VideoModals() {
  // Both can stand side by side because each decides for itself whether to show anything.
  return (
    <>
      <ProfessionalsVideoModal />
      <LoyaltyPromoVideoModal />
    </>
  );
}
