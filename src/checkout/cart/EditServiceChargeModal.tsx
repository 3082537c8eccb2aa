/*
 * Lets the person change or remove one service charge of the current sale in a modal route. The
 * route names the charge, the outer component looks it up in the order, and the form keeps both
 * rates as text while they are edited. On submit the rates pass through the join with the order
 * first, and only what comes back from it is written.
 */
import { useState } from 'react';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { useJoinWithOrder } from '#src/checkout/new-sale/useJoinWithOrder.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

type Charge = CheckoutOrder['serviceCharges'][number];

function EditServiceCharge({ order, match, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  // If the order has no charge with this id, for instance once it has been removed, the result is
  // undefined and nothing renders.
  const charge = order.serviceCharges.find(({ id }) => id === match.params.serviceChargeId);
  return charge && <ServiceChargeForm order={order} charge={charge} onClose={() => closeModal()} />;
}

interface ServiceChargeFormProps {
  order: CheckoutOrder;
  charge: Charge;
  onClose: () => void;
}

function ServiceChargeForm({ order, charge, onClose }: ServiceChargeFormProps) {
  const { updateServiceCharge, removeServiceCharge } = useCheckoutCartActions();
  const { currencySymbol, places, format } = useOrderMoney();
  // The charge only sets the starting values, so a later change of the order doesn't overwrite
  // what is being typed.
  const [flat, setFlat] = useState(charge.flatRate);
  const [percentage, setPercentage] = useState(charge.percentageRate);
  const flatInput = useDecimalInput({
    value: flat,
    onChange: setFlat,
    onlyPositive: true,
    precision: places,
  });
  const percentageInput = useDecimalInput({ value: percentage, onChange: setPercentage, onlyPositive: true });
  const join = useJoinWithOrder({
    order,
    // Both rates are picked from the order that is passed in; if the charge is missing there, the
    // one that the form was given takes its place.
    toValues({ serviceCharges }) {
      const { flatRate, percentageRate } = serviceCharges.find(({ id }) => id === charge.id) ?? charge;
      return { flatRate, percentageRate };
    },
    failed: __('The service charge couldn’t be saved. Please try again.'),
    // Any name but flatRate is worded as a percentage, so another field in toValues would need a
    // case of its own here.
    describe: (name, value) =>
      name === 'flatRate'
        ? { label: __('Flat rate'), words: format(String(value)) }
        : { label: __('Percentage'), words: formatPercentage({ percentage: Number(value) }) },
  });
  // Exactly 100 is allowed, and an empty field counts as 0.
  const isTooHigh = Number(percentage) > 100;

  async function save() {
    if (isTooHigh) return;
    if (charge.editable) {
      // The fields hold text, and this brings it into one form: an empty field becomes "0" and
      // "7.50" becomes "7.5".
      const rates = await join({
        flatRate: String(Number(flat) || 0),
        percentageRate: String(Number(percentage) || 0),
      });
      // Without rates there is nothing to write, and the dialog stays open with the typed values.
      if (!rates) return;
      await updateServiceCharge(charge.id, rates);
    }
    // A charge that can't be edited comes straight here. For the others a rejected update skips
    // this line, so the dialog stays open.
    onClose();
  }

  // Removing is possible even when the fields are disabled, and it closes the dialog only after
  // the removal has resolved.
  return (
    <CheckoutDialog
      title={charge.name || __('Service charge')}
      description={__('Changes apply to this sale only.')}
      submitLabel={charge.editable ? __('Apply') : __('Done')}
      onSubmit={save}
      onClose={onClose}
      aside={
        <Button variant="secondary" size="l" onAction={() => removeServiceCharge(charge.id).then(onClose)}>
          {__('Remove')}
        </Button>
      }
    >
      <NumberField
        label={__('Flat rate')}
        disabled={!charge.editable}
        prefix={<NumberField.TextPrefix>{currencySymbol}</NumberField.TextPrefix>}
        {...flatInput}
      />
      <NumberField
        label={__('Percentage')}
        disabled={!charge.editable}
        prefix={<NumberField.TextPrefix>%</NumberField.TextPrefix>}
        error={isTooHigh ? __('Enter 100% or less') : undefined}
        {...percentageInput}
      />
    </CheckoutDialog>
  );
}

/**
 * The last name is the route parameter that EditServiceCharge looks up, so the two have to match.
 */
export const EditServiceChargeModal = createModalRoute(
  EditServiceCharge,
  'edit-service-charge',
  'serviceChargeId',
);
