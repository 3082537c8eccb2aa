/*
 * Shows the service menu with its filters, and opens editors and modals over it by route. The
 * store holds the menu and the address holds the filters, so the parts of the page need few props:
 * each reads both sources for itself, and `buildServiceMenuRows` turns them into the rows to show.
 * Changing a filter redirects to the same path with new query parameters, which renders the rows
 * anew. The one piece of state passed between siblings is the goal, which carries a jump from the
 * filters to the list.
 */
import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { AddOnsBanner } from '#src/catalog/add-ons/AddOnsBanner.tsx';
import { CATALOG_PATHS, SERVICE_MENU_PATHS } from '#src/catalog/paths.ts';
import { linkGeneratorNavigation } from '#src/catalog/shared/linkGeneratorNavigation.ts';
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import { __, html__, n__ } from '#src/catalog/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useStoreRead } from '#src/core/hooks/useStoreRead.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { ToolbarSearchField } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { RoutePageContainer } from '#src/shared-ui/page/RoutePageContainer.tsx';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import { OnboardingGuideAnchor } from '#src/shared-ui/onboarding/OnboardingGuideAnchor.tsx';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { FILTER_LOOK } from '#src/shared-ui/list-toolbar/filterLook.ts';
import { moveItem, openOverMenu } from './menuFlows.ts';
import { menuGapsText } from './menuGaps.ts';
import { categoryColor, type MenuItem } from './MenuItem.ts';
import { CategoryModal, ItemModal } from './menuModals.tsx';
import { buildServiceMenuRows, findNextPlace, headerRowId, type MenuFilters } from './menuRows.ts';
import { CategoryHeader, ItemRow } from './MenuRowViews.tsx';
import { menuRead, serviceMenuItemsStore, useServiceMenuItemsStore } from './serviceMenuItemsStore.ts';

/**
 * Loaded through a dynamic import, so the editor's code isn't part of the page's first load. The
 * same goes for the other editors and screens below.
 */
const ServiceEditor = loadableWithRetry(() => import('#src/catalog/service-editor/ServiceEditor.tsx'));

/**
 * Services and bundles share `ItemModal`, so that component has to tell the two apart by itself.
 */
const OVER_THE_MENU = [
  { path: SERVICE_MENU_PATHS.SERVICE_MODAL, Component: ItemModal },
  { path: SERVICE_MENU_PATHS.PACKAGE_MODAL, Component: ItemModal },
  { path: SERVICE_MENU_PATHS.CATEGORY_MODAL, Component: CategoryModal },
  { path: SERVICE_MENU_PATHS.SERVICE_PAGE, Component: ServiceEditor },
  {
    path: SERVICE_MENU_PATHS.PACKAGE_PAGE,
    Component: loadableWithRetry(() => import('#src/catalog/bundles/BundleEditor.tsx')),
  },
  {
    path: SERVICE_MENU_PATHS.MENU_ORDER,
    Component: loadableWithRetry(() => import('#src/catalog/menu-order/MenuOrderScreen.tsx')),
  },
  {
    path: SERVICE_MENU_PATHS.BOOKING_SEQUENCE,
    Component: loadableWithRetry(() => import('#src/catalog/menu-order/BookingSequenceScreen.tsx')),
  },
];

/**
 * A parameter missing from the address reads as an empty string. For the status that is the value
 * of the "Active" option, so a plain address shows active records.
 */
const useFilter = (key: keyof MenuFilters) => useAddressParam(key) ?? '';
/**
 * Takes just the filters that change; `keepQueryParams` carries the others over. The path is read
 * at the moment of the call, so the redirect stays on whatever page is open then.
 */
const setFilters = (queryParams: Partial<MenuFilters>) =>
  redirectTo(location.pathname, { keepQueryParams: true, queryParams });
const newCategory = () => openOverMenu(CATALOG_PATHS.NEW_CATEGORY);

