/*
 * Reads and changes the payment policy settings over GraphQL. The hooks turn query results into
 * plain values for the page and treat data as missing while it can't be relied on, whereas
 * readPolicy asks once, outside rendering, and throws when there is no answer to give. Because a
 * value can turn null during a reread, useLastRead can bridge the gap with the value before it.
 */
import { useState } from 'react';
import { Temporal } from '#src/core/dates/temporal.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import {
  appointmentProtectionSetting,
  appointmentProtectionSettingHistory,
} from '#src/payment-processing/shared/paymentPolicy.graphql.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { __ } from '#src/payment-processing/texts.ts';
import {
  appointmentPrepaymentSetting,
  paymentPolicyServiceGroups,
  setAppointmentPrepaymentSetting,
} from './policySettings.graphql.ts';

const requestPolicy = 'cache-and-network';

/** As it is now, whatever a colleague has done since the page was opened. */
export async function readPolicy() {
  const policy = (await readOrThrow(appointmentProtectionSetting, {})).appointmentProtectionSetting;
  // An answer without a setting is thrown as GONE, so callers never have to handle null.
  if (!policy) throw GONE;
  return policy;
}

/** Returns no setting while it is loading or after a failure. */
export function useAppointmentProtectionSetting() {
  const [{ data, error, fetching, stale }, read] = useGatewayQuery({
    query: appointmentProtectionSetting,
    requestPolicy,
  });
  // Stale data is a cached answer still being read again. It counts as loading, so that an old
  // setting isn't taken for the current one.
  const loading = fetching || stale;
  return {
    loading,
    error: loading ? null : error,
    appointmentProtectionSetting: (!loading && !error && data?.appointmentProtectionSetting) || null,
    refetch: () => read({ requestPolicy: 'network-only' }),
  };
}

export function useAppointmentProtectionSettingHistory() {
  // The date is fixed on the first render. Worked out anew each time, it would change at midnight
  // UTC and with it the query's variables. Temporal clamps the day: six months before 31 August is
  // the last day of February.
  const [since] = useState(() => Temporal.Now.plainDateISO('UTC').subtract({ months: 6 }).toString());
  const [{ data, error, fetching }, read] = useGatewayQuery({
    query: appointmentProtectionSettingHistory,
    variables: { since },
    requestPolicy,
  });
  // Unlike the settings, records already in the cache stay in view while they are read again.
  return {
    loading: fetching,
    error,
    records: data?.appointmentProtectionSettingHistory.records ?? [],
    refetch: () => read(),
  };
}

export function usePrepaymentSetting({ pause = false }: { pause?: boolean } = {}) {
  const [{ data, error, fetching, stale }, read] = useGatewayQuery({
    query: appointmentPrepaymentSetting,
    requestPolicy,
    pause,
  });
  const loading = fetching || stale;
  // False also stands for "not known": while loading, after an error, or when paused with no data.
  const isPrepaymentsEnabled =
    !loading && !error && Boolean(data?.appointmentPrepaymentSetting.isPrepaymentsEnabled);
  return { loading, error, isPrepaymentsEnabled, refetch: () => read() };
}

async function updatePrepaymentSetting(isPrepaymentsEnabled: boolean) {
  const { error } = await mainGraphqlClient
    .mutation(setAppointmentPrepaymentSetting, { input: { isPrepaymentsEnabled } })
    .toPromise();
  // The client hands back a failure in its result instead of rejecting. It is thrown again after
  // the toast, so that callers stop too but needn't show a message.
  if (!error) return;
  toastService.addErrorToast(__('Failed to update prepayment setting'));
  throw error;
}

export const useUpdatePrepaymentSetting = () => ({ updatePrepaymentSetting });

export function useServiceCategories() {
  const [{ data, error, fetching }] = useGatewayQuery({
    query: paymentPolicyServiceGroups,
    requestPolicy: 'cache-first',
  });
  const edges = (!fetching && !error && data?.serviceGroups.edges) || [];
  return {
    loading: fetching,
    error: Boolean(error),
    categories: edges.map(({ node }) => ({ name: node.name, value: node.id })),
  };
}

/** The last value that was there, for what must not go blank while it is read again. */
export function useLastRead<Value>(value: Value | null): Value | null {
  const [last, setLast] = useState(value);
  // Setting state during render makes React render again at once, so the value must keep its
  // identity between renders: an object built anew each time would never settle. The values "a",
  // null, "b" give "a", "a", "b".
  if (value !== null && value !== last) setLast(value);
  return value ?? last;
}
