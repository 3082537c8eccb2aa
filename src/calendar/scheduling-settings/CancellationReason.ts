import { ApiModel } from '#src/core/store/ApiModel.ts';

/** Why an appointment was cancelled, in the business's own words. */
export interface CancellationReason {
  id: string;
  name: string;
  sortingId: number;
}

export const CancellationReason = new ApiModel<CancellationReason>({
  modelName: 'CancellationReason',
  jsonApiType: 'cancellation-reasons',
});
