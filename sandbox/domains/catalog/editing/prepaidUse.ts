// Packages include services that clients have paid for in advance.
import { demandConfirmed, dependent } from '#sandbox/engines/dependents.ts';
import { countSessions, isUsable, usesLeftOf } from '#sandbox/engines/prepaid/packageState.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Benefit } from '#sandbox/model/prepaidTemplates.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Dependent } from '#src/shared-ui/wire.ts';

/** A benefit is lost once none of its services can be booked. Their variants may have been deleted one by one. */
const isLostWith =
  ({ pricingLevels }: Tables, offerItemIds: readonly string[]) =>
  ({ type, allSelected, ids }: Benefit) =>
    type === 'SERVICES' &&
    !allSelected &&
    ids.some((id) => offerItemIds.includes(id)) &&
    ids.every((id) => offerItemIds.includes(id) || pricingLevels.get(id.replace('spl', ''))?.deletedAt);

const packagesOnSaleWith = ({ tables, workspace }: Visit, offerItemIds: readonly string[]) =>
  tables.packageTemplates
    .where(
      ({ businessId, deletedAt, archivedAt }) => businessId === workspace.id && !deletedAt && !archivedAt,
    )
    .filter(({ benefits }) => benefits.some(isLostWith(tables, offerItemIds)));

export function dependentsOfOfferItems(visit: Visit, offerItemIds: readonly string[]): Dependent[] {
  const { world, tables, workspace } = visit;
  const now = world.clock.now().toString();
  const left = tables
    .packageInstancesOf(workspace.id)
    .filter((sold) => isUsable({ tables, now }, sold))
    .flatMap((sold) =>
      sold.benefits
        .filter(isLostWith(tables, offerItemIds))
        .map((benefit) => ({ name: sold.name, count: usesLeftOf(tables, sold, benefit) })),
    )
    .filter(({ count }) => count > 0);
  const count = countSessions(left.map((one) => one.count));
  const names = packagesOnSaleWith(visit, offerItemIds).map(({ name }) => name);
  return [
    ...dependent('PREPAID_SESSIONS', count, { names: [...new Set(left.map(({ name }) => name))] }),
    ...dependent('PACKAGES_ON_SALE', names.length, { names }),
  ];
}

/** Asks first, and takes the packages off the menu that include nothing else. Call it before these can't be booked. */
export function endPackagesWith(visit: Visit, offerItemIds: readonly string[], isConfirmed: unknown) {
  demandConfirmed(dependentsOfOfferItems(visit, offerItemIds), isConfirmed);
  const archivedAt = visit.world.clock.now().toString();
  for (const { id } of packagesOnSaleWith(visit, offerItemIds))
    visit.tables.packageTemplates.change(id, { archivedAt });
}
