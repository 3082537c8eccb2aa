/*
 * Reads the business's credits campaign from the billing API and gives access to it in the store.
 * The hook tells how the reading went, while the campaign itself comes from the selector.
 */
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { CreditsCampaigns } from './CreditsCampaign.ts';

const { readCreditsCampaignsEligibility } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          creditsCampaignsEligibility: { url: 'credits-campaigns-eligibility', operations: ['single-read'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'billing-api',
  ),
);

export const { getCreditsCampaign } = wrapSelectors({
  getCreditsCampaign: (session) => session.first(CreditsCampaigns),
});

export const { deleteCreditsCampaignsFromORM } = bindDispatchers(
  store,
  createOrmActions({
    deleteCreditsCampaignsFromORM: (session) =>
      session.delete(CreditsCampaigns, ...session.all(CreditsCampaigns).map(({ id }) => id)),
  }),
);

/** Whether the business has a campaign, and which. After a refusal or a failure, it has none. */
export function useCreditsCampaignsEligibility() {
  const { loading, error } = useLoadOnMount(() => {
    // Has to come before the reading: if that fails, a campaign from an earlier reading would
    // otherwise stay in the store and still be selected.
    deleteCreditsCampaignsFromORM();
    return readCreditsCampaignsEligibility();
  });
  // Eligible means just that there is no error, so it says nothing until isFetching is false.
  return { isEligible: !error, isFetching: loading };
}
