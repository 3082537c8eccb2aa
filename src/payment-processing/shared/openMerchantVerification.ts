/*
 * Takes a merchant to the verification step that is due. The session has to begin first, because
 * the address is built from the legal entity, step and child entity in its answer; if that fails,
 * the page stays where it is.
 */
import { navigateTo } from '#src/core/routing/navigation.ts';
import { beginVerification } from '#src/payment-processing/verification/session.ts';
import { verificationStepPath } from '#src/payment-processing/verification/verificationAddress.ts';

interface Merchant {
  merchantId: string;
  financeAccountId?: string;
}

/** Begins or continues the verification of somebody who takes their own payments. */
export async function openMerchantVerification({ merchantId, financeAccountId }: Merchant) {
  const session = await beginVerification({}, { __pid: merchantId, financeAccountId });
  const route = { rootLegalEntityId: session.legalEntityId, merchantId, financeAccountId };
  navigateTo(verificationStepPath(route, session.step, session.childEntityId));
}
