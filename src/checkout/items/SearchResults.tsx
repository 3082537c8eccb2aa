/*
 * Turns the search results of the kinds on the current tab into titled sections. One helper picks
 * the kinds and their tiles, and both the total and the sections are built from it. The total
 * tells "nothing found" from "still loading". On the tab "all" a section is cut to its first few
 * tiles and links to the kind's own tab for the rest.
 */
import { moveInCheckout } from '#src/checkout/new-sale/checkoutPlace.ts';
import { type CheckoutTabId, checkoutTabPath } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { type FoundItems, ITEM_TABS } from './itemTabs.tsx';
import { SearchErrorState, SearchNoResultsState } from './searchStates.tsx';
import { ResultSection, SkeletonList } from './TileGrid.tsx';

/** How many results of each kind the tab "all" shows. */
const FIRST_FEW = 8;

// Items with a quick sale tile are also found among their own kind.
const resultsOf = (tab: CheckoutTabId, found: FoundItems, most?: number) =>
  found.tabIds
    .filter((id) => (tab === 'all' ? id !== 'quick-sale' : tab === id))
    .flatMap((id) => {
      // On "all" the id "all" itself passes the filter above, but has no entry in ITEM_TABS and so
      // adds nothing here.
      const { label, results } = ITEM_TABS[id] ?? {};
      return label && results ? [{ id, title: label(), ...results(found, most) }] : [];
    });

/** Missing until every kind on the tab has been searched for this text. */
export function countResults(tab: CheckoutTabId, found: FoundItems) {
  // Counts are totals over all pages, so asking for one tile saves work without changing the sum.
  // Counts of 3 and 0 give 3; 3 and undefined give undefined.
  const counts = resultsOf(tab, found, 1).map(({ count }) => count);
  return counts.every((count) => count !== undefined)
    ? counts.reduce((sum, count) => sum + count, 0)
    : undefined;
}

export function SearchResults({ tab, found }: { tab: CheckoutTabId; found: FoundItems }) {
  const { search } = found;
  if (countResults(tab, found) === 0) return <SearchNoResultsState search={search} />;
  // With 9 results on "all", 9 > 8 brings up "View all". On a kind's own tab the limit becomes
  // Infinity, so the button stays away.
  const most = tab === 'all' ? FIRST_FEW : undefined;
  // A kind that is still loading has no count yet, passes this filter and gets a skeleton or its
  // error.
  return resultsOf(tab, found, most)
    .filter(({ count }) => count !== 0)
    .map(({ id, title, count, tiles, error, retry }) => (
      <ResultSection
        key={id}
        title={title}
        count={count}
        action={
          (count ?? 0) > (most ?? Infinity) && (
            <Button
              variant="tertiary"
              size="s"
              css={{ marginInlineStart: 'auto' }}
              onAction={() => moveInCheckout(checkoutTabPath(id))}
            >
              {__('View all')}
            </Button>
          )
        }
      >
        {tiles}
        {error ? (
          <SearchErrorState search={search} onRetry={retry} />
        ) : (
          count === undefined && <SkeletonList length={2} />
        )}
      </ResultSection>
    ));
}
