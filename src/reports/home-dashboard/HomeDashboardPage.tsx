/*
 * Decides who sees the home dashboard and lays out its four cards under a greeting. The page
 * component checks the permissions first and mounts the dashboard only for people who pass. The
 * chosen location lives in the address: the select writes it there, useLocationChoice reads it
 * back and checks it, and each card gets the same id for its own read.
 */
import { use, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { hasPermissions, NO_PERMISSIONS } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext, useRouteAccess } from '#src/accounts/access/PermissionsContext.tsx';
import { useBusinessClock } from '#src/core/entities/today.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { GENERAL_PATHS } from '#src/core/paths/generalPaths.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { __ } from '#src/reports/texts.ts';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { FILTER_LOOK } from '#src/shared-ui/list-toolbar/filterLook.ts';
import { readLocationListOnce } from './homeDashboardApi.ts';
import { NewBookings } from './NewBookings.tsx';
import { NextAppointments } from './NextAppointments.tsx';
import { SalesThisWeek } from './SalesThisWeek.tsx';
import { TopTeamMembers } from './TopTeamMembers.tsx';

/**
 * Read by useLocationChoice and written by the select, so both have to use this one name.
 */
const LOCATION_PARAM = 'locationId';

/**
 * A single column by default, and from the laptop breakpoint two, the first twice as wide as the
 * second. The cards fill them row by row, so their order in the markup decides which ones get the
 * wide column.
 */
const cards = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  laptop: { gridTemplateColumns: 'minmax(0, 2fr) minmax(0, 1fr)' },
});

/**
 * The limits belong to the later greeting: 11 is still morning, 12 is afternoon, 17 is afternoon
 * and 18 is evening.
 */
function greet(hour: number, name: string) {
  if (hour < 12) return __('Good morning, %{name}', { name });
  return hour < 18 ? __('Good afternoon, %{name}', { name }) : __('Good evening, %{name}', { name });
}

/** The locations that this person may choose from; with one there is nothing to choose. */
function useLocationChoice() {
  // Comes from the address, so it may be outdated or name a location that this person can't reach.
  const asked = useAddressParam(LOCATION_PARAM);
  const locations = useReachableLocations();
  // Without the names the figures are still of use.
  useEffect(() => void readLocationListOnce().catch(() => {}), []);
  // An id is accepted only if it is among the reachable locations; otherwise no location counts as
  // chosen. With locations 1 and 2, an address asking for 2 gives 2, and one asking for 7 gives
  // the same as no parameter. The same holds as long as the list is empty.
  const locationId = locations.some(({ id }) => id === asked) ? asked! : '';
  return { locations, locationId };
}

function HomeDashboard() {
  // Taken from the business clock, so the greeting follows the time of the business and not that
  // of the device.
  const hour = useBusinessClock((now) => now.hour);
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const { locations, locationId } = useLocationChoice();
  return (
    <PageFrame maxWidth={1440} qaType="home-dashboard">
      <PageHead title={greet(hour, account?.firstName ?? '')}>
        {locations.length > 1 && (
          <LocationSelect
            {...FILTER_LOOK}
            label={__('Location')}
            allLabel={__('All locations')}
            locations={locations}
            value={locationId}
            onChange={(id) =>
              redirectTo(GENERAL_PATHS.DASHBOARD, {
                keepQueryParams: true,
                queryParams: { [LOCATION_PARAM]: id },
              })
            }
          />
        )}
      </PageHead>
      <div className={cards}>
        <SalesThisWeek locationId={locationId} />
        <NextAppointments locationId={locationId} />
        <TopTeamMembers locationId={locationId} />
        <NewBookings locationId={locationId} />
      </div>
    </PageFrame>
  );
}

/** The business at a glance. People who may not see it are led to their own first page. */
export default function HomeDashboardPage() {
  const permissions = use(PermissionsContext);
  const access = useRouteAccess('HOME');
  // Has to come before the permission check. There, this placeholder could look like a refusal and
  // send someone away who is allowed to stay.
  if (permissions === NO_PERMISSIONS) return <PageSpinner />;
  // The hooks that read the dashboard's data sit inside HomeDashboard, so none of them run for
  // people who are redirected.
  return hasPermissions(permissions, access) ? <HomeDashboard /> : <Redirect to="/" keepQueryParams />;
}
