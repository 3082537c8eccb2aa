/*
 * Lets the user pick one discount for an order item, or enter a manual one. The choice is kept in
 * the overrides, not here: what the select and the amount field show is derived from them on each
 * render. Both controls write through give, which swaps the replaceable discounts and leaves those
 * that are part of the price. The options supply the choices, their texts and any manual discount
 * the item already has.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { isPartOfPrice } from '#src/appointments/wire.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import {
  formatDiscountUsage,
  formatPackageBenefitLabel,
  isPackageBenefit,
} from '#src/checkout/sold-package/packageBenefits.ts';
import { __ } from '#src/checkout/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { NumberFieldWithSegmentedControl } from '#src/design-system/number-fields/NumberFieldWithSegmentedControl.tsx';
import { useSegmentedDecimalInput } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { ExplanationTooltip } from './ExplanationTooltip.tsx';
import type { FieldsProps } from './itemFields.tsx';
import {
  type DiscountChoice,
  GIFT_CARD_ITEM_FIELDS,
  type ItemDiscount,
  MANUAL_DISCOUNT,
  NO_DISCOUNT,
} from './itemOverrides.ts';

const column = css({ display: 'flex', flexDirection: 'column', gap: '100' });
const line = css({ display: 'flex', alignItems: 'center', gap: '50' });

/**
 * Manual discounts share one option whatever their id, so a stored one and one made here select
 * the same entry. The others need type and id together, as an id alone needn't be unique across
 * types.
 */
const optionOf = ({ id, type }: Pick<DiscountChoice, 'id' | 'type'>) =>
  type === 'MANUAL' ? MANUAL_DISCOUNT : `${type} ${id}`;

/**
 * Names a discount in one of three ways: a package benefit by its name and benefit label, a paid
 * plan by its name and usage, and others by the ready-made text with the value.
 */
function describeDiscount(discount: ItemDiscount) {
  const { type, name, rewardOrigin, rewardType } = discount;
  if (isPackageBenefit(rewardOrigin, rewardType))
    return name + DotCharacter + formatPackageBenefitLabel(discount);
  if (type !== 'PAID_PLAN_INSTANCE') return discount.nameWithValueFormatted;
  // An empty usage text is filtered out, so that the name isn't followed by a lone dot.
  return [name, formatDiscountUsage({ ...discount, rewardType: 'FREE_SERVICE' })]
    .filter(Boolean)
    .join(DotCharacter);
}

const manual = (value: DiscountChoice['value']): DiscountChoice => ({ id: 'manual', type: 'MANUAL', value });

interface DiscountFieldsProps extends FieldsProps {
  /** The discounts that the item has in the cart, and those that could replace them. */
  options: readonly ItemDiscount[];
}

/** Choosing a discount replaces the item's others. A bundle's share and an off-peak price stay. */
export function DiscountFields({ options, overrides, setOverrides, errors }: DiscountFieldsProps) {
  const { canDiscountOrderItems } = usePermissions();
  const { currencySymbol } = useOrderMoney();
  const isMobile = useIsMobile();
  // The last replaceable discount counts as the chosen one. Parts of the price are skipped, so an
  // item with only a bundle's share shows "No discount".
  const chosen = overrides.discounts?.findLast(({ type }) => !isPartOfPrice(type));
  const given = options.find(({ type }) => type === 'MANUAL');
  // Offered discounts are chosen without a value, so the amount falls back to the item's own
  // manual discount, then to an empty percentage. If the item came with 10% and the user picks
  // another discount, returning to the manual option brings back 10%.
  const typed = chosen?.value ?? given?.value ?? { type: 'PERCENTAGE', value: '' };
  // The manual discount is left out because it has an option of its own below, and parts of the
  // price because they can't be swapped.
  const offered = options.filter(({ type }) => type !== 'MANUAL' && !isPartOfPrice(type));

  // Rebuilds the list from the current overrides: with a bundle's share and discount A in it,
  // giving B results in the share and B. Giving nothing leaves only the share.
  const give = (...choices: DiscountChoice[]) =>
    setOverrides(({ discounts = [], ...current }) => ({
      ...current,
      discounts: [...discounts.filter(({ type }) => isPartOfPrice(type)), ...choices],
    }));
  function choose(option: string) {
    if (option === MANUAL_DISCOUNT) return give(manual({ type: typed.type, value: typed.value }));
    // The "No discount" option matches none of the offered ones, so give is called without choices
    // and the replaceable discounts go.
    return give(...offered.filter((one) => optionOf(one) === option).map(({ id, type }) => ({ id, type })));
  }
  // The comparison in onChange ignores reports of an unchanged value; without it they would
  // replace the current discount with a manual one. Switching from 10 in currency to 10 percent
  // does count, since the type differs. An empty amount is allowed while typing.
  const input = useSegmentedDecimalInput({
    options: [
      { value: 'FIXED', label: currencySymbol },
      { value: 'PERCENTAGE', label: '%' },
    ],
    value: { type: typed.type, number: typed.value },
    onChange: ({ type, number }) =>
      (type !== typed.type || number !== typed.value) &&
      give(manual({ type: type === 'FIXED' ? type : 'PERCENTAGE', value: number })),
    onlyPositive: true,
    allowEmpty: true,
  });

  // Discounts that can't be selected are listed below the select, but only if they carry a reason.
  // The manual option also appears for users without the permission when the item already has such
  // a discount; they see its amount in a disabled field.
  return (
    <>
      <div className={column}>
        <Select
          name={GIFT_CARD_ITEM_FIELDS.DISCOUNT_SELECT}
          label={__('Discount')}
          value={chosen ? optionOf(chosen) : NO_DISCOUNT}
          onChange={({ target }) => choose(target.value)}
        >
          <Select.Option value={NO_DISCOUNT}>{__('No discount')}</Select.Option>
          {offered
            .filter(({ selectable }) => selectable)
            .map((discount) => (
              <Select.Option key={optionOf(discount)} value={optionOf(discount)}>
                {describeDiscount(discount)}
              </Select.Option>
            ))}
          {(canDiscountOrderItems || given) && (
            <Select.Option value={MANUAL_DISCOUNT}>{__('Manual discount')}</Select.Option>
          )}
        </Select>
        {offered
          .filter((discount) => !discount.selectable && discount.unselectableReason)
          .map(({ id, type, name, unselectableReason }) => (
            <div key={`${type} ${id}`} className={line}>
              <Text font="body-xs-regular" color="neutralFaded">
                {__('%{name} can’t be used for this item', { name })}
              </Text>
              <ExplanationTooltip explanation={unselectableReason?.explanation} isMobile={isMobile} />
            </div>
          ))}
      </div>
      {chosen?.type === 'MANUAL' && (
        <NumberFieldWithSegmentedControl
          name={GIFT_CARD_ITEM_FIELDS.DISCOUNT}
          label={__('Discount amount')}
          error={errors.discount}
          disabled={!canDiscountOrderItems}
          {...input}
        />
      )}
    </>
  );
}
