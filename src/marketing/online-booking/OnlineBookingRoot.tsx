/*
 * Frames the online booking area by handing its title, root path and table of pages to the shared
 * AreaFrame.
 */
import { ONLINE_BOOKING_PATHS } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { AreaFrame } from '#src/settings/shared/AreaFrame.tsx';
import { ONLINE_BOOKING_PAGES } from './onlineBookingPages.ts';

export default function OnlineBookingRoot() {
  return (
    <AreaFrame
      title={__('Online booking')}
      rootUrl={ONLINE_BOOKING_PATHS.ROOT}
      pages={ONLINE_BOOKING_PAGES}
    />
  );
}
