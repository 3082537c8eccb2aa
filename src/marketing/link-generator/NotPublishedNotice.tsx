/*
 * Warns that clients can't book yet when the check on published profiles reports no published
 * location, and otherwise renders nothing.
 */
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { ONLINE_BOOKING_PATHS } from '#src/marketing/paths.ts';
import { usePublishedProfilesCheck } from '#src/marketing/shared/publishedProfiles.ts';
import { __ } from '#src/marketing/texts.ts';

/** A link for bookings leads nowhere while no location is on the marketplace. */
export function NotPublishedNotice() {
  const { data } = usePublishedProfilesCheck();
  // Only an explicit false brings up the warning. While there is no data yet, the result is
  // unknown and nothing is shown.
  if (data?.hasAnyPublishedLocations !== false) return null;
  return (
    <Callout
      variant="warning"
      title={__('None of your locations is online')}
      description={__('Clients can only book with this link once you’ve published a location.')}
      suffix={
        <PermissionGate keys="online_booking">
          <Link text={__('Publish')} linkTo={ONLINE_BOOKING_PATHS.ROOT} />
        </PermissionGate>
      }
    />
  );
}
