/*
 * Keeps what is entered in a refund form and draws its fields: method, merchant account, team
 * member and reason. useRefundValues owns the entries; the field components get values and
 * setFieldValue as props and hold no entries themselves. The chosen method is settled again on
 * each render against the methods on offer, so the form follows when that list changes. Shares and
 * limits come in ready-made and are only put into words here.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { PosEmployeeSelectField } from '#src/checkout/sale-drawer/PosEmployeeSelectField.tsx';
import { __ } from '#src/checkout/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { REFUND_FORM_FIELDS, REFUND_REASONS, type RefundField, type RefundValues } from './refundForm.ts';
import { getRefundPaymentMethodDisplay, RefundMethodMark } from './refundMethodDisplay.tsx';
import type { RefundMethod, RefundShare } from './refundMethods.ts';
import { useMoneyText } from './useMoneyText.ts';

const { REFUND_GIVEN_BY, REASON_FOR_REFUND, REFUND_METHOD, MERCHANT_ACCOUNT } = REFUND_FORM_FIELDS;

type SetFieldValue = (field: RefundField, value: string) => unknown;

/**
 * The preferred method counts until the user picks one, and is the first by default. With an empty
 * list and no preference, method is undefined and its value an empty string.
 */
export function useRefundValues(methods: readonly RefundMethod[], preferred = methods[0]) {
  const me = useSelector(employeeSelectors.getCurrentEmployee);
  // These values are used on the first render only; a later change of the current employee leaves
  // the entry as it is. REFUND_REASONS must have at least one entry.
  const [typed, setTyped] = useState<RefundValues>({
    [REASON_FOR_REFUND]: REFUND_REASONS[0]!.value,
    [REFUND_GIVEN_BY]: me?.id ?? '',
  });
  // A refund in another window may have used up a method.
  const method = methods.find(({ id }) => id === typed[REFUND_METHOD]) ?? preferred;
  // Puts the settled method over the typed one, so that values and method agree. If 'b' was picked
  // and the list now holds only 'a', both say 'a' by default. The typed 'b' stays in state and
  // counts again should that method return.
  const values: RefundValues = { ...typed, [REFUND_METHOD]: method?.id ?? '' };
  // Builds on the latest state, so two fields set in a row don't undo each other.
  const setFieldValue: SetFieldValue = (field, value) => setTyped((known) => ({ ...known, [field]: value }));
  return { values, setFieldValue, method };
}

/**
 * The list of methods and the text about shares both take their names from here, so a method reads
 * the same in both.
 */
export const titleOf = (refundPaymentMethod: RefundMethod) =>
  getRefundPaymentMethodDisplay({ refundPaymentMethod }).title;

/** "£45.00 to Visa *4242, £25.00 to Cash" */
function useSharesText() {
  const money = useMoneyText();
  return (shares: readonly RefundShare[]) =>
    shares
      .map(({ method, amount }) =>
        __('%{amount} to %{method}', { amount: money(amount), method: titleOf(method) }),
      )
      .join(comma());
}

interface MerchantAccountSelectProps {
  options: readonly { value: string; label: string }[];
  value?: string;
  setFieldValue: SetFieldValue;
}

/**
 * With one option or none there is nothing to choose, so the field is left out. Until a pick is
 * made the first option is shown, but showing it doesn't write it to the values.
 */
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

interface Fields {
  values: RefundValues;
  setFieldValue: SetFieldValue;
}

interface RefundMethodFieldsProps extends Fields {
  methods: readonly RefundMethod[];
  /**
   * How the refund is divided over methods. From two shares on, the division is spelled out below
   * the method field.
   */
  shares: readonly RefundShare[];
  methodError?: string;
  /** The colleagues into whose own wallets cards have paid for what is refunded. */
  paidTo: readonly string[];
  merchantAccounts: MerchantAccountSelectProps['options'];
}

/** Where the money goes. */
export function RefundMethodFields({
  values,
  setFieldValue,
  methods,
  shares,
  methodError,
  paidTo,
  merchantAccounts,
}: RefundMethodFieldsProps) {
  const money = useMoneyText();
  const sharesText = useSharesText();
  // True for each method whose limit no other exceeds, ties included. With limits of 70, 45 and
  // 70, only the method with 45 says how much it can take.
  const takesAll = (method: RefundMethod) =>
    methods.every(({ limit }) => compareAmounts(method.limit, limit) >= 0);
  // The note about wallets needs both a name in paidTo and at least one share in cash; a refund
  // without a cash share doesn't show it.
  return (
    <>
      <Select
        name={REFUND_METHOD}
        label={__('Refund method')}
        value={values[REFUND_METHOD]}
        error={methodError}
        description={shares.length > 1 && sharesText(shares)}
        onSelectionChange={(id) => setFieldValue(REFUND_METHOD, String(id))}
      >
        <Select.List>
          {methods.map((method) => (
            <Select.Item
              key={method.id}
              title={titleOf(method)}
              description={
                takesAll(method) ? undefined : __('Up to %{amount}', { amount: money(method.limit) })
              }
              prefix={<RefundMethodMark method={method} />}
            />
          ))}
        </Select.List>
      </Select>
      {paidTo.length > 0 && shares.some((share) => share.method.type === 'CASH') && (
        <Callout
          description={__(
            'The card payment went to %{names}, so their part of the refund will come out of their wallet.',
            { names: paidTo.join(comma()) },
          )}
        />
      )}
      <MerchantAccountSelect
        options={merchantAccounts}
        value={values[MERCHANT_ACCOUNT]}
        setFieldValue={setFieldValue}
      />
    </>
  );
}

/** The fields that every refund has: the team member and the reason. */
export function RefundDetailsFields({ values, setFieldValue, locationId }: Fields & { locationId: string }) {
  // Both fields show what is in values and report changes through setFieldValue, which takes
  // strings; hence the conversion of the employee id.
  return (
    <>
      <PosEmployeeSelectField
        name={REFUND_GIVEN_BY}
        label={__('Refunded by')}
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
}
