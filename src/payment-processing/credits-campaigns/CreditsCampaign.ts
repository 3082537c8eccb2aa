import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { CreditsCampaignFields } from '#src/payment-processing/wire.ts';

/** The platform offers credits to a business. */
export type CreditsCampaigns = CreditsCampaignFields;

export const CreditsCampaigns = new ApiModel<CreditsCampaigns>({
  modelName: 'CreditsCampaigns',
  jsonApiType: 'credits-campaigns',
});
