import { useEffect, useRef, useState } from 'react';
import type { CombinedError } from 'urql';
import { type DrawerSale, useAfterSaleChange } from '#src/checkout/sale-drawer/useSale.ts';
import { __ } from '#src/checkout/texts.ts';
import { ORDER_ERROR_CODES } from '#src/checkout/wire.ts';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { RefundableFragment, RefundingFragment } from '#src/core/graphql/types.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { refundable, refundAmount, refundingAmount, refundingItems, refundItems } from './refund.graphql.ts';
import { REFUND_FORM_FIELDS as FIELDS, type RefundValues } from './refundForm.ts';
import type { RefundShare } from './refundMethods.ts';
import type { chosenOf } from './refundSelection.ts';

export type Refunded = ReturnType<typeof chosenOf>['parts'] | { amount: string; transactionId?: string };

type Wanted = [refunded: Refunded, values: RefundValues, shares: readonly RefundShare[]];
export type TryOut = (...wanted: Wanted) => Promise<RefundingFragment | undefined>;
/** The `moves` are those that the question has named. */
export type SendRefund = (...wanted: [...Wanted, moves: readonly string[]]) => unknown;

/**
 * What is left of a sale to refund, and the function that refunds it. It is loaded when the form opens and after a
 * failure, and doesn't change in between. The request names the amount that the person saw, so that a refund which was
 * already made elsewhere, or here before a reload, isn't made twice.
 */
export function useRefund(sale: DrawerSale) {
  const [{ order, hasFailed }, setRead] = useState<{ order?: RefundableFragment; hasFailed?: boolean }>({});
  const [problem, setProblem] = useState<string>();
  const [, sendItems] = useGatewayMutation(refundItems);
  const [, sendAmount] = useGatewayMutation(refundAmount);
  const withKey = useIdempotencyKey(() => false);
  const afterChange = useAfterSaleChange(sale);
  const asked = useRef<{ wanted: string; refunding: RefundingFragment; isUnsure?: boolean }>(undefined);

  const read = async () => (await queryAnew(refundable, { saleId: sale.id })).data;
  const refetch = useStableCallback(async () => {
    const data = await read();
    setRead({ order: data?.refundable, hasFailed: !data });
  });
  useEffect(() => void refetch(), [refetch]);

  const detailsOf = (values: RefundValues, shares: readonly RefundShare[]) => ({
    saleId: sale.id,
    seenAmount: order!.amount,
    paymentMethodId: values[FIELDS.REFUND_METHOD]!,
    otherShares: shares
      .filter(({ method }) => method.id !== values[FIELDS.REFUND_METHOD])
      .map(({ method, amount }) => ({ paymentMethodId: method.id, amount })),
    employeeId: values[FIELDS.REFUND_GIVEN_BY]!,
    reason: values[FIELDS.REASON_FOR_REFUND]!,
    merchantAccountId: values[FIELDS.MERCHANT_ACCOUNT],
  });

  /** After a failure, what is left now is shown, and why nothing was refunded. */
  function explain(error: CombinedError | undefined, now: Awaited<ReturnType<typeof read>>, unknown: string) {
    const hasChanged = error?.graphQLErrors[0]?.extensions.code === ORDER_ERROR_CODES.REFUND_CHANGED;
    if (now && (hasChanged || now.refundable.amount !== order!.amount)) setRead({ order: now.refundable });
    if (hasChanged)
      setProblem(
        __(
          'Part of this sale was refunded or used in the meantime, so we didn’t refund anything. Here’s what’s left to refund.',
        ),
      );
    else
      setProblem(now ? __('The refund couldn’t be made. Nothing was refunded. Please try again.') : unknown);
  }

  const tryOut: TryOut = async (refunded, values, shares) => {
    const details = detailsOf(values, shares);
    const wanted = JSON.stringify({ refunded, details });
    // It may have been refunded already, so the same request has to go out again.
    if (asked.current?.isUnsure && asked.current.wanted === wanted) return asked.current.refunding;
    setProblem(undefined);
    const { data, error } = await ('amount' in refunded
      ? queryAnew(refundingAmount, { input: { ...refunded, details } })
      : queryAnew(refundingItems, { input: { ...refunded, details } }));
    if (data) {
      asked.current = { wanted, refunding: data.refunding };
      return data.refunding;
    }
    explain(error, await read(), __('The refund couldn’t be made. Nothing was refunded. Please try again.'));
    return undefined;
  };

  /** Gives the id of the refund sale. Without one, `problem` says why. */
  async function refund(
    ...[refunded, values, shares, seenMoves]: Parameters<SendRefund>
  ): Promise<string | undefined> {
    const details = { ...detailsOf(values, shares), seenMoves: [...seenMoves] };
    setProblem(undefined);
    const { saleId, error, key } = await withKey({ refunded, details }, async (idempotencyKey) => {
      const sent =
        'amount' in refunded
          ? await sendAmount({ input: { ...refunded, details, idempotencyKey } }).then((result) => ({
              ...result.data?.refundAmount,
              error: result.error,
            }))
          : await sendItems({ input: { ...refunded, details, idempotencyKey } }).then((result) => ({
              ...result.data?.refundItems,
              error: result.error,
            }));
      return { ...sent, key: idempotencyKey };
    });
    // The refund may have been made, and only the answer lost.
    const now = saleId ? undefined : await read();
    const madeId = saleId ?? now?.sale?.linkedSales.find(({ refundKey }) => refundKey === key)?.id;
    afterChange();
    if (madeId) return madeId;
    if (asked.current) asked.current.isUnsure = !now;
    explain(
      error,
      now,
      __('We don’t know yet whether the refund went through. Try again: the client won’t be refunded twice.'),
    );
    return undefined;
  }

  return { order, hasFailed, refetch, tryOut, refund, problem };
}
