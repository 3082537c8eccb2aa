/*
 * Shows the waitlist of one location in a drawer, with filters, sorting, endless scrolling and a
 * button for adding an entry. The outer component settles permission and location first, so the
 * inner one can rely on a location id. The inner one combines the list parameters with the
 * waitlist settings into a query and draws loading, error, empty and filled states from the
 * result. The views for an existing and a new entry are nested in the same drawer and call
 * `reload` after a change, which keeps the list behind them current.
 */
import { use, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useShownLocationId } from '#src/appointments/edit-drawer/addressParams.ts';
import { RefusedDrawer } from '#src/appointments/edit-drawer/RefusedDrawer.tsx';
import { StepHeader } from '#src/appointments/edit-drawer/StepHeader.tsx';
import { useCanEditAppointment } from '#src/appointments/edit-drawer/useCanEditAppointment.ts';
import { newWaitlistEntryUrl } from '#src/appointments/paths.ts';
import { __, n__ } from '#src/appointments/texts.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { BODY_UNDER_TITLE, spread } from './entryParts.tsx';
import { EntryView } from './EntryView.tsx';
import { NewEntryView } from './EntryWizard.tsx';
import { useListParams } from './listParams.ts';
import { ReadFailure, WaitlistEmptyState, WaitlistListSkeleton } from './listPlaceholders.tsx';
import { useWaitlistList } from './useWaitlistList.ts';
import { WaitlistControls, WaitlistSortMenu } from './WaitlistControls.tsx';
import { WaitlistRow } from './WaitlistRow.tsx';
import { useWaitlistSettings } from './waitlistSettings.ts';
import { getDefaultWaitlistSort, toWaitlistSortOrder } from './waitlistSort.ts';

const column = css({ display: 'flex', flexDirection: 'column', gap: '150' });

/**
 * Checks come in a fixed order: permission first, then location. All hooks run before either
 * return, so their order doesn't depend on the outcome.
 */
export default function WaitlistDrawer() {
  const { canEditAppointment } = useCanEditAppointment({});
  // Can be missing, in which case nothing is written to the address and the second refusal is
  // shown.
  const locationId = useShownLocationId();
  const { drawerPrefixPath } = use(DrawerContext);

  // The calendar adds its location to the address automatically; other pages don't have one.
  const lacksLocation = !useAddressParam('location_id') && drawerPrefixPath !== CALENDAR_PATHS.ROOT;
  // Puts the shown location into the address of the current page. Existing query parameters are
  // kept, or the filters and sort order would be lost. Once the address has a `location_id`,
  // `lacksLocation` is false and the effect does nothing more.
  useEffect(() => {
    if (lacksLocation && locationId)
      redirectTo(window.location.pathname, {
        keepQueryParams: true,
        queryParams: { location_id: locationId },
      });
  }, [lacksLocation, locationId]);

  if (!canEditAppointment) return <RefusedDrawer header={__('You can’t see the waitlist')} isForbidden />;
  if (!locationId) return <RefusedDrawer header={__('You can’t book at any location')} />;
  return <Waitlist locationId={locationId} />;
}

/**
 * Mounted only with permission and a location, so it needs no checks for either.
 */
function Waitlist({ locationId }: { locationId: string }) {
  const { closeDrawer } = use(DrawerContext);
  // Needed just for the header, which names the location only when there is more than one to tell
  // apart.
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const { waitlistSettings, loading } = useWaitlistSettings();
  const params = useListParams();
  // A sort order in the parameters wins at once. Without one the order stays undefined while the
  // settings load, so the list isn't requested in one order and then again in another. After
  // loading, the default from the settings applies, or 'created-desc' if they give none.
  const sort =
    params.sort ?? (loading ? undefined : (getDefaultWaitlistSort(waitlistSettings) ?? 'created-desc'));
  // Filters that are off become undefined: a search of only spaces trims to nothing, and a false
  // `isAvailable` lifts the filter instead of asking for entries that can't be booked. The object
  // is used twice, in the query and to decide whether an empty list is due to filtering. A status
  // other than REQUESTED also counts as filtering there.
  const narrowing = {
    searchTerm: params.search.trim() || undefined,
    isAvailableToBook: params.isAvailable || undefined,
    requestedEmployeeId: params.employeeId,
    preferredDate: params.date,
  };
  // Until the sort order is known the hook is given no query. The row with the count and the sort
  // menu waits for it as well.
  const list = useWaitlistList(
    sort && {
      filter: { locationId, status: params.status, ...narrowing },
      orderBy: toWaitlistSortOrder(sort),
    },
  );
  // Rows already loaded stay visible during a reload, marked as busy; the skeleton appears only
  // when there are none. An error is shown below any such rows and takes the place of the empty
  // state, so a failed read is not presented as an empty waitlist.
  const { edges, totalCount, isLoading, error, reload } = list;

  return (
    <Drawer isOpen onClose={closeDrawer}>
      <Drawer.View.Primary>
        <StepHeader
          title={__('Waitlist')}
          description={locations.length > 1 && locations.find(({ id }) => id === locationId)?.name}
        />
        <Drawer.Body isPadded css={{ ...BODY_UNDER_TITLE, gap: '150' }}>
          <WaitlistControls locationId={locationId} params={params} />
          {sort && edges.length > 0 && (
            <div className={spread}>
              <Text as="output" font="body-xs-regular" color="neutralFaded">
                {totalCount !== undefined && n__('%{count} entry', '%{count} entries', totalCount)}
              </Text>
              <WaitlistSortMenu sort={sort} />
            </div>
          )}
          {isLoading && !edges.length && <WaitlistListSkeleton />}
          {edges.length > 0 && (
            <InfiniteScrollList {...list} loader={<Skeleton height={120} />}>
              <ul className={column} aria-label={__('Waitlist')} aria-busy={isLoading}>
                {edges.map((edge) => (
                  <WaitlistRow key={edge.node.id} edge={edge} />
                ))}
              </ul>
            </InfiniteScrollList>
          )}
          {error ? (
            <ReadFailure header={__('The waitlist couldn’t be loaded')} onRetry={reload} />
          ) : (
            <WaitlistEmptyState
              isLoading={isLoading}
              isEmpty={!edges.length}
              isFiltered={params.status !== 'REQUESTED' || Object.values(narrowing).some(Boolean)}
            />
          )}
        </Drawer.Body>
        <Drawer.Footer>
          <Button
            size="l"
            icon={PlusIcon}
            iconPosition="left"
            onAction={() => navigateTo(newWaitlistEntryUrl(window.location))}
          >
            {__('Add to waitlist')}
          </Button>
        </Drawer.Footer>
        <EntryView.Route onChanged={reload} />
        <NewEntryView.Route locationId={locationId} onChanged={reload} />
      </Drawer.View.Primary>
    </Drawer>
  );
}
