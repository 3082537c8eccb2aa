import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { BillingInformation } from '#src/settings/wire.ts';

/** There is at most one such record, created when the business first enters its billing details. */
export interface ProviderBillingInformation extends BillingInformation {
  id: string;
}

export const ProviderBillingInformation = new ApiModel<ProviderBillingInformation>({
  modelName: 'ProviderBillingInformation',
  jsonApiType: 'provider-billing-information',
});
