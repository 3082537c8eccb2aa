/*
 * Answers the loyalty queries and mutations for the clients of one workspace. Queries reach a
 * client through `seenMember`. Mutations go through `managedMember`, which asks for a different
 * permission, turns deleted clients away and needs the program to be active. Points and tiers are
 * worked out from the tables on every call by the loyalty engine. Each mutation therefore ends in
 * `summaryOf`, so that the caller gets the state after the change.
 */
import { newestFirst } from '#sandbox/domains/clients/listing.ts';
import {
  isExcludedFromLoyalty,
  liveTier,
  movePoints,
  tierMovesOf,
  tierOf,
  tiersOf,
  watchTier,
} from '#sandbox/engines/loyalty/loyalty.ts';
import { pointsOffersOnSale } from '#sandbox/engines/menu/offMenu.ts';
import { pointsOf } from '#sandbox/engines/prices/ledgers.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { settingOnWire, type ProgramPart as Part } from '#sandbox/engines/onWire/settingOnWire.ts';
import { LOYALTY_POINTS_ADJUSTMENT_MAX } from '#src/clients/wire.ts';
import { isEmail } from '#src/core/validators/isEmail.ts';
import { writerOf } from '#sandbox/world/author.ts';

/**
 * The amount is positive in both directions; `adjustmentType` alone decides its sign.
 */
interface Adjustment {
  customerId: string;
  adjustmentType: 'ADD_AMOUNT' | 'DEDUCT_AMOUNT';
  amount: number;
  notificationEmail?: string | null;
}

/**
 * Gives undefined when the workspace has no loyalty settings, and the callers below rely on that
 * instead of an exception.
 */
function settingOf({ tables, workspace }: Visit, part: Part) {
  const program = tables.loyaltySettings.get(workspace.id);
  return program && settingOnWire(program, part);
}

/**
 * Doesn't look at `deletedAt`, so the summary and the feed of a deleted client can still be read.
 */
function seenMember({ tables, demand, own }: Visit, customerId: string) {
  demand('CUSTOMERS', 'CAN_SEE_CUSTOMER_DETAILS');
  return own(tables.clients, customerId);
}

function managedMember(visit: Visit, customerId: string, part: Part) {
  visit.demand('MANAGE_CLIENT_LOYALTY');
  const client = visit.own(visit.tables.clients, customerId);
  if (client.deletedAt) throw new Refusal(404, 'This client has been deleted.');
  // Two switches must both be on: the one for this part and the one for the whole program. A
  // workspace without settings gives undefined here and is refused too.
  if ([part, 'status' as const].some((one) => settingOf(visit, one)?.status !== 'ACTIVE'))
    throw new Refusal(422, 'This part of the loyalty program isn’t active.');
  return client;
}

function summaryOf({ world, tables }: Visit, client: Client) {
  const points = pointsOf(tables, client.id);
  // The balance at which each offer next comes within reach. A fixed offer costs `basePoints`; any
  // other goes up in steps of it. With 250 points and steps of 100 that is (2 + 1) * 100 = 300, or
  // 500 if the minimum is 500. An exact 200 also gives 300, because a step already reached doesn't
  // count. Fixed offers that the client can already afford are filtered out.
  const prices = pointsOffersOnSale(tables, client.businessId)
    .map(({ basePoints, redemptionMethod, minimumPointsAmount }) =>
      redemptionMethod === 'FIXED'
        ? basePoints
        : Math.max(minimumPointsAmount ?? 0, (Math.floor(points / basePoints) + 1) * basePoints),
    )
    .filter((price) => price > points);
  // Without the length check, `Math.min` of an empty list would answer Infinity instead of null.
  return {
    isExcluded: isExcludedFromLoyalty(tables, client.id),
    points,
    nextRewardPoints: prices.length ? Math.min(...prices) : null,
    tier: tierOf(tables, client, world.clock.now().toString()),
    referralsCount: tables.clientsReferredBy(client.id).length,
  };
}

function feedOf(visit: Visit, client: Client) {
  const { world, tables } = visit;
  // Entries that moved zero points are left out of the feed.
  const entries = tables.pointsEntriesOf(client.id).filter((entry) => entry.points);
  // The prefix keeps a points entry apart from a referral whose client has the same id. A voided
  // entry gets the reason "void", but its subject still follows the stored reason, so a voided
  // reward keeps its name.
  const points = entries.map(({ id, at, sourceId, employeeId, isFromVoid, ...entry }) => ({
    ...entry,
    reason: isFromVoid ? 'void' : entry.reason,
    id: `points-${id}`,
    category: 'POINTS',
    createdAt: at,
    subject:
      entry.reason === 'reward'
        ? tables.rewardTemplates.get(tables.rewards.get(sourceId)?.templateId)?.name
        : null,
    employee: tables.employees.get(employeeId),
  }));
  // A move with an employee was made by hand and counts as assigned; one without was reached by
  // the client.
  const tiers = tierMovesOf(tables, client, world.clock.now().toString()).map(
    ({ id, tier, at, employeeId }) => ({
      id,
      category: 'TIERS',
      reason: employeeId ? 'assigned' : 'reached',
      createdAt: at,
      points: null,
      subject: tier.name,
      employee: tables.employees.get(employeeId),
    }),
  );
  // Dated by when the referred client was created. The name goes through `clientNames`, so it
  // depends on what this visitor may see.
  const referrals = tables.clientsReferredBy(client.id).map((referred) => ({
    id: `referred-${referred.id}`,
    category: 'REFERRALS',
    reason: 'referred',
    createdAt: referred.createdAt,
    points: null,
    subject: clientNames(visit)(referred),
    employee: null,
  }));
  // All three lists must carry `createdAt` and the same fields, because they are sorted and
  // filtered as one.
  return newestFirst([...points, ...tiers, ...referrals], ({ createdAt }) => createdAt);
}

