/*
 * Provides the stock history and sales history tabs, both as paged feeds of rows that can link to
 * the record behind them. They get their data differently: stock rows receive only an id and
 * select the adjustment from the store, while sale rows are drawn straight from the page that was
 * read. Links to invoices depend on the user's permission, and a row without an address is shown
 * without a link. Both kinds share the same block of figures and the same joining of text parts.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { inventoryQuantityAdjustmentSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { getSalePaymentStatusColor } from '#src/catalog/inventory/inventoryStatuses.ts';
import { FEED_PAGE_SIZE, PagedFeed } from '#src/catalog/inventory/PagedFeed.tsx';
import { formatSignedNumber } from '#src/catalog/inventory/stockFigures.ts';
import { useInventoryDates } from '#src/catalog/inventory/useInventoryDates.ts';
import type { ListDocument } from '#src/catalog/inventory/useListPage.ts';
import { useLocationNames } from '#src/catalog/inventory/useStockLocations.ts';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { reviewStocktakePath, stockOrderDrawerUrl } from '#src/catalog/paths.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryQuantityAdjustment } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { invoiceUrlBuilder } from '#src/checkout/paths.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ArrowDownUpIcon } from '#src/design-icons/ArrowDownUpIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { readProductStockHistory } from './readProductStockHistory.ts';
import { getStockReasonLabels } from './stockReasons.ts';

// In its own box, a Latin name in an Arabic line is also cut off at its end.
const placed = css({
  display: 'flex',
  whiteSpace: 'pre',
  '& > bdi': { ...CUT_LINE, whiteSpace: 'inherit' },
});

/**
 * Drops empty parts before joining, so a missing one leaves no stray separator. A date, no
 * employee and a customer name give the date and the name with one separator between them.
 */
const inOneLine = (...parts: (string | null | undefined)[]) => parts.filter(Boolean).join(DotCharacter);

/**
 * Ignores the pointer, so a press on the figures reaches the row. The `bdi` isolates the figure,
 * which keeps a sign or currency on its proper side within right-to-left text.
 */
const Figures = ({ children, note }: { children: ReactNode; note: string }) => (
  <Flex direction="vertical" alignItems="flex-end" css={{ paddingInlineEnd: '100', pointerEvents: 'none' }}>
    <Text font="body-s-semibold">
      <bdi>{children}</bdi>
    </Text>
    <Text font="body-xs-regular" color="neutralFaded">
      {note}
    </Text>
  </Flex>
);

/**
 * Finds the page of the record that caused the adjustment. The reason decides what kind of record
 * `sourceId` refers to, so an id alone isn't enough. A new reason gets no link until it is added
 * here.
 */
function addressBehind({ reason, sourceId }: InventoryQuantityAdjustment, maySeeSales: boolean) {
  if (!sourceId) return undefined;
  // All three reasons lead to an invoice, so without the permission the row stays readable but has
  // no link.
  if (reason === 'sale' || reason === 'refund' || reason === 'void')
    return maySeeSales ? invoiceUrlBuilder(sourceId) : undefined;
  // Transfers open in the same drawer as stock orders. The browser's current `location` is passed
  // along for building the address.
  if (reason === 'stock_order' || reason === 'transfer') return stockOrderDrawerUrl(location, sourceId);
  return reason === 'stocktake' ? reviewStocktakePath(sourceId) : undefined;
}

/**
 * Takes an id rather than the adjustment, so the row follows later changes in the store.
 */
function AdjustmentRow({ id }: { id: string }) {
  const line = useSelector((state: StoreState) =>
    inventoryQuantityAdjustmentSelectors.getInventoryQuantityAdjustment(state, id),
  );
  const employee = useSelector(employeeSelectors.getEmployeeDict)[line?.employee ?? ''];
  const nameOf = useLocationNames();
  const { dayAndTime } = useInventoryDates();
  const { invoices } = usePermissions();
  // Must stay below the hooks, because React needs them to run in the same order on every render,
  // also when the adjustment isn't in the store.
  if (!line) return null;
  const address = addressBehind(line, invoices);
  // May be empty if no name is found; the title then also leaves out the separator.
  const place = nameOf(line.locationId);
  return (
    <RecordRow
      prefix={
        employee ? (
          <EmployeeAvatar employeeId={employee.id} withOutline={false} />
        ) : (
          <IconThumbnail size="m" variant="neutral" icon={ArrowDownUpIcon} />
        )
      }
      title={
        <span className={placed}>
          {getStockReasonLabels()[line.reason]}
          {place && DotCharacter}
          <bdi>{place}</bdi>
        </span>
      }
      description={inOneLine(dayAndTime(line.createdAt), employee?.firstName, line.customerName)}
      linkTo={address ? () => address : undefined}
    >
      <Figures note={__('In stock: %{quantity}', { quantity: formatNumber(line.stockAfter) })}>
        {formatSignedNumber(line.quantity)}
      </Figures>
    </RecordRow>
  );
}

/**
 * The feed hands over items, but only their ids are used. The adjustments must therefore be in the
 * store by the time the rows render, or the rows stay blank.
 */
export const StockHistoryTab = ({ productId }: { productId: string }) => (
  <PagedFeed
    readPage={(page) => readProductStockHistory(productId, page)}
    empty={<EmptyState about="activity" isWhole header={__('No stock changes yet')} />}
    endText={__('There are no earlier changes.')}
  >
    {({ id }) => <AdjustmentRow key={id} id={id} />}
  </PagedFeed>
);

/**
 * The attributes of one sale as the list delivers them. The id isn't among them; it comes from the
 * enclosing item and also serves as the invoice id in the link.
 */
interface ProductSale {
  receiptNumber: string;
  locationId: string;
  createdAt: string;
  status: string;
  customerName: string | null;
  quantity: number;
  totalPrice: string;
}

function SaleRow({ id, sale }: { id: string; sale: ProductSale }) {
  const { formatPrice } = usePriceFormatter();
  const { dayAndTime } = useInventoryDates();
  const nameOf = useLocationNames();
  const { invoices } = usePermissions();
  // Only these two statuses get a tag. For any other the lookup gives undefined, so an ordinary
  // sale shows just its figures.
  const exception = { REFUND: __('Refund'), VOIDED: __('Voided sale') }[sale.status];
  return (
    <RecordRow
      title={inOneLine(sale.receiptNumber, sale.customerName)}
      description={inOneLine(dayAndTime(sale.createdAt), nameOf(sale.locationId))}
      linkTo={invoices ? () => invoiceUrlBuilder(id) : undefined}
    >
      {exception && <Tag variant={getSalePaymentStatusColor(sale.status)}>{exception}</Tag>}
      <Figures note={__('Quantity: %{quantity}', { quantity: formatNumber(sale.quantity) })}>
        {formatPrice({ price: sale.totalPrice })}
      </Figures>
    </RecordRow>
  );
}

/**
 * With `updateStore: false` the sales are kept out of the store, so the rows must take everything
 * from the item's `attributes`. The page size is the constant exported beside the feed, which
 * keeps the request and the feed in agreement.
 */
export const SalesHistoryTab = ({ productId }: { productId: string }) => (
  <PagedFeed
    readPage={(page) =>
      inventoryApi.readInventoryProductSaleList<ListDocument<ProductSale>>(productId, {
        page,
        pageSize: FEED_PAGE_SIZE,
        updateStore: false,
      })
    }
    empty={<EmptyState about="sales" isWhole header={__('No sales yet')} />}
    endText={__('There are no earlier sales.')}
  >
    {({ id, attributes }) => <SaleRow key={id} id={id} sale={attributes!} />}
  </PagedFeed>
);
