/*
 * Loads the sales linked to a sale and derives from them whether it is paid, voided or refunded,
 * who may open it and where its link appears. The hooks build on one another: useSaleAndRefunds
 * runs the query, useLinkedSales and useCanSeeSaleInvoice read it, and useInvoiceControlPlacement
 * combines both with permissions.
 */
import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { appointmentQueryStore } from '#src/appointments/data/appointmentQueryStore.ts';
import { getInvoiceControlPlacement } from '#src/appointments/view-drawer/footerValues.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { appointmentLinkedSales } from './actions.graphql.ts';

type SaleId = string | null | undefined;

function useSaleAndRefunds(saleId: SaleId) {
  // Number(null) is 0 and Number(undefined) is NaN; pausing without an id keeps such values from
  // being requested.
  const [{ data, error, fetching }, refetch] = useGatewayQuery({
    query: appointmentLinkedSales,
    variables: { saleIdOrRefundId: Number(saleId) },
    pause: !saleId,
    requestPolicy: 'cache-and-network',
  });
  // Tests saleId again, so that no sales are returned without an id, whatever data the query still
  // holds.
  const sales = (saleId && data?.linkedSales) || [];
  return { sales, sale: sales.find(({ id }) => id === saleId), error, isLoading: fetching, refetch };
}

/** A sale with its refunds. */
export function useLinkedSales({ saleId }: { saleId: SaleId }) {
  const { sales, sale, error, isLoading, refetch } = useSaleAndRefunds(saleId);
  // An effect event sees the latest saleId and refetch, although the subscription below is made
  // only once. network-only makes it ask the server and not settle for the cached answer.
  const readAgain = useEffectEvent(() => saleId && refetch({ requestPolicy: 'network-only' }));
  // Returns the result of subscribe as the cleanup. Comparing staleRequest keeps other changes in
  // the store from causing a request.
  useEffect(
    () =>
      appointmentQueryStore.subscribe(
        (now, before) => now.staleRequest !== before.staleRequest && readAgain(),
      ),
    [],
  );
  // The list includes the sale itself, so one entry means no refund, and two mean the sale and one
  // refund.
  return {
    salesIds: sales.map(({ id }) => id),
    error,
    isLoading,
    refetch,
    isRefunded: sales.length > 1,
    isSalePaid: sale?.paymentStatus === 'PAID',
    isVoided: Boolean(sale?.voided),
  };
}

/** Whether people without the right to see all sales may open this one. */
export function useCanSeeSaleInvoice(saleId: SaleId): boolean {
  const isOpenToAll = useFlag('OSTREL_INVOICE_VISIBLE_WITHOUT_PERMISSION');
  const { accessOwnSalesInvoices } = usePermissions();
  const employeeId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  const { sale } = useSaleAndRefunds(saleId);
  // Ownership can't be told before the sale has loaded, so until then the answer is false unless
  // the flag is on.
  return isOpenToAll || Boolean(accessOwnSalesInvoices && sale && sale.employeeId === employeeId);
}

/** Where the link to the appointment's sale appears. It stays hidden until that is known, so that it doesn't jump. */
export function useInvoiceControlPlacement(saleId: SaleId) {
  const { invoices } = usePermissions();
  const canSeeInvoicesWithoutInvoicesPermission = useCanSeeSaleInvoice(saleId);
  const { isSalePaid, salesIds, isLoading } = useLinkedSales({ saleId });
  // Loading hides the link only while no sales are known, so a refresh behind cached sales leaves
  // it in place.
  if (!saleId || (isLoading && !salesIds.length)) return null;
  return getInvoiceControlPlacement({
    canViewInvoicePermission: Boolean(invoices),
    canSeeInvoicesWithoutInvoicesPermission,
    isSalePaid,
  });
}
