/*
 * Gives each payment screen its title and, where there is more to say, a description. A caller
 * picks the entry by screen and calls it with the facts of the payment, so the texts are looked up
 * at that moment. The processing and failed screens choose between several texts, while the others
 * have one each. The record is typed by screen, so a new screen doesn't compile until it has
 * words.
 */
import { __ } from '#src/checkout/texts.ts';
import type { PaymentScreen } from './paymentScreen.ts';
import type { OrderTransaction } from './useOrderPaymentData.ts';

export interface PaymentWords {
  title: string;
  description?: string;
}

interface Facts {
  transaction: OrderTransaction | null;
  /** The transaction's amount, formatted. */
  amount: string;
  /**
   * Only the processing screen looks at this.
   */
  isSlow: boolean;
}

function processing({ transaction, amount, isSlow }: Facts): PaymentWords {
  const isTerminal = transaction?.paymentMethodType === 'TERMINAL';
  const title = isTerminal ? __('Waiting for the terminal') : __('Processing payment');
  // The warning takes the place of either description but keeps the title: a slow terminal payment
  // still says it is waiting for the terminal, without the amount.
  if (isSlow)
    return {
      title,
      description: __(
        'This is taking longer than usual. Don’t take the payment another way unless you cancel it first.',
      ),
    };
  return {
    title,
    description: isTerminal
      ? __('Ask the client to pay %{amount} on the terminal.', { amount })
      : __('%{amount} by %{method}', { amount, method: transaction?.description ?? '' }),
  };
}

/**
 * Says that nothing was charged for two known codes only. Any other code, or no transaction at
 * all, gets the last text, which makes no promise about the money.
 */
function failure({ transaction, amount }: Facts): string {
  const params = { amount, method: transaction?.description ?? '' };
  // This text has no place for the method, so only the amount is filled in.
  if (transaction?.errorCode === 'DECLINED_BY_CLIENT')
    return __('The client declined to pay %{amount}. Nothing was charged.', params);
  return transaction?.errorCode === 'CARD_DECLINED'
    ? __('The payment of %{amount} by %{method} was declined. Nothing was charged.', params)
    : __('The payment of %{amount} by %{method} didn’t go through.', params);
}

/** The texts of each screen, which are also read to screen readers. */
export const PAYMENT_WORDS: Record<PaymentScreen, (facts: Facts) => PaymentWords> = {
  // An empty title, as this screen has nothing to tell.
  nothing: () => ({ title: '' }),
  processing,
  sold: () => ({ title: __('Sale completed') }),
  received: () => ({ title: __('Payment received') }),
  failed: (facts) => ({ title: __('Payment failed'), description: failure(facts) }),
  'sale-failed': ({ amount }) => ({
    title: __('Paid, but the sale couldn’t be completed'),
    description: __('%{amount} was charged. Don’t charge the client again.', { amount }),
  }),
  qr: ({ amount }) => ({
    title: __('Waiting for the client'),
    description: __('The client will pay %{amount} on their phone.', { amount }),
  }),
  link: ({ amount }) => ({
    title: __('Payment link sent'),
    description: __('The client will pay %{amount} on their phone.', { amount }),
  }),
  // Without a transaction or its description the method is left blank, and the sentence then ends
  // after “by”.
  code: ({ amount, transaction }) => ({
    title: __('Enter the code'),
    description: __('The client needs to confirm the payment of %{amount} by %{method}.', {
      amount,
      method: transaction?.description ?? '',
    }),
  }),
};