export default function ServiceMenuPage() {
  const isFetched = useServiceMenuItemsStore((state) => state.isFetched);
  // The page starts the read here, and its children merely select from the store. The retry button
  // calls the same `refetchCatalogMenu`.
  useStoreRead(serviceMenuItemsStore.refetchCatalogMenu, undefined, menuRead);
  // Lives here because `Filters` sets it and `Menu` uses it. Each choice stores a new object, so
  // choosing the same category twice still counts as a change of state and renders the list again.
  const [goal, setGoal] = useState<{ key: string }>();
  return (
    <PageFrame>
      <Header />
      <AddOnsBanner />
      <Filters onGoTo={(id) => setGoal({ key: headerRowId(id) })} />
      <Menu goal={goal} />
      {isFetched && (
        <RoutePageContainer>
          <SubRoutes routes={OVER_THE_MENU} />
        </RoutePageContainer>
      )}
    </PageFrame>
  );
}

function Header() {
  // Archived categories don't count, and an empty list gives `false`. Until there is an active
  // category, the header hides its options, offers nothing but a new category under "Add", and
  // anchors the onboarding guide to that first step.
  const hasCategories = useServiceMenuItemsStore((state) =>
    state.catalogItems.some(({ archivedAt }) => !archivedAt),
  );
  return (
    <PageHead
      qaType="servicesHeader"
      title={__('Service menu')}
      description={
        HELP_CENTER_LINKS.SERVICE_MENU
          ? html__(
              'View and manage the services offered by your business. <a>Learn more</a>',
              null,
              linkTag(HELP_CENTER_LINKS.SERVICE_MENU),
            )
          : __('View and manage the services offered by your business.')
      }
    >
      {hasCategories && (
        <ActionsMenu
          variant="secondary"
          label={__('Options')}
          actions={[
            { label: __('Set menu order'), onAction: () => openOverMenu(SERVICE_MENU_PATHS.MENU_ORDER) },
            {
              label: __('Set booking sequence'),
              onAction: () => openOverMenu(SERVICE_MENU_PATHS.BOOKING_SEQUENCE),
            },
            {
              label: __('Create booking link'),
              onAction: () => linkGeneratorNavigation.services(CATALOG_PATHS.SERVICES),
            },
          ]}
        />
      )}
      <OnboardingGuideAnchor
        id={hasCategories ? 'CREATE_NEW_SERVICE' : 'CREATE_FIRST_CATEGORY'}
        triggerComponent={({ ref }) => (
          <div ref={ref}>
            <ActionsMenu
              variant="primary"
              label={__('Add')}
              actions={[
                hasCategories && {
                  label: __('Service'),
                  // Opens without a category, unlike the same action in a category's header, which
                  // passes its `categoryId`.
                  onAction: () => openOverMenu(SERVICE_MENU_PATHS.servicePage('add')),
                },
                hasCategories && {
                  label: __('Bundle'),
                  onAction: () => openOverMenu(SERVICE_MENU_PATHS.packagePage('add')),
                },
                { label: __('Category'), onAction: newCategory },
              ]}
            />
          </div>
        )}
      />
    </PageHead>
  );
}

function Filters({ onGoTo }: { onGoTo: (categoryId: string) => void }) {
  // The location filter appears from two locations up, since with a single one there is nothing to
  // choose.
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const [search, locationId, status] = [useFilter('search'), useFilter('locationId'), useFilter('status')];
  return (
    <ListToolbar
      prefix={
        <>
          <MenuSearch search={search} />
          {locations.length > 1 && (
            <LocationSelect
              {...FILTER_LOOK}
              label={__('Location')}
              allLabel={__('All locations')}
              value={locationId}
              onChange={(id) => setFilters({ locationId: id })}
            />
          )}
          <FilterSelect
            label={__('Status')}
            value={status}
            onChange={({ target }) => setFilters({ status: target.value })}
          >
            <Select.Option value="">{__('Active')}</Select.Option>
            <Select.Option value="archived">{__('Archived')}</Select.Option>
            <Select.Option value="all">{__('Active and archived')}</Select.Option>
          </FilterSelect>
          <CategoryJump onChoose={onGoTo} />
        </>
      }
    />
  );
}

