/*
 * Puts together the packages page: header actions, a migration notice, the tabs for packages and
 * holders, and the dialogs opened by address. PackagesPage provides the filters and picks a route,
 * with PackageList as the fallback. PackageList loads the groups once through usePackageGroups and
 * hands the result to ListBody, while its reload function is shared by the dialogs, the drag and
 * drop list and the check for newly added categories. The chosen tab is itself one of the filter
 * values.
 */
import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { CategoryEditor } from '#src/catalog/packages/CategoryEditor.tsx';
import { usePackageCategoriesStore } from '#src/catalog/packages/packageCategories.ts';
import { CATALOG_PATHS, PACKAGE_PATHS, packageDetailsPath } from '#src/catalog/paths.ts';
import { linkGeneratorNavigation } from '#src/catalog/shared/linkGeneratorNavigation.ts';
import { PACKAGE_MODAL_MODES } from '#src/catalog/shared/packageModalModes.ts';
import { PackageTemplateModal } from '#src/catalog/shared/PackageTemplateModal.ts';
import { __ } from '#src/catalog/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { LinkIcon } from '#src/design-icons/LinkIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { filtersDrawerKey } from '#src/shared-ui/filters-drawer/filtersDrawerAddress.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { HOLDERS_PREFIX } from './holderFilters.tsx';
import { openPackageEditor } from './packageChanges.ts';
import { PackageDetailsPage } from './PackageDetailsPage.tsx';
import {
  DEFAULT_PACKAGE_FILTERS,
  PACKAGE_FILTER_KEYS,
  PackageFiltersContext,
  usePackageFilters,
} from './packageFilters.ts';
import { PackageGroups } from './PackageGroups.tsx';
import { PackageHolders } from './PackageHolders.tsx';
import { PACKAGES_VIEW_MODES } from './packageOrder.ts';
import { scrollToPackageCategory, usePackagesListScrollToTop } from './packageScrolling.ts';
import { PackagesFilterBar } from './PackagesFilterBar.tsx';
import { isPackagesMigrationStarted, readPackagesMigrationStatus } from './packagesMigration.ts';
import {
  PackagesErrorState,
  PackagesListSkeleton,
  PackagesPageHeader,
  PackagesPageShell,
} from './packagesPageParts.tsx';
import { RenameCategoryModal } from './RenameCategoryModal.tsx';
import { usePackageGroups } from './usePackageGroups.ts';

// The address "add-category" is already used by the package editor's own dialog.
const NewCategoryModal = createModalRoute<{ onCreated: (id: string) => void }>(
  CategoryEditor,
  'new-category',
);

/**
 * Used by both the header menu and the empty state, so the two open the editor in the same mode.
 */
const addPackage = () => openPackageEditor(PACKAGE_MODAL_MODES.ADD);

/**
 * Tells the user about older packages that may be missing from the list while they are being moved
 * or after that has failed.
 */
function MigrationNotice() {
  const status = readPackagesMigrationStatus(useSelector(providerSelectors.getProvider));
  // Nothing is shown before the move has started or after it has ended well. Of the remaining
  // statuses, "failed" gives the warning and the others count as still in progress.
  if (!isPackagesMigrationStarted(status) || status === 'migrated') return null;
  return status === 'failed' ? (
    <Callout
      variant="warning"
      description={__('Some of your older packages couldn’t be moved to this page. Please contact support.')}
    />
  ) : (
    <Callout
      description={__('Your older packages are being moved to this page. Some may still be missing.')}
    />
  );
}

/**
 * Chooses what stands below the filter bar. The order of the checks matters: loading and failure
 * come first, then a search without matches, then a catalog that is still empty, and finally the
 * groups.
 */
function ListBody({ list, error, reload, retry }: ReturnType<typeof usePackageGroups>) {
  const { filterValues, resetFilters } = usePackageFilters();
  // An error replaces the list only if there is nothing to show yet. Later failures appear above
  // the groups, which stay usable.
  if (!list) return error ? <PackagesErrorState onRetry={retry} /> : <PackagesListSkeleton />;
  // Two entries are enough to tell no group, a single group and several groups apart.
  const [first, second] = list.groups;
  if (!first)
    return (
      <EmptyState
        about="notFound"
        header={__('No packages found')}
        description={__('Try adjusting your search or filters')}
        action={{
          text: __('Clear all filters'),
          // The tab and the view aren't in this list, so clearing the filters doesn't switch what
          // the user is looking at.
          onAction: () => resetFilters(['search', 'categoryId', ...PACKAGE_FILTER_KEYS]),
        }}
      />
    );
  // Applies when the list is whole and its one category has neither current nor archived packages.
  // With a second category, or just one archived package, the groups are shown instead, so that
  // they can still be managed.
  if (list.isWhole && !second && !first.templatesCount && !first.archivedTemplatesCount)
    return (
      <EmptyState
        about="products"
        header={__('No packages yet')}
        description={__('Sell several services or products together for one price.')}
        action={{ text: __('Add package'), onAction: addPackage }}
      />
    );
  return (
    <>
      {Boolean(error) && <LoadFailure error={error} onRetry={reload} />}
      <PackageGroups
        {...list}
        showPackages={filterValues.view !== PACKAGES_VIEW_MODES.CATEGORIES_ONLY}
        onChanged={reload}
      />
    </>
  );
}

