/*
 * Shows the list of memberships with its filters, paging and row actions, and hosts the modals
 * that open over it. The filter values, the page among them, live in a context; `Memberships`
 * turns them into a query and reads the matching rows. Deleting, editing and reordering are all
 * given the same `reload` to call afterwards. Of the two totals in the answer, `totalCount` drives
 * the paging and the choice between rows and placeholder, while `totalEntries` tells whether there
 * are memberships at all and so which buttons and filters make sense.
 */
import { useEffect, useMemo } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import {
  CATALOG_PAGE_SIZE,
  CatalogListItemSkeleton,
  CatalogListPagination,
  getOffsetFromPage,
} from '#src/catalog/prepaid/catalogListParts.tsx';
import { linkGeneratorNavigation } from '#src/catalog/shared/linkGeneratorNavigation.ts';
import type { PaidPlan } from '#src/catalog/shared/prepaidModels.ts';
import { __ } from '#src/catalog/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { navigateTo, navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { LinkIcon } from '#src/design-icons/LinkIcon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { HeadButton, OrderButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { RoutePageContainer } from '#src/shared-ui/page/RoutePageContainer.tsx';
import {
  MembershipFiltersProvider,
  MembershipsFiltersBar,
  MembershipsFiltersDrawer,
  toMembershipsQuery,
  useMembershipFilters,
} from './membershipFilters.tsx';
import { MembershipsEmptyState } from './MembershipsEmptyState.tsx';
import { deleteMembership, readMemberships } from './membershipTemplates.ts';
import { PaidPlanRow } from './PaidPlanRow.tsx';

interface Saving {
  onSaved: () => unknown;
}

/**
 * The editor and the order modal come in through dynamic imports, so the list can be shown without
 * their code.
 */
const MembershipEditor = loadableWithRetry(() => import('./MembershipEditor.tsx'));
const MembershipOrderModal = createModalRoute<Saving>(
  loadableWithRetry(() => import('./MembershipOrder.tsx')),
  'change-order',
);

/** The modals that open over the list. */
function MembershipRoutes({ onSaved }: Saving) {
  // `Component` is made here, and React takes a new function for a new component type: without the
  // memo, each render of the list would remount an open editor and lose what was typed. For the
  // same reason `onSaved` has to keep its identity between renders.
  const routes = useMemo(() => {
    const Component = () => <MembershipEditor onSaved={onSaved} />;
    return [CATALOG_PATHS.NEW_MEMBERSHIP, CATALOG_PATHS.EDIT_MEMBERSHIP].map((path) => ({ path, Component }));
  }, [onSaved]);
  return (
    <RoutePageContainer>
      <SubRoutes routes={routes} />
    </RoutePageContainer>
  );
}

function Row({ paidPlan, onDeleted }: { paidPlan: PaidPlan; onDeleted: () => unknown }) {
  const { id, name } = paidPlan;
  // Built when it is called and not when the row renders, so it carries the query parameters of
  // that moment, and the filters in the address aren't lost. The row's link and the menu's ‘Edit’
  // share it.
  const address = () =>
    buildAppUrl(fillPattern(CATALOG_PATHS.EDIT_MEMBERSHIP, { paidPlanId: id }), { keepQueryParams: true });
  const remove = () =>
    confirmDeletion({
      title: __('Delete %{name}?', { name }),
      content: __(
        'You won’t be able to sell it anymore. Clients who have already bought it can still use it.',
      ),
      // `onDeleted` runs only once the deletion has succeeded. The promise is returned so that a
      // rejection reaches `confirmDeletion`, which holds the text for a failure.
      onDelete: () => deleteMembership(id).then(onDeleted),
      done: __('Membership deleted'),
      failed: __('The membership couldn’t be deleted. Please try again.'),
    });
  return (
    <PaidPlanRow paidPlan={paidPlan} linkTo={address}>
      <ActionsMenu
        label={name}
        actions={[
          { label: __('Edit'), onAction: () => navigateTo(address()) },
          { label: __('Delete'), isDestructive: true, onAction: remove },
        ]}
      />
    </PaidPlanRow>
  );
}

