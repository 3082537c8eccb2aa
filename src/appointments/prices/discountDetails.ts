// An item's only discount, for pricing without price modifiers.
import type { PriceAdjustment } from '#src/appointments/booking-items/appointmentInputs.ts';
import type {
  BookingItemServiceAddOn,
  DiscountDetails,
  ManualDiscount,
} from '#src/appointments/booking-items/BookingItem.ts';
import { DISCOUNT_ORIGINS, type DiscountType } from '#src/appointments/wire.ts';

export const NO_DISCOUNT = 'no_discount';

/**
 * Null stands for no discount: the discount is missing, the choice is NO_DISCOUNT, or the
 * discount's own id is that marker. Any other `choice` is ignored, so the id comes from `discount`
 * alone.
 */
export const getSelectedDiscountId = (discount: { id: string } | null | undefined, choice?: string) =>
  !discount || choice === NO_DISCOUNT || discount.id === NO_DISCOUNT ? null : discount.id;

export function toPaidPlanDiscountDetails(plan: {
  id: string;
  paidPlanInstance?: string | null;
  name: string;
}): DiscountDetails {
  // The instance id wins; the plan's own id serves only when that is null or undefined. With id
  // 'a' and instance 'b', the result has id 'b' and originSpecific 'paid_plan_instance_b'.
  const id = plan.paidPlanInstance ?? plan.id;
  return {
    id,
    name: plan.name,
    origin: 'paid_plan_instance',
    originSpecific: `paid_plan_instance_${id}`,
    specialDiscountId: null,
    type: 'percentage',
    value: 100,
  };
}

interface PredefinedDiscount {
  id: string;
  type: DiscountType;
  longName: string;
  shortName: string;
  value: ManualDiscount;
  origin?: string | null;
  originSpecific?: string | null;
}

/**
 * Everything but 'FIXED' counts as a percentage, and the amount becomes a number: type 'FIXED'
 * with value '12.50' gives type 'fixed' with value 12.5.
 */
const amountOf = ({ type, value }: ManualDiscount) =>
  ({ type: type === 'FIXED' ? 'fixed' : 'percentage', value: Number(value) }) as const;

/**
 * An origin that DISCOUNT_ORIGINS doesn't list becomes 'discount'. The original type is kept in
 * `predefinedDiscountType`, because `type` now holds fixed or percentage and toDiscountChoice
 * needs the original to send it back.
 */
export const toPredefinedDiscountDetails = (discount: PredefinedDiscount): DiscountDetails => ({
  id: discount.id,
  longName: discount.longName,
  shortName: discount.shortName,
  origin: DISCOUNT_ORIGINS.find((known) => known === discount.origin) ?? 'discount',
  originSpecific: discount.originSpecific ?? null,
  specialDiscountId: null,
  ...amountOf(discount.value),
  predefinedDiscountType: discount.type,
});

/**
 * Manual discounts all share the id 'manual', so the id can't tell two of them apart.
 * toDiscountChoice recognises them by their origin.
 */
export const toManualDiscountDetails = (discount: ManualDiscount): DiscountDetails => ({
  id: 'manual',
  origin: 'manual',
  originSpecific: null,
  specialDiscountId: null,
  ...amountOf(discount),
});

/** Converts any discount of an order's item. */
export function toDiscountDetails(discount: PredefinedDiscount): DiscountDetails {
  if (discount.type === 'MANUAL') return toManualDiscountDetails(discount.value);
  if (discount.type !== 'PAID_PLAN_INSTANCE') return toPredefinedDiscountDetails(discount);
  // The discount's own value is not used here: a paid plan counts as 100 percent.
  return toPaidPlanDiscountDetails({ id: discount.id, name: discount.shortName });
}

/** Converts a discount to the server's format. */
export function toDiscountChoice(details: DiscountDetails): {
  id: string;
  type: DiscountType;
  value?: ManualDiscount;
} {
  const { id, origin, type, value, predefinedDiscountType = 'PREDEFINED' } = details;
  // The origin decides, not the type. Only a manual discount carries its amount, since the others
  // are identified by their id: fixed 5 is sent as type 'FIXED' with value '5'.
  if (origin === 'manual')
    return {
      id,
      type: 'MANUAL',
      value: { type: type === 'fixed' ? 'FIXED' : 'PERCENTAGE', value: String(value) },
    };
  return { id, type: origin === 'paid_plan_instance' ? 'PAID_PLAN_INSTANCE' : predefinedDiscountType };
}

export const toSmartIncreaseAdjustment = (deal: {
  versionId: string;
  discountType: string;
  discountValue: string | number;
}): PriceAdjustment => ({
  id: deal.versionId,
  amount: Number(deal.discountValue),
  origin: 'smart_increase',
  originValue: Number(deal.discountValue),
  originValueType: deal.discountType === 'PERCENTAGE' ? 'percentage' : 'fixed',
});

export function getSmartIncreaseForPurchaseOrderItem(
  item: Pick<BookingItemServiceAddOn, 'updatedServiceAddOn' | 'discountInfoForPurchaseOrder'>,
) {
  // The info of the updated add-on comes first, and the item's own is read only if that is
  // missing. Without an increase in the info chosen, the result holds null.
  const info = item.updatedServiceAddOn?.discountInfoForPurchaseOrder ?? item.discountInfoForPurchaseOrder;
  const increase = info?.smartIncrease;
  return { smartPriceIncrease: increase ? { value: increase.value, valueType: increase.type } : null };
}
