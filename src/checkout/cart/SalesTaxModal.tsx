/*
 * Asks which tax a location charges and stores the answer, with the usual tax name of the place
 * filled in. One hook tells whether the question is still open for the order's location, and the
 * modal route shows the form. Saving a tax and answering that none is charged both end in the same
 * function, which writes the settings first, then refreshes the cart if needed, and closes last.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { rulesAt } from '#src/localisation/places/placeRules.ts';
import { answerTaxQuestion, type ChargedTax } from '#src/settings/shared/answerTaxQuestion.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** Whether the person must say which tax the order's location charges before its first sale. */
export function useIsTaxOpen(order: CheckoutOrder | null) {
  const { pointOfSaleSettings } = usePermissions();
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // Someone without the pointOfSaleSettings permission is never asked. Without an order the
  // compared id is undefined, so no location matches.
  return pointOfSaleSettings && locations.some(({ id, isTaxOpen }) => isTaxOpen && id === order?.locationId);
}

/** The name of the tax that a salon most likely means. */
function useUsualTax({ locationId }: CheckoutOrder): string {
  // The provider can be missing from the store, and the rules are then looked up with an empty
  // country code.
  const { countryCode = '', timeZone } = useSelector(providerSelectors.getProvider) ?? {};
  const postcode = useSelector(locationSelectors.getExistingLocationList).find(
    ({ id }) => id === locationId,
  )?.postcode;
  const { tax, isTaxAdded } = rulesAt({ countryCode, postcode, timeZone });
  // The first tax name of the place wins. Without one, a tax that is added on top of prices is
  // called sales tax, and one that isn't is called VAT.
  return tax?.[0] ?? (isTaxAdded ? __('Sales tax') : __('VAT'));
}

function SalesTax({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const { updateLocation } = useCheckoutCartActions();
  // The usual name is only a starting value: what the person types isn't replaced when the store
  // changes.
  const [name, setName] = useState(useUsualTax(order));
  const [rate, setRate] = useState('');
  const [base, setBase] = useState<ChargedTax['base']>('everything');
  // Holds back the errors until the first attempt to save, so that a fresh form with its empty
  // rate doesn't open with one.
  const [isTried, setTried] = useState(false);
  const input = useDecimalInput({
    value: rate,
    onChange: setRate,
    precision: 4,
    onlyPositive: true,
    allowEmpty: true,
  });
  // Above 0 and up to 100: "8.875" and "100" pass, while "0" and an empty field don't.
  const isRate = Number(rate) > 0 && Number(rate) <= 100;

  // Called without a tax when the person says that none is charged.
  async function answer(tax?: ChargedTax) {
    // The settings have to be saved before the cart is touched, or its taxes would be worked out
    // from the old ones. The cart update sends the location that the order already has, so it
    // changes nothing else. It is skipped when the order has no id or no tax was given.
    const { id, locationId } = order;
    await withOutcome(answerTaxQuestion(locationId, tax), {
      done: __('Tax settings saved'),
      failed: __('We couldn’t save the tax. Try again.'),
    });
    // Any change of a cart brings its taxes up to date.
    if (id && tax) await updateLocation(locationId);
    closeModal();
  }
  async function save() {
    // Set before the check, so that a rejected attempt shows which field is wrong.
    setTried(true);
    // The values are tidied on the way out: " VAT " is sent as "VAT" and "8.50" as "8.5".
    if (name.trim() && isRate) await answer({ name: name.trim(), rate: String(Number(rate)), base });
  }

  return (
    <CheckoutDialog
      title={__('Which tax do you charge?')}
      description={__(
        'The tax depends on where your business is located. You can change this later under Settings › Taxes.',
      )}
      submitLabel={__('Save')}
      onSubmit={save}
      onClose={closeModal}
      aside={
        <Button variant="secondary" size="l" onAction={() => answer()}>
          {__('We don’t charge tax')}
        </Button>
      }
    >
      <TextField
        label={__('Tax name')}
        maxLength={100}
        value={name}
        error={isTried && !name.trim() ? __('Enter a name') : undefined}
        onChange={({ target }) => setName(target.value)}
      />
      <NumberField
        label={__('Tax rate')}
        error={isTried && !isRate ? __('Enter a rate between 0 and 100') : undefined}
        {...input}
        prefix={<NumberField.TextPrefix>%</NumberField.TextPrefix>}
      />
      <Select
        label={__('Applies to')}
        value={base}
        onChange={({ target }) => setBase(target.value as ChargedTax['base'])}
      >
        <Select.Option value="everything">{__('Services and products')}</Select.Option>
        <Select.Option value="services">{__('Services only')}</Select.Option>
        <Select.Option value="products">{__('Products only')}</Select.Option>
      </Select>
    </CheckoutDialog>
  );
}

export const SalesTaxModal = createModalRoute(SalesTax, 'sales-tax');