function Memberships() {
  const { filterValues, setFilters } = useMembershipFilters();
  const query = toMembershipsQuery(filterValues);
  const { lastData: data, error, isLoading, reload } = useNewestRead(query, readMemberships);
  // Page and offset have to change together: the request uses only the offset, as
  // `toMembershipsQuery` drops the page.
  const turnTo = (page: number) => setFilters({ page, offset: getOffsetFromPage(page) });

  // The last row of the last page was deleted, or the address is an old one.
  const lastPage =
    !isLoading && data && !data.paidPlans.length && Math.ceil(data.totalCount / CATALOG_PAGE_SIZE);
  // Say a page holds 20 rows and the user deletes the only one on page 3: the new read has no rows
  // and a `totalCount` of 40, so `lastPage` is 40 / 20 = 2 and the filters move there. If nothing
  // matches at all, `lastPage` is 0, so there is no move and the placeholder shows. During a read
  // it is false, which keeps outdated rows from causing a jump.
  useEffect(() => {
    if (lastPage) setFilters({ page: lastPage, offset: getOffsetFromPage(lastPage) });
  }, [lastPage, setFilters]);

  // The parts below depend on separate conditions, so a failure can stand above rows from an
  // earlier read. Rows stay on screen, dimmed, while a new read runs; the skeleton is only for
  // when there is neither data nor an error. The filters bar is hidden only once `totalEntries` is
  // known to be 0, so it is already there during the first read. Changing the order needs at least
  // two memberships, a booking link at least one.
  return (
    <PageFrame>
      <PageHead
        title={__('Memberships')}
        description={__('Sessions that clients pay for in advance, either once or on a regular basis.')}
      >
        {data && data.totalEntries > 1 && (
          <OrderButton onAction={() => MembershipOrderModal.navigateTo()}>{__('Change order')}</OrderButton>
        )}
        {data && data.totalEntries > 0 && (
          <HeadButton
            variant="secondary"
            icon={LinkIcon}
            onAction={() => linkGeneratorNavigation['paid-plans'](CATALOG_PATHS.MEMBERSHIPS)}
          >
            {__('Create booking link')}
          </HeadButton>
        )}
        <HeadButton onAction={() => navigateToWithSearch(CATALOG_PATHS.NEW_MEMBERSHIP)}>
          {__('Add')}
        </HeadButton>
      </PageHead>
      {data?.totalEntries !== 0 && <MembershipsFiltersBar />}
      {Boolean(error) && <LoadFailure error={error} onRetry={reload} />}
      {!data && !error && (
        <div aria-busy>
          {[0, 1, 2, 3].map((id) => (
            <CatalogListItemSkeleton key={id} id={id} itemType="paid-plan" />
          ))}
        </div>
      )}
      {data?.totalCount === 0 && <MembershipsEmptyState zeroState={data.totalEntries === 0} />}
      {data && data.totalCount > 0 && (
        <Flex
          direction="vertical"
          gap="100"
          aria-busy={isLoading}
          css={isLoading ? { opacity: 'disabled' } : undefined}
        >
          {data.paidPlans.map((paidPlan) => (
            <Row key={paidPlan.id} paidPlan={paidPlan} onDeleted={reload} />
          ))}
        </Flex>
      )}
      {data && data.totalCount > CATALOG_PAGE_SIZE && (
        <CatalogListPagination offset={query.offset} totalCount={data.totalCount} onPageChange={turnTo} />
      )}
      <MembershipsFiltersDrawer />
      <MembershipOrderModal.Route onSaved={reload} />
      <MembershipRoutes onSaved={reload} />
    </PageFrame>
  );
}

/**
 * The provider has to sit above `Memberships`, which reads the filters from its context.
 */
export default function MembershipsPage() {
  return (
    <MembershipFiltersProvider>
      <Memberships />
    </MembershipFiltersProvider>
  );
}
