/*
 * Sends the redemption and reports progress through one flag, treating a request that throws and
 * an answer that carries an error as the same failure.
 */
import { useState } from 'react';
import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { __ } from '#src/checkout/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';

/** Exchanges a client's points for a reward. If that fails, it shows an error and rejects. */
export function useRedeemCustomerReward({ customerId }: { customerId: string }) {
  const [isSubmitting, setSubmitting] = useState(false);

  async function redeemCustomerReward(wanted: { pointsStoreRewardTemplateId: string; pointsAmount: number }) {
    setSubmitting(true);
    // The catch turns a rejection into null, so the flag is reset on the next line whatever
    // happens.
    const result = await checkoutMutations.redeemCustomerReward({ customerId, ...wanted }).catch(() => null);
    setSubmitting(false);
    if (result && !result.error) return result;
    toastService.addErrorToast(__('Reward could not be redeemed'));
    // Rejects without a reason: the toast has already told the person, and callers still have to
    // catch it.
    return Promise.reject();
  }
  return { redeemCustomerReward, isSubmitting };
}
