import type { ComponentProps } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { RefundDetailsFields, titleOf, useRefundValues } from './RefundDetailsFields.tsx';
import type { RefundValues } from './refundForm.ts';
import { RefundFormFrame, useMoneyText } from './RefundFormFrame.tsx';
import { type RefundMethod, tooMuchFor } from './refundMethods.ts';
import { PosSummaryTotalRow } from './summaryRows.tsx';

interface TipRefundFormProps extends Pick<
  ComponentProps<typeof RefundDetailsFields>,
  'locationId' | 'merchantAccounts'
> {
  amount: string;
  problem?: string;
  tipRefundPaymentMethods: readonly RefundMethod[];
  handleRefundPayment: (values: RefundValues) => unknown;
}

export function TipRefundForm({
  amount,
  problem,
  tipRefundPaymentMethods: methods,
  handleRefundPayment,
  ...fields
}: TipRefundFormProps) {
  const money = useMoneyText();
  const { values, setFieldValue, method } = useRefundValues(methods);
  const methodName = method ? titleOf(method) : '';
  const methodError =
    method && compareAmounts(amount, method.limit) > 0
      ? tooMuchFor(methodName, money(method.limit))
      : undefined;
  return (
    <RefundFormFrame
      amount={amount}
      methodName={methodName}
      problem={problem}
      validate={() => Boolean(method) && !methodError}
      onRefund={() => handleRefundPayment(values)}
    >
      <PosSummaryTotalRow title={__('Tips')} price={amount} />
      <RefundDetailsFields
        {...fields}
        values={values}
        setFieldValue={setFieldValue}
        methods={methods}
        methodError={methodError}
      />
    </RefundFormFrame>
  );
}
