/*
 * Decides whether its children are shown by combining the card payment setting in the store with
 * the protection strategy from a query, which is paused while the business takes no cards.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { QUORVEL_SETTING } from '#src/payment-processing/wire.ts';
import { AppointmentProtectionStrategy } from './protectionStrategy.graphql.ts';

/** Shows its children where the business has a payment policy, and takes cards to enforce it. */
export function AppointmentProtectionBannerGate({ children }: { children: ReactNode }) {
  const takesCards = useSelector(providerSelectors.getQuorvelSetting) === QUORVEL_SETTING.PAYMENTS_ENABLED;
  const [{ data, fetching, error }] = useGatewayQuery({
    query: AppointmentProtectionStrategy,
    variables: {},
    pause: !takesCards,
  });
  // A missing setting counts as no protection, so the children stay hidden unless a strategy is
  // known.
  const strategy = data?.setting?.strategy ?? 'NO_PROTECTION';
  return takesCards && !fetching && !error && strategy !== 'NO_PROTECTION' && children;
}
