/*
 * Shows the list of blast campaigns with its filters, sort order and pager. The filter context
 * holds the offset beside the filters; `Home` turns them into a question for `readCampaignsPage`,
 * which answers with ids and counts, and a row gets just its campaign's id. A new filter, order or
 * page goes through that context and so leads to a new question. The row actions and the three
 * modals are handed `reload`, so that the list can follow what they change. When there are no
 * campaigns at all, an introduction takes the place of filters and list.
 */
import { useEffect, useEffectEvent } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { BLAST_CAMPAIGN_CREATE_PATH, BLAST_CAMPAIGN_PATHS } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ListPagination } from '#src/shared-ui/list-table/ListPagination.tsx';
import { FilterSortDropdown } from '#src/shared-ui/list-toolbar/FilterSortDropdown.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { BlastCampaignRow, BlastCampaignRowSkeleton } from './BlastCampaignRow.tsx';
import { BlastsIntroduction } from './BlastsIntroduction.tsx';
import { readCampaignsPage } from './blastMarketingApi.ts';
import {
  BlastCampaignsListFiltersProvider,
  CAMPAIGN_FILTER_KEYS as KEYS,
  CAMPAIGN_FILTERS,
  type CampaignFilters,
  campaignOrders,
  CAMPAIGNS_A_PAGE,
  getCampaignFilterPillLabel,
  useCampaignFilters,
} from './campaignFilters.tsx';
import { CancelCampaignModal, DeleteCampaignModal, EndOfferModal } from './campaignQuestions.tsx';
import { itemsOnPage } from './pages.ts';
import { useCampaignActions } from './useCampaignActions.ts';

const Fields = FormBinding.of<CampaignFilters>();

/**
 * The toolbar, the chips and the drawer all get this one hook, so a choice made in one of them
 * shows in the others.
 */
const binding = { useFiltersContext: useCampaignFilters };
const rows = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '100' });

/**
 * The list's path goes along as `redirectFrom`, so that the creation page can tell where the
 * person came from.
 */
const create = () =>
  navigateTo(BLAST_CAMPAIGN_CREATE_PATH, { userState: { redirectFrom: BLAST_CAMPAIGN_PATHS.LIST } });

function BlastCampaignsListFilters() {
  const isMobile = useIsMobile();
  return (
    <>
      <ListToolbar
        prefix={<FiltersButton {...binding} keys={KEYS} />}
        suffix={!isMobile && <FilterSortDropdown {...binding} filters={campaignOrders()} />}
      >
        <ActiveFilterChips {...binding} keys={KEYS} getLabel={getCampaignFilterPillLabel} />
      </ListToolbar>
      <FiltersDrawer.Route {...binding} keys={KEYS}>
        <FiltersDrawer.Section>
          {KEYS.map((key) => {
            const { label, all, options } = CAMPAIGN_FILTERS[key];
            return (
              <Fields.Select key={key} name={key} label={label()}>
                <Fields.Select.Option value="">{all()}</Fields.Select.Option>
                {options.map((option) => (
                  <Fields.Select.Option key={option.value} value={option.value}>
                    {option.label()}
                  </Fields.Select.Option>
                ))}
              </Fields.Select>
            );
          })}
        </FiltersDrawer.Section>
      </FiltersDrawer.Route>
    </>
  );
}

