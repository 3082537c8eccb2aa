/*
 * Describes the payout account and the banks to choose from as store models, and registers both
 * when the module loads, so that selectors can read them.
 */
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import type { BankAccount } from '#src/payment-processing/wire.ts';

export interface PayoutAccount extends BankAccount {
  id: string;
}

export const PayoutAccount = new ApiModel<PayoutAccount>({
  modelName: 'CheckoutBankAccount',
  jsonApiType: 'checkout-bank-accounts',
});

export interface Bank {
  id: string;
  name: string;
}

export const Bank = new ApiModel<Bank>({ modelName: 'Bank', jsonApiType: 'banks' });

orm.register(PayoutAccount, Bank);
