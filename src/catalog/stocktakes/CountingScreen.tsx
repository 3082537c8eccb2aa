/*
 * Runs the counting step of a stocktake. One `Counting` object per stocktake holds the entries,
 * statistics and recent counts, and saves through the server, while the list supplies the items
 * page by page from the store. Typed counts arrive from the rows and scanned ones from the
 * scanner. Leaving for the review first waits for open saves and stops at the first count that
 * isn't saved. A product that isn't listed is reached by changing the filters and focusing its
 * field once it has loaded.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { useStore } from 'zustand';
import {
  inventoryStocktakeItemSelectors,
  productSelectors,
} from '#src/catalog/inventory/inventorySelectors.ts';
import { ListBody, PageTurner } from '#src/catalog/inventory/listPageParts.tsx';
import { useListPage, useRowsOf } from '#src/catalog/inventory/useListPage.ts';
import { validateQuantity } from '#src/catalog/inventory/quantityRules.ts';
import { useProductScanner } from '#src/catalog/inventory/useProductScanner.ts';
import { countStocktakePath, reviewStocktakePath } from '#src/catalog/paths.ts';
import { handleInventoryError } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryProduct, InventoryStocktake } from '#src/catalog/shared/InventoryProduct.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { RepeatClockIcon } from '#src/design-icons/RepeatClockIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { countFields, CountRow } from './CountRow.tsx';
import { type Counting, createCounting, isUnsaved } from './createCounting.ts';
import { MobileActivityLog } from './MobileActivityLog.tsx';
import { useStocktakeCountFilters } from './stocktakeCountFilters.tsx';
import { StatusTabs, StocktakeScreen, StocktakeStep } from './stocktakeParts.tsx';
import { readStocktakeItems, saveStocktakeItem, type StocktakeItemParams } from './stocktakesApi.ts';
import { StocktakeTotals } from './StocktakeTotals.tsx';

/**
 * The key gives each stocktake its own `Counts`, so entries never carry over to another one. As
 * soon as the status is no longer `in_progress`, counting closes and the review opens.
 */
export default function CountingScreen() {
  return (
    <StocktakeScreen>
      {(stocktake) =>
        stocktake.status === 'in_progress' ? (
          <Counts key={stocktake.id} stocktake={stocktake} />
        ) : (
          <ToReview id={stocktake.id} />
        )
      }
    </StocktakeScreen>
  );
}

/**
 * Navigates in an effect, because rendering must not have side effects.
 */
function ToReview({ id }: { id: string }) {
  useEffect(() => redirectTo(reviewStocktakePath(id)), [id]);
  return null;
}

/** A row enters what is still being typed as the page closes. From then on, only a toast can say that it isn't saved. */
async function tellUnsaved({ store: counts, settle }: Counting) {
  // Remembers the entries as they were before the rows submit their last drafts, to tell old
  // problems from new ones.
  const earlier = counts.getState().entered;
  // Gives the rows' own cleanups time to run. They happen in the same pass as the one that started
  // this function, and without the pause `settle` could miss their drafts.
  await Promise.resolve();
  for (const id of await settle()) {
    // An entry that is still the same object was already shown as unsaved while the page was open,
    // so it gets no toast.
    const entry = counts.getState().entered[id]!;
    // A failed request has its own toast.
    if (entry === earlier[id] || entry.state === 'failed') continue;
    // What is left is either a clash or a text that isn't a valid quantity, and each has its own
    // explanation.
    const reason =
      entry.state === 'clashing'
        ? __('Someone else counted %{count}.', { count: formatNumber(entry.other ?? 0) })
        : validateQuantity(entry.text);
    const name = productOf(id)?.name ?? '';
    toastService.addWarningToast(`${__('Your count of %{name} wasn’t saved.', { name })} ${reason}`);
  }
}

/**
 * Reads the store directly and not through a hook, so it also works in callbacks and after the
 * page has closed.
 */
