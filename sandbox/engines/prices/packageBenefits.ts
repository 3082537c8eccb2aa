// A benefit of a client's package makes one piece of an item free.
import { packageStateOf, usesLeftOf } from './packageState.ts';
import { endOfDay } from './sold.ts';
import type { Cart, Discount, Item } from '#sandbox/model/orders.ts';
import type { Benefit } from '#sandbox/model/prepaidTemplates.ts';
import type { PackageInstance } from '#sandbox/model/soldPrepaid.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { keptByDrafts } from './ledgers.ts';

interface Held {
  sold: PackageInstance;
  benefit: Benefit;
}

const packageIdOf = (benefitId: string) => benefitId.slice(0, benefitId.lastIndexOf('-'));

/** Whether its package has been sold, and isn't only in the same cart. */
export const isSold = (tables: Tables, benefitId: string) =>
  tables.packageInstances.get(packageIdOf(benefitId)) !== undefined;

/** A benefit's id begins with its package's. */
export function findBenefit(tables: Tables, benefitId: string): Held {
  const sold = tables.packageInstances.need(packageIdOf(benefitId));
  return { sold, benefit: sold.benefits.find(({ id }) => id === benefitId)! };
}

/** Once all of its locations have closed, it is valid at the others: the client has paid for it. */
export function isValidAt(
  { locations }: Tables,
  { locationIds }: Pick<PackageInstance, 'locationIds'>,
  locationId: string,
) {
  const open = locationIds.filter((id) => locations.get(id)?.deletedAt === null);
  return !open.length || open.includes(locationId);
}

/** The benefits that the client can use on this day, and how often. */
export function benefitsFor(
  tables: Tables,
  cart: Pick<Cart, 'id' | 'clientId' | 'businessId' | 'locationId'>,
  day: string,
): (Held & { left: number })[] {
  const { clientId, businessId, locationId } = cart;
  const packages = tables.packagesOfClient(clientId ?? '');
  if (!packages.length) return [];
  const now = endOfDay(tables, businessId, day);
  return packages
    .filter((sold) => isValidAt(tables, sold, locationId))
    .filter((sold) => packageStateOf({ tables, now }, sold) === 'ACTIVE')
    .toSorted((a, b) => a.expiresAt.localeCompare(b.expiresAt))
    .flatMap((sold) =>
      sold.benefits.map((benefit) => ({
        sold,
        benefit,
        left: usesLeftOf(tables, sold, benefit) - keptByDrafts(tables, cart, 'PACKAGE_BENEFIT', benefit.id),
      })),
    );
}

export function isBenefitFor({ type, allSelected, ids }: Benefit, item: Pick<Item, 'type' | 'catalogId'>) {
  const isService = type === 'SERVICES';
  if (item.type !== (isService ? 'SERVICE_PRICING_LEVEL' : 'PRODUCT')) return false;
  return ids.includes(isService ? `spl${item.catalogId}` : item.catalogId) !== allSelected;
}

export const discountOfBenefit = ({
  sold,
  benefit,
}: {
  sold: Pick<PackageInstance, 'name'>;
  benefit: Pick<Benefit, 'id'>;
}): Discount => ({
  id: benefit.id,
  type: 'PACKAGE_BENEFIT',
  name: sold.name,
  valueType: 'PERCENTAGE',
  value: '100',
  isForOnePiece: true,
});
