/*
 * Resolves sold packages over GraphQL: one by its id, a filtered and paged list for the workspace,
 * and the fields that are worked out on request. The two queries check rights and hand on rows
 * from the packageInstances table. The field resolvers then derive state, holder, names, rewards
 * and activities from the tables. A list without a client is checked against a shorter set of
 * rights than a single package or the packages of one client.
 */
import { nameOfOfferItem, personOnWire } from '#sandbox/engines/onWire/soldOnWire.ts';
import { seesSale } from '#sandbox/engines/orders/orders.ts';
import { packageStateOf, usesOf } from '#sandbox/engines/prices/packageState.ts';
import { latestFirst, withdrawalOf } from '#sandbox/engines/prices/sold.ts';
import { connectionByPlace, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { PackageInstance } from '#sandbox/model/soldPrepaid.ts';
import { fold } from '#sandbox/world/List.ts';
import { authorOf } from '#sandbox/world/author.ts';

interface Wanted extends Paging {
  customerId?: string | null;
  templateId?: string | null;
  states?: string[] | null;
  searchTerm?: string | null;
}

const LIST_RIGHTS = ['CAN_VIEW_PACKAGES_SOLD_REPORT', 'CAN_MANAGE_PACKAGES'] as const;

const demandSight = ({ demand }: Visit) =>
  demand(...LIST_RIGHTS, 'CAN_SEE_CUSTOMER_DETAILS', 'CAN_CHECKOUT_SALES', 'INVOICES');

/**
 * There is no stored log: the row gives the sale, pause and expiry, the benefit movements give
 * each use or return, and withdrawalOf gives a withdrawal. latestFirst then orders the mix.
 */
function activitiesOf(sold: PackageInstance, visit: Visit) {
  const { tables } = visit;
  // The id joins package and kind, as in 7-SOLD for package 7. That is unique just for kinds that
  // occur once, so movements replace it with their own id. An entry without a sale has no receipt
  // number.
  const entry = (kind: string, createdAt: string, saleId?: string) => ({
    kind,
    createdAt,
    saleId,
    id: `${sold.id}-${kind}`,
    itemName: null as string | null,
    receiptNumber: tables.sales.get(saleId)?.receiptNumber,
  });
  const withdrawal = withdrawalOf(tables, sold);
  // A withdrawn or used-up package has no expiry left to show. In any other state the EXPIRY entry
  // stays.
  const isOver = withdrawal || packageStateOf(authorOf(visit), sold) === 'USED';
  // A movement of -1 reads as REDEEMED and one of +1 as RETURNED. The id and itemName of a
  // movement stand after the spread, or the values from entry would win.
  return latestFirst([
    entry('SOLD', sold.soldAt, sold.saleId),
    ...tables.benefitMovementsOf(sold.id).map(({ id, quantity, at, saleId, itemName }) => ({
      ...entry(quantity < 0 ? 'REDEEMED' : 'RETURNED', at, saleId),
      id,
      itemName,
    })),
    ...(sold.pausedAt ? [entry('PAUSED', sold.pausedAt)] : []),
    ...(withdrawal ? [entry(withdrawal.reason.toUpperCase(), withdrawal.at, withdrawal.saleId)] : []),
    ...(isOver ? [] : [entry('EXPIRY', sold.expiresAt)]),
  ]);
}

export default {
  Query: {
    Packages_packageInstance: (_, { id }: { id: string }, visit) => {
      demandSight(visit);
      const sold = visit.own(visit.tables.packageInstances, id);
      // Passing demandSight isn't enough by itself: without a list right or the right to customer
      // details, the visitor must also be able to see the sale that the package came from.
      if (
        !visit.may(...LIST_RIGHTS, 'CAN_SEE_CUSTOMER_DETAILS') &&
        !seesSale(visit, visit.tables.sales.need(sold.saleId))
      )
        throw new Refusal(403, 'You don’t have access to this package.');
      return sold;
    },

    Packages_packageInstances: (
      _,
      { customerId, templateId, states, searchTerm, ...paging }: Wanted,
      visit,
    ) => {
      if (customerId) demandSight(visit);
      else visit.demand(...LIST_RIGHTS);
      const author = authorOf(visit);
      // A filter that is null or left out compares the row with itself and so lets it pass.
      // Sorting comes before paging, so that pages are cut from one list with the newest sale
      // first.
      const found = visit.tables
        .packageInstancesOf(visit.workspace.id)
        .filter(
          (sold) =>
            (customerId ?? sold.clientId) === sold.clientId &&
            (templateId ?? sold.templateId) === sold.templateId,
        )
        .filter((sold) => !states?.length || states.includes(packageStateOf(author, sold)))
        .filter(({ clientId }) =>
          fold(personOnWire(visit, clientId)?.name ?? '').includes(fold(searchTerm?.trim() ?? '')),
        )
        .toSorted((a, b) => Date.parse(b.soldAt) - Date.parse(a.soldAt));
      return connectionByPlace(found, paging);
    },
  },

  Packages_PackageInstance: {
    state: (sold: PackageInstance, _args, visit) => packageStateOf(authorOf(visit), sold),
    holder: ({ clientId }: PackageInstance, _args, visit) => personOnWire(visit, clientId),
    receiptNumber: ({ saleId }: PackageInstance, _args, { tables }) =>
      tables.sales.need(saleId).receiptNumber,
    locationName: ({ locationId }: PackageInstance, _args, { tables }) =>
      teamNameOf(tables.locations.need(locationId)),
    rewards: (sold: PackageInstance, _args, { tables }) =>
      sold.benefits.map((benefit) => ({
        ...benefit,
        rewardInstanceId: benefit.id,
        usedQuantity: usesOf(tables, sold, benefit),
        itemNames: benefit.ids.map((id) =>
          benefit.type === 'PRODUCTS' ? (tables.products.get(id)?.name ?? '') : nameOfOfferItem(tables, id),
        ),
      })),
    activities: (sold: PackageInstance, _args, visit) => activitiesOf(sold, visit),
  },
} satisfies Resolvers;
