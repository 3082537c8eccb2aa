// The platform's award of the year. Only the owner is told of it.
import { useSelector } from 'react-redux';
import { useIsWorkspaceOwner } from '#src/accounts/access/useIsWorkspaceOwner.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { QuorvelAwards_AnnualPartnerAwardDeliveryConfirmInput } from '#src/core/graphql/types.ts';
import { getAwardAssetLanguage } from './awardAssets.ts';
import { annualPartnerAwardDeliveryConfirm, QuorvelAwards_AnnualPartnerAward } from './awards.graphql.ts';

/**
 * Two separate switches: ASKED_FOR lets the award be loaded at all, SHOWN lets it into the menu.
 * With SHOWN alone there is no data, and the menu stays without it.
 */
export const AWARD_FLAGS = {
  SHOWN: 'B2B_WEMBRIK_STICKERS_AWARD',
  ASKED_FOR: 'B2B_WEMBRIK_STICKERS_AWARD_QUERY',
} as const;

interface Options {
  pause?: boolean;
  isFeatureFlagEnabled: boolean;
}

export function useAnnualPartnerAward({ pause = false, isFeatureFlagEnabled }: Options) {
  // Either reason is enough to keep the request from being sent.
  const isPaused = pause || !isFeatureFlagEnabled;
  const [{ data, error, fetching }, askAgain] = useGatewayQuery({
    query: QuorvelAwards_AnnualPartnerAward,
    variables: { language: getAwardAssetLanguage() },
    pause: isPaused,
  });
  // The selector gives a function, which is called here for the provider's present moment. It is
  // read during render, so a deadline that passes while the page stands still is noticed at the
  // next render.
  const now = useSelector(providerSelectors.providerMoment)().epochMilliseconds;
  const annualPartnerAward = data?.annualPartnerAward;
  // Loading means the first load only; a refresh keeps the old data on screen. A deadline equal to
  // the present moment has not passed yet.
  return {
    annualPartnerAward,
    hasAward: Boolean(annualPartnerAward),
    isLoading: fetching && !data,
    error,
    // Goes past the cache, so that trying again really asks the server.
    retry: () => askAgain({ requestPolicy: 'network-only' }),
    isDeadlinePassed: annualPartnerAward ? Date.parse(annualPartnerAward.confirmationDeadline) < now : false,
  };
}

/** For pages that other people open, too: for them, nothing is loaded. */
export const useOwnersAward = () =>
  useAnnualPartnerAward({
    pause: !useIsWorkspaceOwner(),
    isFeatureFlagEnabled: useFlag(AWARD_FLAGS.ASKED_FOR),
  });

/** Whether the award can be shared: its delivery is confirmed, or can no longer be. */
export function useIsAwardInMenu() {
  const isOwner = useIsWorkspaceOwner();
  const isShown = useFlag(AWARD_FLAGS.SHOWN);
  const { annualPartnerAward, hasAward, isLoading, isDeadlinePassed } = useOwnersAward();
  // Without an award both halves are false, since isDeadlinePassed needs an award to compare with.
  const isSettled = annualPartnerAward?.deliveryStatus === 'CONFIRMED' || isDeadlinePassed;
  // All conditions have to hold. An award that still waits for its address stays out of the menu
  // until it is confirmed or the deadline passes.
  return isOwner && !isLoading && hasAward && isShown && isSettled;
}

/** Every view of the award follows. */
export const confirmDelivery = async (input: QuorvelAwards_AnnualPartnerAwardDeliveryConfirmInput) =>
  dataOf(
    await mainGraphqlClient.mutation(
      annualPartnerAwardDeliveryConfirm,
      { input },
      { additionalTypenames: ['QuorvelAwards_AnnualPartnerAward'] },
    ),
  );