/** For long menus: leads to a category of those that the filters leave. */
function CategoryJump({ onChoose }: { onChoose: (categoryId: string) => void }) {
  // Built from the same store and address as the list, so it offers exactly the categories whose
  // headers are among the rows. The select below keeps an empty value: it performs a jump and
  // doesn't remember a choice.
  const headers = useMenuRows().filter(({ type }) => type === 'category-header');
  // True just for a first load that hasn't failed. After a failure the disabled field goes away,
  // as there are no categories to wait for.
  const isWaiting = useServiceMenuItemsStore(({ isFetched, error }) => !isFetched && !error);
  return (
    // It already takes its space while the menu is loading, so that nothing moves later.
    (headers.length > 1 || isWaiting) && (
      <FilterSelect
        disabled={isWaiting}
        label={__('Go to category')}
        placeholder={__('Go to category')}
        value=""
        onChange={({ target }) => onChoose(target.value)}
      >
        {headers.map(({ category }) => (
          <Select.Option key={category.id} value={category.id}>
            {category.name}
          </Select.Option>
        ))}
      </FilterSelect>
    )
  );
}

/** The address follows 300 ms after the last key, and the field follows the address. */
function MenuSearch({ search }: { search: string }) {
  // `typed` is what the field shows, and `seen` is the address value it was last matched with.
  // Keeping both tells a key press, which changes `typed`, from a change of the address, which
  // makes `seen` differ from `search`.
  const [text, setText] = useState({ typed: search, seen: search });
  // Adopts a search that changed in the address, for example when "Clear all filters" empties it.
  // Setting state during render makes React start over at once, before the old text reaches the
  // screen. The new `seen` equals `search`, so this can't loop.
  if (text.seen !== search) setText({ typed: search, seen: search });
  const { typed } = text;
  useEffect(() => {
    // Nothing is pending when field and address agree, which is so on the first render and after
    // the address has caught up.
    if (typed === search) return undefined;
    // With "cu" in the address, typing "cut" starts a timer, and 300 ms later the address becomes
    // "cut"; the check above then takes it over as `seen`. The path is compared when the timer
    // fires, because an editor may have opened meanwhile and `setFilters` would redirect on that
    // page's path.
    const timer = setTimeout(
      () => location.pathname === SERVICE_MENU_PATHS.LIST && setFilters({ search: typed }),
      300,
    );
    // Runs before the next effect and on unmounting, so each further key cancels the waiting
    // redirect and a field that is gone sends none.
    return () => clearTimeout(timer);
  }, [typed, search]);
  return (
    <ToolbarSearchField
      label={__('Search by service name')}
      placeholder={__('Search by service name')}
      value={typed}
      onType={(next) => setText({ typed: next, seen: search })}
    />
  );
}

/**
 * Called by the list and by the category jump, each with its own memo. Both get equal rows because
 * the inputs are the same.
 */
function useMenuRows() {
  const categories = useServiceMenuItemsStore((state) => state.catalogItems);
  const [search, locationId, status] = [useFilter('search'), useFilter('locationId'), useFilter('status')];
  // The filters are three strings compared by value, so the rows are rebuilt when a filter or the
  // stored categories change, not on every render.
  return useMemo(
    () => buildServiceMenuRows(categories, { search, locationId, status }),
    [categories, search, locationId, status],
  );
}

