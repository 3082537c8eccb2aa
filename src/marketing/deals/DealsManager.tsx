/*
 * Lists the deals, filtered by kind and status, and leads to a deal's page or the wizard for a new
 * one. The filter values live in a context: Filters writes them, and Manager turns them into the
 * question for readDealsList. The answer brings ids and counts, while the deals themselves are
 * looked up in the store by those ids. Whether a failure, a skeleton, an empty state or the rows
 * appear is settled by the order of checks in list.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { dealPath, MARKETING_DEALS_PATHS } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { DEAL_STATUS, type DealStatus, type DealType } from '#src/marketing/wire.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { type Deal, dealSelectors } from './dealModels.ts';
import { readDealsList } from './dealsApi.ts';
import { currentAddress } from './dealsReturnPath.ts';
import { dealStatusOf } from './dealStatuses.ts';
import { DEAL_KINDS, dealLook, describeDiscount } from './dealWords.ts';
import { useDealActions } from './useDealActions.ts';

/**
 * Both the first size and the step by which it grows. The question names no page or offset, so
 * showing more asks for 50 deals, then 75, and not for the next 25 alone.
 */
const PAGE_SIZE = 25;
/**
 * An empty string means no filter, and the options for all types and all statuses carry the same
 * value.
 */
const DEFAULTS = { kind: '', status: '' };
const { Context, useContext: useDealFilters } = createFiltersContext<typeof DEFAULTS>();

const waiting = css({ display: 'grid', gap: '100' });

/**
 * Hands over the current address so that the wizard has a place to return to.
 */
const create = () =>
  navigateTo(MARKETING_DEALS_PATHS.NEW_DEAL_DETAILS, { userState: { redirectFrom: currentAddress() } });

function DealRow({ deal }: { deal: Deal }) {
  const { money, today } = useBusinessFormats();
  const actionsOf = useDealActions();
  const { icon, color, label } = dealLook(deal);
  // A deal without a current version still gets a row, with an empty title and just its kind as
  // the description.
  const { name = '', code } = deal.currentVersion ?? {};
  const status = dealStatusOf(deal, today());
  // Missing parts are filtered out before joining, so a deal without a code shows its kind and
  // discount with one dot between them and none at the end.
  const terms = [label(), deal.currentVersion && describeDiscount(deal.currentVersion, money), code];
  // The row has both a link and a handler for the same page; only the handler passes on the
  // address to return to.
  return (
    <SettingsList.Item
      title={name}
      description={terms.filter(Boolean).join(DotCharacter)}
      prefix={<IconThumbnail size="l" variant={color} icon={icon} />}
      value={<Tag variant={status.variant}>{status.label()}</Tag>}
      linkTo={dealPath(deal.id)}
      onOpen={() => navigateTo(dealPath(deal.id), { userState: { redirectFrom: currentAddress() } })}
      actions={actionsOf(deal)}
    />
  );
}

/**
 * The kinds come from DEAL_KINDS, so one added there appears here by itself. The statuses are
 * written out one by one and need a new option by hand.
 */
function Filters() {
  const { filterValues, setFilterValue } = useDealFilters();
  return (
    <ListToolbar
      prefix={
        <>
          <FilterSelect
            label={__('Kind')}
            value={filterValues.kind}
            onChange={({ target }) => setFilterValue('kind', target.value)}
          >
            <Select.Option value="">{__('All types')}</Select.Option>
            {Object.entries(DEAL_KINDS).map(([kind, { label }]) => (
              <Select.Option key={kind} value={kind}>
                {label()}
              </Select.Option>
            ))}
          </FilterSelect>
          <FilterSelect
            label={__('Status')}
            value={filterValues.status}
            onChange={({ target }) => setFilterValue('status', target.value)}
          >
            <Select.Option value="">{__('All statuses')}</Select.Option>
            <Select.Option value={DEAL_STATUS.ENABLED}>{__('Active')}</Select.Option>
            <Select.Option value={DEAL_STATUS.DISABLED}>{__('Inactive')}</Select.Option>
          </FilterSelect>
        </>
      }
    />
  );
}

function Manager() {
  const { dealsManagement } = usePermissions();
  const { filterValues, resetFilters } = useDealFilters();
  // Kept when the filters change: after one click on the button for more, the next kind chosen is
  // also asked for with 50 deals.
  const [pageSize, setPageSize] = useState(PAGE_SIZE);
  const { kind, status } = filterValues;
  // An unset filter is sent as undefined, since a list holding an empty string would ask for a
  // kind or status of that name.
  const question = {
    dealKinds: kind ? [kind as DealType] : undefined,
    dealStatuses: status ? [status as DealStatus] : undefined,
    pageSize,
  };
  const { data, lastData, error, reload, retry } = useNewestRead(question, readDealsList);
  const dict = useSelector(dealSelectors.getDealsDict);
  // While a new question is under way, the last answer stays on the page, so a changed filter
  // doesn't bring back the skeleton. If that question fails, the old rows go, because they no
  // longer match the filters. Data that is there despite an error is kept.
  const shown = data ?? (error ? undefined : lastData);
  // Tells having no deals from having no matches. An allCount of 0 hides the filters and offers to
  // create a deal; an allCount of 12 with no ids offers to reset the filters. Before the first
  // answer this is false, so the filters are already in place.
  const hasNone = shown?.allCount === 0;

  // The order of the checks matters: the first two deal with a missing answer, so the later ones
  // can rely on shown, and the check for no deals must come before the one for no matches.
  function list() {
    if (error && !shown) return <LoadFailure error={error} onRetry={retry} />;
    if (!shown)
      return (
        <div className={waiting} aria-busy>
          {[0, 1, 2].map((place) => (
            <Skeleton key={place} height={72} css={{ borderRadius: 'l' }} />
          ))}
        </div>
      );
    if (hasNone)
      return (
        <EmptyState
          about="money"
          header={__('No deals yet')}
          description={__('Create a discount your team can apply, or one for your quiet hours.')}
          action={dealsManagement && { text: __('New deal'), onAction: create }}
        />
      );
    if (!shown.ids.length)
      return (
        <EmptyState
          about="notFound"
          header={__('No deals found')}
          description={__('Try fewer filters.')}
          action={{ text: __('Show all deals'), onAction: () => resetFilters() }}
        />
      );
    // An error at this point means there is data as well, so the rows stay and a notice above them
    // offers to reload. Ids that the store doesn't hold give no row. With a total of 60 and 25 ids
    // the button for more appears; once all 60 ids are there it goes.
    return (
      <>
        {Boolean(error) && <ReloadFailure onRetry={reload} />}
        <SettingsList label={__('Deals')}>
          {shown.ids.map((id) => dict[id] && <DealRow key={id} deal={dict[id]} />)}
        </SettingsList>
        {shown.total > shown.ids.length && (
          <div>
            <Button variant="secondary" onAction={() => setPageSize(pageSize + PAGE_SIZE)}>
              {__('Show more')}
            </Button>
          </div>
        )}
      </>
    );
  }

  return (
    <PageFrame qaType="deals-manager">
      <PageHead title={__('Deals')} total={shown && !hasNone ? shown.total : undefined}>
        {dealsManagement && <HeadButton onAction={create}>{__('New deal')}</HeadButton>}
      </PageHead>
      {!hasNone && <Filters />}
      {list()}
      <CutUnknownWords />
    </PageFrame>
  );
}

/** The discounts that the business offers. */
export const DealsManager = () => (
  <FiltersProvider ContextInstance={Context} prefix="deals-list" defaultValues={DEFAULTS}>
    <Manager />
  </FiltersProvider>
);
