/*
 * Lets people narrow their reviews by workspace and rating. The filter values live in a context
 * made for this screen: the selects write to it, the chips show what is active, and `ReviewList`
 * receives the values as props. A change of filter replaces the list instead of updating it, so
 * paging starts over.
 */
import type { ReactNode } from 'react';
import { PROFILE_REVIEW_FILTER_KEYS } from '#src/accounts/access/userAccountsApi.ts';
import { __ } from '#src/accounts/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { ActiveFilterChips } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import type { FiltersSetup } from '#src/shared-ui/filters/filtersInAddress.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { ReviewList } from './ReviewList.tsx';
import { getProfileReviewFilterLabel, type ProfileReviewFilters } from './reviews.ts';
import { useActiveEmployeeWorkspaces } from './services.ts';

/**
 * These defaults equal the value of the "all" options, so choosing "all" is the same as resetting
 * that filter.
 */
const NO_FILTERS: ProfileReviewFilters = { workspaceId: '', rating: '' };
/**
 * Strings, because a select reports its value as a string; the best rating comes first.
 */
const RATINGS = ['5', '4', '3', '2', '1'];

const pair = css({
  display: 'grid',
  gap: '100',
  gridTemplateColumns: 'repeat(auto-fill, minmax(150px, 1fr))',
  maxWidth: '[460px]',
});

const { Context, useContext: useReviewFilters } = createFiltersContext<ProfileReviewFilters>();

/**
 * Has to surround whatever calls `useReviewFilters`. It fixes the context instance, so callers
 * choose only the prefix and the defaults.
 */
export const ProfileReviewFiltersProvider = (
  props: Pick<FiltersSetup<ProfileReviewFilters>, 'prefix' | 'defaultValues'> & { children: ReactNode },
) => <FiltersProvider ContextInstance={Context} {...props} />;

function FilteredReviews() {
  const { filterValues, setFilterValue } = useReviewFilters();
  const { workspaceId, rating } = filterValues;
  const workspaces = useActiveEmployeeWorkspaces();
  const getLabel = getProfileReviewFilterLabel(workspaces);
  // Builds either select from a filter key. Options take their labels from the same `getLabel` as
  // the chips, so a filter reads the same in both places.
  const select = (key: keyof ProfileReviewFilters, label: string, all: string, values: readonly string[]) => (
    <Select
      label={label}
      isLabelHidden
      value={filterValues[key]}
      onChange={(event) => setFilterValue(key, event.target.value)}
    >
      <Select.Option value="">{all}</Select.Option>
      {values.map((value) => (
        <Select.Option key={value} value={value}>
          {getLabel(key, value)}
        </Select.Option>
      ))}
    </Select>
  );
  const workspaceIds = workspaces.map(({ providerId }) => providerId);
  // The workspace select appears only with two or more workspaces, as with one it would offer no
  // real choice. The list's `key` joins both values: going from workspace 7 with rating 4 to
  // rating 5 changes it from `7/4` to `7/5`, so React mounts a new list with no pages from the old
  // filters. Values that aren't set are passed as undefined.
  return (
    <>
      <div className={pair}>
        {workspaces.length > 1 && select('workspaceId', __('Workspace'), __('All workspaces'), workspaceIds)}
        {select('rating', __('Rating'), __('All ratings'), RATINGS)}
      </div>
      <ActiveFilterChips
        useFiltersContext={useReviewFilters}
        keys={PROFILE_REVIEW_FILTER_KEYS}
        getLabel={getLabel}
      />
      <ReviewList
        key={`${workspaceId}/${rating}`}
        workspaceId={workspaceId || undefined}
        rating={rating || undefined}
      />
    </>
  );
}

/**
 * The provider needs a component of its own around `FilteredReviews`, because a component can't
 * read a context that it provides itself.
 */
export const ProfileReviews = () => (
  <ProfileReviewFiltersProvider prefix="reviews" defaultValues={NO_FILTERS}>
    <FilteredReviews />
  </ProfileReviewFiltersProvider>
);
