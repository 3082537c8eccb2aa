/*
 * Renders the parts of a team member's row: the line below the name, the locations, the role and
 * the rating. Each component takes an `Employee` and looks up the rest itself, with locations from
 * the store and role names through `RolesContext`. Where a value is missing, most fall back to a
 * text or a dash.
 */
import { createContext, use } from 'react';
import { useSelector } from 'react-redux';
import { resolvePermissionRoleName } from '#src/accounts/access/resolvePermissionRoleName.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { RatingBlock } from '#src/design-system/rating/RatingBlock.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __, n__ } from '#src/team/texts.ts';
import { INVITATION_STATUSES } from '#src/team/wire.ts';

const lines = css({ display: 'grid', justifyItems: 'start', minWidth: '0' });

/** People without access need no invitation. */
function invitationBadge({ invitationStatus, role }: Employee) {
  // Checked before the status, so an owner whose status is still pending gets no badge.
  if (role === 'none' || role === 'owner') return undefined;
  switch (invitationStatus) {
    case INVITATION_STATUSES.PENDING:
      return <Tag variant="accent">{__('Invitation pending')}</Tag>;
    case INVITATION_STATUSES.EXPIRED:
      return <Tag variant="warning">{__('Invitation expired')}</Tag>;
    case INVITATION_STATUSES.NOT_INVITED:
      return <Tag>{__('Not invited')}</Tag>;
    // Any other status gives undefined, which lets `StaffMemberDescription` fall through to the
    // job title.
    default:
      return undefined;
  }
}

/** The second line of a row, below the name. */
export function StaffMemberDescription({ employee }: { employee: Employee }) {
  // Being archived outranks the invitation, so there is at most one badge.
  const badge = employee.deletedAt ? (
    <Tag variant="disabled">{__('Archived')}</Tag>
  ) : (
    invitationBadge(employee)
  );
  // A badge takes the place of the title. With neither, the line stays empty.
  return (
    badge ??
    (employee.title && (
      <Text font="body-s-regular" color="neutralFaded" overflow="ellipsis">
        {employee.title}
      </Text>
    ))
  );
}

/**
 * Three locations give their number, a single one gives its name, and an empty list gives “No
 * location”.
 */
export const formatLocationsLabel = (locations: readonly { name: string }[]) =>
  locations.length > 1
    ? __('%{locationCount} locations', { locationCount: locations.length })
    : (locations[0]?.name ?? __('No location'));

/**
 * Ids that aren't in the store's list of existing locations drop out: with ids 1, 2 and 3 of which
 * 2 isn't listed, the label counts two. The names in the tooltip follow the store's order, not the
 * employee's.
 */
export function StaffLocations({ employee }: { employee: Employee }) {
  const locations = useSelector(locationSelectors.getExistingLocationList)
    .filter(({ id }) => employee.locations.includes(id))
    .map((location) => ({ name: teamNameOf(location) }));
  return (
    <Text font="body-s-regular" overflow="ellipsis" title={locations.map(({ name }) => name).join(', ')}>
      {formatLocationsLabel(locations)}
    </Text>
  );
}

/**
 * The type is taken from the resolver's own parameter, so the two can't drift apart. Without a
 * provider, roles are resolved against an empty list.
 */
export const RolesContext = createContext<Parameters<typeof resolvePermissionRoleName>[0]['providerRoles']>(
  [],
);

export const StaffRole = ({ employee: { roleId, role } }: { employee: Employee }) => (
  <Text font="body-s-regular" overflow="ellipsis">
    {resolvePermissionRoleName({ roleId, roleName: role, providerRoles: use(RolesContext) })}
  </Text>
);

/**
 * Needs both a rating and at least one review; a missing count becomes 0 and shows the dash.
 */
export const StaffRating = ({ employee: { rating, ratingCount = 0 } }: { employee: Employee }) =>
  ratingCount > 0 && rating ? (
    <div className={lines}>
      <RatingBlock size="m" rating={rating} />
      <Text font="body-xs-regular" color="neutralFaded">
        {n__('%{ratingCount} review', '%{ratingCount} reviews', ratingCount, { ratingCount })}
      </Text>
    </div>
  ) : (
    '–'
  );
