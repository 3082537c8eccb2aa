import { useState } from 'react';
import { useSelector } from 'react-redux';
import { PosEmployeeSelectField } from '#src/checkout/sale-drawer/PosEmployeeSelectField.tsx';
import { __ } from '#src/checkout/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { REFUND_FORM_FIELDS, REFUND_REASONS, type RefundField, type RefundValues } from './refundForm.ts';
import { getRefundPaymentMethodDisplay, RefundMethodMark } from './refundMethodDisplay.tsx';
import type { RefundMethod } from './refundMethods.ts';

const { REFUND_GIVEN_BY, REASON_FOR_REFUND, REFUND_METHOD, MERCHANT_ACCOUNT } = REFUND_FORM_FIELDS;

type SetFieldValue = (field: RefundField, value: string) => unknown;

export function useRefundValues(methods: readonly RefundMethod[]) {
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  const [typed, setTyped] = useState<RefundValues>({
    [REASON_FOR_REFUND]: REFUND_REASONS[0]!.value,
    [REFUND_GIVEN_BY]: me?.id ?? '',
  });
  // Another window may have used a method up.
  const method = methods.find(({ id }) => id === typed[REFUND_METHOD]) ?? methods[0];
  const values: RefundValues = { ...typed, [REFUND_METHOD]: method?.id ?? '' };
  const setFieldValue: SetFieldValue = (field, value) => setTyped((known) => ({ ...known, [field]: value }));
  return { values, setFieldValue, method };
}

export const titleOf = (refundPaymentMethod: RefundMethod) =>
  getRefundPaymentMethodDisplay({ refundPaymentMethod }).title;

interface MerchantAccountSelectProps {
  options: readonly { value: string; label: string }[];
  value?: string;
  setFieldValue: SetFieldValue;
}

export const MerchantAccountSelect = ({ options, value, setFieldValue }: MerchantAccountSelectProps) =>
  options.length > 1 && (
    <Select
      name={MERCHANT_ACCOUNT}
      label={__('Merchant account')}
      value={value ?? options[0]!.value}
      onChange={({ target }) => setFieldValue(MERCHANT_ACCOUNT, target.value)}
    >
      {options.map((option) => (
        <Select.Option key={option.value} value={option.value}>
          {option.label}
        </Select.Option>
      ))}
    </Select>
  );

interface RefundDetailsFieldsProps {
  values: RefundValues;
  setFieldValue: SetFieldValue;
  methods: readonly RefundMethod[];
  methodError?: string;
  merchantAccounts: MerchantAccountSelectProps['options'];
  locationId: string;
}

/** Where to, by whom and why: what every kind of refund asks. */
export const RefundDetailsFields = ({
  values,
  setFieldValue,
  methods,
  methodError,
  merchantAccounts,
  locationId,
}: RefundDetailsFieldsProps) => (
  <>
    <Select
      name={REFUND_METHOD}
      label={__('Refund method')}
      value={values[REFUND_METHOD]}
      error={methodError}
      onSelectionChange={(id) => setFieldValue(REFUND_METHOD, String(id))}
    >
      <Select.List>
        {methods.map((method) => (
          <Select.Item
            key={method.id}
            title={titleOf(method)}
            prefix={<RefundMethodMark method={method} />}
          />
        ))}
      </Select.List>
    </Select>
    <MerchantAccountSelect
      options={merchantAccounts}
      value={values[MERCHANT_ACCOUNT]}
      setFieldValue={setFieldValue}
    />
    <PosEmployeeSelectField
      name={REFUND_GIVEN_BY}
      label={__('Refund given by')}
      locationId={locationId}
      fieldSelectedEmployeeId={values[REFUND_GIVEN_BY]}
      onChange={(id) => setFieldValue(REFUND_GIVEN_BY, String(id))}
    />
    <Select
      name={REASON_FOR_REFUND}
      label={__('Reason for refund')}
      value={values[REASON_FOR_REFUND]}
      onChange={({ target }) => setFieldValue(REASON_FOR_REFUND, target.value)}
    >
      {REFUND_REASONS.map(({ value, label }) => (
        <Select.Option key={value} value={value}>
          {label}
        </Select.Option>
      ))}
    </Select>
  </>
);
