/*
 * Starts an instant bank connection and deletes draft bank accounts. Starting one only stores an
 * OPEN connection and answers with the address of its `/bank` page; the account itself changes
 * there, once the person has answered. Both mutations call `demandBilling` before they look
 * anything up.
 */
import { isDraftAccount, openEntity } from '#sandbox/engines/wallets/openEntity.ts';
import { demandBilling, ownEntitiesOf } from '#sandbox/engines/wallets/merchants.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';

export default {
  Mutation: {
    LegalEntities_initializeInstantBankVerification: (
      _,
      { input }: { input: { legalEntityId: string; returnPath: string } },
      visit,
    ) => {
      demandBilling(visit);
      const { id: legalEntityId } = openEntity(visit, input.legalEntityId);
      // A relative path resolves against the application's origin, while a full address, or a path
      // beginning with two slashes, brings its own host for the next check to compare. Unparsable
      // input gives null, which `?.` turns into a refusal too.
      const address = URL.parse(input.returnPath, visit.appOrigin);
      if (address?.origin !== visit.appOrigin)
        throw new Refusal(422, 'This address doesn’t belong to the application.');
      const { id } = visit.tables.bankConnections.add({
        id: crypto.randomUUID(),
        legalEntityId,
        returnAddress: address.href,
        state: 'OPEN',
      });
      return { redirectUrl: visit.addressOf(`/bank/${id}`) };
    },

    AdyenPlatform_deleteBankAccount: (
      _,
      { input: { bankAccountId } }: { input: { bankAccountId: string } },
      visit,
    ) => {
      demandBilling(visit);
      const { world, tables, workspace } = visit;
      const isIt = ({ id }: { id: string }) => id === bankAccountId;
      const entity = ownEntitiesOf(visit).find(({ bankAccounts }) => bankAccounts.some(isIt));
      const account = entity?.bankAccounts.find(isIt);
      // The account is already gone: the request is repeated after a lost answer.
      if (!entity || !account) return { bankAccountId };
      // A submitted account can only be replaced by another one, with the second factor.
      if (!isDraftAccount(account))
        throw new Refusal(409, 'This account has already been submitted. Choose another one.');
      // Submitted accounts of the same entity stay, since the filter drops just the matching id.
      tables.legalEntities.change(entity.id, {
        bankAccounts: entity.bankAccounts.filter((account) => !isIt(account)),
      });
      world.publish({ table: 'legalEntities', businessId: workspace.id, ids: [entity.id] });
      return { bankAccountId };
    },
  },
} satisfies Resolvers;
