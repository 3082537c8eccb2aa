import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { ItemKindFlag } from '#src/settings/wire.ts';

/** A fee that the checkout can add to a sale. The flags of the item kinds count unless it is for the whole sale. */
export interface ServiceChargeTemplate extends Record<ItemKindFlag, boolean> {
  id: string;
  name: string;
  description: string;
  /** Decimal text; 0 where the charge has no such part. */
  flatRate: string | number;
  percentageRate: string | number;
  /** Calculated from the subtotal before taxes, or else from the total with taxes. */
  appliedToNetPrice: boolean;
  taxRateId: string | null;
  applyToFullValue: boolean;
  applyToOnlinePurchases: boolean;
}

export const ServiceChargeTemplates = new ApiModel<ServiceChargeTemplate>({
  modelName: 'ServiceChargeTemplates',
  jsonApiType: 'service-charge-templates',
});
