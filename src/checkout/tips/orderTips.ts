/*
 * Reads an order's tips for the checkout screens and writes new ones. The reading hooks take the
 * order from the checkout context and employees from the store, then leave the arithmetic to the
 * pure functions of tipShares.ts. Both writes go through one shared path that turns the mutation's
 * answer into true or false, so a caller learns whether the tip is on the order while the error
 * itself is handled here.
 */
import { useSelector } from 'react-redux';
import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { tippedItemsOf } from '#src/checkout/shared/tipAmounts.ts';
import { useTipping } from '#src/checkout/shared/useTipping.ts';
import { __ } from '#src/checkout/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import type { CheckoutOrderFragment } from '#src/core/graphql/types.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { getTipOptions, getTipShares } from './tipShares.ts';

/**
 * Without an order, Number(undefined) is NaN, which getTipOptions treats like a zero base, so the
 * list is empty.
 */
export function useTipOptions() {
  const { order, locationId } = useCheckoutOrderContext();
  const { places } = useOrderMoney();
  return getTipOptions(Number(order?.tipBaseAmount), useTipping(locationId).percentageValues, places);
}

export function useOrderTipSplit() {
  const { order } = useCheckoutOrderContext();
  const team = useSelector(employeeSelectors.getEmployeeDict);
  return order ? getTipShares(order, team) : [];
}

/** Whoever gets the tip or, before there is one, will get it. */
export function useTippedPeople() {
  const { order } = useCheckoutOrderContext();
  const shares = useOrderTipSplit();
  const team = useSelector(employeeSelectors.getEmployeeDict);
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  if (shares.length) return shares;
  // The set names a person once, however many tipped items they have. Ids without an entry in the
  // team drop out through the empty array.
  const ids = new Set(tippedItemsOf(order?.items ?? []).map(({ employeeId }) => employeeId ?? ''));
  const expected = [...ids].flatMap((id) => team[id] ?? []);
  // With nobody found, the current employee is expected to get the tip. If that is missing too,
  // the list stays empty.
  return expected.length || !me ? expected : [me];
}

interface Share {
  amount: string;
  employeeId: string;
}

/**
 * Amounts become numbers so that '5' and '5.00' compare as equal.
 */
const plain = (tips: readonly { amount: string; employeeId: string | null }[]) =>
  tips.map(({ amount, employeeId }) => [employeeId, Number(amount)]);

/** Both resolve with whether the order has the tip now. */
export function useSetTipAmount() {
  const { handleError } = useCheckoutErrorHandler();

  async function outcomeOf(
    write: ReturnType<typeof checkoutMutations.setTipAmount>,
    hasArrived: (order: CheckoutOrderFragment) => boolean,
  ) {
    const { order, error } = await write;
    // The request may have worked without an answer.
    if (!error || (order && hasArrived(order))) return true;
    handleError(
      { error },
      { defaultToast: __('Failed to apply the tip'), sentryMessage: 'Failed to apply the tip' },
    );
    return false;
  }

  return {
    // A total of '10.00' matches an input of '10'. While the order has a tipTerminalId, a matching
    // total is not taken as proof.
    executeSetTipAmount: (input: { orderId: string; amount: string; dropIntendedTransactions: boolean }) =>
      outcomeOf(
        checkoutMutations.setTipAmount(input),
        (order) => !order.tipTerminalId && Number(order.totalTipAmount) === Number(input.amount),
      ),
    executeSetTipAmounts: (input: { orderId: string; tips: Share[] }) =>
      outcomeOf(checkoutMutations.setTipAmounts(input), ({ tips }) =>
        deepEqual(plain(tips), plain(input.tips)),
      ),
  };
}
