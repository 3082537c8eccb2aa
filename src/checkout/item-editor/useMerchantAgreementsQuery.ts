/*
 * Reads the merchant agreements from cache and network, but only while the feature is on and the
 * caller doesn't pause it.
 */
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { merchantAgreements } from './merchantAgreements.graphql.ts';

export function useMerchantAgreementsQuery(pause = false) {
  const isOffered = useFlag('VESKAR_MERCHANTS');
  return useGatewayQuery({
    query: merchantAgreements,
    variables: {},
    requestPolicy: 'cache-and-network',
    pause: pause || !isOffered,
  });
}
