/*
 * Shows how the counts of one stocktake differ from the expected stock, both before it is
 * completed and afterwards. The screen wrapper provides the stocktake; its id then drives the item
 * request, whose page of ids is matched with item records in the Redux store, and each row looks
 * up its own product there. The status decides the buttons: an open stocktake can be completed,
 * cancelled or counted further, any other can only be left. The totals come with the same list
 * response as the rows.
 */
import { useSelector } from 'react-redux';
import {
  inventoryStocktakeItemSelectors,
  productSelectors,
} from '#src/catalog/inventory/inventorySelectors.ts';
import {
  getStocktakeStatusColor,
  getStocktakeStatusLabel,
} from '#src/catalog/inventory/inventoryStatuses.ts';
import { ListBody, PageTurner } from '#src/catalog/inventory/listPageParts.tsx';
import { ProductLine } from '#src/catalog/inventory/ProductLine.tsx';
import { formatSignedNumber } from '#src/catalog/inventory/stockFigures.ts';
import { useListPage, useRowsOf } from '#src/catalog/inventory/useListPage.ts';
import { countStocktakePath } from '#src/catalog/paths.ts';
import type { InventoryStocktake, InventoryStocktakeItem } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { returnToStocktakes, useStocktakeCountFilters } from './stocktakeCountFilters.tsx';
import { StocktakeCountIndicator } from './StocktakeCountIndicator.tsx';
import { StatusTabs, StocktakeScreen, StocktakeStep, useStocktakeEndings } from './stocktakeParts.tsx';
import { readStocktakeItems, type StocktakeItemParams } from './stocktakesApi.ts';
import { StocktakeTotals } from './StocktakeTotals.tsx';

/**
 * The 0 minimum lets the first column shrink below the width of its content, so a long product
 * name doesn't push the figures out of the row.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: '150',
  paddingBlock: '100',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});

/**
 * The key makes React mount Differences anew for another stocktake, so no state of its hooks
 * carries over.
 */
export default function ReviewScreen() {
  return (
    <StocktakeScreen>
      {(stocktake) => <Differences key={stocktake.id} stocktake={stocktake} />}
    </StocktakeScreen>
  );
}

function DifferenceRow({
  item: { product: productId, expectedQuantity: expected, countedQuantity: counted },
}: {
  item: InventoryStocktakeItem;
}) {
  const product = useSelector((state: StoreState) => productSelectors.getInventoryProduct(state, productId));
  // A product that isn't in the store gives no row, though its item is on the page.
  if (!product) return null;
  // null means uncounted and is kept apart from 0. With 5 expected, a count of 0 reads "Expected
  // 5, counted 0" with a difference of -5, while null reads "Uncounted" and shows no figure.
  const detail =
    counted === null
      ? __('Uncounted')
      : __('Expected %{expected}, counted %{counted}', {
          expected: formatNumber(expected),
          counted: formatNumber(counted),
        });
  return (
    <li data-qa="difference-row" className={row}>
      <ProductLine product={product} detail={detail} />
      {counted !== null && (
        <Flex alignItems="center" gap="150">
          <Text font="body-s-semibold">
            <bdi>{formatSignedNumber(counted - expected)}</bdi>
          </Text>
          <StocktakeCountIndicator expected={expected} counted={counted} withNumber={false} />
        </Flex>
      )}
    </li>
  );
}

/** What completing the stocktake will change, or has changed. */
function Differences({
  stocktake: { id, name, status, location: place },
}: {
  stocktake: InventoryStocktake;
}) {
  // sortBy comes after the spread, so it wins over one in params; the other params go through
  // unchanged.
  const list = useListPage(useStocktakeCountFilters(), (params: StocktakeItemParams) =>
    readStocktakeItems(id, { ...params, sortBy: 'difference' }),
  );
  const items = useRowsOf(
    list.ids,
    useSelector(inventoryStocktakeItemSelectors.getInventoryStocktakeItemsDict),
  );
  const { complete, cancel } = useStocktakeEndings(id);
  // Any status but in_progress counts as closed here: backButton becomes false, and the one action
  // left just returns to the stocktakes.
  const isOpen = status === 'in_progress';
  return (
    <StocktakeStep
      title={name}
      subtitle={place.name}
      backButton={
        isOpen && {
          icon: ArrowLeftIcon,
          onAction: () => redirectTo(countStocktakePath(id)),
          children: __('Back'),
        }
      }
      actionButtons={[
        isOpen
          ? { onAction: complete, children: __('Complete') }
          : { onAction: returnToStocktakes, children: __('Done') },
      ]}
    >
      <Flex alignItems="center" justifyContent="space-between" gap="150" wrap="wrap">
        <Tag variant={getStocktakeStatusColor(status)}>{getStocktakeStatusLabel(status)}</Tag>
        {isOpen && (
          <Button variant="tertiary" onAction={cancel}>
            {__('Cancel stocktake')}
          </Button>
        )}
      </Flex>
      <StocktakeTotals statistics={list.body?.meta.statistics} />
      <StatusTabs withUnmatched />
      <ListBody list={list} empty={<EmptyState about="notFound" isWhole header={__('No products found')} />}>
        <div>
          <ul aria-label={__('Products')} aria-busy={list.isLoading}>
            {items.map((item) => (
              <DifferenceRow key={item.id} item={item} />
            ))}
          </ul>
          <PageTurner list={list} />
        </div>
      </ListBody>
    </StocktakeStep>
  );
}