/**
 * Holds the loaded packages above both tabs, so the header and the dialogs can use them whichever
 * tab is open.
 */
function PackageList() {
  const { filterValues, setFilters } = usePackageFilters();
  const packages = usePackageGroups();
  const { categories, reload } = packages;
  const showsHolders = filterValues.tab === 'holders';

  // A category may have been added in the package editor, which was then closed without saving a package.
  const newestId = usePackageCategoriesStore((state) => state.categories.at(-1)?.id);
  // Stays false until the categories have been loaded, so the first load isn't doubled. If the
  // store ends with c3 and the list has c1 and c2, it becomes true and causes a reload.
  const isUnlisted = Boolean(newestId && categories && !categories.some(({ id }) => id === newestId));
  // newestId is a dependency so that another category added while isUnlisted is still true gets a
  // reload of its own. If a reload doesn't bring the category, unchanged dependencies keep this
  // from repeating endlessly.
  useEffect(() => {
    if (isUnlisted) void reload();
  }, [isUnlisted, newestId, reload]);

  const { packagesListRef, scrollToTop } = usePackagesListScrollToTop();
  // As an effect event, scrollToTop needn't be a dependency, so a new function identity alone
  // doesn't scroll the list.
  const startAtTop = useEffectEvent(scrollToTop);
  // Runs on the first render and whenever the filter values change, since a shorter result could
  // otherwise leave the user far down the page.
  useEffect(() => startAtTop(), [filterValues]);

  // The dialogs are mounted outside the tab content and can open over either tab. After a category
  // is created, scrolling waits for the reload, because its section doesn't exist before that. The
  // rename dialog is mounted only once the categories are known, as it closes itself when it can't
  // find its category among them.
  return (
    <PackagesPageShell>
      <PackagesPageHeader showDivider={false}>
        {categories?.some(({ templatesCount }) => templatesCount > 0) && (
          <HeadButton
            variant="secondary"
            icon={LinkIcon}
            onAction={() => linkGeneratorNavigation.packages(CATALOG_PATHS.PACKAGES)}
          >
            {__('Create booking link')}
          </HeadButton>
        )}
        <ActionsMenu
          variant="primary"
          label={__('Add')}
          actions={[
            { label: __('Package'), onAction: addPackage },
            { label: __('Category'), onAction: () => NewCategoryModal.navigateTo() },
          ]}
        />
      </PackagesPageHeader>
      <MigrationNotice />
      <TabRail
        aria-label={__('Packages')}
        renderPanel="none"
        selectedKey={showsHolders ? 'holders' : 'packages'}
        onSelectionChange={(tab) => setFilters({ tab: String(tab) })}
      >
        <TabRail.Tab key="packages" title={__('Packages')} />
        <TabRail.Tab key="holders" title={__('Holders')} />
      </TabRail>
      {showsHolders ? (
        <PackageHolders />
      ) : (
        <>
          <PackagesFilterBar categories={categories} />
          <div ref={packagesListRef}>
            <ListBody {...packages} />
          </div>
        </>
      )}
      <PackageTemplateModal.Route onSuccess={reload} />
      <NewCategoryModal.Route onCreated={(id) => void reload().then(() => scrollToPackageCategory(id))} />
      {categories && <RenameCategoryModal.Route categories={categories} onChanged={reload} />}
    </PackagesPageShell>
  );
}

/**
 * Sends the address of the holders' filter drawer on to the package's details page, with the
 * drawer's key added at the end. The query parameters are kept, so filters stored there survive
 * the redirect.
 */
function ToHoldersFilters() {
  const { packageId = '' } = useRouteParams();
  useEffect(() => {
    redirectTo(`${packageDetailsPath(packageId)}/${filtersDrawerKey(HOLDERS_PREFIX)}`, {
      keepQueryParams: true,
    });
  }, [packageId]);
  // The redirect happens in the effect, after this has rendered nothing.
  return null;
}

const ROUTES = [
  { path: PACKAGE_PATHS.DETAILS, Component: PackageDetailsPage },
  { path: PACKAGE_PATHS.HOLDERS_FILTERS, Component: ToHoldersFilters },
];

/**
 * The filter provider surrounds the routes and not just the list, so it stays mounted when the
 * user opens a package's details and comes back.
 */
export default function PackagesPage() {
  return (
    <FiltersProvider
      ContextInstance={PackageFiltersContext}
      prefix="packages"
      defaultValues={DEFAULT_PACKAGE_FILTERS}
    >
      <SubRoutes routes={ROUTES} fallback={<PackageList />} />
    </FiltersProvider>
  );
}
