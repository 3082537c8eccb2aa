// Selling a package, and moving its benefits.
import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import type { Benefit, PackageTemplate } from '#sandbox/model/prepaidTemplates.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { BenefitMovement, PackageInstance } from '#sandbox/model/soldPrepaid.ts';
import { packageStateOf, usesLeftOf } from '#sandbox/engines/prices/packageState.ts';
import { endOfDay, lastDayOf, soldIn, type Purchase } from '#sandbox/engines/prices/sold.ts';
import type { Author } from '#sandbox/world/author.ts';

export type PackageTerms = Pick<
  PackageTemplate,
  | 'name'
  | 'description'
  | 'theme'
  | 'termsAndConditions'
  | 'benefits'
  | 'locationIds'
  | 'expirationUnit'
  | 'expirationValue'
> & { id: string | null };

export function issuePackage(
  { tables, today, now, publish }: Author,
  purchase: Purchase,
  terms: PackageTerms,
  { isGift = false } = {},
): PackageInstance {
  const { businessId } = purchase.sale;
  const { name, description, theme, termsAndConditions, benefits, locationIds } = terms;
  const id = purchase.item.issuedId ?? tables.packageInstances.newId(businessId);
  const sold = tables.packageInstances.add({
    ...soldIn(purchase),
    id,
    name,
    description,
    theme,
    termsAndConditions,
    locationIds,
    templateId: terms.id,
    benefits: benefits.map((benefit, index) => ({ ...benefit, id: `${id}-${index + 1}` })),
    activatedAt: isGift ? null : now,
    pausedAt: null,
    expiresAt: endOfDay(
      tables,
      businessId,
      lastDayOf(today, `${terms.expirationUnit}_${terms.expirationValue}`)!,
    ),
  });
  publish({ table: 'packageInstances', businessId, ids: [id] });
  return sold;
}

function addLine({ tables, now, publish }: Author, line: Omit<BenefitMovement, 'id' | 'at'>) {
  const { businessId, packageId } = line;
  tables.benefitMovements.add({ ...line, id: tables.benefitMovements.newId(businessId), at: now });
  publish({ table: 'packageInstances', businessId, ids: [packageId] });
}

/** Uses a benefit for one piece of a sale's item. A refund or void of that item restores it. */
export function redeemBenefit(author: Author, sold: PackageInstance, benefit: Benefit, purchase: Purchase) {
  if (packageStateOf(author, sold) !== 'ACTIVE' || usesLeftOf(author.tables, sold, benefit) < 1)
    throw refusedOrder('DISCOUNT_UNAVAILABLE', `${sold.name} no longer covers this item.`);
  bookBenefit(author, sold, benefit, purchase);
}

/** Does the same without any check, for a sale that was checked before its payment. */
export function bookBenefit(
  author: Author,
  sold: PackageInstance,
  benefit: Benefit,
  { sale, item }: Purchase,
) {
  addLine(author, {
    businessId: sold.businessId,
    packageId: sold.id,
    benefitId: benefit.id,
    quantity: -1,
    reason: 'sale',
    saleId: sale.id,
    saleItemId: item.id,
    itemName: item.name,
  });
}

/** A refund returns as many uses as pieces came back. A void undoes what its own sale or refund has moved. */
export function moveBenefitsBack(
  author: Author,
  saleId: Sale['id'],
  item: SaleItem,
  reason: 'refund' | 'void',
) {
  let pieces = Math.abs(item.quantity);
  // Several packages may have paid for pieces of one line.
  const uses = Map.groupBy(author.tables.benefitMovementsOfItem(item.id), ({ benefitId }) => benefitId);
  for (const lines of uses.values()) {
    const used = lines
      .filter((line) => reason === 'refund' || line.saleId === saleId)
      .reduce((sum, line) => sum - line.quantity, 0);
    const quantity = reason === 'refund' ? Math.min(used, pieces) : used;
    pieces -= quantity;
    if (quantity) addLine(author, { ...lines[0]!, quantity, reason, saleId });
  }
}
