/*
 * Shows the reviews page: filters, a summary of the ratings, and the reviews page by page. The
 * filter context holds the chosen filters and also the offset of the current page, so turning a
 * page is just another change of a filter value. useReviewPage supplies the ids and totals, and
 * the reviews themselves are looked up in the store. FiltersProvider has to enclose Reviews,
 * because both it and Filters read that context.
 */
import { useSelector } from 'react-redux';
import { Waiting } from '#src/clients/loading/Waiting.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { type AppointmentReviewSearchResult as Review } from '#src/clients/shared/AppointmentReview.ts';
import { appointmentReviewSelectors } from '#src/clients/shared/appointmentReviewSelectors.ts';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { ClientLink } from '#src/clients/shared/ClientLink.tsx';
import { clientName, joinFullName } from '#src/clients/shared/clientWords.ts';
import { ReviewCard } from '#src/clients/shared/ReviewCard.tsx';
import { __ } from '#src/clients/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { SideEdgePaddingProvider } from '#src/shared-ui/legacy-layout/SideEdgePadding.tsx';
import { FILTER_LOOK } from '#src/shared-ui/list-toolbar/filterLook.ts';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { ListPaging } from '#src/shared-ui/list-table/ListPaging.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { RatingSummary } from '#src/shared-ui/ratings/RatingSummary.tsx';
import {
  REVIEW_FILTER_DEFAULTS,
  REVIEW_FILTER_KEYS,
  reviewFilterChoices,
  ReviewFiltersContext,
  useReviewFilters,
} from './reviewFilters.ts';
import { ReviewsEmptyState } from './ReviewsEmptyState.tsx';
import { REVIEWS_A_PAGE, useReviewPage } from './useReviewPage.ts';

const FIRST_PAGE = { offset: 0 };

const filterRow = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });
/**
 * One column by default. From the laptop size on, the summary gets a fixed 340px and the reviews
 * up to 800px. The zero minimum lets a column shrink below the width of its content instead of
 * overflowing.
 */
const columns = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignItems: 'start',
  gap: '250',
  laptop: { gridTemplateColumns: '[340px minmax(0, 800px)]' },
});

/**
 * An empty string stands for "all" in the rating and status filters, which is why that option is
 * put before the real ones with an empty id. Only team members who provide services are offered.
 */
function Filters() {
  const { filterValues, setFilterValue } = useReviewFilters();
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  const choices = reviewFilterChoices();
  return (
    <div className={filterRow}>
      <LocationSelect
        {...FILTER_LOOK}
        label={__('Location')}
        allLabel={__('All locations')}
        value={filterValues.locationId}
        onChange={(id) => setFilterValue('locationId', id)}
      />
      <TeamMemberSelect
        {...FILTER_LOOK}
        label={__('Team member')}
        allLabel={__('All team members')}
        people={team.filter(({ providesServices }) => providesServices)}
        value={filterValues.employeeId}
        onChange={(id) => setFilterValue('employeeId', id)}
      />
      {(['rating', 'status'] as const).map((key) => (
        <FilterSelect
          key={key}
          label={choices[key].label}
          value={filterValues[key]}
          onChange={(event) => setFilterValue(key, event.target.value)}
        >
          {[{ id: '', name: choices[key].all }, ...choices[key].options].map(({ id, name }) => (
            <Select.Option key={id} value={id}>
              {name}
            </Select.Option>
          ))}
        </FilterSelect>
      ))}
    </div>
  );
}

function Reviewer({ review }: { review: Review }) {
  const { customer, customerFirstName: firstName, customerLastName: lastName } = review;
  const location = useSelector((state: StoreState) => locationSelectors.getLocation(state, review.location));
  // Any of the three can be missing, and the location may have no record. Empty ones are dropped
  // before joining, so "Haircut", undefined and "Spa" become two facts with one separator between
  // them.
  const facts = [review.serviceName, review.employeeName, location && teamNameOf(location)];
  return (
    <ClientLink customerId={customer}>
      <PersonLine
        avatar={<ClientAvatar customerId={customer} size="m" firstName={firstName} lastName={lastName} />}
        name={clientName({ name: joinFullName(firstName, lastName) })}
        detail={facts.filter(Boolean).join(DotCharacter)}
      />
    </ClientLink>
  );
}

function Reviews() {
  const { filterValues, setFilterValue } = useReviewFilters();
  const { page, offset, error, retry } = useReviewPage();
  // The whole dictionary is selected, so the cards show the store's present records, while the
  // page only says which ids to show and in what order.
  const reviews = useSelector(appointmentReviewSelectors.getAppointmentReviewDict);

  function turnTo(number: number) {
    // Pages count from 1 and offsets from 0: page 1 gives offset 0 and page 3 gives twice
    // REVIEWS_A_PAGE. ListPaging's page number is the reverse of this, rounded down, so an offset
    // in the middle of a page still shows as that page.
    setFilterValue('offset', (number - 1) * REVIEWS_A_PAGE);
  }

  // Called as a function, not rendered as a component. As a component defined in here it would be
  // a new type on each render, and React would rebuild everything below it.
  function list() {
    // An error shows only while there is no page to show. A page that is already there stays on
    // screen.
    if (!page) return error ? <LoadFailure onRetry={retry} /> : <Waiting retry={retry} />;
    // Nothing found can mean two things, so the text depends on whether any filter has a value. An
    // empty string counts as none.
    if (!page.total)
      return (
        <ReviewsEmptyState
          type={REVIEW_FILTER_KEYS.some((key) => filterValues[key]) ? 'filters' : undefined}
        />
      );
    // The counts must come in order from the lowest rating up, since the position gives the name:
    // [2, 0, 1, 4, 9] becomes rating1Count 2 up to rating5Count 9.
    const counts = Object.fromEntries(
      page.ratingCounts.map((count, index) => [`rating${index + 1}Count`, count]),
    );
    // The summary uses totalRatings, while the paging and the page title use total. An id without
    // a record in the store is left out, so a page can show fewer cards than it has ids.
    return (
      <div className={columns}>
        {/* The page has side padding of its own. */}
        <SideEdgePaddingProvider padding={0}>
          <RatingSummary
            ratings={{ ...counts, averageRating: page.averageRating, total: page.totalRatings }}
          />
        </SideEdgePaddingProvider>
        <Flex direction="vertical" gap="150">
          {page.ids
            .flatMap((id) => reviews[id] ?? [])
            .map((review) => (
              <ReviewCard key={review.id} review={review}>
                <Reviewer review={review} />
              </ReviewCard>
            ))}
          <ListPaging
            page={Math.floor(offset / REVIEWS_A_PAGE) + 1}
            pageSize={REVIEWS_A_PAGE}
            total={page.total}
            onPageChange={turnTo}
          />
        </Flex>
      </div>
    );
  }

  // The filters stand outside list(), so they stay in place while reviews load, after a failure
  // and when nothing matches, and the person can still change them.
  return (
    <PageFrame>
      <PageHead title={__('Reviews')} total={page?.total} />
      <Filters />
      {list()}
    </PageFrame>
  );
}

const ReviewsPage = () => (
  <FiltersProvider
    ContextInstance={ReviewFiltersContext}
    prefix="reviews"
    defaultValues={REVIEW_FILTER_DEFAULTS}
    persistentFilters={FIRST_PAGE}
    useQsImplementation
  >
    <Reviews />
  </FiltersProvider>
);
export default ReviewsPage;
