/*
 * Lists the locations that the user can reach and shows which of them are online. The rows, with
 * their tags and links, come from the location entities, while the badge in the head comes from a
 * separate read and may appear later. If no location is online, the head also offers a button to
 * set up or publish the first one, for which that location's profile is read.
 */
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { type Location, teamNameOf } from '#src/core/entities/Location.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { getMarketplaceProfileUrl } from '#src/core/paths/publicLinks.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { OpenInNewIcon } from '#src/design-icons/OpenInNewIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { onlineLocationPath } from '#src/marketing/paths.ts';
import { type BadgeStatus, readProviderBadgeStatus } from '#src/marketing/shared/publishedProfiles.ts';
import { __ } from '#src/marketing/texts.ts';
import { LOCATION_SETUP_PATHS } from '#src/settings/paths.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { LocationAvatarById } from '#src/shared-ui/location-avatar/LocationAvatarById.tsx';
import { GoOnlineButton } from './GoOnlineButton.tsx';
import { readMarketplaceProfile } from './marketplaceProfile.ts';
import { ProfileStatusTag } from './ProfileStatusTag.tsx';

/**
 * Equality is tested first: 5 of 5 reads “All online”, 2 of 5 gives the counts and 0 of 5 reads
 * “Offline”. 0 of 0 would also pass as “All online”, which is why the list shows the badge only
 * for a total above 0.
 */
function Badge({ published, total }: BadgeStatus) {
  if (published === total) return <Tag variant="positive">{__('All online')}</Tag>;
  return published ? (
    <Tag>{__('%{published} of %{total} online', { published, total })}</Tag>
  ) : (
    <Tag>{__('Offline')}</Tag>
  );
}

/**
 * `isOnline` decides both the tag and whether the public page can be opened. Address and city are
 * joined without the empty ones, and “No address” stands in when both are missing.
 */
function Row({ location }: { location: Location }) {
  const { id, address, city, isOnline, slug } = location;
  return (
    <SettingsList.Item
      prefix={<LocationAvatarById locationId={id} />}
      title={teamNameOf(location)}
      description={<bdi>{[address, city].filter(Boolean).join(comma()) || __('No address')}</bdi>}
      value={<ProfileStatusTag isPublished={isOnline} />}
      linkTo={onlineLocationPath(id)}
      actions={
        isOnline
          ? [
              {
                label: __('View page'),
                icon: OpenInNewIcon,
                // With 'noopener' the new tab gets no reference back to this window.
                onAction: () => window.open(getMarketplaceProfileUrl(slug), '_blank', 'noopener'),
              },
            ]
          : []
      }
    />
  );
}

/** For a business that isn't on the marketplace yet. */
function FirstSteps({ id }: { id: string }) {
  // Kept in a component of its own because a hook can't be called conditionally: the profile is
  // read only when the list renders this. No button appears until the profile has arrived, and a
  // failed read simply leaves it out.
  const { data: profile } = useNewestRead(id, readMarketplaceProfile);
  return profile && <GoOnlineButton profile={profile} />;
}

/** Where clients can find the business, and where not yet. */
export function OnlineLocationList() {
  const locations = useReachableLocations();
  const { data: badge } = useNewestRead('badge', readProviderBadgeStatus);
  // One online location among several is enough to hide the button. The test of the first location
  // comes before `some`, which is false for an empty list and would otherwise let the code read
  // the id of a location that isn't there.
  return (
    <PageFrame qaType="online-booking-locations">
      <PageHead
        title={__('Marketplace profile')}
        description={__('This is what clients see when they look for a salon and book online.')}
        status={badge && badge.total > 0 && <Badge {...badge} />}
        wordedButton={
          locations[0] && !locations.some(({ isOnline }) => isOnline) && <FirstSteps id={locations[0].id} />
        }
      />
      {locations.length > 0 ? (
        <SettingsList label={__('Locations')}>
          {locations.map((location) => (
            <Row key={location.id} location={location} />
          ))}
        </SettingsList>
      ) : (
        <EmptyState
          about="places"
          header={__('No locations yet')}
          description={__('Add the place where you see your clients.')}
          action={{ text: __('Add location'), linkTo: LOCATION_SETUP_PATHS.NEW }}
        />
      )}
      <CutUnknownWords />
    </PageFrame>
  );
}
