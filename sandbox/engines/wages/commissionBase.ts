// For what the business pays commission, and what of a price it is calculated on.
import { chargedFor, taxesOn } from '#sandbox/engines/prices/priceCart.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { CommissionItem, CommissionRule } from '#src/team/wire.ts';

export type Rules = ReadonlySet<CommissionRule>;

export const GROUP_OF_ITEM: Partial<Record<SaleItem['type'], CommissionItem['group']>> = {
  SERVICE_PRICING_LEVEL: 'SERVICES',
  SERVICE_ADD_ON: 'SERVICE_ADD_ONS',
  PRODUCT: 'PRODUCTS',
  PACKAGE: 'PACKAGES',
  MEMBERSHIP: 'MEMBERSHIPS',
  APPOINTMENT_NO_SHOW: 'CANCELLATION',
  APPOINTMENT_CANCELLATION: 'CANCELLATION',
};

function isEnabledNow(tables: Tables, { type, catalogId }: SaleItem): boolean {
  switch (type) {
    case 'SERVICE_PRICING_LEVEL': {
      const service = tables.services.get(tables.pricingLevels.get(catalogId)?.serviceId);
      return service?.commissionEnabled !== false;
    }
    case 'SERVICE_ADD_ON':
      return tables.addOnGroups.get(tables.addOns.get(catalogId)?.groupId)?.commissionEnabled !== false;
    case 'PACKAGE':
      return tables.packageTemplates.get(catalogId)?.commissionEnabled === true;
    default:
      return type in GROUP_OF_ITEM;
  }
}

function costNow(tables: Tables, { type, catalogId }: SaleItem): string {
  if (type === 'PRODUCT') return tables.products.get(catalogId)?.costPrice ?? '0';
  return type === 'SERVICE_ADD_ON' ? (tables.addOns.get(catalogId)?.cost ?? '0') : '0';
}

/** Puts down what commission is calculated from, so that a later change of the catalog leaves it alone. */
export const withCommissionTerms = (tables: Tables, items: readonly SaleItem[]): SaleItem[] =>
  items.map((item) => ({
    ...item,
    commissionTerms: { isEnabled: isEnabledNow(tables, item), cost: costNow(tables, item) },
  }));

export function earnsCommission(tables: Tables, item: SaleItem, rules: Rules): boolean {
  if (item.type === 'APPOINTMENT_NO_SHOW') return rules.has('applicableOnNoShows');
  if (item.type === 'APPOINTMENT_CANCELLATION') return rules.has('applicableOnLateCancellations');
  return item.commissionTerms?.isEnabled ?? isEnabledNow(tables, item);
}

/**
 * The rule that decides whether a discount is deducted. Discounts that are part of the price, such as off-peak
 * prices, always are.
 */
function ruleOfDiscount(type: string): CommissionRule | null {
  if (type === 'PAID_PLAN_INSTANCE') return 'deductMembershipDiscounts';
  if (type === 'PACKAGE_BENEFIT' || type === 'BUNDLE') return 'deductPackagesDiscounts';
  return type === 'SMART_DECREASE' ? null : 'deductDiscounts';
}

function costOf(tables: Tables, item: SaleItem, rules: Rules): number {
  const isDeducted =
    (item.type === 'PRODUCT' && rules.has('deductProductCost')) ||
    (item.type === 'SERVICE_ADD_ON' && rules.has('deductServiceCost'));
  return isDeducted ? Number(item.commissionTerms?.cost ?? costNow(tables, item)) : 0;
}

/** What a rate is applied to, for all pieces. */
export function commissionBase(tables: Tables, sale: Sale, item: SaleItem, rules: Rules): number {
  // A discount on the whole sale has lowered what was paid, and not the item's own price.
  const onWhole = Number(item.totalPrice) - Number(chargedFor(item, sale));
  const kept = [...item.takenDiscounts, { type: 'MANUAL', amount: onWhole }].reduce((sum, discount) => {
    const rule = ruleOfDiscount(discount.type);
    return rule && !rules.has(rule) ? sum + Number(discount.amount) : sum;
  }, 0);
  const isTaxIncluded = item.pricesIncludeTax ?? sale.pricesIncludeTax;
  const tax = Number(taxesOn(kept, item.taxes, isTaxIncluded));
  const price = rules.has('deductTaxes')
    ? Number(item.net) + kept - (isTaxIncluded ? tax : 0)
    : Number(item.gross) + kept + (isTaxIncluded ? 0 : tax);
  return Math.max(0, price - costOf(tables, item, rules) * item.quantity);
}