const productOf = (id: string) => productSelectors.getInventoryProduct(store.getState(), id);

function Counts({ stocktake: { id, name, location: place } }: { stocktake: InventoryStocktake }) {
  const isMobile = useIsMobile();
  const filters = useStocktakeCountFilters();
  const list = useListPage(filters, (params: StocktakeItemParams) => readStocktakeItems(id, params));
  const items = useRowsOf(
    list.ids,
    useSelector(inventoryStocktakeItemSelectors.getInventoryStocktakeItemsDict),
  );
  // The initialiser runs once, so the same object with its unsaved entries lasts as long as the
  // component. It captures `id`, which can't change here thanks to the key above.
  const [counting] = useState(() => {
    // Looks in the store at the time of the call. The store may hold items of several stocktakes,
    // so both ids have to match. A missing item counts as not counted.
    const storedCountOf = (productId: string) =>
      inventoryStocktakeItemSelectors
        .getInventoryStocktakeItems(store.getState())
        .find((item) => item.stocktakeId === id && item.product === productId)?.countedQuantity ?? null;
    return createCounting({
      storedCountOf,
      async readCount(productId) {
        // Otherwise the read would wait for the connection, and nobody could see that the count isn't saved.
        if (isOffline()) throw new TypeError('The line is down');
        // The answer itself isn't used. Reading puts the item into the store, from which the next
        // line takes the fresh count.
        await readStocktakeItems(id, { productId });
        return storedCountOf(productId);
      },
      save: (productId, count) => saveStocktakeItem(id, productId, count),
      onFailure: handleInventoryError,
    });
  });
  const { entered, statistics, recentlyCountedItems } = useStore(counting.store);
  // The product whose field should get the focus as soon as it is on the page.
  const [wantedId, setWantedId] = useState<string>();
  const { status } = filters.filterValues;

  // The inner function is the cleanup, so it runs when the page closes and not when it opens.
  useEffect(() => () => void tellUnsaved(counting), [counting]);
  useEffect(() => counting.notice(items.map(({ product }) => product)), [items, counting]);
  const listed = list.body?.meta.statistics;
  // Takes over the totals that came with the list, once there is an answer.
  useEffect(() => listed && counting.takeStatistics(listed), [listed, counting]);

  // Saving a count may remove the product from the filtered list, so the next ones move up.
  const shown = items.filter(
    ({ countedQuantity }) => status !== (countedQuantity === null ? 'counted' : 'uncounted'),
  );
  // If the filter is `uncounted` and two of 20 listed products have just been counted, this is 2.
  const haveLeft = items.length - shown.length;
  // Sees the current list without being a dependency, so a new `list` object alone doesn't cause a
  // reload.
  const fillUp = useEffectEvent(() => {
    if (haveLeft && !list.isLoading) list.reload();
  });
  // Runs when the number changes. After the reload it is back at 0, which asks for nothing.
  useEffect(() => fillUp(), [haveLeft]);

  useEffect(() => {
    // Without a wanted product the suffix matches no field.
    const field = countFields().find((input) => input.name.endsWith(`-product-${wantedId}`));
    // If the product isn't listed yet, `wantedId` stays set, and the effect runs again when the
    // items or the loading state change.
    if (!field || list.isLoading) return undefined;
    // Waits until the closed dialog has returned the focus.
    const frame = requestAnimationFrame(() => {
      field.focus();
      // Forgets the product once it has the focus. Otherwise the next change of the list would
      // pull the focus back to it.
      setWantedId(undefined);
    });
    // Drops a pending focus if the list changes or the page closes before the frame.
    return () => cancelAnimationFrame(frame);
  }, [wantedId, items, list.isLoading]);

  // Leaves the filters alone if the product is already visible. Otherwise it searches for name and
  // SKU, and clears the status and page too, since either could still hide the product.
  function bringIntoView(product: InventoryProduct) {
    if (!shown.some((item) => item.product === product.id))
      filters.setFilters({ search: `${product.name} ${product.sku}`.trim(), status: '', page: 1 });
  }
  // `null` only withdraws an earlier wish. The focus itself follows later in the effect, because
  // the filtered list has to load first.
  function goToField(product: InventoryProduct | null) {
    if (product) bringIntoView(product);
    setWantedId(product?.id);
  }

  useProductScanner(async (barcode) => {
    // What is typed but not entered yet counts first.
    const field = countFields().find((input) => input === document.activeElement);
    // Leaving the field submits its draft, and the focus returns at once so that counting can go
    // on. With 4 typed, the 4 is entered before the scan adds to it.
    field?.blur();
    field?.focus();
    // Also brings the item and its product into the store, where the lines below look for them.
    // After an error, which is handled here, there is no answer and the scan ends.
    const answer = await readStocktakeItems(id, { barcode }).catch(handleInventoryError);
    if (!answer) return;
    // With nothing included the id is empty, no product is found and the warning names the
    // barcode.
    const product = productOf(answer.body.included?.[0]?.id ?? '');
    if (!product)
      return toastService.addWarningToast(
        __('No product in this stocktake has the barcode %{barcode}', { barcode }),
      );
    bringIntoView(product);
    await counting.countOneMore(product.id);
  });

  async function review() {
    // Waits for saves that are under way, then gives the ids of the products that remain unsaved.
    const unsaved = await counting.settle();
    if (!unsaved.length) return redirectTo(reviewStocktakePath(id));
    toastService.addErrorToast(
      n__(
        'One count hasn’t been saved yet. Correct it or try again before you continue.',
        '%{count} counts haven’t been saved yet. Correct them or try again before you continue.',
        unsaved.length,
      ),
    );
    // Prefers the first unsaved product that is visible, in list order, so the filters stay as
    // they are if possible. Only if none is shown does it take any unsaved one, which `goToField`
    // then searches for.
    const first = shown.find(({ product }) => unsaved.includes(product))?.product ?? unsaved[0]!;
    goToField(productOf(first));
  }

  // A new search returns to page 1, since the old page may not exist in the shorter result. The
  // activity log uses `goToField` as well, which is why that function waits for the dialog to
  // close. The prompt covers leaving with entries that are known to be unsaved, while drafts
  // entered during closing are left to `tellUnsaved`.
  return (
    <>
      <StocktakeStep
        title={name}
        subtitle={__(
          'Enter the quantities at %{location}, or scan each item. Your counts are saved as you go.',
          {
            location: place.name,
          },
        )}
        actionButtons={[{ onAction: review, children: __('Review') }]}
      >
        <StocktakeTotals statistics={statistics} />
        <Flex alignItems="center" justifyContent="space-between" gap="150" wrap="wrap">
          <FilterSearch
            useFiltersContext={useStocktakeCountFilters}
            searchKey="search"
            placeholder={__('Name, SKU or barcode')}
            onChange={() => filters.setFilters({ page: 1 })}
          />
          <StatusTabs />
        </Flex>
        {isMobile && (
          <Button
            variant="secondary"
            icon={RepeatClockIcon}
            iconPosition="left"
            onAction={() => MobileActivityLog.navigateTo()}
          >
            {__('Recently counted')}
          </Button>
        )}
        <ListBody
          list={list}
          empty={<EmptyState about="notFound" isWhole header={__('No products found')} />}
        >
          <div>
            <ul aria-label={__('Products')} aria-busy={list.isLoading}>
              {shown.map((item) => (
                <CountRow key={item.id} item={item} counting={counting} />
              ))}
            </ul>
            <PageTurner list={list} />
          </div>
        </ListBody>
      </StocktakeStep>
      <MobileActivityLog.Route recentlyCountedItems={recentlyCountedItems} onAction={goToField} />
      <UnsavedChangesPrompt
        promptWhen={Object.values(entered).some(isUnsaved)}
        basePath={countStocktakePath(id)}
      />
    </>
  );
}
