// Clients pay for services and products in advance: with packages, memberships and vouchers.
import { campaignsOffering } from '#sandbox/engines/rewards/campaignsToCome.ts';
import { demandConfirmed, dependent } from '#sandbox/http/dependents.ts';
import { isMembershipValid } from '#sandbox/engines/prepaid/memberships.ts';
import { coveredBy, isOffMenu, isUseless } from '#sandbox/engines/menu/offMenu.ts';
import {
  countSessions,
  isUsable,
  usesLeftOf as sessionsLeftOf,
} from '#sandbox/engines/prices/packageState.ts';
import { remainingValueOf, valuableStatusOf } from '#sandbox/engines/prepaid/valuables.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { sessionsOf, usesLeftOf } from '#sandbox/engines/prices/ledgers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Benefit } from '#sandbox/model/prepaidTemplates.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { isOpenStockOrder } from '#src/catalog/wire.ts';
import type { Dependent } from '#src/shared-ui/wire.ts';

/** What is about to go: variants and bundles, or products. */
interface Going {
  type: Benefit['type'];
  /**
   * Written the way benefits name their items: for services, pricing levels and bundles with their
   * prefixes, not service ids.
   */
  ids: readonly string[];
}

/** Says whether a choice of items has nothing left without these. The others may have gone one by one. */
function emptiedBy(tables: Tables, { type, ids: going }: Going) {
  // Items in going count as gone although their rows are still unchanged, which lets callers ask
  // before they write. A product that isn't in the table counts as still there.
  const isGone = (id: string) =>
    going.includes(id) || (type === 'PRODUCTS' ? tables.products.get(id)?.deletedAt : isOffMenu(tables, id));
  // At least one id has to be going now, so a choice that was empty already isn't reported again.
  // With spl1 going, [spl1, spl2] is emptied if spl2 is off the menu, and isn't if spl2 can still
  // be booked. Null and an empty list are never emptied.
  return (ids: readonly string[] | null) =>
    ids !== null && ids.some((id) => going.includes(id)) && ids.every(isGone);
}

function isLostWith(tables: Tables, going: Going) {
  const isEmptied = emptiedBy(tables, going);
  // A benefit that covers all items of its type survives the loss of single ones, whatever its ids
  // say.
  return ({ type, allSelected, ids }: Benefit) => type === going.type && !allSelected && isEmptied(ids);
}

/**
 * One lost benefit is enough to list a package, even if its other benefits can still be used. The
 * question to the user and the archiving in endPackagesWith both rely on this list, so they name
 * and change the same packages.
 */
const packagesOnSaleWith = ({ tables, workspace }: Visit, going: Going) =>
  tables.packageTemplates
    .where(
      ({ businessId, deletedAt, archivedAt }) => businessId === workspace.id && !deletedAt && !archivedAt,
    )
    .filter(({ benefits }) => benefits.some(isLostWith(tables, going)));

/** They aren't sold as long as nothing that they cover is on the menu. */
function othersOnSaleWith({ tables, workspace }: Visit, going: Going) {
  const isEmptied = emptiedBy(tables, going);
  const isOffered = ({ businessId, deletedAt }: { businessId: string; deletedAt: string | null }) =>
    businessId === workspace.id && !deletedAt;
  // These are named in the question but not archived by endPackagesWith, which writes to package
  // templates alone.
  return [
    ...tables.membershipTemplates.where(isOffered).filter((template) => isEmptied(coveredBy(template))),
    ...tables.voucherTemplates.where(isOffered).filter(({ offerItemIds }) => isEmptied(offerItemIds)),
  ];
}

