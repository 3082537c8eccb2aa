import type { ComponentProps } from 'react';
import { __ } from '#src/checkout/texts.ts';
import {
  RefundDetailsFields,
  RefundMethodFields,
  titleOf,
  useRefundValues,
  useSharesText,
} from './RefundDetailsFields.tsx';
import type { RefundValues } from './refundForm.ts';
import { RefundFormFrame, useMoneyText } from './RefundFormFrame.tsx';
import { isCovered, type RefundMethod, type RefundShare, shareRefund, tooMuchFor } from './refundMethods.ts';
import { PosSummaryTotalRow } from './summaryRows.tsx';

interface TipRefundFormProps extends Pick<
  ComponentProps<typeof RefundMethodFields>,
  'merchantAccounts' | 'paidTo'
> {
  locationId: string;
  amount: string;
  problem?: string;
  tipRefundPaymentMethods: readonly RefundMethod[];
  handleRefundPayment: (values: RefundValues, shares: readonly RefundShare[]) => unknown;
}

export function TipRefundForm({
  amount,
  problem,
  tipRefundPaymentMethods: methods,
  handleRefundPayment,
  paidTo,
  merchantAccounts,
  locationId,
}: TipRefundFormProps) {
  const money = useMoneyText();
  const { values, setFieldValue, method } = useRefundValues(methods);
  const methodName = method ? titleOf(method) : '';
  const shares = shareRefund(methods, method, amount);
  const sharesText = useSharesText();
  const methodError =
    method && !isCovered(shares, amount) ? tooMuchFor(methodName, money(method.limit)) : undefined;
  return (
    <RefundFormFrame
      amount={amount}
      methodName={methodName}
      sharesText={shares.length > 1 ? sharesText(shares) : undefined}
      problem={problem}
      validate={() => Boolean(method) && !methodError}
      onRefund={() => handleRefundPayment(values, shares)}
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
