/*
 * Assigns employees to locations, and locations to the company and bank account that receive their
 * payouts. Both mutations check rights and ids first and write only afterwards, so a refused
 * request changes nothing.
 */
import { joinLocation } from '#sandbox/engines/work/joinLocation.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { ownEntity } from '#sandbox/engines/wallets/merchants.ts';
import { payoutAccountOf, payOutEverything, walletIdOf } from '#sandbox/engines/wallets/wallets.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { writerOf } from '#sandbox/world/author.ts';

interface EntityAssignment {
  locationId: string;
  legalEntityId: string;
  bankAccountId?: string | null;
}

interface Assignment {
  employeeId: string;
  locationId: string;
}

export default {
  Mutation: {
    Partners_assignEmployeesToLocations: (
      _,
      { input: { assignments } }: { input: { assignments: Assignment[] } },
      visit,
    ) => {
      const { world, tables, workspace, demand, own } = visit;
      demand('EMPLOYEES');
      // A separate loop, so that one bad id in the list stops the request before anybody has
      // joined a location.
      for (const { employeeId, locationId } of assignments) {
        own(tables.employees, employeeId);
        visibleLocation(visit, locationId);
      }
      const employees = assignments.map(({ employeeId, locationId }) =>
        joinLocation(world, employeeId, locationId),
      );
      world.publish({ table: 'employees', businessId: workspace.id, ids: employees.map(({ id }) => id) });
      return { employees };
    },

    LegalEntities_assignLocation: (_, { input }: { input: EntityAssignment }, visit) => {
      const { world, tables, workspace, demand } = visit;
      demand('EDIT_BILLING_INFO');
      const { id } = visibleLocation(visit, input.locationId);
      const { id: legalEntityId, bankAccounts } = ownEntity(visit, input.legalEntityId);
      // Null and a missing value both mean that no account is chosen, which also clears an earlier
      // choice.
      const bankAccountId = input.bankAccountId ?? undefined;
      // The account must be one of this company's own; another company's id gives the same 404 as
      // an unknown one.
      if (bankAccountId && !bankAccounts.some((account) => account.id === bankAccountId))
        throw new Refusal(404, 'This bank account doesn’t exist.');
      const writer = writerOf(world);
      const wallet = keepWallets(writer, workspace).find((one) => one.id === walletIdOf('location', id));
      // Read before the location changes, while the wallet still leads to the former company. A
      // new bank account within the same company triggers no payout.
      const before = wallet && payoutAccountOf(tables, wallet);
      // What was earned under the former company belongs to it.
      if (wallet && before?.entity && before.entity.id !== legalEntityId) payOutEverything(writer, wallet);
      tables.locations.change(id, { legalEntityId, bankAccountId });
      return { success: true };
    },
  },
} satisfies Resolvers;
