import { navigateTo } from '#src/core/routing/navigation.ts';
import { beginVerification } from '#src/payment-processing/verification/session.ts';
import { verificationStepPath } from '#src/payment-processing/verification/verificationAddress.ts';

interface Merchant {
  merchantId: string;
  financeAccountId?: string;
}

/** Somebody who takes their own payments says who they are and where the money goes, or goes on with that. */
export async function openMerchantVerification({ merchantId, financeAccountId }: Merchant) {
  const session = await beginVerification({}, { __pid: merchantId, financeAccountId });
  const route = { rootLegalEntityId: session.legalEntityId, merchantId, financeAccountId };
  navigateTo(verificationStepPath(route, session.step, session.childEntityId));
}
