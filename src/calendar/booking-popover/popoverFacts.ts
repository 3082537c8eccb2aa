// Details that the popover loads beyond what the box shows. A detail that can't be loaded is left out.
import { useEffect } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { checkout_salePayments } from '#src/checkout/shared/salePayments.graphql.ts';
import { appointmentReviewSelectors } from '#src/clients/shared/appointmentReviewSelectors.ts';
import { clients_latestPatchTest } from '#src/clients/shared/latestPatchTest.graphql.ts';
import { patchTestOn } from '#src/clients/shared/patchTestOn.ts';
import { readAppointmentReview } from '#src/clients/shared/legacyCustomersApi.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { noop } from '#src/core/values/checks.ts';
import { calendarSettingsStore } from '#src/calendar/state/calendarSettingsStore.ts';

const requestPolicy = 'cache-and-network';
const RECENT_FOR = 300_000;

const reviewsAskedAt = new Map<string, number>();
onDataReset(() => reviewsAskedAt.clear());

/** The reviews of an appointment, read at most once in five minutes however often its popover opens. */
export function useReview(appointmentId: string) {
  useEffect(() => {
    if (Date.now() - (reviewsAskedAt.get(appointmentId) ?? -Infinity) < RECENT_FOR) return;
    reviewsAskedAt.set(appointmentId, Date.now());
    readAppointmentReview(appointmentId).catch(noop);
  }, [appointmentId]);
  const reviews = useSelector(
    (state: StoreState) =>
      Object.values(appointmentReviewSelectors.getAppointmentReviewDict(state)).filter(
        ({ appointment }) => appointment === appointmentId,
      ),
    shallowEqual,
  );
  return { reviews };
}

export function usePartPaidInfo(saleId: string | null | undefined) {
  const [{ data }] = useGatewayQuery({
    query: checkout_salePayments,
    variables: { id: saleId ?? '' },
    pause: !saleId,
    requestPolicy,
  });
  const currencyCode = calendarSettingsStore((settings) => settings.currencyCode);
  return data?.sale?.paymentStatus === 'PART_PAID'
    ? { amount: data.sale.totalPayments, currencyCode }
    : undefined;
}

/** The client's latest patch test: null when none counts on that day, undefined until that is known. */
export function usePatchTest(customerId: string | null, day: string) {
  const [{ data }] = useGatewayQuery({
    query: clients_latestPatchTest,
    variables: { id: customerId ?? '' },
    pause: !customerId,
    requestPolicy,
  });
  if (!customerId) return null;
  return data?.customer ? patchTestOn(data.customer.patchTests.edges[0]?.node, day) : undefined;
}
