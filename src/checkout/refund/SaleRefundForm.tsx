/*
 * Refunds a whole sale or one payment of it, by ticked items or by a typed amount. The ticks or
 * the typed text give the amount, `shareRefund` divides it over the offered methods, and the
 * checks for errors read the result. All of this is derived on each render; only the ticks, the
 * field values, the kind of refund and whether a submit was tried are kept. `RefundFormFrame`
 * calls `validate` first, then `tryOut` and `onRefund` with the same `wanted`, so what was tried
 * out is also what is sent.
 */
import { useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import type { DrawerSale } from '#src/checkout/sale-drawer/useSale.ts';
import { nameTaxes } from '#src/checkout/shared/taxNames.ts';
import { __ } from '#src/checkout/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { RefundableFragment } from '#src/core/graphql/types.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { RefundDetailsFields, RefundMethodFields, titleOf, useRefundValues } from './RefundDetailsFields.tsx';
import { effectsOf, keptOf } from './refundEffects.ts';
import { REFUND_FORM_FIELDS, REFUND_METHODS, type RefundKind } from './refundForm.ts';
import { RefundFormFrame } from './RefundFormFrame.tsx';
import { RefundItems, RefundMethodControl } from './RefundItems.tsx';
import { isCovered, offeredMethodsOf, shareRefund, tooMuchFor } from './refundMethods.ts';
import {
  ALL_ITEMS,
  chargeKey,
  chosenOf,
  RefundOrderContext,
  rowsOf,
  type Ticks,
  TIPS,
  useInitialRefundItemSelection,
  withTicks,
} from './refundSelection.ts';
import { PosSummaryCartDiscountRow, PosSummaryTaxRow, PosSummaryTotalRow } from './summaryRows.tsx';
import { useMoneyText } from './useMoneyText.ts';
import type { SendRefund, TryOut } from './useRefund.ts';

const { REFUND_AMOUNT } = REFUND_FORM_FIELDS;

interface SaleRefundFormProps {
  order: RefundableFragment;
  /** Of the whole sale. */
  taxes: DrawerSale['groupedTaxes'];
  locationId: string;
  /** Only this payment is refunded. */
  transactionId?: string;
  problem?: string;
  tryOut: TryOut;
  onRefund: SendRefund;
}

/**
 * The selection belongs to one version of the sale. When the sale is reloaded it is cleared, because the rows may have
 * changed.
 */
function useTicks(order: RefundableFragment) {
  const selection = useInitialRefundItemSelection(useMemo(() => rowsOf(order), [order]));
  // Gives all units the same tick: rows with quantities 3 and 1 become `[true, true, true]` and
  // `[true]`. The `ALL_ITEMS` row is left out, because its state follows from the others and it
  // would be counted as a unit of its own.
  const every = (isChecked: boolean): Ticks =>
    Object.fromEntries(
      Object.values(selection).flatMap(({ id, quantity }) =>
        id === ALL_ITEMS ? [] : [[id, Array(quantity).fill(isChecked)]],
      ),
    );
  // The order is kept along with its ticks, to tell later which version of the sale they belong
  // to.
  const [kept, setKept] = useState({ order, ticks: every(selection[ALL_ITEMS]!.selected) });
  // Compared by identity while rendering, not in an effect, so there is no render in which old
  // ticks meet new rows. A reloaded order starts with everything unticked, even if the first one
  // started ticked.
  const ticks = kept.order === order ? kept.ticks : every(false);
  // `with` returns a copy, so the kept list isn't mutated: `[true, true]` with index 1 unticked
  // becomes `[true, false]`. Service charges and tips have a single entry, hence the default index
  // 0. The id must already be a key of `ticks`.
  const toggle = (isChecked: boolean, id: string, index = 0) =>
    setKept({ order, ticks: { ...ticks, [id]: ticks[id]!.with(index, isChecked) } });
  return {
    order: withTicks(order, ticks),
    ticks,
    toggleAllOrderItems: (isChecked: boolean) => setKept({ order, ticks: every(isChecked) }),
    toggleOrderItemChange: toggle,
    toggleServiceChargeChange: (isChecked: boolean, id: string) => toggle(isChecked, chargeKey(id)),
    toggleTipsChange: (isChecked: boolean) => toggle(isChecked, TIPS),
  };
}

export function SaleRefundForm({
  order,
  locationId,
  taxes,
  transactionId,
  problem,
  tryOut,
  onRefund,
}: SaleRefundFormProps) {
  const money = useMoneyText();
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  const ticking = useTicks(order);
  const methods = offeredMethodsOf(order, transactionId);
  // Anything can be refunded in cash, whatever the payment was, so cash isn't chosen by default.
  const { values, setFieldValue, method } = useRefundValues(
    methods,
    methods.find(({ type }) => type !== 'CASH'),
  );
  // A refund of one payment keeps this kind, because `RefundMethodControl` then hides the choice.
  const [kind, setKind] = useState<RefundKind>(transactionId ? REFUND_METHODS.PAYMENT : REFUND_METHODS.ITEM);
  // Errors are worked out on every render but only shown once this is true, so a form that nobody
  // has submitted shows none.
  const [isTried, setIsTried] = useState(false);

  const byItems = kind === REFUND_METHODS.ITEM;
  // The upper bound for a typed amount. For one payment, `offeredMethodsOf` has set the method's
  // limit to what is left of that payment.
  const most = transactionId ? (method?.limit ?? '0') : order.amount;
  // An emptied field holds an empty string, which `??` keeps; with `||` the full amount of a
  // payment would jump back in while someone clears it.
  const typed = values[REFUND_AMOUNT] ?? (transactionId ? most : '');
  // The precision is read from the order's amount: "12.50" allows two decimals, and "1250", which
  // has no point, allows none.
  const amountInput = useDecimalInput({
    value: typed,
    onChange: (text) => setFieldValue(REFUND_AMOUNT, text),
    // The server writes amounts with the currency's number of decimals.
    precision: order.amount.split('.')[1]?.length ?? 0,
    onlyPositive: true,
    allowEmpty: true,
  });
  const chosen = chosenOf(ticking.order, ticking.ticks);
  // Of several taxes, only some may be in what is chosen.
  const taxName = nameTaxes(taxes.length === 1 ? taxes : []);
  // Text that is empty or isn't a number counts as 0, so the amount can be compared and formatted
  // while someone is still typing.
  const amount = byItems ? chosen.total : String(Number(typed) || 0);
  // When a session paid for the visit, no money goes back, so nobody has to say where it goes.
  const isFree = byItems && !chosen.isEmpty && !Number(amount);
  const isTooMuch = !byItems && compareAmounts(amount, most) > 0;
  // An amount above the maximum isn't divided at all. Otherwise 30 with a limit of 20 on the
  // chosen method becomes 20 there and 10 on the next one, if that can take it.
  const shares = isTooMuch ? [] : shareRefund(methods, method, amount);
  // Also true for a single payment if it makes up all that is left of the sale.
  const isEverything = !byItems && !compareAmounts(amount, order.amount);
  // Gives the notes for the confirmation. Ticked items list their own effects. An amount that
  // takes everything lists the effects for items without `cash` and `paidBy`, and a smaller amount
  // lists what the client can go on using.
  const effectsWith = (cash?: string | null) => {
    if (byItems) return effectsOf(chosen.items, money, cash);
    // Sessions only go back with an amount if what they came from can still be used.
    const returned = order.items.filter((item) => !item.cash && !item.paidBy.length);
    return isEverything ? effectsOf(returned, money) : keptOf(order.items);
  };

  // An amount isn't tied to particular items, so it counts as touching all of them and the tips.
  const refunded = byItems ? chosen : { items: order.items, parts: { withTips: true } };
  const paidTo = new Set([
    ...refunded.items.flatMap((item) => item.paidTo ?? []),
    ...(refunded.parts.withTips ? order.tipsPaidTo : []),
  ]);

  function checkAmount() {
    if (byItems) return chosen.isEmpty ? __('Select what to refund') : undefined;
    if (!(Number(amount) > 0)) return __('Enter an amount above 0');
    return isTooMuch ? __('The amount can’t be more than %{amount}', { amount: money(most) }) : undefined;
  }
  // Passes if the shares add up to the amount. If all methods together can take only 25 of 30, the
  // message names the chosen method and its limit.
  function checkMethod() {
    if (!method) return __('There’s no payment method left for this refund');
    return isCovered(shares, amount) ? undefined : tooMuchFor(titleOf(method), money(method.limit));
  }
  const amountError = checkAmount();
  // Only worked out once the amount is valid. An amount that is too high has no shares, so it
  // would also be reported as a fault of the method.
  const methodError = amountError ? undefined : checkMethod();
  // Setting `isTried` causes the render that shows the errors, after which the frame focuses the
  // first invalid field.
  function validate() {
    setIsTried(true);
    return !amountError && !methodError;
  }
  // The other kind has its own error, which shouldn't appear before a submit is tried there.
  function chooseKind(other: RefundKind) {
    setKind(other);
    setIsTried(false);
  }
  // Either the chosen parts or an amount with the payment it is taken from, followed by the field
  // values and the shares.
  const wanted = [byItems ? chosen.parts : { amount, transactionId }, values, shares] as const;
  // Resets `isTried` after sending: a reloaded sale has no ticks, and would otherwise ask at once
  // to select something.
  async function refund(moves: readonly string[]) {
    await onRefund(...wanted, moves);
    setIsTried(false);
  }

  return (
    <RefundFormFrame
      amount={amount}
      validate={validate}
      problem={problem}
      methods={methods}
      effectsWith={effectsWith}
      tryOut={() => tryOut(...wanted)}
      onRefund={refund}
    >
      <RefundMethodControl
        transactionId={transactionId}
        refundMethod={kind}
        setRefundMethod={chooseKind}
        hasRefundAmount={Number(order.amount) > 0}
        onAllItemsChange={ticking.toggleAllOrderItems}
      />
      {byItems ? (
        <RefundOrderContext value={ticking}>
          <RefundItems error={isTried ? amountError : undefined} />
          <div>
            <PosSummaryCartDiscountRow
              title={__('Cart discount (already deducted)')}
              font="body-xs-regular"
              color="neutralFaded"
              price={chosen.cartDiscount}
            />
            {Number(chosen.tax) > 0 && <PosSummaryTaxRow amount={chosen.tax} title={taxName} />}
            <PosSummaryTotalRow price={chosen.total} />
          </div>
        </RefundOrderContext>
      ) : (
        <NumberField
          name={REFUND_AMOUNT}
          label={__('Amount')}
          prefix={<NumberField.TextPrefix>{currencySymbol}</NumberField.TextPrefix>}
          description={__('%{amount} left to refund', { amount: money(most) })}
          error={isTried ? amountError : undefined}
          {...amountInput}
        />
      )}
      {!isFree && (
        <RefundMethodFields
          values={values}
          setFieldValue={setFieldValue}
          methods={methods}
          shares={shares}
          methodError={isTried ? methodError : undefined}
          paidTo={[...paidTo]}
          merchantAccounts={order.merchantAccounts}
        />
      )}
      <RefundDetailsFields values={values} setFieldValue={setFieldValue} locationId={locationId} />
    </RefundFormFrame>
  );
}
