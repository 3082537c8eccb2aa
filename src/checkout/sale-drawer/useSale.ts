import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useAfterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { orderChanges } from '#src/checkout/shared/orderChanges.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { liveCalendarSocket } from '#src/core/graphql/liveCalendarSocket.ts';
import type { DrawerSaleFragment } from '#src/core/graphql/types.ts';
import { useAfterReconnect } from '#src/core/graphql/useAfterReconnect.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { SOCKET_EVENT } from '#src/core/wire.ts';
import { drawerSale } from './sale.graphql.ts';
import { normaliseSalePayments } from './saleFacts.ts';
import { saleOrmActions } from './saleSelectors.ts';
import { formatSaleDateTime } from './saleWords.ts';

export type DrawerSale = DrawerSaleFragment;

/** Reads again when this page or another window has changed the sale. */
export function useFollowSale(saleId: string | undefined, read: () => void) {
  const readAgain = useStableCallback(() => read());
  useAfterReconnect(readAgain);
  useEffect(() => {
    const stops = [
      orderChanges.on('changed', (change) => change.saleId === saleId && readAgain()),
      liveCalendarSocket.onMessage(({ event, payload }) => {
        if (
          event === SOCKET_EVENT.CHANGED &&
          payload.table === 'sales' &&
          [payload.ids].flat().includes(saleId)
        )
          readAgain();
      }),
    ];
    return () => stops.forEach((stop) => stop());
  }, [saleId, readAgain]);
}

export function useSale(id: string) {
  const [{ data, error }, read] = useGatewayQuery({
    query: drawerSale,
    variables: { id },
    requestPolicy: 'cache-and-network',
  });
  const retry = () => read({ requestPolicy: 'network-only' });
  useFollowSale(id, retry);
  return {
    sale: data?.sale?.id === id ? data.sale : undefined,
    isPrintReceipts: data?.provider.printReceipts ?? false,
    error: error ?? (data && !data.sale ? GONE : undefined),
    retry,
  };
}

/** The one function to call after any change of a sale: drawer, tables, lists and calendar catch up. */
export function useAfterSaleChange({ id, orderId, appointmentIds }: DrawerSale) {
  const afterAppointmentChange = useAfterAppointmentChange();
  return () => {
    saleOrmActions.postUpdateSale(id);
    orderChanges.emit('changed', { orderId, saleId: id, appointmentIds });
    for (const appointmentId of appointmentIds) void afterAppointmentChange(appointmentId);
  };
}

export const useSalePayments = ({ payments }: DrawerSale) =>
  normaliseSalePayments(payments, useSelector(providerSelectors.providerMoment));

/** "Thu 19 Mar 2026 at 11:38am", on the business's clock. */
export function useSaleMoment() {
  const momentOf = useSelector(providerSelectors.providerMoment);
  const is24h = useSelector(providerSelectors.isProviderTimeFormat24h);
  return (moment: string | Temporal.ZonedDateTime) => formatSaleDateTime(momentOf(moment), is24h, true);
}