function Menu({ goal }: { goal?: { key: string } }) {
  const { catalogItems: categories, isFetched, hasGaps, error } = useServiceMenuItemsStore();
  const [search, locationId, status] = [useFilter('search'), useFilter('locationId'), useFilter('status')];
  const rows = useMenuRows();
  // Needs an identity that lasts across renders while still seeing the current `rows`, as it is
  // passed to memoized item rows.
  const step = useStableCallback((item: MenuItem, by: -1 | 1) => {
    // Item rows carry the `catalogItemId` as their id. If a filter has removed the row, nothing
    // moves. The type check also lets TypeScript reach `category` and `shown`.
    const row = rows.find(({ id }) => id === item.catalogItemId);
    // `findNextPlace` gets the full category as well as the shown items, since a step among
    // visible rows may have to pass hidden ones. The promise is deliberately not awaited.
    if (row?.type === 'service-item')
      void moveItem(item, row.category, findNextPlace(row.category, row.shown, item, by));
  });
  const retry = serviceMenuItemsStore.refetchCatalogMenu;

  // Has to come before the loading check: a failed first load is also not fetched, and would
  // otherwise show skeletons for good. An error after a successful load skips both branches, so
  // the old rows stay, with a callout above them.
  if (!isFetched && error) return <LoadFailure error={error} onRetry={retry} />;
  if (!isFetched)
    return (
      <Flex direction="vertical" gap="100" aria-busy>
        {Array.from({ length: 8 }, (_, place) => (
          <Skeleton key={place} height={70} />
        ))}
      </Flex>
    );
  return (
    <div>
      {(Boolean(error) || hasGaps) && (
        <Callout
          role="alert"
          variant="error"
          description={
            error ? __('The menu couldn’t be reloaded, so it may be out of date.') : menuGapsText()
          }
          suffix={
            <Button variant="secondary" onAction={retry}>
              {__('Try again')}
            </Button>
          }
        />
      )}
      {rows.length === 0 && (
        <NoRows
          hasMenu={
            categories.some(({ archivedAt }) => !archivedAt) || Boolean(search || locationId || status)
          }
        />
      )}
      <WindowedRows rows={rows} rowHeight={68} keyOf={({ id }) => id} goTo={goal}>
        {(row) => {
          // With gaps in the loaded menu, a category without rows may still have services, so "No
          // services" is held back.
          if (row.type === 'category-header')
            return <CategoryHeader category={row.category} isEmpty={!hasGaps && !row.shown.length} />;
          // First and last are found by identity, so `shown` has to contain the very object held
          // in `item`. A sole visible item is both, and gets neither move.
          if (row.type === 'service-item')
            return (
              <ItemRow
                item={row.item}
                color={categoryColor(row.category)}
                isFirst={row.shown[0] === row.item}
                isLast={row.shown.at(-1) === row.item}
                onStep={step}
              />
            );
          // The remaining kind of row stands for archived services that are hidden. Its link sets
          // the status to "all", which shows them beside the active ones.
          const count = row.archivedCount;
          return (
            <LinkButton onAction={() => setFilters({ status: 'all' })}>
              {n__('Show %{count} archived service', 'Show %{count} archived services', count)}
            </LinkButton>
          );
        }}
      </WindowedRows>
    </div>
  );
}

/**
 * Tells a search without results from a menu not yet begun. An active category or any filter in
 * use leads to the first; archived categories alone, with no filter set, lead to the invitation to
 * create a category.
 */
const NoRows = ({ hasMenu }: { hasMenu: boolean }) =>
  hasMenu ? (
    <EmptyState
      about="notFound"
      header={__('No services found')}
      description={__('Try adjusting your search criteria')}
      action={{
        text: __('Clear all filters'),
        // Empties all three filters in one redirect. The search field follows by itself, as it
        // adopts a changed address.
        onAction: () => setFilters({ search: '', locationId: '', status: '' }),
      }}
    />
  ) : (
    <EmptyState
      about="services"
      header={__('No services set up')}
      description={__(
        'You do not have any services yet, create your first category to start filling up your services menu',
      )}
      action={{ text: __('New category'), onAction: newCategory }}
    />
  );
