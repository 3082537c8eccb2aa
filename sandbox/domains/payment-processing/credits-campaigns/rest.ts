/*
 * Tells a business whether it’s offered a credits campaign, going by one value in the world’s
 * outside state. `closed` gives a 404, an unset value gives null, and any other string becomes the
 * campaign’s id.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { CreditsCampaignFields } from '#src/payment-processing/wire.ts';

const WEEKS_OPEN = 6;

export default restDomain({
  /** Nobody gets a campaign until the control page starts one: `{"creditsCampaign": "spring"}`. */
  'GET /credits-campaigns-eligibility': ({ world, workspace, demand }) => {
    demand('EDIT_BILLING_INFO');
    const id = world.outside.creditsCampaign;
    if (id === 'closed') throw new Refusal(404, 'There’s no campaign for this business.');
    if (typeof id !== 'string') return jsonApi(null);
    // The last day counts from today in the workspace’s time zone: 1 March gives 12 April.
    const campaign: CreditsCampaignFields = {
      id,
      credits: '50',
      cardPayments: '2000',
      lastDay: todayIn(world, workspace.timeZone).add({ weeks: WEEKS_OPEN }).toString(),
    };
    return jsonApi(resource('credits-campaigns', campaign));
  },
});
