// Puts a new card or bank on file. The gateway keeps the process, the payments service does the work.
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { Partners_InitializePaymentMethodTokenizationProcessInput } from '#src/core/graphql/types.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import {
  payments_initializeTokenization,
  payments_tokenizationProcess,
} from '#src/payment-processing/shared/platformPayments.graphql.ts';
import type { WhoseMethods } from '#src/payment-processing/shared/paymentMethodsOnFile.ts';
import type { TokenizablePaymentMethod } from '#src/payment-processing/wire.ts';
import { type PaymentAnswer, paymentAnswerOf, putPayment } from './paymentsService.ts';

/** The bank or the card's issuer said no. Nothing was put on file. */
export class MethodRefusedError extends Error {
  override name = 'MethodRefusedError';
}

const IDEAL_ATTEMPTS = 5;
const pause = () => new Promise((resolve) => setTimeout(resolve, 1000));

/** Returns the bank's address. The payments service may learn of a payment a moment after the gateway. */
export async function requestIdealPayment(paymentId: string, returnUrl: string, pid?: string) {
  const body = {
    payment_method: 'ideal',
    payment_details: { return_url: returnUrl, should_tokenize: true },
  };
  try {
    for (let attempt = 1; ; attempt++) {
      const response = await putPayment(paymentId, body, pid);
      if (response.status !== 404 || attempt === IDEAL_ATTEMPTS)
        return await paymentAnswerOf(response, 'iDEAL: Payment initialization failed with status');
      await pause();
    }
  } catch (error) {
    reportError(error, {}, { area: 'card-processing-ideal-payment-request' });
    throw error;
  }
}

export async function initializePaymentMethodTokenizationProcess(
  tokenizablePaymentMethodType: TokenizablePaymentMethod,
  { pid, legalEntityId }: WhoseMethods,
) {
  const input: Partners_InitializePaymentMethodTokenizationProcessInput = {
    tokenizablePaymentMethodType,
    ...(legalEntityId && { legalEntityId }),
  };
  const { begun } = await orFail(
    mainGraphqlClient.mutation(payments_initializeTokenization, { input }, { __pid: pid }),
  );
  return begun.paymentMethodTokenizationProcess;
}

/** When the answer is lost, the process says how it went. */
async function settle(processId: string, whose: WhoseMethods, answer: Promise<PaymentAnswer>) {
  const { status } = await answer.catch(async (error: unknown) => {
    if (error instanceof ApiRequestError && Number(error.status) < 500) throw error;
    const { process } = await readOrThrow(payments_tokenizationProcess, { id: processId });
    if (process.status !== 'COMPLETED' && process.status !== 'FAILED') throw error;
    return { status: process.status === 'COMPLETED' ? 'completed' : 'failed' } as const;
  });
  if (status !== 'completed') throw new MethodRefusedError('The new method was refused.');
}

/** Saves the card of this token. Rejects if that fails. */
export async function putCardOnFile(token: string, whose: WhoseMethods) {
  const { id, tokenizationPaymentId } = await initializePaymentMethodTokenizationProcess('BANK_CARD', whose);
  const body = { payment_method: 'card', payment_details: { token, should_tokenize: true } };
  const answer = putPayment(tokenizationPaymentId, body, whose.pid);
  await settle(
    id,
    whose,
    answer.then((response) => paymentAnswerOf(response, 'The card was not taken:')),
  );
}

/** Returns the address of the bank, which sends the person back to `returnUrl`. */
export async function startIdeal(returnUrl: string, whose: WhoseMethods) {
  const process = await initializePaymentMethodTokenizationProcess('IDEAL', whose);
  const { redirect_url } = await requestIdealPayment(process.tokenizationPaymentId, returnUrl, whose.pid);
  if (!redirect_url) throw new Error('iDEAL: the bank has no address.');
  return redirect_url;
}

/** Reports the bank's answer. Doing so again has no further effect. */
export async function finishIdeal(processId: string, redirectResult: string | null, whose: WhoseMethods) {
  const { process } = await readOrThrow(payments_tokenizationProcess, { id: processId });
  const { tokenizationPaymentId: paymentId } = process;
  const body = { payment_id: paymentId, payment_details: { redirect_result: redirectResult } };
  const answer = putPayment(`${paymentId}/details`, body, whose.pid);
  await settle(
    processId,
    whose,
    answer.then((response) => paymentAnswerOf(response, 'The bank’s answer was not taken:')),
  );
}
