/*
 * Checks when a payment status step leaves by itself, when it shows its actions and the word on
 * fees, and which toast a refused authorization leads to. The steps are rendered into the document
 * and judged by its whole text, so the document is emptied after each test and the real clock is
 * put back.
 */
import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { toastService } from '#src/core/notices/toastService.ts';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { handlePaymentAuthorizationError } from './paymentAuthorization.ts';
import { PaymentStatusStep } from './PaymentStatusStep.tsx';

const shows = (text: string) => document.body.textContent.includes(text);

afterEach(() => {
  vi.useRealTimers();
  document.body.replaceChildren();
});

// Leaving takes a completed status and either a sale or the flag that none is needed. The second
// case writes the status in lower case, so both spellings have to work. The third has neither sale
// nor flag: it must stay, and without actions.
test.each([
  ['complete, with a sale', { status: 'COMPLETED', saleId: '1' }, true, false],
  ['complete, needing none', { status: 'completed', flowWithoutSale: true }, true, false],
  ['complete, still without its sale', { status: 'COMPLETED' }, false, false],
  ['failed', { status: 'FAILED', saleId: '1' }, false, true],
])('a step that is %s', (_, props, leaves, hasActions) => {
  // Comes before rendering, so that the step's timer is set on the fake clock.
  vi.useFakeTimers();
  const onExit = vi.fn<() => void>();
  renderInTest(
    <PaymentStatusStep states={[]} title="Payment" onExit={onExit} {...props}>
      Actions
    </PaymentStatusStep>,
  );
  // Pins the delay to the millisecond: no exit after 749, exactly one after 749 + 1 = 750.
  act(() => void vi.advanceTimersByTime(749));
  expect(onExit).not.toHaveBeenCalled();
  act(() => void vi.advanceTimersByTime(1));
  expect([onExit.mock.calls.length === 1, shows('Actions')]).toEqual([leaves, hasActions]);
});

// The status and the fees flag are the same in both cases, so only the provider can make the
// difference.
test.each([
  ['ADYEN', true],
  ['CHECKOUT', false],
])('the word on fees, with %s', (paymentsProvider, isShown) => {
  renderInTest(
    <PaymentStatusStep
      states={[]}
      title="Payment"
      status="failed"
      containsCancellationNoShowFees
      paymentsProvider={paymentsProvider}
    />,
  );
  expect(shows('won’t be charged any fees')).toBe(isShown);
});

// The last case has no body for a rule to match, so it expects the default text.
test.each([
  [{ jsonapi: {}, errors: [{ code: 'expired' }] }, /code you entered is expired/],
  [{ jsonapi: {}, errors: [{ detail: 'pending_quorvel_payment_exists' }] }, /cancel the pending payment/],
  [undefined, /^Oops, something went wrong/],
])('a refused authorization: %j', (body, message) => {
  const toast = vi.spyOn(toastService, 'addErrorToast').mockReturnValue(undefined as never);
  handlePaymentAuthorizationError()(Object.assign(new Error('Refused'), { response: { body } }));
  expect(toast).toHaveBeenLastCalledWith(expect.stringMatching(message));
});
