/*
 * Loads the sale shown in a drawer and keeps it in step with changes made here or elsewhere.
 * `useSale` runs the query and hands its network reread to `useFollowSale`, which calls it on
 * table changes and on `orderChanges` events. `useAfterSaleChange` emits that same event, so
 * calling it after a change makes an open drawer for the sale read again.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { orderAppointments } from '#src/checkout/shared/orderAppointments.ts';
import { orderChanges } from '#src/core/entities/orderChanges.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import type { DrawerSaleFragment } from '#src/core/graphql/types.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { drawerSale } from './sale.graphql.ts';
import { normaliseSalePayments } from './saleFacts.ts';
import { saleOrmActions } from './saleSelectors.ts';
import { formatSaleDateTime } from './saleWords.ts';

export type DrawerSale = DrawerSaleFragment;

/** Reads again when this page or another window has changed the sale. */
export function useFollowSale(saleId: string | undefined, read: () => void) {
  const readAgain = useStableCallback(() => read());
  useTableChanges(['sales'], readAgain, { ids: [saleId] });
  // The listener compares sale ids, so events about other sales cause no reread. What `on` returns
  // serves as the effect's cleanup when the id changes or the component unmounts.
  useEffect(
    () => orderChanges.on('changed', (change) => change.saleId === saleId && readAgain()),
    [saleId, readAgain],
  );
}

export function useSale(id: string) {
  const [{ data, error }, read] = useGatewayQuery({
    query: drawerSale,
    variables: { id },
    requestPolicy: 'cache-and-network',
  });
  // Skips the cache, since a reread is asked for when the cached sale may be stale.
  const retry = () => read({ requestPolicy: 'network-only' });
  useFollowSale(id, retry);
  // After a switch to another id, the query can still hold the previous sale for a while. The id
  // check hides it. An answer without a sale becomes `GONE`, but a real query error takes
  // precedence.
  return {
    sale: data?.sale?.id === id ? data.sale : undefined,
    isPrintReceipts: data?.provider.printReceipts ?? false,
    error: error ?? (data && !data.sale ? GONE : undefined),
    retry,
  };
}

/** Call this after any change to a sale: it refreshes the drawer, the tables, the lists and the calendar. */
export function useAfterSaleChange({ id, orderId, appointmentIds }: DrawerSale) {
  return () => {
    // The old store row goes before the event is emitted, so listeners don't find the outdated
    // sale there.
    saleOrmActions.postUpdateSale(id);
    orderChanges.emit('changed', { orderId, saleId: id, appointmentIds });
    orderAppointments.catchUp(appointmentIds);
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