/**
 * All checks come before `movePoints`, so a refused adjustment, even one with just a bad email
 * address, leaves the balance as it was.
 */
function adjustPoints(visit: Visit, { customerId, adjustmentType, amount, notificationEmail }: Adjustment) {
  const { world, tables, workspace, employee } = visit;
  const client = managedMember(visit, customerId, 'pointsStatus');
  // Both ends are allowed: 1 and the maximum itself pass.
  if (amount < 1 || amount > LOYALTY_POINTS_ADJUSTMENT_MAX)
    throw new Refusal(422, 'This amount is too high or too low.');
  if (notificationEmail && !isEmail(notificationEmail))
    throw new Refusal(422, 'This isn’t a valid email address.');
  const isAdded = adjustmentType === 'ADD_AMOUNT';
  // Deducting 50 is stored as an entry of -50, with the employee who did it.
  movePoints(world, {
    businessId: workspace.id,
    clientId: client.id,
    points: isAdded ? amount : -amount,
    reason: 'adjustment',
    sourceId: null,
    employeeId: employee.id,
  });
  // Goes to the address in the input, not to the one on the client's record. It must follow
  // `movePoints`, because the text quotes the new balance: 120 points less 50 reads as 50 deducted
  // and 70 left. The amount stays unsigned, since the sentence itself names the direction.
  if (notificationEmail)
    world.send(client, ({ say, greet }) => ({
      kind: 'email',
      to: notificationEmail,
      subject: say('Your points at $1', workspace.name),
      text: greet(
        client.firstName,
        say(
          isAdded ? 'we’ve added $1 points. You now have $2.' : 'we’ve deducted $1 points. You now have $2.',
          amount,
          pointsOf(tables, client.id),
        ),
      ),
    }));
  return summaryOf(visit, client);
}

export default {
  Query: {
    Loyalty_loyaltyPointsSetting: (_, _args, visit) => settingOf(visit, 'pointsStatus'),
    Loyalty_loyaltyTiersSetting: (_, _args, visit) => settingOf(visit, 'tiersStatus'),
    Loyalty_loyaltyReferralsSetting: (_, _args, visit) => settingOf(visit, 'referralsStatus'),
    // Without loyalty settings the answer is empty before any permission is asked for or the
    // client is looked up.
    Loyalty_customerSummary: (_, { customerId }: { customerId: string }, visit) =>
      settingOf(visit, 'status') && summaryOf(visit, seenMember(visit, customerId)),
    // Filters by category before paging, so pages are cut from the chosen category alone. Without
    // a filter all three categories come back.
    Loyalty_loyaltyFeedItems: (
      _,
      { customerId, filterByCategory, ...paging }: Paging & { customerId: string; filterByCategory?: string },
      visit,
    ) =>
      connection(
        feedOf(visit, seenMember(visit, customerId)).filter(
          ({ category }) => !filterByCategory || category === filterByCategory,
        ),
        paging,
      ),
  },

  Mutation: {
    Loyalty_adjustCustomerPoints: (_, { input }: { input: Adjustment }, visit) => adjustPoints(visit, input),

    Loyalty_changeCustomerTier: (
      _,
      { input }: { input: { customerId: string; newTierDefinitionId: string } },
      visit,
    ) => {
      const { world, tables, employee } = visit;
      const client = managedMember(visit, input.customerId, 'tiersStatus');
      const { id: tierId, businessId } = liveTier(visit, input.newTierDefinitionId);
      if (isExcludedFromLoyalty(tables, client.id))
        throw new Refusal(422, 'This client isn’t in the loyalty program.');
      const writer = writerOf(world);
      // Has to be called before the assignment is added, and the function it returns after it, so
      // that it can tell the old tier from the new one.
      const congratulate = watchTier(writer, client);
      // Choosing the tier that the client already has adds no second assignment, so the feed gets
      // no empty move. The comparison and the stored time use the same `writer.now`.
      if (tierOf(tables, client, writer.now)?.id !== tierId)
        tables.tierAssignments.add({
          id: tables.tierAssignments.newId(businessId),
          businessId,
          clientId: client.id,
          tierId,
          employeeId: employee.id,
          at: writer.now,
        });
      congratulate();
      return summaryOf(visit, client);
    },

    Loyalty_includeCustomer: (_, { customerId }: { customerId: string }, visit) => {
      // Needs only the program as a whole to be active, not its points or tiers.
      const client = managedMember(visit, customerId, 'status');
      // Removes every exclusion of the client. If there is none, nothing changes and the summary
      // comes back as usual, so repeating the call does no harm.
      for (const { id } of visit.tables.loyaltyExclusionsOf(client.id))
        visit.tables.loyaltyExclusions.remove(id);
      return summaryOf(visit, client);
    },
  },

  Loyalty_TiersSetting: {
    // Resolved as a field of its own, so the tiers are read from the tables rather than taken from
    // the setting.
    tierDefinitions: (_, _args, { tables, workspace }) => tiersOf(tables, workspace.id),
  },
} satisfies Resolvers;
