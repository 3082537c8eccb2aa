import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { BillingInformation } from '#src/settings/wire.ts';

/** A single record; there is none until the business has told whom to bill. */
export interface ProviderBillingInformation extends BillingInformation {
  id: string;
}

export const ProviderBillingInformation = new ApiModel<ProviderBillingInformation>({
  modelName: 'ProviderBillingInformation',
  jsonApiType: 'provider-billing-information',
});
