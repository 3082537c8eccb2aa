/*
 * Sets, changes or removes the manual discount of a sale. The order is reduced to a small discount
 * value that fills the form and also serves as the basis for joining the entered values with the
 * order. Applying checks the entry first, while removing skips the check and passes null. Both end
 * in the same function, which joins, saves and then closes the dialog.
 */
import { useState } from 'react';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { useJoinWithOrder } from '#src/checkout/new-sale/useJoinWithOrder.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import type { CheckoutOrderFragment } from '#src/core/graphql/types.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { NumberFieldWithSegmentedControl } from '#src/design-system/number-fields/NumberFieldWithSegmentedControl.tsx';
import { useSegmentedDecimalInput } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/**
 * Type and value sit in one nullable object because neither means anything without the other; null
 * stands for no manual discount.
 */
interface GivenDiscount {
  discount: { type: 'FIXED' | 'PERCENTAGE'; value: string } | null;
  withCharges: boolean;
}

/**
 * Takes the first manual discount and ignores the other kinds. A type other than FIXED is treated
 * as a percentage, and a missing value becomes an empty field. Without a manual discount the
 * result is null with withCharges false.
 */
function toGivenDiscount({ discounts }: CheckoutOrderFragment): GivenDiscount {
  const given = discounts.find(({ predefinedDiscountType }) => predefinedDiscountType === 'MANUAL');
  return {
    discount: given
      ? { type: given.type === 'FIXED' ? 'FIXED' : 'PERCENTAGE', value: given.value ?? '' }
      : null,
    withCharges: given?.includeServiceCharges ?? false,
  };
}

function CartDiscount({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const { discount: given, withCharges: givenWithCharges } = toGivenDiscount(order);
  const { setDiscount } = useCheckoutCartActions();
  const { currencySymbol, format } = useOrderMoney();
  // The type is widened to string to match what the segmented input hands to its change handler,
  // so it is narrowed again through isFixed when saving.
  const [value, setValue] = useState({
    type: String(given?.type ?? 'PERCENTAGE'),
    number: given?.value ?? '',
  });
  const [withCharges, setWithCharges] = useState(givenWithCharges);
  // Holds back the error message until the first attempt to apply, so that a freshly opened empty
  // field isn't marked as wrong.
  const [isTried, setIsTried] = useState(false);
  const isFixed = value.type === 'FIXED';
  const input = useSegmentedDecimalInput({
    options: [
      { value: 'FIXED', label: currencySymbol },
      { value: 'PERCENTAGE', label: '%' },
    ],
    value,
    onChange: setValue,
    onlyPositive: true,
    allowEmpty: true,
  });

  const number = Number(value.number);
  // A fixed discount is capped by the total before discounts, so that the discount already given
  // doesn't lower the limit. A percentage is capped at 100.
  const most = isFixed ? order.totalAmountBeforeDiscounts : 100;
  const tooMuch = __('The discount can’t be more than %{amount}', {
    amount: isFixed ? format(most) : '100%',
  });
  // False means the entry is fine. An empty field counts as 0 and asks for a discount; a
  // percentage of 120 is too much, while exactly 100 passes. A fixed 20 on a total of 15 is too
  // much as well.
  const error = number > 0 ? number > Number(most) && tooMuch : __('Enter a discount');

  const join = useJoinWithOrder({
    order,
    toValues: toGivenDiscount,
    failed: __('The discount couldn’t be saved. Please try again.'),
    // Type and value belong together: 10 as a fixed amount and 10 as a percentage are different
    // discounts, so neither half may be combined with the other half of another version.
    isWhole: (name) => name === 'discount',
    describe(name, version) {
      if (name !== 'discount') return { label: __('Apply to service charges, too') };
      const label = __('Discount');
      // The name check above makes this cast hold, since a version under the name 'discount' comes
      // from that field of GivenDiscount.
      const discount = version as GivenDiscount['discount'];
      if (!discount) return { label, words: __('No discount') };
      const { type, value: amount } = discount;
      return {
        label,
        words: type === 'FIXED' ? format(amount) : formatPercentage({ percentage: Number(amount) }),
      };
    },
  });
  // Passing null removes the discount. Without a joined result nothing is saved and the dialog
  // stays open; it also closes only after setDiscount has resolved.
  async function give(discount: GivenDiscount['discount']) {
    const joined = await join({ discount, withCharges });
    if (!joined) return;
    await setDiscount(joined.discount, joined.withCharges);
    closeModal();
  }
  // Marks the attempt first, so that an error shows up even though nothing is sent. The number is
  // turned back into a string in plain form, so '5.50' is saved as '5.5'.
  async function save() {
    setIsTried(true);
    if (!error) await give({ type: isFixed ? 'FIXED' : 'PERCENTAGE', value: String(number) });
  }

  return (
    <CheckoutDialog
      title={__('Cart discount')}
      description={__('Taxes are calculated after the discount.')}
      submitLabel={__('Apply')}
      onSubmit={save}
      onClose={closeModal}
      aside={
        given && (
          <Button variant="secondary" size="l" onAction={() => give(null)}>
            {__('Remove')}
          </Button>
        )
      }
    >
      <NumberFieldWithSegmentedControl
        label={__('Discount')}
        error={(isTried && error) || undefined}
        {...input}
      />
      {order.serviceCharges.length > 0 && (
        <Checkbox
          label={__('Apply to service charges, too')}
          isChecked={withCharges}
          onChange={({ target }) => setWithCharges(target.checked)}
        />
      )}
    </CheckoutDialog>
  );
}

export const CartDiscountModal = createModalRoute(CartDiscount, 'cart-discount');
