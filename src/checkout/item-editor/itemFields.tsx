// The fields that every kind of item has.
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { MoneyField } from '#src/checkout/new-sale/MoneyField.tsx';
import { useTeamToday } from '#src/checkout/shared/useTeamToday.ts';
import { __ } from '#src/checkout/texts.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { StepperField } from '#src/design-system/number-fields/StepperField.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { GIFT_CARD_ITEM_FIELDS, type ItemDetails, type ItemErrors, type Overrides } from './itemOverrides.ts';
import { merchantAgreements } from './merchantAgreements.graphql.ts';
import { type SetOverrides, useEmployeeOverride } from './useItemPreview.ts';
import { useMerchantField } from './useMerchantField.ts';

/**
 * While the flag is off the query stays paused, so `MerchantField` gets no data and works with an
 * empty list of agreements.
 */
function useMerchantAgreementsQuery(pause = false) {
  const isOffered = useFlag('VESKAR_MERCHANTS');
  return useGatewayQuery({
    query: merchantAgreements,
    variables: {},
    requestPolicy: 'cache-and-network',
    pause: pause || !isOffered,
  });
}

export interface FieldsProps {
  details: ItemDetails;
  overrides: Overrides;
  setOverrides: SetOverrides;
  errors: ItemErrors;
}

/**
 * Fields share the row equally, and a field on its own takes the full width. The minimum of 0 lets
 * columns become narrower than their content.
 */
export const sideBySide = css({
  display: 'grid',
  gridAutoFlow: 'column',
  gridAutoColumns: 'minmax(0, 1fr)',
  alignItems: 'start',
  gap: '200',
});

/**
 * Until the price is edited it is read from `details`, so it changes when they do. The first edit
 * sets `isBasePriceDirty`, and from then on the typed text is shown, even when it is empty.
 * Quantity is stored as a number: emptied or unreadable text becomes 1, and so does 0.
 */
export function PriceFields({
  details,
  overrides,
  setOverrides,
  errors,
  isDisabled,
}: FieldsProps & { isDisabled: boolean }) {
  return (
    <div className={sideBySide}>
      <MoneyField
        name={GIFT_CARD_ITEM_FIELDS.PRICE}
        label={__('Price')}
        value={overrides.isBasePriceDirty ? overrides.basePrice! : details.basePrice}
        error={errors.price}
        disabled={isDisabled}
        onChange={(basePrice) =>
          setOverrides((current) => ({ ...current, basePrice, isBasePriceDirty: true }))
        }
      />
      {details.canEditQuantity && (
        <StepperField
          name="quantity"
          label={__('Quantity')}
          min={1}
          error={errors.quantity}
          value={String(overrides.quantity ?? details.quantity)}
          onChange={(text) => setOverrides((current) => ({ ...current, quantity: Number(text) || 1 }))}
        />
      )}
    </div>
  );
}

/**
 * Shows the new choice if there is one, then the item's own team member, then an empty value for
 * nobody. The choice goes through `useEmployeeOverride`, which stores the id as text and keeps the
 * other overrides.
 */
export function TeamMemberField({ details, overrides, setOverrides }: FieldsProps) {
  const { locationId } = useCheckoutOrderContext();
  const team = useTeamToday(locationId);
  const chosenId = overrides.employeeId ?? details.employeeId ?? '';
  const { onChangeEmployee } = useEmployeeOverride(setOverrides);
  return (
    <TeamMemberSelect
      name={GIFT_CARD_ITEM_FIELDS.TEAM_MEMBER}
      label={__('Team member')}
      people={team}
      value={chosenId}
      onChange={onChangeEmployee}
    />
  );
}

export function MerchantField({
  details,
  overrides,
  setOverrides,
  orderItemType,
}: FieldsProps & { orderItemType: string }) {
  const { order, provider } = useCheckoutOrderContext();
  const [{ data }] = useMerchantAgreementsQuery();
  // An inactive agreement counts as missing, so an item that is still sold under one is shown with
  // the former merchant below.
  const agreements = (data?.merchantAgreements ?? []).filter(({ active }) => active);
  const effectiveMerchants = agreements.map(({ merchantProviderId: id, alias: name }) => ({ id, name }));
  // By default, the item is sold by the merchant account of the person who does the work.
  const employeeId = overrides.employeeId ?? details.employeeId;
  // Undefined if the team member has no active agreement, and then the business itself is the
  // default.
  const ownMerchantId = agreements.find((one) => one.employeeId === employeeId)?.merchantProviderId;
  // The order matters: a choice made in the editor wins over the stored merchant, and the stored
  // one wins over the default. An untouched item without a stored merchant therefore follows the
  // team member, even one that was only just chosen in the editor.
  const merchantId = overrides.merchantId ?? details.merchantId ?? ownMerchantId ?? provider.id;
  const { shouldDisplayMerchantField, selectedMerchantName } = useMerchantField({
    orderItemType,
    merchantId,
    provider,
    effectiveMerchants,
    orderItems: order?.items ?? [],
  });
  // The name is undefined only if the merchant is neither the business nor in the active
  // agreements. The extra option gives the select something to show for that value, and it
  // disappears once another merchant is chosen.
  const former = selectedMerchantName === undefined ? [{ id: merchantId, name: __('Former merchant') }] : [];
  return (
    shouldDisplayMerchantField && (
      <Select
        name="merchantId"
        label={__('Sold by')}
        value={merchantId}
        onChange={({ target: { value } }) => setOverrides((current) => ({ ...current, merchantId: value }))}
      >
        {[provider, ...effectiveMerchants, ...former].map(({ id, name }) => (
          <Select.Option key={id} value={id}>
            {name}
          </Select.Option>
        ))}
      </Select>
    )
  );
}
