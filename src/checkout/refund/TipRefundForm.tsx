/*
 * Refunds the tips of a sale. The amount is given and can't be edited, so the person only chooses
 * where it goes and fills in the details. The shares are worked out again on each render, and the
 * same selection, values and shares go to `tryOut` and `onRefund`.
 */
import type { ComponentProps } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { RefundDetailsFields, RefundMethodFields, titleOf, useRefundValues } from './RefundDetailsFields.tsx';
import { RefundFormFrame } from './RefundFormFrame.tsx';
import { isCovered, type RefundMethod, shareRefund, tooMuchFor } from './refundMethods.ts';
import { PosSummaryTotalRow } from './summaryRows.tsx';
import { useMoneyText } from './useMoneyText.ts';
import type { SendRefund, TryOut } from './useRefund.ts';

/**
 * Names the tips and nothing else, so no item or service charge is refunded along with them.
 */
const ONLY_TIPS = { items: [], serviceChargeIds: [], withTips: true };

interface TipRefundFormProps extends Pick<
  ComponentProps<typeof RefundMethodFields>,
  'merchantAccounts' | 'paidTo'
> {
  locationId: string;
  amount: string;
  problem?: string;
  tipRefundPaymentMethods: readonly RefundMethod[];
  tryOut: TryOut;
  onRefund: SendRefund;
}

export function TipRefundForm({
  amount,
  problem,
  tipRefundPaymentMethods: methods,
  tryOut,
  onRefund,
  paidTo,
  merchantAccounts,
  locationId,
}: TipRefundFormProps) {
  const money = useMoneyText();
  const { values, setFieldValue, method } = useRefundValues(methods);
  const methodName = method ? titleOf(method) : '';
  const shares = shareRefund(methods, method, amount);
  // If a tip of 10.00 can only be divided into 4.00 and 3.00, the shares fall short and the
  // message names the chosen method's limit. It shows without a submit, and it makes `validate`
  // fail.
  const methodError =
    method && !isCovered(shares, amount) ? tooMuchFor(methodName, money(method.limit)) : undefined;
  return (
    <RefundFormFrame
      amount={amount}
      methods={methods}
      problem={problem}
      validate={() => Boolean(method) && !methodError}
      tryOut={() => tryOut(ONLY_TIPS, values, shares)}
      onRefund={(moves) => onRefund(ONLY_TIPS, values, shares, moves)}
    >
      <PosSummaryTotalRow title={__('Tips')} price={amount} />
      <RefundMethodFields
        values={values}
        setFieldValue={setFieldValue}
        methods={methods}
        shares={shares}
        methodError={methodError}
        paidTo={paidTo}
        merchantAccounts={merchantAccounts}
      />
      <RefundDetailsFields values={values} setFieldValue={setFieldValue} locationId={locationId} />
    </RefundFormFrame>
  );
}
