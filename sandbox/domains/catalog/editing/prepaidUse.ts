// Packages include services and products that clients have paid for in advance.
import { demandConfirmed, dependent } from '#sandbox/engines/dependents.ts';
import { countSessions, isUsable, usesLeftOf } from '#sandbox/engines/prepaid/packageState.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Benefit } from '#sandbox/model/prepaidTemplates.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Dependent } from '#src/shared-ui/wire.ts';

/** What is about to go: variants and bundles, or products. */
interface Going {
  type: Benefit['type'];
  ids: readonly string[];
}

/** A benefit is lost once nothing that it covers is left. That may have been deleted one by one. */
const isLostWith =
  ({ pricingLevels, products }: Tables, going: Going) =>
  ({ type, allSelected, ids }: Benefit) => {
    const isGone = (id: string) =>
      (type === 'PRODUCTS' ? products.get(id) : pricingLevels.get(id.replace('spl', '')))?.deletedAt;
    return (
      type === going.type &&
      !allSelected &&
      ids.some((id) => going.ids.includes(id)) &&
      ids.every((id) => going.ids.includes(id) || isGone(id))
    );
  };

const packagesOnSaleWith = ({ tables, workspace }: Visit, going: Going) =>
  tables.packageTemplates
    .where(
      ({ businessId, deletedAt, archivedAt }) => businessId === workspace.id && !deletedAt && !archivedAt,
    )
    .filter(({ benefits }) => benefits.some(isLostWith(tables, going)));

export function packagesDependingOn(visit: Visit, going: Going): Dependent[] {
  const { world, tables, workspace } = visit;
  const now = world.clock.now().toString();
  const left = tables
    .packageInstancesOf(workspace.id)
    .filter((sold) => isUsable({ tables, now }, sold))
    .flatMap((sold) =>
      sold.benefits
        .filter(isLostWith(tables, going))
        .map((benefit) => ({ name: sold.name, count: usesLeftOf(tables, sold, benefit) })),
    )
    .filter(({ count }) => count > 0);
  const count = countSessions(left.map((one) => one.count));
  const names = packagesOnSaleWith(visit, going).map(({ name }) => name);
  return [
    ...dependent(going.type === 'PRODUCTS' ? 'PREPAID_PRODUCTS' : 'PREPAID_SESSIONS', count, {
      names: [...new Set(left.map(({ name }) => name))],
    }),
    ...dependent('PACKAGES_ON_SALE', names.length, { names }),
  ];
}

/** Asks first, and takes the packages off the menu that include nothing else. Call it before these can't be sold. */
export function endPackagesWith(visit: Visit, going: Going, isConfirmed: unknown) {
  demandConfirmed(packagesDependingOn(visit, going), isConfirmed);
  const archivedAt = visit.world.clock.now().toString();
  for (const { id } of packagesOnSaleWith(visit, going))
    visit.tables.packageTemplates.change(id, { archivedAt });
}
