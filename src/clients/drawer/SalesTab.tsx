/*
 * Lists a client's sales and orders page by page, filtered by status. The chosen chip is kept as a
 * string that goes into the request, and choosing another one starts a new list. Each row takes
 * its badge and its destination from whether it has an order status. If the list is empty, a
 * button to sell is offered to those who may use it.
 */
import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { invoiceUrlBuilder, orderDrawerUrl } from '#src/checkout/paths.ts';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { useOpenedClient } from './ClientDrawerContext.ts';
import { FilterChips, joinDetails, Row, Rows } from './drawerBlocks.tsx';
import { useCheckoutNavigation } from './drawerLinks.ts';
import { PagedList } from './PagedList.tsx';
import { ORDER_STATUS_BADGES, paymentStatusBadge, StatusTag } from './statusBadges.tsx';
import { readByOffset, usePages } from './usePages.ts';

/**
 * A function, so that the titles are translated at each render and not once on import. Each key is
 * sent as the status filter just as it is, which is why one chip can cover two statuses, as
 * 'UNPAID,PART_PAID' does.
 */
const choices = () => [
  { key: '', title: __('All') },
  { key: 'PAID', title: __('Paid') },
  { key: 'UNPAID,PART_PAID', title: __('Unpaid') },
  { key: 'REFUNDED,EXCHANGED', title: __('Refunded') },
  { key: 'OPEN', title: __('Drafts') },
];

export function SalesTab() {
  const { id: customerId, deletedAt } = useOpenedClient().client;
  const { canCheckoutSales } = usePermissions();
  const { navigateToCheckoutTab } = useCheckoutNavigation();
  const { day } = useBusinessFormats();
  // The empty string is the chip for all sales. In the request it becomes undefined, so no status
  // is passed.
  const [statuses, setStatuses] = useState('');
  // Each sale is wrapped under an id made of its order status and number, so an order 12 with the
  // status OPEN becomes 'OPEN-12' and doesn't clash with a sale 12 that has another status or
  // none. The number itself stays inside sale, as the links need it without the prefix. Having
  // statuses among the dependencies is what reads the list anew after a choice.
  const pages = usePages(
    (after) =>
      readByOffset(after, (page) =>
        legacyCustomersApi.readCustomerSaleList(customerId, { ...page, statuses: statuses || undefined }),
      ).then(({ rows, next }) => ({
        // An order and a sale may have the same number.
        rows: rows.map((sale) => ({ id: `${sale.orderStatus}-${sale.id}`, sale })),
        next,
      })),
    [customerId, statuses],
  );
  // Is false without the permission or for a deleted client, and React then renders nothing in the
  // empty state.
  const sell = canCheckoutSales && !deletedAt && (
    <Button variant="secondary" onAction={() => navigateToCheckoutTab('services', { customerId })}>
      {__('Sell')}
    </Button>
  );
  // The chips stay outside PagedList, so a filter that finds nothing can still be changed. In a
  // row the order's badge is used only while there is no payment status; once there is one, it
  // decides the badge even for an order. The destination looks at the order status alone: with one
  // the order drawer opens, without one the invoice.
  return (
    <>
      <FilterChips
        label={__('Status')}
        options={choices()}
        isChosen={(key) => key === statuses}
        onChoose={setStatuses}
      />
      <PagedList
        pages={pages}
        empty={
          <EmptyState about="sales" isWhole header={__('No sales')}>
            {sell}
          </EmptyState>
        }
      >
        {(rows) => (
          <Rows label={__('Sales')}>
            {rows.map(({ id: key, sale: { id, orderStatus, paymentStatus, itemNames, ...sale } }) => (
              <Row
                key={key}
                qaType="sale-card"
                title={itemNames.join(comma()) || __('Sale')}
                description={joinDetails(day(sale.createdAt), sale.receiptNumber)}
                end={
                  <>
                    <StatusTag
                      badge={
                        orderStatus && !paymentStatus
                          ? ORDER_STATUS_BADGES[orderStatus]
                          : paymentStatusBadge(paymentStatus)
                      }
                    />
                    <Price font="body-s-semibold" noWrap price={sale.total} />
                  </>
                }
                onAction={
                  sale.canBeOpened
                    ? () => navigateTo(orderStatus ? orderDrawerUrl(id) : invoiceUrlBuilder(id))
                    : undefined
                }
              />
            ))}
          </Rows>
        )}
      </PagedList>
    </>
  );
}
