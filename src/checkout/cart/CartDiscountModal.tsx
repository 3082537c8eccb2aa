import { useState } from 'react';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { NumberFieldWithSegmentedControl } from '#src/design-system/number-fields/NumberFieldWithSegmentedControl.tsx';
import { useSegmentedDecimalInput } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

export const getManualDiscounts = <Discount extends { predefinedDiscountType: string }>(
  discounts: readonly Discount[] = [],
) => discounts.filter(({ predefinedDiscountType }) => predefinedDiscountType === 'MANUAL');

function CartDiscount({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const [given] = getManualDiscounts(order.discounts);
  const { setDiscount } = useCheckoutCartActions();
  const { currencySymbol, format } = useOrderMoney();
  const [value, setValue] = useState({
    type: String(given?.type ?? 'PERCENTAGE'),
    number: given?.value ?? '',
  });
  const [withCharges, setWithCharges] = useState(given?.includeServiceCharges ?? false);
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
  const most = isFixed ? order.totalAmountBeforeDiscounts : 100;
  const tooMuch = __("The discount can't be more than %{amount}", {
    amount: isFixed ? format(most) : '100%',
  });
  const error = number > 0 ? number > Number(most) && tooMuch : __('Enter a discount');

  async function save() {
    setIsTried(true);
    if (error) return;
    await setDiscount({ type: isFixed ? 'FIXED' : 'PERCENTAGE', value: String(number) }, withCharges);
    closeModal();
  }
  const remove = () => setDiscount(null).then(() => closeModal());

  return (
    <CheckoutDialog
      title={__('Cart discount')}
      description={__('Taxes are calculated after the discount.')}
      submitLabel={__('Apply')}
      onSubmit={save}
      onClose={closeModal}
      aside={
        given && (
          <Button variant="secondary" size="l" onAction={remove}>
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
          label={__('Also discount service charges')}
          isChecked={withCharges}
          onChange={({ target }) => setWithCharges(target.checked)}
        />
      )}
    </CheckoutDialog>
  );
}

export const CartDiscountModal = createModalRoute(CartDiscount, 'cart-discount');
