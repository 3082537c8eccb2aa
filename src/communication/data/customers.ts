/*
 * Reads and changes what the inbox knows about a client: the profile, whether they are blocked,
 * and whether an answer can reach them outside the conversation. The hooks ask again when the
 * `clients` table reports a change to that client. Reachability combines the profile from GraphQL
 * with the business's channels from the Redux store, which are fetched once if they aren't there
 * yet.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { useQuery } from 'urql';
import { __ } from '#src/communication/texts.ts';
import { providerAvailableChannelsSelectors } from '#src/core/entities/businessSelectors.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import type { CustomerConnect_UpdateContactDetailsInput } from '#src/core/graphql/types.ts';
import { askAnew } from '#src/core/graphql/queryAnew.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { connectGraphqlClient } from './connectGraphqlClient.ts';
import {
  ConnectCustomerBlocked,
  ConnectCustomerProfile,
  ConnectUpdateContactDetails,
} from './conversations.graphql.ts';
import { reportConnectError } from './reportConnectError.ts';

type CustomerId = string | null | undefined;

/** The client beside the conversation. It follows what colleagues change in the client's drawer. */
export function useCustomerProfile(customerId: CustomerId) {
  // The empty id only satisfies the type: `pause` keeps the query from running until there is a
  // client.
  const [{ data, fetching, error }, read] = useQuery({
    query: ConnectCustomerProfile,
    variables: { id: customerId ?? '' },
    requestPolicy: 'cache-and-network',
    pause: !customerId,
  });
  useTableChanges(['clients'], () => customerId && read({ requestPolicy: 'network-only' }), {
    ids: [customerId],
  });
  // After a switch to another client, `data` can still belong to the one before. Comparing ids
  // gives null until the right profile is there.
  const profile = data?.customer?.id === customerId ? (data?.customer ?? null) : null;
  return { profile, loading: fetching, error, retry: () => read({ requestPolicy: 'network-only' }) };
}

export function useIsCustomerBlocked(customerId: CustomerId, fallback = false): boolean {
  // Without a client there are no variables to ask with, and the answer below is then `fallback`.
  const { data, reload } = useNewestQuery(
    ConnectCustomerBlocked,
    customerId ? { id: customerId } : undefined,
  );
  useTableChanges(['clients'], reload, { ids: [customerId] });
  // `fallback` also stands in while the answer is on its way, and `??` keeps a real `false` from
  // being replaced by it.
  return data?.customer?.isBlocked ?? fallback;
}

/** The profile as it is stored by now. */
export async function readCustomerProfile(id: string) {
  const { customer } = dataOf(await askAnew(connectGraphqlClient, ConnectCustomerProfile, { id }));
  // An answer without a client is thrown as `GONE`, so callers get either a profile or a
  // rejection.
  if (!customer) throw GONE;
  return customer;
}

type ContactDetails = Omit<CustomerConnect_UpdateContactDetailsInput, 'id'>;

export const useUpdateContactDetails = () => updateContactDetails;

/**
 * Doesn't reject when saving fails: the error is reported with its text and the result is false,
 * so a form can stay open on it.
 */
async function updateContactDetails(customerId: string, details: ContactDetails): Promise<boolean> {
  const input = { id: customerId, ...details };
  try {
    dataOf(await connectGraphqlClient.mutation(ConnectUpdateContactDetails, { input }));
    toastService.addSuccessToast(__('Contact details saved'));
    return true;
  } catch (error) {
    reportConnectError(error, __('Failed to save contact details'), { customerId });
    return false;
  }
}

/** Only an email address counts, for text messages as well. A business that can send neither doesn't need one. */
export const isReachable = (client: { email: string | null }, channels: { email: boolean; sms: boolean }) =>
  (!channels.email && !channels.sms) || Boolean(client.email);

/** Whether the client can be told of an answer outside this conversation. */
export function useCustomerContactValidity(customerId: CustomerId) {
  const { profile } = useCustomerProfile(customerId);
  const channels = useSelector(providerAvailableChannelsSelectors.getAvailableChannels);
  const [hasFailed, setHasFailed] = useState(false);
  // Ends when the channels arrive or the attempt to read them fails, so a failure doesn't leave
  // the caller waiting.
  const isUnknown = !channels && !hasFailed;

  // An effect event needs no place in the dependency list, so the effect below runs only when
  // `isUnknown` changes and not on each render.
  const readChannels = useEffectEvent(() =>
    providerApi.readProviderAvailableChannels().catch((error: unknown) => {
      console.error('Failed to fetch provider available channels', error);
      setHasFailed(true);
    }),
  );
  useEffect(() => {
    if (isUnknown) void readChannels();
  }, [isUnknown]);

  // After a failed read both channels count as off. `isReachable` then gives true even for a
  // client without an email address.
  const enabledChannels = { email: channels?.email ?? false, sms: channels?.sms ?? false };
  // `isValid` is false here merely because nothing is known yet, so callers have to look at
  // `isLoading` first.
  if (!profile || isUnknown) return { isValid: false, isLoading: true, enabledChannels };
  return { isValid: isReachable(profile, enabledChannels), isLoading: false, enabledChannels };
}
