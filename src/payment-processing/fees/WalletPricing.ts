/*
 * Defines the store model for 'wallet-pricings' records and registers it with the shared ORM when
 * the module is imported.
 */
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import type { WireRow } from '#src/core/wire.ts';

export type WalletPricing = WireRow<'wallet-pricings'>;
export const WalletPricing = new ApiModel<WalletPricing>({
  modelName: 'WalletPricing',
  jsonApiType: 'wallet-pricings',
});

orm.register(WalletPricing);