/** What clients have paid for and could no longer use. */
function prepaidWith(visit: Visit, going: Going): Dependent[] {
  const { world, tables, workspace } = visit;
  // One moment serves all the checks below, so packages, memberships and vouchers are judged at
  // the same time.
  const till = { tables, now: world.clock.now().toString(), today: todayAt(visit) };
  const isEmptied = emptiedBy(tables, going);
  // Gives an entry per lost benefit, not per package: a sold package that loses benefits with 2
  // and 3 sessions left yields two entries. Its name would then appear twice, hence the Sets
  // further down.
  const inPackages = tables
    .packageInstancesOf(workspace.id)
    .filter((sold) => isUsable(till, sold))
    .flatMap((sold) =>
      sold.benefits
        .filter(isLostWith(tables, going))
        .map((benefit) => ({ name: sold.name, count: sessionsLeftOf(tables, sold, benefit) })),
    )
    .filter(({ count }) => count > 0);
  // Products stop here, because the memberships and vouchers below are compared with items of the
  // menu.
  if (going.type === 'PRODUCTS')
    return dependent('PREPAID_PRODUCTS', countSessions(inPackages.map(({ count }) => count)), {
      names: [...new Set(inPackages.map(({ name }) => name))],
    });

  const inMemberships = tables
    .membershipsOf(workspace.id)
    .filter((sold) => isEmptied(coveredBy(sold)))
    .filter((sold) => isMembershipValid(till, sold))
    .map((sold) => ({ name: sold.name, count: sessionsOf(tables, sold) }));
  const sessions = [...inPackages, ...inMemberships];
  // Vouchers hold money rather than sessions, so they are reported apart, with their number and
  // the value that remains on them.
  const vouchers = tables
    .soldVouchersOf(workspace.id)
    .filter(({ offerItemIds }) => isEmptied(offerItemIds))
    .filter((sold) => valuableStatusOf(till, sold) === 'active');
  const amount = sumOf(
    vouchers.map((sold) => remainingValueOf(tables, sold)),
    placesOf(workspace.currencyCode),
  );
  return [
    ...dependent('PREPAID_SESSIONS', countSessions(sessions.map(({ count }) => count)), {
      names: [...new Set(sessions.map(({ name }) => name))],
    }),
    ...dependent('UNUSABLE_VOUCHERS', vouchers.length, {
      names: [...new Set(vouchers.map(({ title }) => title))],
      money: { amount, currencyCode: workspace.currencyCode },
    }),
  ];
}

/** The rewards that have nothing left to be used for, those that clients hold and those that points can buy. */
function rewardsWith({ tables, workspace }: Visit, { ids }: Going) {
  // Compares the state after the change with the one before it: a template that is useless already
  // has nothing more to lose and is left out. Once the items have left the menu this finds
  // nothing, so it has to run before they do.
  const templates = tables.rewardTemplates.where(
    (template) =>
      template.businessId === workspace.id &&
      isUseless(tables, template, ids) &&
      !isUseless(tables, template),
  );
  // Used-up rewards don't matter to clients any more and aren't counted.
  const held = templates
    .flatMap(({ id }) => tables.rewardsOfTemplate(id))
    .filter((reward) => usesLeftOf(reward) > 0);
  const isHeld = ({ id }: RewardTemplate) => held.some(({ templateId }) => templateId === id);
  const offered = tables.pointsOffersOf(workspace.id).map(({ rewardTemplateId }) => rewardTemplateId);
  // A template can be in both parts. Three rewards held from one template count as 3 under held
  // but give a single name.
  return {
    held: dependent('CLIENT_REWARDS', held.length, {
      names: [...new Set(templates.filter(isHeld).map(({ name }) => name))],
    }),
    onSale: templates.filter(({ id }) => offered.includes(id)),
  };
}

function stockOrdersWith({ tables, workspace }: Visit, { ids }: Going) {
  // A line that has been processed no longer ties the order to its product. An order with two
  // matching lines is still listed once.
  const names = tables
    .stockOrdersOf(workspace.id)
    .filter(({ status, deletedAt }) => !deletedAt && isOpenStockOrder(status))
    .filter(({ lines }) => lines.some((line) => !line.processed && ids.includes(line.productId)))
    .map(({ referenceNumber }) => referenceNumber);
  return dependent('STOCK_ORDERS', names.length, { names });
}

export function dependentsOfItems(visit: Visit, going: Going): Dependent[] {
  const isService = going.type === 'SERVICES';
  const rewards = rewardsWith(visit, going);
  // Rewards that points can buy are counted with the packages, memberships and vouchers on sale,
  // as one dependent.
  const names = [
    ...packagesOnSaleWith(visit, going),
    ...(isService ? othersOnSaleWith(visit, going) : []),
    ...rewards.onSale,
  ].map(({ name }) => name);
  return [
    ...prepaidWith(visit, going),
    ...rewards.held,
    ...dependent('PACKAGES_ON_SALE', names.length, { names }),
    ...(isService ? [] : stockOrdersWith(visit, going)),
    ...(isService ? campaignsOffering(visit, going.ids) : []),
  ];
}

/**
 * Asks first, and takes the packages off the menu that include nothing else. Call it before these can't be sold. What else
 * depends on the same change is asked about at once.
 */
export function endPackagesWith(
  visit: Visit,
  going: Going,
  isConfirmed: unknown,
  others: readonly Dependent[] = [],
) {
  // Nothing has been written at this point, so a change that isn't confirmed leaves the packages
  // as they were.
  demandConfirmed([...others, ...dependentsOfItems(visit, going)], isConfirmed);
  const archivedAt = visit.world.clock.now().toString();
  // Works out the list again instead of taking names from the question, since that also holds
  // memberships, vouchers and rewards, which must not be archived here.
  for (const { id } of packagesOnSaleWith(visit, going))
    visit.tables.packageTemplates.change(id, { archivedAt });
}
