import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { TerminalFields } from '#src/payment-processing/wire.ts';

/** A card terminal of the platform. */
export type Terminal = TerminalFields;

export const Terminal = new ApiModel<Terminal>({ modelName: 'Terminal', jsonApiType: 'terminals' });
