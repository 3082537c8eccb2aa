/*
 * Lists the parts of a marketplace profile with a short text on what each holds, a tag on those
 * that are missing and a link to edit them. The hook gathers the texts from the location, the
 * profile and the store, keyed by part, and the component looks them up while it walks through
 * PROFILE_PARTS. The texts come from the data itself but the tags from profile.missingParts, so
 * the two are worked out independently.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import type { Location } from '#src/core/entities/Location.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { onlineLocationEditPath } from '#src/marketing/paths.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import { type MarketplaceProfile, PROFILE_PARTS, type ProfilePart } from '#src/marketing/wire.ts';
import { readBusinessTypes } from '#src/settings/shared/locations.ts';
import { formatLocationAddress } from '#src/settings/shared/locationValues.ts';
import { getServiceTypes } from '#src/settings/shared/ServiceType.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { LocationDashboardPanel } from './LocationDashboardPanel.tsx';
import { partName } from './profileParts.ts';

interface DetailsProps {
  location: Location;
  profile: MarketplaceProfile;
}

function useDescriptions({ location, profile }: DetailsProps): Record<ProfilePart, ReactNode> {
  // Until the business types are in the store, the names below are simply missing.
  useLoadOnMount(readBusinessTypes);
  const types = useSelector(getServiceTypes);
  const team = useSelector((state: StoreState) =>
    employeeSelectors.getBookableEmployeeListForLocation(state, location.id),
  );
  const { primaryBusinessType, secondaryBusinessTypes = [], workingHours = [] } = location;
  // An id without a known type gives an empty array, which flatMap drops. A primary type 'a' with
  // secondary types 'b' and 'x', where 'x' is unknown, leaves the names of 'a' and 'b' in that
  // order.
  const typeNames = [primaryBusinessType, ...secondaryBusinessTypes].flatMap(
    (id) => types.find((type) => type.id === id)?.name ?? [],
  );
  // Counts those who have at least one service and aren't hidden in the profile. Of 5 bookable
  // employees, one without services and one hidden, 3 are left.
  const shown = team.filter(
    ({ id, services }) => services.length > 0 && !profile.hiddenEmployeeIds.includes(id),
  ).length;
  // Only an explicit false replaces the address; undefined still leads to the formatted one.
  const address =
    location.providesServicesAtLocation === false
      ? __('Mobile and online services only')
      : formatLocationAddress(location.addressDetails ?? {});
  // Comparing with 0 turns an empty list into false, which React doesn't draw, whereas a bare
  // length of 0 would be a node that it does. The bdi elements keep typed text in its own writing
  // direction.
  return {
    about: profile.about && <bdi>{profile.about}</bdi>,
    address: address && <bdi>{address}</bdi>,
    'opening-hours':
      workingHours.length > 0 &&
      n__('Open %{count} day a week', 'Open %{count} days a week', workingHours.length),
    'business-types': typeNames.join(comma()),
    images: profile.images.length > 0 && n__('%{count} photo', '%{count} photos', profile.images.length),
    team: shown > 0 && n__('%{count} team member', '%{count} team members', shown),
  };
}

/** The parts of the page, each with its way to change it. */
export function ProfileDetails({ location, profile }: DetailsProps) {
  const descriptions = useDescriptions({ location, profile });
  return (
    <LocationDashboardPanel title={__('Details')}>
      <SettingsList label={__('Details')}>
        {PROFILE_PARTS.map((part) => (
          <SettingsList.Item
            key={part}
            title={partName(part)}
            description={descriptions[part]}
            value={profile.missingParts.includes(part) && <Tag variant="warning">{__('Missing')}</Tag>}
            linkTo={onlineLocationEditPath(location.id, part)}
          />
        ))}
      </SettingsList>
    </LocationDashboardPanel>
  );
}