function Home() {
  const { filterValues, setFilterValue, resetFilters } = useCampaignFilters();
  const isMobile = useIsMobile();
  // The offset may not be a usable number: NaN becomes 0, 12.7 becomes 12 and -10 becomes 0.
  const offset = Math.max(Math.trunc(filterValues.offset) || 0, 0);
  const question = { ...filterValues, offset, limit: CAMPAIGNS_A_PAGE };
  // A missing `data` counts as still loading below. Totals and pager use `lastData` instead, so
  // they can stay in place while another page loads.
  const { data, lastData, error, reload, retry } = useNewestRead(question, readCampaignsPage);
  const actionsOf = useCampaignActions(reload);

  const total = lastData?.campaignsCount ?? 0;
  // 21 matching campaigns make ceil(21 / 10) = 3 pages.
  const pageCount = Math.ceil(total / CAMPAIGNS_A_PAGE);
  // Counts from 0, while the pager and `turnTo` count from 1: offset 20 is page 2 here and 3 in
  // the pager, and `turnTo(3)` gives 20 again.
  const page = offset / CAMPAIGNS_A_PAGE;

  function turnTo(number: number) {
    setFilterValue('offset', (number - 1) * CAMPAIGNS_A_PAGE);
  }
  // The last row of the last page may just have been deleted.
  const isBeyond = data !== undefined && !data.campaigns.length && offset > 0;
  // With 20 campaigns left and offset 20, `pageCount` is 2 and the offset goes to 10. With none
  // left it is 0, and without the lower bound of 1 the offset would become -10. As an effect event
  // it sees the newest page count without the effect depending on it.
  const turnBack = useEffectEvent(() => turnTo(Math.max(pageCount, 1)));
  // The offset lives in a provider above, so it is set in an effect and not during render.
  useEffect(() => {
    if (isBeyond) turnBack();
  }, [isBeyond]);

  // The order of the cases matters: a failure with nothing to show, an answer without matches,
  // then rows or skeletons. A page beyond the end falls through to skeletons, because the effect
  // is about to turn back.
  function list() {
    if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
    if (data && !data.campaigns.length && !isBeyond)
      return (
        <EmptyState
          about="notFound"
          header={__('No campaigns found')}
          description={__('Try fewer filters.')}
          action={{ text: __('Show all campaigns'), onAction: () => resetFilters(KEYS) }}
        />
      );
    // As many skeletons as the page should have rows, so the list keeps its height; a full page of
    // 10 before the first answer.
    const count = lastData ? itemsOnPage(pageCount, page, CAMPAIGNS_A_PAGE, total) : CAMPAIGNS_A_PAGE;
    return (
      <>
        {Boolean(error) && <ReloadFailure onRetry={reload} />}
        <div className={rows} aria-busy={!data}>
          {data && !isBeyond
            ? data.campaigns.map((id) => <BlastCampaignRow key={id} campaignId={id} actionsOf={actionsOf} />)
            : Array.from({ length: count }, (_, index) => <BlastCampaignRowSkeleton key={index} />)}
        </div>
        {pageCount > 1 && (
          <ListPagination
            currentPage={page + 1}
            numberOfPages={pageCount}
            numberOfPagesLabel={__('of %{totalPagesCount}', { totalPagesCount: pageCount })}
            showFirstLast={!isMobile}
            firstLabel={__('First')}
            lastLabel={__('Last')}
            onPageChange={turnTo}
          />
        )}
      </>
    );
  }

  // False until an answer is there, so filters and skeletons show first. It looks at the count of
  // all campaigns: filters that match nothing lead to the empty state, not to the introduction.
  const hasNone = data?.allCampaignsCount === 0;
  return (
    <>
      <PageFrame qaType="blast-campaigns-home">
        <PageHead
          qaType="blast-campaigns-home-header"
          title={__('Blast campaigns')}
          total={lastData && !hasNone ? total : undefined}
        >
          <HeadButton qaType="add-new-blast-campaign" onAction={create}>
            {__('New campaign')}
          </HeadButton>
        </PageHead>
        {hasNone ? (
          <BlastsIntroduction />
        ) : (
          <>
            <BlastCampaignsListFilters />
            {list()}
          </>
        )}
      </PageFrame>
      <DeleteCampaignModal.Route onDone={reload} />
      <CancelCampaignModal.Route onDone={reload} />
      <EndOfferModal.Route onDone={reload} />
      <CutUnknownWords />
    </>
  );
}

/**
 * The provider has to be above `Home`, which reads the filter context itself.
 */
export const BlastCampaignsHome = () => (
  <BlastCampaignsListFiltersProvider>
    <Home />
  </BlastCampaignsListFiltersProvider>
);
