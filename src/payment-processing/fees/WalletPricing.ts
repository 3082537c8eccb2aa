import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';

/** What the platform takes of a payment. Its id is the kind of payment; amounts count cents. */
export interface WalletPricing {
  id: string;
  onlineTransactionFeePercentageRate: string;
  onlineTransactionFeeFixedRate?: number | null;
  commissionBase?: number | null;
}

export const WalletPricing = new ApiModel<WalletPricing>({
  modelName: 'WalletPricing',
  jsonApiType: 'wallet-pricings',
});

orm.register(WalletPricing);
