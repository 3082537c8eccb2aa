import { ApiModel } from '#src/core/store/ApiModel.ts';

/** A service that online booking suggests by the business's own choice. */
export interface CustomizedUpsellableService {
  id: string;
}

export const CustomizedUpsellableService = new ApiModel<CustomizedUpsellableService>({
  modelName: 'CustomizedUpsellableService',
  jsonApiType: 'customized-upsellable-services',
});
