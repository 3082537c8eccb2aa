/*
 * Declares the cancellation reason's row type and its API model under one shared name.
 */
import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

export type CancellationReason = WireRow<'cancellation-reasons'>;
export const CancellationReason = new ApiModel<CancellationReason>({
  modelName: 'CancellationReason',
  jsonApiType: 'cancellation-reasons',
});
