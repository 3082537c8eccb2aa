import { moveInCheckout } from '#src/checkout/new-sale/checkoutPlace.ts';
import { type CheckoutTabId, checkoutTabPath } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { type FoundItems, ITEM_TABS } from './itemTabs.tsx';
import { SearchErrorState, SearchNoResultsState } from './searchStates.tsx';
import { ResultSection, SkeletonList } from './TileGrid.tsx';

/** Of each kind, on the tab "all". */
const FIRST_FEW = 8;

// What has a quick sale tile is found under its own kind, too.
const resultsOf = (tab: CheckoutTabId, found: FoundItems, most?: number) =>
  found.tabIds
    .filter((id) => (tab === 'all' ? id !== 'quick-sale' : tab === id))
    .flatMap((id) => {
      const { label, results } = ITEM_TABS[id] ?? {};
      return label && results ? [{ id, title: label(), ...results(found, most) }] : [];
    });

/** Nothing until every kind on the tab has answered for this text. */
export function countResults(tab: CheckoutTabId, found: FoundItems) {
  const counts = resultsOf(tab, found, 1).map(({ count }) => count);
  return counts.every((count) => count !== undefined)
    ? counts.reduce((sum, count) => sum + count, 0)
    : undefined;
}

export function SearchResults({ tab, found }: { tab: CheckoutTabId; found: FoundItems }) {
  const { search } = found;
  if (countResults(tab, found) === 0) return <SearchNoResultsState search={search} />;
  const most = tab === 'all' ? FIRST_FEW : undefined;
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
