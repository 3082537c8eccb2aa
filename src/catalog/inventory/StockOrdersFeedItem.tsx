/*
 * Lists stock orders page by page in a drawer's tab. PagedFeed gets its pages through readPage and
 * hands over the id of an entry, and the order itself is looked up in the Redux store. A change to
 * the stored order therefore reaches its row without another read. The row adds the location, the
 * price and the status.
 */
import { useSelector } from 'react-redux';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { stockOrderDrawerUrl } from '#src/catalog/paths.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryOrder } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ImageThumbnail } from '#src/design-system/thumbnail/ImageThumbnail.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { stockOrderSelectors } from './inventorySelectors.ts';
import { getStockOrderStatusBadgeVariant, getStockOrderStatusLabel } from './inventoryStatuses.ts';
import { FEED_PAGE_SIZE, PagedFeed } from './PagedFeed.tsx';
import { STOCK_ORDER_LIST_DEFAULTS } from './stockOrderFilters.tsx';
import { useInventoryDates } from './useInventoryDates.ts';
import type { ListDocument } from './useListPage.ts';

function StockOrderRow({ order }: { order: InventoryOrder }) {
  // The order's location is renamed to place, because linkTo below needs the browser's global
  // location, which a local variable of the same name would hide.
  const { id, referenceNumber, location: place, status } = order;
  // The comparison is made inside the selector, so this subscription rerenders the row only when
  // the answer flips. Going from 2 to 3 locations keeps it true and changes nothing.
  const hasSeveral = useSelector(
    (state: StoreState) => locationSelectors.getEmployeeLocationList(state).length > 1,
  );
  // Hooks can't be called conditionally, so an order without a place runs this selector with an
  // undefined id. The result doesn't matter then, as the prefix is left out.
  const picture = useSelector(
    (state: StoreState) => locationSelectors.getLocationAvatar(state, place?.id)?.thumbUrl,
  );
  const { formatPrice } = usePriceFormatter();
  const { day } = useInventoryDates();
  const size = useIsMobile() ? 'm' : '2xl';
  // Without a place the row has no thumbnail, and its title is the reference number alone. The
  // place is named only if there are several to tell apart.
  return (
    <div data-qa="stock-order-item">
      <RecordRow
        prefix={
          place &&
          (picture ? (
            <ImageThumbnail size={size} src={picture} alt="" />
          ) : (
            <IconThumbnail size={size} variant="neutral" icon={StorefrontIcon} />
          ))
        }
        title={
          hasSeveral && place
            ? __('%{referenceNumber} to %{locationName}', { referenceNumber, locationName: place.name })
            : referenceNumber
        }
        description={__('Created on %{date}', { date: day(order.createdAt) })}
        linkTo={() => stockOrderDrawerUrl(location, id)}
      >
        <Flex
          direction="vertical"
          alignItems="flex-end"
          gap="50"
          css={{ paddingInlineEnd: '100', pointerEvents: 'none' }}
        >
          <Text font="body-s-semibold">{formatPrice({ price: order.totalPrice })}</Text>
          <Tag variant={getStockOrderStatusBadgeVariant(status)}>{getStockOrderStatusLabel(status)}</Tag>
        </Flex>
      </RecordRow>
    </div>
  );
}

/** The stock orders of a product or a supplier, as a drawer's tab. */
export function StockOrdersFeedItem({
  readInventoryStockOrdersListFilters: filters,
}: {
  readInventoryStockOrdersListFilters: Partial<typeof STOCK_ORDER_LIST_DEFAULTS>;
}) {
  // This dictionary leaves out orders that are marked as deleted. The row of such an order
  // disappears at once, although its id is still in a loaded page.
  const orders = useSelector(stockOrderSelectors.getInventoryOrdersDict);
  const empty = (
    <EmptyState
      about="products"
      qaType="no-results-placeholder"
      header={__('No orders here yet.')}
      description={__('Your orders will appear here')}
    />
  );
  // The filters are spread last, so they win over the defaults. They must not contain a page of
  // their own, which would replace the requested one and make each read ask for the same page.
  return (
    <PagedFeed
      readPage={(page) =>
        inventoryApi.readInventoryStockOrdersList<ListDocument>({
          ...STOCK_ORDER_LIST_DEFAULTS,
          page,
          pageSize: FEED_PAGE_SIZE,
          ...filters,
        })
      }
      empty={empty}
      endText={__('There are no more stock orders.')}
    >
      {({ id }) => orders[id] && <StockOrderRow key={id} order={orders[id]} />}
    </PagedFeed>
  );
}
